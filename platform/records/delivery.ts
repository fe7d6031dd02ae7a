import type { Consignment, ConsignmentEvent, ConsignmentStatus } from '@/data/delivery/consignments'
import type { Courier } from '@/data/delivery/couriers'
import type { CourierProvider } from '@/data/delivery/delivery-couriers'
import { isComingBack, isUnderway as isStatusUnderway } from '@/data/delivery/delivery-rules'
import type { DeliveryMethod } from '@/data/delivery/zones'
import type { Shop } from '../core/world'
import { getLocation, levelsOf } from './locations'
import { fulfillmentOf, type OrderRecord, orders } from './orders'

export interface CourierRecord extends Courier {
  /** What the service accepted, with the secret by which its own calls are known. */
  credentials: Record<string, string>
}

export const couriers = (shop: Shop) => shop.table<CourierRecord>('couriers', 'This courier')

export interface ZoneRecord {
  id: number
  name: string
  area: string | null
  location_ids: number[]
  courier_id: number | null
  is_active: boolean
}

export const zones = (shop: Shop) => shop.table<ZoneRecord>('shipping_zones', 'This zone')

export interface MethodRecord extends DeliveryMethod {
  shipping_zone_id: number
}

export const deliveryMethods = (shop: Shop) => shop.table<MethodRecord>('delivery_methods', 'This delivery charge')

/** The active zone that covers a place, the most exact one first: its area, then its upazila, then its district. */
export function zoneOf(shop: Shop, locationId: number | null) {
  const location = getLocation(locationId)
  const active = zones(shop).where((zone) => zone.is_active)
  const levels = location ? levelsOf(location).reverse() : []
  return levels.map((id) => active.find((zone) => zone.location_ids.includes(id))).find(Boolean) ?? null
}

/** What delivery to a place costs, if its zone offers any: the cheapest way, as the counter quotes it. */
export function deliveryQuote(shop: Shop, locationId: number | null) {
  const zone = zoneOf(shop, locationId)
  const offered = deliveryMethods(shop).where((one) => one.shipping_zone_id === zone?.id && one.is_active)
  return offered.sort((a, b) => Number(a.cost) - Number(b.cost)).at(0)?.cost
}

export const deliveryChargeTo = (shop: Shop, locationId: number | null) => deliveryQuote(shop, locationId) ?? '0.00'

/** What a courier is going to report, and when. */
export interface ParcelStep {
  at: string
  status: ConsignmentStatus
  error: string | null
}

export interface ConsignmentRecord extends Omit<Consignment, 'order_number'> {
  courier_id: number
  /** What lies ahead of the parcel; each step is taken when its time has come. */
  steps: ParcelStep[]
  events: ConsignmentEvent[]
  is_archived: boolean
  settled_at: string | null
  /** Set once nothing of it is left to come. */
  return_confirmed_at: string | null
}

export const consignments = (shop: Shop) => shop.table<ConsignmentRecord>('consignments', 'This shipment')

/** Whether a shipment was deleted: by itself, or for as long as its order is. */
export const isArchived = (shop: Shop, { is_archived, order_id }: ConsignmentRecord) =>
  is_archived || Boolean(orders(shop).get(order_id)?.archived_at)

/** The shipment that counts for an order: its latest. */
export const currentParcel = (shop: Shop, orderId: number) =>
  consignments(shop)
    .newest()
    .find((parcel) => parcel.order_id === orderId && !parcel.is_archived)

/** The shipments that count: the latest of each order. */
export const currentParcels = (shop: Shop) => [
  ...new Map(
    consignments(shop)
      .where((parcel) => !isArchived(shop, parcel))
      .map((parcel) => [parcel.order_id, parcel]),
  ).values(),
]

/** Whether a parcel never got on its way, or was called back. */
export const isOff = ({ status }: ConsignmentRecord) => status === 'cancelled' || status === 'dispatch_failed'

/** Why no courier has an order that was to be sent: nobody could book one, or he refused the parcel. */
export const dispatchError = (shop: Shop, order: OrderRecord) =>
  fulfillmentOf(order) === 'dispatch_failed'
    ? (order.dispatch_error ?? currentParcel(shop, order.id)?.dispatch_error ?? null)
    : null

/** Whether a parcel has come back, as a whole or in part. */
export const isBack = ({ status }: ConsignmentRecord) => isComingBack(status)

/** Whether its buyer has kept a part of a parcel. The rest may be back by now. */
export const isKeptInPart = ({ events }: ConsignmentRecord) =>
  events.find(({ status }) => status === 'delivered' || status === 'partial_delivered')?.status === 'partial_delivered'

/** Whether a courier has a parcel, or is about to get it. */
export const isUnderway = ({ status }: ConsignmentRecord) => isStatusUnderway(status)

/** The courier of an order that moves to a place. One who had it for its zone alone doesn't follow it into another zone. */
export function courierAt(
  shop: Shop,
  { id, courier_id, location_id }: { id: number; courier_id: number | null; location_id: number | null },
  locationId: number | null,
) {
  const [from, to] = [location_id, locationId].map((place) => zoneOf(shop, place))
  const parcel = currentParcel(shop, id)
  const stays = from === to || courier_id !== from?.courier_id || (parcel && !isOff(parcel))
  return stays ? courier_id : null
}

/** A courier's own area for a place of the shop's, as somebody has chosen it. */
export interface MatchRecord {
  id: number
  provider: CourierProvider
  location_id: number
  courier_location_id: number
  confirmed_count: number
}

export const courierMatches = (shop: Shop) => shop.table<MatchRecord>('courier_location_matches', 'This match')
