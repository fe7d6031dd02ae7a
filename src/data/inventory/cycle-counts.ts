import { useQuery, useQueryClient } from '@tanstack/react-query'
import { type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post } from '@/lib/api'
import { STOCK } from './inventory'

export interface CycleCountItem {
  id: number
  product_id: number
  product: { name: string; sku: string | null }
  variant: { name: string } | null
  /** What has to lie there, also of what is ordered: when it was counted, or else when counts were last saved. */
  system_qty: number
  /** Null until counted. */
  counted_qty: number | null
  /** What is booked: counted less what had to lie there when it was counted. */
  variance: number
}

/** A physical count of one warehouse. */
export interface CycleCount {
  id: number
  reference_number: string
  warehouse: { name: string }
  /** Counts may be entered while "counting". */
  status: 'counting' | 'completed' | 'cancelled'
  items_count: number
  created_at: string
  completed_at: string | null
  /** Only in the answer for a single count. */
  items?: CycleCountItem[]
}

export interface CycleCountFilters {
  date_from?: string
  date_to?: string
  page?: number
  per_page?: number
}

const COUNTS = '/v1/inventory/cycle-counts'

export const useCycleCounts = (filters: CycleCountFilters = {}) =>
  useQuery({
    queryKey: ['cycle-counts', filters],
    queryFn: () => get<Paged<CycleCount>>(`${COUNTS}${queryString(filters)}`),
  })

export const useCycleCount = (id: number) =>
  useQuery({
    queryKey: ['cycle-counts', id],
    queryFn: () => get<One<CycleCount>>(`${COUNTS}/${id}`),
    enabled: Number.isFinite(id) && id > 0,
  })

export const useCreateCycleCount = () =>
  useChange(
    (body: { warehouse_id: number }, request_key) => post<One<CycleCount>>(COUNTS, { ...body, request_key }),
    [['cycle-counts']],
    { done: ({ data }) => `${data.reference_number} created.`, failed: 'Failed to create cycle count.' },
  )

export interface Counted {
  id: number
  counted_qty: number
  /** How long it lies back, since goods are sold meanwhile. Not a time: the device's clock may be wrong. */
  seconds_ago?: number
}

const withCounts = (count: CycleCount, counted: Map<number, number>): CycleCount => ({
  ...count,
  items: count.items?.map((line) => ({ ...line, counted_qty: counted.get(line.id) ?? line.counted_qty })),
})

export function useSaveCycleCountCounts(id: number) {
  const cache = useQueryClient()
  return useChange(
    async (read: () => Counted[]) => {
      // Its answer tells the time. The device's clock may have been set since the goods were counted.
      await get(`${COUNTS}/${id}`)
      const items = read()
      await post(`${COUNTS}/${id}/counts`, { items })
      // What was typed gives way to what is stored without a moment of the old figures.
      const counted = new Map(items.map((item) => [item.id, item.counted_qty]))
      cache.setQueryData<One<CycleCount>>(['cycle-counts', id], (now) => now && { data: withCounts(now.data, counted) })
    },
    [['cycle-counts', id]],
    { done: 'Counts saved.', failed: 'Failed to save counts.' },
  )
}

/** Books every difference as an adjustment of stock, which cannot be undone. */
export const useCompleteCycleCount = (id: number) =>
  useChange<void, One<CycleCount>>(
    (_, request_key) => post(`${COUNTS}/${id}/complete`, { request_key }),
    [['cycle-counts'], ...STOCK],
    {
      done: ({ data }) => `${data.reference_number} completed — adjustments applied.`,
      failed: 'Failed to complete cycle count.',
    },
  )
