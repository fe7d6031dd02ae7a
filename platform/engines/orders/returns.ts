/*
 * Books units that came back against an order: the counts are checked, changeOrder raises each
 * item's returned count, and the damaged units are then written off. The order's worth is taken
 * before and after, so that the log can tell how much came off. Fulfillment moves only after the
 * new counts show whether everything is back.
 */
import type { ReturnedLine } from '@/data/delivery/consignments'
import { nextFulfillmentStatuses } from '@/data/orders/order-status'
import { invalid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { isWhollyBack, worthOf } from '../../records/order-worth'
import { fulfillmentOf, type OrderRecord } from '../../records/orders'
import { isSame } from '../../records/stock'
import { amountText } from '../books/amount-text'
import { writeOff } from './order-stock'
import { type Actor, changeFulfillment, changeOrder, log } from './orders'

const refused = (text: string) => invalid(text, { line_breakdown: text })

/** Takes back what a courier returned, or the buyer himself: some of it for the shelf, some of it damaged. */
export function receiveReturn(shop: Shop, order: OrderRecord, lines: ReturnedLine[], by: Actor) {
  // Worth and stock lines are read first, because changeOrder copies a changed order over this
  // one.
  const worth = worthOf(order)
  const { stock } = order
  const units = lines.reduce((all, line) => all + line.restock_quantity + line.damaged_quantity, 0)
  if (units === 0 || lines.some((line) => Math.min(line.restock_quantity, line.damaged_quantity) < 0)) {
    throw refused('Say how many units came back.')
  }
  // A refusal in here leaves the order untouched, since the items are copies. With 5 sent and 2
  // back, 3 more pass and 4 are refused.
  changeOrder(shop, order, ({ items }) => {
    for (const { order_item_id, restock_quantity, damaged_quantity } of lines) {
      const item = items.find((one) => one.id === order_item_id)
      if (!item) throw refused('This order has no such item.')
      item.returned += restock_quantity + damaged_quantity
      if (item.returned > item.quantity) throw refused('More came back than was sent.')
    }
  })
  const damaged = lines.flatMap(({ order_item_id, damaged_quantity: taken }) => {
    const item = order.items.find((one) => one.id === order_item_id)
    return stock
      .filter((line) => taken > 0 && item && isSame(line, item))
      .map((line) => ({ ...line, taken, reserved: 0 }))
  })
  writeOff(shop, order, damaged, 'Damaged on the way back')
  const off = amountText(shop, worth - worthOf(order))
  const [from, to] = [fulfillmentOf(order), isWhollyBack(order) ? 'returned' : 'partial_delivered'] as const
  // A partial return moves only an order that was delivered; a full one moves from wherever the
  // table allows it.
  const isMoved = (from === 'delivered' || to === 'returned') && nextFulfillmentStatuses(from).includes(to)
  if (isMoved) changeFulfillment(shop, order, to, by)
  log(shop, order, 'items_updated', `${units} ${units === 1 ? 'unit' : 'units'} came back, ${off} taken off`, by)
}
