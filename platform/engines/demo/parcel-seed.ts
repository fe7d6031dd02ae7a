import type { ConsignmentStatus } from '@/data/delivery/consignments'
import type { FulfillmentStatus } from '@/data/orders/order-status'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type CourierRecord, couriers, isBack, type ParcelStep } from '../../records/delivery'
import { duesOf, type OrderRecord, placedOrders } from '../../records/orders'
import { resolveArea } from '../delivery/courier-areas'
import { destinationOf } from '../delivery/dispatch'
import { bookParcel, report } from '../delivery/parcels'

const ROAD: ConsignmentStatus[] = ['pending', 'picked_up', 'in_transit', 'out_for_delivery', 'delivered']

/** Where the parcels of orders that are this far can be; they take turns. */
const STANDS: Partial<Record<FulfillmentStatus, ConsignmentStatus[]>> = {
  processing: ['pending', 'claimed'],
  shipped: ['in_transit', 'picked_up', 'out_for_delivery'],
  on_hold: ['on_hold'],
  partial_delivered: ['partial_delivered'],
  delivered: ['delivered'],
  returned: ['returned'],
  cancelled: ['cancelled'],
  dispatch_failed: ['dispatch_failed'],
}

/** The statuses that a parcel went through to come to one. */
function wayTo(status: ConsignmentStatus): ConsignmentStatus[] {
  if (status === 'claimed') return []
  if (status === 'dispatch_failed') return ['dispatch_error', status]
  if (status === 'cancelled') return ['pending', status]
  return ROAD.includes(status) ? ROAD.slice(0, ROAD.indexOf(status) + 1) : [...ROAD.slice(0, -1), status]
}

const ERRORS: Partial<Record<ConsignmentStatus, string>> = {
  dispatch_error: 'The courier did not answer.',
  dispatch_failed: 'The courier could not find the address.',
}

const SECOND = 1000
const HOUR = 3600 * SECOND

/** What lies ahead of a parcel that is on its way. */
function ahead(status: ConsignmentStatus, now: number): ParcelStep[] {
  const next = status === 'claimed' ? ROAD : ROAD.includes(status) ? ROAD.slice(ROAD.indexOf(status) + 1) : []
  return next.map((stop, index) => ({
    at: new Date(now + (stop === 'pending' ? 30 * SECOND : (index + 1) * 6 * HOUR)).toISOString(),
    status: stop,
    error: null,
  }))
}

/** Sends an order's parcel as far as the order has come, at the times that its timeline tells. */
function sendParcel(shop: Shop, order: OrderRecord, status: ConsignmentStatus, courier: CourierRecord) {
  const { clock } = shop.world
  const now = clock.now().getTime()
  const moves = order.events.filter((event) => event.type === 'fulfillment_changed')
  const until = Math.min(now, Date.parse((moves[0] ?? order.events[0]).created_at))
  const from = Math.min(until, Date.parse(moves.at(-1)?.created_at ?? order.created_at))

  const { due } = duesOf(order)
  const isOwing = cents(due) > 0
  const paidBefore = order.payments.filter((payment) => Date.parse(payment.paid_at ?? '') < from)
  const { location, ...destination } = destinationOf(shop, order)
  clock.set(new Date(from))
  const parcel = bookParcel(shop, {
    order,
    courier,
    destination,
    fee: courier.provider && '60.00',
    area: courier.provider && location && resolveArea(shop, order.id, courier.provider, location),
    cod: isOwing ? due : money(cents(order.total) - sum(paidBefore.map((payment) => payment.amount))),
  })
  clock.set(new Date(now))

  // The shop's own rider takes every parcel at once.
  const way = wayTo(status === 'claimed' && !courier.provider ? 'pending' : status)
  for (const [index, stop] of way.entries()) {
    const at = new Date(from + ((until - from) * (index + 1)) / way.length).toISOString()
    // One unit was not taken, and not paid for.
    const collected =
      stop === 'partial_delivered' ? money(cents(parcel.cod_amount) - cents(order.items[0].price)) : undefined
    report(shop, parcel, stop, { at, error: ERRORS[stop], collected })
  }
  parcel.steps = courier.provider ? ahead(status, now) : []
  // The courier has paid out what the order no longer owes.
  if (parcel.delivered_at && !isOwing) parcel.settled_at = order.events[0].created_at
  if (order.status === 'cancelled' && isBack(parcel)) parcel.return_confirmed_at = order.events[0].created_at
  order.courier_id = courier.id
  order.tracking_number = status === 'cancelled' ? null : parcel.tracking_code
}

/** Gives every order that has left the shop its parcel. */
export function seedParcels(shop: Shop) {
  const [service, , rider] = couriers(shop).all()
  const turns: Partial<Record<FulfillmentStatus, number>> = {}
  const sent = placedOrders(shop).filter((order) => order.fulfillment_type === 'delivery')
  for (const order of sent.sort((a, b) => a.created_at.localeCompare(b.created_at))) {
    const fulfillment = order.fulfillment_status ?? 'unfulfilled'
    const stands = STANDS[fulfillment]
    if (!stands) continue
    const turn = turns[fulfillment] ?? 0
    turns[fulfillment] = turn + 1
    sendParcel(shop, order, stands[turn % stands.length], turn % 6 === 5 ? rider : service)
  }
}
