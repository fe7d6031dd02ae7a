import type { AttentionReason, WaitingOrder } from '@/data/orders/order-dashboard'
import { DAY } from '@/lib/time'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { customers } from '../../records/customers'
import { dispatchError } from '../../records/delivery'
import {
  duesOf,
  fulfillmentOf,
  heldOrders,
  isLost,
  type OrderRecord,
  originalOf,
  placedOrders,
} from '../../records/orders'
import { openOf } from '../delivery/courier-cash'

/** Why an order cannot move on its own. One that has left the shop no longer asks. */
function reasonsOf(shop: Shop, order: OrderRecord): AttentionReason[] {
  if (order.is_held) return ['held']
  if (order.status !== 'pending' && order.status !== 'processing') return []
  const stage = fulfillmentOf(order)
  if (!['unfulfilled', 'processing', 'dispatch_failed'].includes(stage)) return []
  const reasons: [AttentionReason, boolean][] = [
    ['dispatch_failed', stage === 'dispatch_failed'],
    ['high_risk', order.fraud_risk_level === 'high'],
    ['duplicate', originalOf(shop, order) !== null],
    ['address_review', order.shipping_address_needs_review],
  ]
  return reasons.flatMap(([reason, holds]) => (holds ? [reason] : []))
}

export function waitingOrders(shop: Shop) {
  return [...heldOrders(shop), ...placedOrders(shop)]
    .map((order) => ({ order, reasons: reasonsOf(shop, order) }))
    .filter(({ reasons }) => reasons.length > 0)
    .sort((a, b) => a.order.created_at.localeCompare(b.order.created_at))
}

export const showWaiting = (
  shop: Shop,
  { order, reasons }: ReturnType<typeof waitingOrders>[number],
): WaitingOrder => ({
  id: order.id,
  order_number: order.order_number,
  customer: customers(shop).get(order.customer_id)?.name ?? order.recipient_name,
  total: order.total,
  reason: reasons[0],
  dispatch_error: dispatchError(shop, order),
  age_days: Math.floor((shop.now().getTime() - Date.parse(order.created_at)) / DAY),
})

/** The orders that are still moving, or still to be paid, as they stand today. */
export function bookOf(shop: Shop) {
  const live = placedOrders(shop).filter((order) => !isLost(order))
  const isAt = (order: OrderRecord, ...statuses: string[]) => statuses.includes(fulfillmentOf(order))
  const isDue = (order: OrderRecord) => cents(duesOf(order).due) > 0
  // What came back is no longer on its way to anybody, and nobody has committed to pay for it.
  const open = live.filter(
    (order) => !isAt(order, 'returned') && (isDue(order) || !isAt(order, 'delivered', 'partial_delivered')),
  )
  const hasLeft = (order: OrderRecord) => isAt(order, 'shipped', 'on_hold', 'delivered', 'partial_delivered')
  // Nobody pays for what buyers refused at the door.
  const owedFor = (order: OrderRecord) => {
    const { held, open } = openOf(shop, order)
    return cents(held + open)
  }
  const valued = (orders: OrderRecord[]) => ({ count: orders.length, value: money(sum(orders.map(owedFor))) })
  return {
    open: valued(open),
    /** Ready to go; a failed dispatch asks for a decision first. */
    awaiting_dispatch: valued(open.filter((order) => isAt(order, 'unfulfilled', 'processing'))),
    stages: {
      not_shipped: valued(open.filter((order) => !hasLeft(order))),
      in_transit: valued(open.filter((order) => isAt(order, 'shipped', 'on_hold'))),
      delivered: valued(open.filter((order) => isAt(order, 'delivered', 'partial_delivered'))),
    },
    overdue: valued(open.filter((order) => isDue(order) && order.due_date !== null && order.due_date < shop.today())),
  }
}
