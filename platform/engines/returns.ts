import type { ReturnedLine } from '@/data/delivery'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText } from './amount-text'
import type { OrderRecord } from './order-records'
import { writeOff } from './order-stock'
import { worthOf } from './order-worth'
import { type Actor, changeOrder, log } from './orders'
import { isSame } from './stock-records'

/** Takes back what a courier returned: some of it for the shelf, some of it damaged. */
export function receiveReturn(shop: Shop, order: OrderRecord, lines: ReturnedLine[], by: Actor) {
  const worth = worthOf(order)
  const returned = lines.map(({ order_item_id, restock_quantity, damaged_quantity }) => {
    const item = order.items.find((one) => one.id === order_item_id)
    const quantity = restock_quantity + damaged_quantity
    if (!item || quantity > item.quantity - item.returned) {
      throw invalid('More came back than was sent.', { line_breakdown: 'More came back than was sent.' })
    }
    const held = order.stock.filter((line) => damaged_quantity > 0 && isSame(line, item))
    return { item, quantity, damaged: held.map((line) => ({ ...line, taken: damaged_quantity, reserved: 0 })) }
  })
  changeOrder(shop, order, ({ items }) => {
    for (const { item, quantity } of returned) {
      const line = items.find((one) => one.id === item.id)
      if (line) line.returned += quantity
    }
  })
  const damaged = returned.flatMap((one) => one.damaged)
  writeOff(shop, order, damaged, 'Damaged on the way back')
  const units = returned.reduce((all, one) => all + one.quantity, 0)
  const off = amountText(shop, worth - worthOf(order))
  log(shop, order, 'items_updated', `${units} ${units === 1 ? 'unit' : 'units'} came back, ${off} taken off`, by)
}
