import type { ReturnedLine } from '@/data/delivery/consignments'
import { type FulfillmentStatus, nextFulfillmentStatuses } from '@/data/orders/order-status'
import { fulfillmentStatusLabel } from '@/data/orders/order-wording'
import { cents, sum } from '../../core/money'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { currentParcel, isOff } from '../../records/delivery'
import { isWhollyBack, worthOf } from '../../records/order-worth'
import { fulfillmentOf, type OrderRecord } from '../../records/orders'
import { isSame } from '../../records/stock'
import { amountText } from '../books/amount-text'
import { checkRidersCash } from '../delivery/courier-cash'
import { carryParcel } from '../delivery/parcels'
import { writeOff } from './order-stock'
import { type Actor, because, changeOrder, checkMoves, log } from './orders'

/** Moves an order on to its customer, or back. */
export function changeFulfillment(shop: Shop, order: OrderRecord, to: FulfillmentStatus, by: Actor, reason?: string) {
  const before = fulfillmentOf(order)
  if (to === before) return
  checkMoves(order, { fulfillment_status: to })
  if (to === 'returned') checkRidersCash(shop, order)
  changeOrder(
    shop,
    order,
    (next) => {
      next.fulfillment_status = to
    },
    // What a courier reports has left the shop, whatever the stock says.
    { oversell: by === null && to !== 'processing' },
  )
  const [from, next] = [before, to].map((status) => fulfillmentStatusLabel(status, order.fulfillment_type))
  log(shop, order, 'fulfillment_changed', `Fulfillment changed from ${from} to ${next}${because(reason)}`, by)
  carryParcel(shop, order)
  if (to === 'returned') endReturn(shop, order, by)
}

/**
 * Goods that come back with a parcel are received there, piece by piece. Without one, an order that is returned is back
 * in the shop as a whole. What was cancelled has gone back already.
 */
export function endReturn(shop: Shop, order: OrderRecord, by: Actor) {
  const parcel = currentParcel(shop, order.id)
  if ((parcel && !isOff(parcel)) || order.status === 'cancelled' || isWhollyBack(order)) return
  const rest = order.items.map(({ id, quantity, returned }) => ({
    order_item_id: id,
    restock_quantity: quantity - returned,
    damaged_quantity: 0,
  }))
  receiveReturn(shop, order, rest, by)
}

const refused = (text: string) => wrongField('line_breakdown', text)

/** Takes back what a courier returned, or the buyer himself: some of it for the shelf, some of it damaged. */
export function receiveReturn(shop: Shop, order: OrderRecord, lines: ReturnedLine[], by: Actor) {
  const worth = worthOf(order)
  const { stock } = order
  const units = lines.reduce((all, line) => all + line.restock_quantity + line.damaged_quantity, 0)
  if (units === 0 || lines.some((line) => Math.min(line.restock_quantity, line.damaged_quantity) < 0)) {
    throw refused('Say how many units came back.')
  }
  // After a partial delivery, what comes back first says how much the rider has collected for the rest.
  const isRest = worth < cents(order.total) && units === sum(order.items.map((item) => item.quantity - item.returned))
  if (isRest || fulfillmentOf(order) === 'delivered') checkRidersCash(shop, order)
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
  const isMoved = (from === 'delivered' || to === 'returned') && nextFulfillmentStatuses(from).includes(to)
  if (isMoved) changeFulfillment(shop, order, to, by)
  const names = lines.flatMap(({ order_item_id, restock_quantity, damaged_quantity }) => {
    const count = restock_quantity + damaged_quantity
    return count > 0 ? `${count} × ${order.items.find(({ id }) => id === order_item_id)?.name}` : []
  })
  log(shop, order, 'items_updated', `${names.join(', ')} came back, ${off} taken off`, by)
}
