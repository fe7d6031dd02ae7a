import { useQuery } from '@tanstack/react-query'
import { latest, useLatest } from '@/data/latest'
import { type Paged, queryString, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'

/** In the order in which a unit goes through them. */
export const SERIAL_STATUSES = [
  { value: 'in_stock', label: 'In stock', variant: 'success' },
  { value: 'sold', label: 'Sold', variant: 'default' },
  { value: 'returned', label: 'Returned', variant: 'warning' },
  { value: 'damaged', label: 'Damaged', variant: 'destructive' },
] as const
export type SerialStatus = (typeof SERIAL_STATUSES)[number]['value']

/** One unit of a serial-tracked product. */
export interface SerialNumber {
  id: number
  serial: string
  product_id: number
  product: { name: string; sku: string | null }
  product_variant_id: number | null
  variant: { name: string } | null
  warehouse_id: number | null
  warehouse: { name: string } | null
  status: SerialStatus
  warranty_until: string | null
  notes: string | null
  created_at: string
}

export type SerialNumberInput = Omit<SerialNumber, 'id' | 'product' | 'variant' | 'warehouse' | 'created_at'>

export interface SerialNumberFilters {
  status?: SerialStatus
  search?: string
  page?: number
  per_page?: number
}

export interface SerialNumberCounts {
  kpi: { total: number; in_stock: number; sold: number }
}

const SERIALS = '/v1/inventory/serial-numbers'

export const useSerialNumbers = (filters: SerialNumberFilters = {}) =>
  useQuery({
    queryKey: ['serial-numbers', filters],
    queryFn: () => get<Paged<SerialNumber, SerialNumberCounts>>(`${SERIALS}${queryString(filters)}`),
  })

/** One unit as it is stored by now, found by its serial or, where that was corrected meanwhile, by its product. */
export const useLatestSerialNumber = (unit?: SerialNumber) =>
  useLatest(['serial-numbers'], unit, async (row) => {
    const found = await latest(SERIALS, row, { search: row.serial })
    return found === row ? latest(SERIALS, row, { search: row.product?.name, per_page: 200 }) : found
  })

export const useSaveSerialNumber = (id?: number) =>
  useChange(
    (body: SerialNumberInput, request_key) =>
      id ? put(`${SERIALS}/${id}`, body) : post(SERIALS, { ...body, request_key }),
    [['serial-numbers']],
    { done: id ? 'Serial number updated' : 'Serial number created', failed: 'Failed to save serial number' },
  )

export const useDeleteSerialNumber = () =>
  useChange((id: number) => remove(`${SERIALS}/${id}`), [['serial-numbers']], {
    done: 'Serial number deleted',
    failed: 'Failed to delete serial number',
  })
