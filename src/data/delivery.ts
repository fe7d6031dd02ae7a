import type { CourierProvider } from './delivery-couriers'

export type LocationType = 'district' | 'upazila' | 'area'

/** A node of the delivery location tree. A district's own `district` and `district_id` are itself. */
export interface Location {
  id: number
  name: string
  type: LocationType
  /** The full readable name, levels above included. */
  path: string
  district: string
  upazila: string | null
  district_id: number
  /** Null above upazila level. */
  upazila_id: number | null
}

export interface Courier {
  id: number
  name: string
  type: 'internal' | CourierProvider
  /** Null for a courier of the shop's own, and for a service until its first connection. */
  provider: CourierProvider | null
  phone: string | null
  is_active: boolean
  /** The service has accepted the credentials. */
  is_connected: boolean
}

export type CourierInput = Pick<Courier, 'name' | 'type' | 'phone' | 'is_active'>

/** A named delivery charge of a zone. */
export interface DeliveryMethod {
  id: number
  name: string
  cost: string
  is_active: boolean
}

export interface DeliveryMethodInput {
  shipping_zone_id: number
  name: string
  cost: number
  is_active: boolean
}

export interface ShippingZone {
  id: number
  name: string
  area: string | null
  location_ids: number[]
  locations: Pick<Location, 'id' | 'path' | 'type'>[]
  /** The courier that takes this zone's parcels unless the order names another. */
  courier_id: number | null
  courier_name: string | null
  methods: DeliveryMethod[]
  is_active: boolean
}

export interface ZoneInput {
  name: string
  location_ids: number[]
  is_active: boolean
  courier_id: number | null
  area?: string | null
}

export type ConsignmentStatus =
  | 'claimed'
  | 'pending'
  | 'picked_up'
  | 'in_transit'
  | 'out_for_delivery'
  | 'on_hold'
  | 'delivered'
  | 'partial_delivered'
  | 'returned'
  | 'cancelled'
  | 'dispatch_failed'
  | 'dispatch_error'

/** A parcel booked with a courier. An order may have several; the one with the highest id is the current one. */
export interface Consignment {
  id: number
  order_id: number
  order_number: string
  provider: CourierProvider | null
  /** "claimed" while the hand-over to the courier is still being tried. */
  status: ConsignmentStatus
  /** The courier's own words. */
  courier_status: string | null
  /** The courier's reference. */
  consignment_id: string | null
  tracking_code: string | null
  /** Cash to collect at the door. */
  cod_amount: string
  collected_amount: string | null
  delivery_fee: string | null
  dispatched_at: string | null
  delivered_at: string | null
  last_synced_at: string | null
  /** Why the last attempt failed. */
  dispatch_error: string | null
  /** The courier's own area that the parcel was booked to. */
  resolved_courier_location: { path: string; source: string } | null
}

export interface ConsignmentEvent {
  id: number
  status: ConsignmentStatus
  courier_status: string | null
  error: string | null
  /** What was sent to the courier. */
  request: Record<string, unknown> | null
  occurred_at: string
}

/** What came back of one line of an order; lines of which nothing came back are left out. */
export interface ReturnedLine {
  order_item_id: number
  restock_quantity: number
  damaged_quantity: number
}
