import { cashAtDoor } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import type { Consignment, ConsignmentStatus } from './consignments'
import type { DispatchPreflightRow } from './dispatch'
import type { Location } from './locations'

/** Whether there is a booking that the courier could forget. */
const IS_BOOKED: Record<ConsignmentStatus, boolean> = {
  claimed: false,
  pending: true,
  picked_up: true,
  in_transit: true,
  out_for_delivery: true,
  on_hold: true,
  delivered: false,
  partial_delivered: false,
  returned: false,
  cancelled: false,
  dispatch_failed: false,
  dispatch_error: true,
}

/** Until it is known here, a new state passes for one of a parcel that is out: nobody sends it twice. */
export const canCancelConsignment = (status: ConsignmentStatus) => IS_BOOKED[status] ?? true

/** Whether a courier has a parcel, or is about to get it. */
export const isUnderway = (status: ConsignmentStatus) => status === 'claimed' || canCancelConsignment(status)

/** Whether a parcel has left the shop and not arrived yet. */
export const isOnTheRoad = (status: ConsignmentStatus) =>
  isUnderway(status) && status !== 'claimed' && status !== 'pending'

/**
 * What a parcel should collect by now, if that is another sum than its courier was told at first. Some couriers only know
 * whole taka.
 */
export function changedCash(
  { status, cod_amount }: Pick<Consignment, 'status' | 'cod_amount'>,
  order: Pick<Order, 'due' | 'due_date' | 'archived_at'>,
) {
  const cash = cashAtDoor(order)
  const isOther = Math.abs(toNumber(cod_amount) - toNumber(cash)) >= 1
  return isOther && isUnderway(status) && !order.archived_at ? cash : undefined
}

/** Whether goods of a shipment are back or on their way back, all of them or some. */
export const isComingBack = (status: ConsignmentStatus) => status === 'returned' || status === 'partial_delivered'

/** Whether the shop can take goods of a shipment back: buyers may bring them days after it was delivered. */
export const isReturnable = (status: ConsignmentStatus) => status === 'delivered' || isComingBack(status)

/** Why an order wants a second look before it is sent, or null. */
export function flagReason(row: DispatchPreflightRow) {
  if (row.is_possible_duplicate) {
    return `Possible duplicate of #${row.duplicate_of_order_number ?? row.duplicate_of_order_id}`
  }
  if (row.fraud_risk_level !== 'high') return null
  const { fraud_report_count: reports, fraud_cancel_count: cancelled, fraud_total_count: total } = row
  if (reports > 0) return `High risk · ${reports} merchant fraud report${reports === 1 ? '' : 's'} filed`
  return `High risk · ${cancelled ?? 0} of ${total ?? 0} past parcels cancelled`
}

/** A place as the city and the area of an address; the city is also its district. */
export function deriveCityArea(location: Location | null) {
  if (!location) return { city: '', area: '' }
  if (location.type === 'district') return { city: location.name, area: '' }
  return { city: location.district ?? '', area: location.name }
}

/** A place as a saved address holds it. */
export function savedPlace(location: Location | null) {
  const { city, area } = deriveCityArea(location)
  return { location_id: location?.id ?? null, district: city || null, area: area || null }
}

const placesIn = (text: string | null | undefined) =>
  (text ?? '')
    .split(',')
    .map((place) => place.trim())
    .filter(Boolean)

/** Joins the parts of an address. What is named already is not named again: no "House 5, Savar, Savar". */
export function joinAddress(parts: (string | null | undefined)[]) {
  const address: string[] = []
  for (const part of parts) {
    const named = address.map((place) => place.toLowerCase())
    address.push(...placesIn(part).filter((place) => !named.includes(place.toLowerCase())))
  }
  return address.join(', ')
}
