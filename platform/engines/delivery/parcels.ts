import type { ConsignmentStatus } from '@/data/delivery/consignments'
import { canCancelConsignment, isComingBack, isUnderway as isStatusUnderway } from '@/data/delivery/delivery-rules'
import { cashAtDoor } from '@/data/orders/order-figures'
import type { FulfillmentStatus } from '@/data/orders/order-status'
import { conflict, invalid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { phoneDigits } from '../../records/customers'
import {
  type ConsignmentRecord,
  type CourierRecord,
  consignments,
  currentParcel,
  isBack,
  isKeptInPart,
  isOff,
  isUnderway,
} from '../../records/delivery'
import { duesOf, fulfillmentOf, type OrderRecord, orders } from '../../records/orders'
import { followShelf } from '../orders/order-stock'

/** Who gets a parcel, and where. */
export interface Destination {
  name: string | null
  phone: string | null
  address: string | null
}

/** Phone numbers that make a hand-over fail at the second attempt, or take half a minute. */
const FAILING_PHONE = '8801700000001'
const SLOW_PHONE = '8801700000002'

const SECOND = 1000
const HOUR = 3600 * SECOND

/** How long after the dispatch, what then happens to the parcel, and why it failed. */
type Stage = [after: number, status: ConsignmentStatus, error?: string]

const UNANSWERED: Stage = [2 * SECOND, 'dispatch_error', 'The courier did not answer.']

/** How the hand-over goes. An address with the word FAIL in it is refused. */
function handOver({ phone, address }: Destination): Stage[] {
  if (address?.includes('FAIL')) return [[2 * SECOND, 'dispatch_failed', 'The courier does not serve this address.']]
  if (phoneDigits(phone) === FAILING_PHONE) {
    return [UNANSWERED, [6 * SECOND, 'dispatch_failed', 'The courier does not accept this phone number.']]
  }
  return phoneDigits(phone) === SLOW_PHONE ? [UNANSWERED, [30 * SECOND, 'pending']] : [[3 * SECOND, 'pending']]
}

/** The way after it; what is sent to buyers of bad repute comes back. */
const travel = (order: OrderRecord): Stage[] => [
  [2 * HOUR, 'picked_up'],
  [8 * HOUR, 'in_transit'],
  [26 * HOUR, 'out_for_delivery'],
  [30 * HOUR, order.fraud_risk_level === 'high' ? 'returned' : 'delivered'],
]

/** What a courier has to collect for an order as it is now. */
export const cashFor = (order: OrderRecord) => cashAtDoor({ ...order, due: duesOf(order).due })

interface Booking {
  order: OrderRecord
  courier: CourierRecord
  destination: Destination
  fee: string | null
  /** Cash to collect; that of the order as it is now, unless told. */
  cod?: string
  area: ConsignmentRecord['resolved_courier_location']
}

/** Begins to hand an order to its courier. A courier of the shop's own takes the parcel at once. */
export function bookParcel(shop: Shop, { order, courier, destination, fee, area, cod }: Booking) {
  const first: Stage[] = courier.provider ? handOver(destination) : []
  const isCarriedOn = courier.provider !== null && first.at(-1)?.[1] !== 'dispatch_failed'
  const parcel = consignments(shop).add({
    order_id: order.id,
    courier_id: courier.id,
    provider: courier.provider,
    status: 'claimed',
    courier_status: null,
    consignment_id: null,
    tracking_code: null,
    cod_amount: cod ?? cashFor(order),
    collected_amount: null,
    delivery_fee: fee,
    dispatched_at: shop.stamp(),
    delivered_at: null,
    last_synced_at: null,
    dispatch_error: null,
    resolved_courier_location: area,
    steps: [...first, ...(isCarriedOn ? travel(order) : [])].map(([after, status, error = null]) => ({
      at: new Date(shop.now().getTime() + after).toISOString(),
      status,
      error,
    })),
    events: [],
    is_archived: false,
    settled_at: null,
    return_confirmed_at: null,
  })
  log(shop, parcel, {
    status: 'claimed',
    request: {
      invoice: order.order_number,
      recipient_name: destination.name,
      recipient_phone: destination.phone,
      recipient_address: destination.address,
      delivery_area: area?.path ?? null,
      cod_amount: parcel.cod_amount,
    },
  })
  if (!courier.provider) report(shop, parcel, 'pending')
  followShelf(shop, order)
  return parcel
}

interface Entry {
  status: ConsignmentStatus
  at?: string
  error?: string | null
  request?: Record<string, unknown>
  /** What the buyer has paid at the door; all of it, unless told. */
  collected?: string
}

const log = (shop: Shop, parcel: ConsignmentRecord, { status, at = shop.stamp(), error = null, request }: Entry) => {
  parcel.events.unshift({
    id: shop.world.nextId('consignment_events'),
    status,
    courier_status: parcel.provider && (COURIER_WORDS[status] ?? null),
    error,
    request: request ?? null,
    occurred_at: at,
  })
  // Couriers may tell late of what happened before.
  parcel.events.sort((a, b) => b.occurred_at.localeCompare(a.occurred_at))
}

/** The couriers' own words for what happened to a parcel. */
export const COURIER_WORDS: Partial<Record<ConsignmentStatus, string>> = {
  pending: 'Pickup requested',
  picked_up: 'Received at hub',
  in_transit: 'In transit to destination hub',
  out_for_delivery: 'Assigned to rider',
  on_hold: 'On hold',
  delivered: 'Delivered',
  partial_delivered: 'Partial delivery',
  returned: 'Returned to merchant',
  cancelled: 'Cancelled',
}

/** Lets something happen to a parcel, as its courier reports it. */
export function report(
  shop: Shop,
  parcel: ConsignmentRecord,
  status: ConsignmentStatus,
  more: Omit<Entry, 'status'> = {},
) {
  const at = more.at ?? shop.stamp()
  const wasUnderway = isUnderway(parcel)
  // A failed attempt leaves the hand-over going on.
  if (status !== 'dispatch_error') parcel.status = status
  parcel.dispatch_error = more.error ?? null
  if (parcel.provider) {
    parcel.courier_status = COURIER_WORDS[status] ?? null
    parcel.last_synced_at = at
  }
  if (status === 'pending' && parcel.provider) {
    parcel.consignment_id = String(7_400_000 + parcel.id)
    parcel.tracking_code = `${parcel.provider.slice(0, 2).toUpperCase()}${(parcel.id * 7919 + 100_000).toString(36).toUpperCase()}`
  }
  if (status === 'delivered' || status === 'partial_delivered')
    Object.assign(parcel, { collected_amount: more.collected ?? parcel.cod_amount, delivered_at: at })
  log(shop, parcel, { ...more, status, at })
  const order = wasUnderway !== isUnderway(parcel) && orders(shop).get(parcel.order_id)
  if (order) followShelf(shop, order)
}

/** Takes the steps whose time has come. */
export function advance(shop: Shop, parcel: ConsignmentRecord) {
  const due = parcel.steps.filter((step) => step.at <= shop.stamp())
  parcel.steps = parcel.steps.slice(due.length)
  for (const { status, ...entry } of due) report(shop, parcel, status, entry)
}

/** Takes what the courier itself reports. It may do so twice, or late: only news moves the parcel. */
export function hear(shop: Shop, parcel: ConsignmentRecord, news: Entry & { at: string }) {
  const { status, at } = news
  if (parcel.status === status || parcel.events.some((one) => one.status === status && one.occurred_at === at)) return
  const isLate = parcel.events[0].occurred_at > at || (!isUnderway(parcel) && isStatusUnderway(status))
  if (isLate) return log(shop, parcel, news)
  parcel.steps = []
  report(shop, parcel, status, news)
  // It was not delivered after all, so that the courier has no money for it, unless its buyer has kept a part. What he has
  // paid out stays on record.
  if (status === 'returned' && !parcel.settled_at && !isKeptInPart(parcel))
    Object.assign(parcel, { collected_amount: null, delivered_at: null })
}

/** How far a parcel is that the shop's own rider has, when its order is there. */
const CARRIED: Record<FulfillmentStatus, ConsignmentStatus> = {
  unfulfilled: 'cancelled',
  processing: 'pending',
  shipped: 'in_transit',
  on_hold: 'on_hold',
  partial_delivered: 'partial_delivered',
  delivered: 'delivered',
  returned: 'returned',
  cancelled: 'cancelled',
  dispatch_failed: 'dispatch_failed',
}

/**
 * Nobody reports for the shop's own riders: their parcels are where people say that the order is. So are those that a
 * courier has delivered and the buyer brings back.
 */
export function carryParcel(shop: Shop, order: OrderRecord) {
  const parcel = currentParcel(shop, order.id)
  const status = CARRIED[fulfillmentOf(order)]
  if (!parcel || isOff(parcel) || parcel.status === status) return
  const { provider, collected_amount, delivered_at, settled_at } = parcel
  if (provider && !(delivered_at && isComingBack(status))) return
  report(shop, parcel, status)
  // What a courier has collected, or a rider paid out, stays as it was.
  if (provider || settled_at) Object.assign(parcel, { collected_amount, delivered_at })
  else if (status === 'delivered' || status === 'partial_delivered') parcel.collected_amount = cashFor(order)
  else Object.assign(parcel, { collected_amount: null, delivered_at: null })
}

/** Ends a hand-over that has not succeeded yet. */
export function giveUp(shop: Shop, parcel: ConsignmentRecord) {
  if (parcel.status !== 'claimed') throw conflict('This shipment is no longer waiting for its courier.')
  parcel.steps = []
  report(shop, parcel, 'dispatch_failed', { error: 'You gave up waiting for the courier.' })
}

/** Cancels the booking with the courier, or refuses where the courier does not take it back. */
export function cancelParcel(shop: Shop, parcel: ConsignmentRecord) {
  if (parcel.status === 'claimed')
    throw conflict('This shipment is being handed over. Wait a moment, or give up waiting.')
  if (!canCancelConsignment(parcel.status)) throw conflict('This shipment has ended and cannot be cancelled.')
  if (parcel.provider === 'pathao') {
    throw invalid(
      'Pathao does not take cancellations from here. Cancel the parcel in your Pathao merchant panel. If Pathao has lost it, delete the order.',
    )
  }
  parcel.steps = []
  report(shop, parcel, 'cancelled')
}

/** Takes a parcel back from its courier, wherever it is by now. */
export function recall(shop: Shop, parcel: ConsignmentRecord) {
  if (parcel.status === 'claimed') giveUp(shop, parcel)
  else if (isUnderway(parcel)) cancelParcel(shop, parcel)
}

/** Ends what a cancelled order had on its way. What is back already went into the stock, or out of it, with the order. */
export function recallParcel(shop: Shop, orderId: number) {
  const parcel = currentParcel(shop, orderId)
  if (!parcel) return
  recall(shop, parcel)
  if (isBack(parcel)) parcel.return_confirmed_at ??= shop.stamp()
}
