import { useQuery } from '@tanstack/react-query'
import { BOOKS } from '@/data/books/accounting'
import { type List, queryString, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, post } from '@/lib/api'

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
      post<Unpromised<{ settled: number }>>('/v1/delivery/settlements', { consignment_ids: ids, note, request_key }),
    [['settlements'], ['consignments'], ['orders'], ...BOOKS],
    {
      done: (answer, { ids }) => `${answer?.data?.settled ?? ids.length} parcel(s) settled`,
      failed: 'Could not settle these parcels',
    },
  )
