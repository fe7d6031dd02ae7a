import { useQuery } from '@tanstack/react-query'
import type { FraudRiskLevel } from '@/data/orders/orders'
import { type List, type One, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'
import { SHIPMENTS } from './consignments'
import type { CourierProvider } from './delivery-couriers'
import type { Location } from './locations'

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
