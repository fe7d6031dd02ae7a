import { useQuery } from '@tanstack/react-query'
import { FRAME, type List, type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post, remove } from '@/lib/api'
import type { CourierProvider } from './delivery-couriers'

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

export const SHIPMENTS = [['consignments'], ['orders'], ...FRAME]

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
