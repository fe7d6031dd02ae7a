import { useQuery } from '@tanstack/react-query'
import { api, get, post, put, remove } from '@/lib/api'
import { BOOKS } from './accounting'
import { type CourierProvider, providerLabel } from './delivery-couriers'
import type { FraudRiskLevel } from './orders'
import { type ChangeWords, FRAME, type List, type One, type Paged, queryString, useChange, WALLET } from './query'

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
  order_number: string | null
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
  /** When what had come back was received. Not every server tells. */
  return_confirmed_at?: string | null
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

/** One of the courier's own delivery areas. */
export interface CourierArea {
  id: number
  name: string
  /** The best match for the order's address. */
  suggested: boolean
}

/** A remembered rule: parcels to this place go to that area of the courier. */
export interface CourierLocationMatch {
  id: number
  location: Pick<Location, 'name' | 'path'>
  courier_location: { name: string }
  provider: CourierProvider
  confirmed_count: number
}

/** Whether an order can be handed to its courier, and what keeps it from that. */
export interface DispatchPreflightRow {
  order_id: number
  order_number: string
  customer_name: string | null
  customer_phone: string | null
  customer_address: string | null
  courier_id: number | null
  courier_name: string | null
  estimated_fee: string | null
  /** Sentences; empty when the order can go. */
  blockers: string[]
  needs_address: boolean
  needs_location: boolean
  needs_courier_area: boolean
  needs_courier_connection: boolean
  needs_courier: boolean
  suggested_courier_location_id: number | null
  resolved_courier_location: { name: string; level: 'area' | 'zone' | 'city'; path: string; source: string } | null
  matched_location: { path: string } | null
  fraud_checked_at: string | null
  fraud_risk_level: FraudRiskLevel | null
  fraud_report_count: number
  fraud_cancel_count: number
  fraud_total_count: number
  is_possible_duplicate: boolean
  duplicate_of_order_number: string | null
  duplicate_of_order_id: number | null
}

export interface DispatchResult {
  dispatched: { order_id: number; consignment_id: number }[]
  blocked: { order_id?: number; reason: string }[]
}

/** A delivered parcel whose cash the courier collected. */
export interface CourierSettlementRow {
  id: number
  consignment_id: string | null
  order_id: number
  order_number: string
  courier_name: string | null
  status: 'delivered' | 'partial_delivered'
  delivered_at: string
  gross: string
  fee: string
  net: string
  /** Null until the courier has paid it out. */
  settled_at: string | null
  days_outstanding: number | null
}

const COURIERS = [['couriers']]
const ZONES = [['shipping_zones']]
const SHIPMENTS = [['consignments'], ['orders'], ...FRAME]

export const useCouriers = () =>
  useQuery({ queryKey: ['couriers'], queryFn: () => get<List<Courier>>('/v1/delivery/couriers') })

export const useCreateCourier = () =>
  useChange(
    (body: CourierInput, request_key) =>
      post<One<Courier>>('/v1/delivery/couriers', { ...body, phone: body.phone || null, request_key }),
    COURIERS,
    { failed: 'Save failed' },
  )

export const useUpdateCourier = () =>
  useChange(
    ({ id, body }: { id: number; body: CourierInput }) =>
      put<One<Courier>>(`/v1/delivery/couriers/${id}`, { ...body, phone: body.phone || null }),
    COURIERS,
    { failed: 'Save failed' },
  )

export const useDeleteCourier = (words?: ChangeWords<number, unknown>) =>
  useChange((id: number) => remove(`/v1/delivery/couriers/${id}`), COURIERS, {
    done: 'Courier deleted',
    failed: 'Delete failed',
    ...words,
  })

/** Field key to value, as the service's form names them. */
export type CourierCredentials = Record<string, string>

/** Stores the credentials once the service has accepted them in a live call. */
export const useTestCourierConnection = () =>
  useChange(
    ({ id, ...body }: { id: number; provider: CourierProvider; credentials: CourierCredentials }) =>
      post<One<Courier>>(`/v1/delivery/couriers/${id}/connect`, body),
    COURIERS,
    { done: (_, { provider }) => `Connected to ${providerLabel(provider)}`, failed: 'Save failed', secret: true },
  )

export const useRevealCourierCredentials = (failed = 'Failed to reveal credentials') =>
  useChange(
    (id: number) => post<One<{ credentials: CourierCredentials }>>(`/v1/delivery/couriers/${id}/reveal-credentials`),
    [],
    { failed, secret: true },
  )

export const useResetCourierWebhookSecret = () =>
  useChange(
    (id: number) => post<One<{ webhook_secret: string }>>(`/v1/delivery/couriers/${id}/reset-webhook-secret`),
    [],
    {
      done: 'New secret generated — update it in your courier dashboard',
      failed: 'Failed to reset secret',
      secret: true,
    },
  )

/** What a zone doesn't hold may be absent. */
const wholeZone = (zone: ShippingZone): ShippingZone => ({
  ...zone,
  locations: zone.locations ?? [],
  methods: zone.methods ?? [],
})

export async function readZones(): Promise<List<ShippingZone>> {
  const { data } = await get<List<ShippingZone>>('/v1/delivery/zones')
  return { data: data.map(wholeZone) }
}

export const useShippingZones = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({ queryKey: ['shipping_zones'], queryFn: readZones, enabled })

export const useDeleteZone = () =>
  useChange((id: number) => remove(`/v1/delivery/zones/${id}`), ZONES, {
    done: 'Zone deleted',
    failed: 'Failed to delete',
  })

export const useUpdateMethod = () =>
  useChange(({ id, body }: { id: number; body: DeliveryMethodInput }) => put(`/v1/delivery/methods/${id}`, body), ZONES)

/** The zone that covers a place; `data` is null when none does. */
export const useResolveShipping = (locationId: number | null | undefined) =>
  useQuery({
    queryKey: ['delivery_resolve', locationId],
    queryFn: () => get<One<ShippingZone | null>>(`/v1/delivery/resolve?location_id=${locationId}`),
    enabled: Number(locationId) > 0,
  })

const FIVE_MINUTES = 300_000

export const useLocationSearch = (text: string, type?: LocationType) =>
  useQuery({
    queryKey: ['locations', text, type ?? null],
    queryFn: () => get<List<Location>>(`/v1/delivery/locations${queryString({ q: text, type })}`),
    staleTime: FIVE_MINUTES,
  })

export const useLocationChildren = (parentId: number | null, type: LocationType) =>
  useQuery({
    queryKey: ['locations', 'children', parentId, type],
    queryFn: () => get<List<Location>>(`/v1/delivery/locations?parent_id=${parentId}&type=${type}`),
    enabled: parentId !== null,
    staleTime: FIVE_MINUTES,
  })

export const useAllDistricts = (enabled = true) =>
  useQuery({
    queryKey: ['locations', 'all-districts'],
    queryFn: () => api<List<Location>>('/v1/public/locations?type=district'),
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
  })

/** The place that an address names, or null. The wallet pays for the search by AI. */
const matchLocationFromText = async (text: string, withAi = false) => {
  const path = withAi ? '/v1/delivery/match-location/ai' : '/v1/delivery/match-location'
  return (await get<One<Location | null>>(`${path}?${new URLSearchParams({ text })}`)).data
}

export const useMatchLocation = () =>
  useChange(
    ({ text, withAi = false }: { text: string; withAi?: boolean }) => matchLocationFromText(text, withAi),
    ({ withAi }) => (withAi ? [WALLET] : []),
  )

interface ConsignmentOptions {
  page?: number
  perPage?: number
  status?: string
  archived?: boolean
}

/** Every shipment, a page at a time, or those of certain orders. Asks again while one is being handed over. */
export function useConsignments(
  orderIds?: number[],
  { page = 1, perPage = 20, status, archived }: ConsignmentOptions = {},
) {
  const ids = orderIds?.join(',')
  const which = ids ? { order_ids: ids } : { per_page: perPage }
  return useQuery({
    queryKey: ['consignments', ids ?? 'all', page, perPage, status ?? null, archived ?? false],
    queryFn: () =>
      get<Paged<Consignment>>(`/v1/delivery/consignments${queryString({ page, ...which, status, archived })}`),
    enabled: ids !== '',
    refetchInterval: ({ state }) => (state.data?.data.some((one) => one.status === 'claimed') ? 2000 : false),
  })
}

export const useConsignment = (id: number | null) =>
  useQuery({
    queryKey: ['consignments', id],
    queryFn: () => get<One<Consignment>>(`/v1/delivery/consignments/${id}`),
    enabled: id !== null,
    refetchInterval: ({ state }) => (state.data?.data.status === 'claimed' ? 5000 : false),
  })

/** What has happened to a shipment. It is read anew when the shipment is seen to have moved on. */
export const useConsignmentEvents = (parcel?: Pick<Consignment, 'id' | 'status'>) =>
  useQuery({
    queryKey: ['consignments', parcel?.id, 'events', parcel?.status],
    queryFn: () => get<List<ConsignmentEvent>>(`/v1/delivery/consignments/${parcel?.id}/events`),
    enabled: parcel !== undefined,
    placeholderData: (before, query) => (query?.queryKey[1] === parcel?.id ? before : undefined),
  })

/** Cancels the booking with the courier. */
export const useCancelConsignment = () =>
  useChange((id: number) => remove(`/v1/delivery/consignments/${id}`), SHIPMENTS, {
    done: 'Consignment cancelled',
    failed: 'Cancel failed',
  })

/** Stops trying to hand over a claimed shipment. */
export const useGiveUpOnConsignment = () =>
  useChange((id: number) => post(`/v1/delivery/consignments/${id}/give-up`), SHIPMENTS, {
    done: 'Marked as dispatch failed — the order can be re-dispatched now.',
    failed: 'Could not give up on this consignment',
  })

export const useConfirmReturnReceived = () =>
  useChange(
    ({ consignmentId, lineBreakdown }: { consignmentId: number; lineBreakdown: ReturnedLine[] }, request_key) =>
      post(`/v1/delivery/consignments/${consignmentId}/confirm-return`, {
        line_breakdown: lineBreakdown.filter((line) => line.restock_quantity || line.damaged_quantity),
        request_key,
      }),
    SHIPMENTS,
    { done: 'Return confirmed — stock updated', failed: 'Confirm return failed' },
  )

/** Puts a shipment into the archive. */
export const useDeleteConsignment = () =>
  useChange((id: number) => post(`/v1/delivery/consignments/${id}/archive`), SHIPMENTS, {
    done: 'Shipment deleted',
    failed: 'Delete failed',
  })

export const useRestoreConsignment = () =>
  useChange((id: number) => post(`/v1/delivery/consignments/${id}/restore`), SHIPMENTS, {
    done: 'Shipment restored',
    failed: 'Restore failed',
  })

export const usePreflightDispatch = () =>
  useChange(
    (orderIds: number[]) =>
      post<List<DispatchPreflightRow>>('/v1/delivery/dispatch/preflight', { order_ids: orderIds }),
    [],
    { failed: 'Preflight failed' },
  )

export const useDispatchOrders = () =>
  useChange(
    (body: { order_ids: number[]; acknowledge_flagged: boolean }, request_key) =>
      post<One<DispatchResult>>('/v1/delivery/dispatch', { ...body, request_key }),
    SHIPMENTS,
    { failed: 'Dispatch failed' },
  )

/** Gives an order to a courier, or to the one of its zone again. */
export const useAssignCourier = (orderId: number) =>
  useChange((courier_id: number | null) => put(`/v1/sales/orders/${orderId}`, { courier_id }), [['orders']], {
    done: 'Courier assigned',
    failed: 'Could not assign courier',
  })

export const useCourierAreas = (orderId: number | null) =>
  useQuery({
    queryKey: ['courier_areas', orderId],
    queryFn: () => get<List<CourierArea>>(`/v1/delivery/dispatch/orders/${orderId}/courier-areas`),
    enabled: orderId !== null,
    // They follow from the address, which may be another one the next time.
    gcTime: 0,
  })

/** What a screen says of a change that several of them offer. */
interface Words {
  done: string
  failed: string
}

export const useSetCourierArea = (words?: Words) =>
  useChange(
    ({ orderId, courierLocationId }: { orderId: number; courierLocationId: number }) =>
      post(`/v1/delivery/dispatch/orders/${orderId}/courier-area`, { courier_location_id: courierLocationId }),
    [['orders'], ['courier_location_matches']],
    words,
  )

export const useSetOrderLocation = (words?: Words) =>
  useChange(
    ({ orderId, locationId }: { orderId: number; locationId: number }) =>
      post(`/v1/delivery/dispatch/orders/${orderId}/location`, { location_id: locationId }),
    [['orders']],
    words,
  )

export const useCourierLocationMatches = () =>
  useQuery({
    queryKey: ['courier_location_matches'],
    queryFn: () => get<List<CourierLocationMatch>>('/v1/delivery/courier-location-matches'),
  })

export const useForgetCourierLocationMatch = () =>
  useChange((id: number) => remove(`/v1/delivery/courier-location-matches/${id}`), [['courier_location_matches']], {
    done: 'Rule removed — the next order to this location will ask again',
    failed: 'Could not remove the rule',
  })

interface SettlementFilters {
  courierId?: number
  from?: string
  to?: string
  /** Parcels already paid out. */
  settled?: boolean
}

export const useUnsettledConsignments = ({ courierId, from, to, settled }: SettlementFilters = {}) =>
  useQuery({
    queryKey: ['settlements', courierId || 'all', from ?? '', to ?? '', settled ?? false],
    queryFn: () =>
      get<List<CourierSettlementRow>>(
        `/v1/delivery/settlements${queryString({ courier_id: courierId, from, to, settled })}`,
      ),
  })

/** Records in the books that a courier has paid out what it collected. */
export const useSettleConsignments = () =>
  useChange(
    ({ ids, note }: { ids: number[]; note?: string }, request_key) =>
      post<One<{ settled: number }>>('/v1/delivery/settlements', { consignment_ids: ids, note, request_key }),
    [['settlements'], ['consignments'], ['orders'], ...BOOKS],
    { done: ({ data }) => `${data.settled} parcel(s) settled`, failed: 'Could not settle these parcels' },
  )
