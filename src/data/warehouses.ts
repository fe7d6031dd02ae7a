import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
import { type List, type One, useChange } from './query'

export interface Warehouse {
  id: number
  name: string
  code: string | null
  address: string | null
  phone: string | null
  manager_name: string | null
  is_active: boolean
  /** Where stock moves when no warehouse is named. */
  is_default: boolean
  stock_totals: { sku_count: number; total_quantity: number; total_reserved: number }
}

interface WarehouseList extends List<Warehouse> {
  /** Over all warehouses; `default` is an id. */
  meta: { kpi: { total: number; active: number; default: number } }
}

export type WarehouseInput = Omit<Warehouse, 'id' | 'stock_totals'>

const WAREHOUSES = '/v1/inventory/warehouses'

export const useWarehouses = (search = '') =>
  useQuery({
    queryKey: ['warehouses', search],
    queryFn: () =>
      api<WarehouseList>(`${WAREHOUSES}${search && `?search=${encodeURIComponent(search)}`}`, { auth: true }),
  })

export const useWarehouse = (id: number) =>
  useQuery({
    queryKey: ['warehouses', id],
    queryFn: () => api<One<Warehouse>>(`${WAREHOUSES}/${id}`, { auth: true }),
    enabled: Number.isFinite(id),
  })

export const useCreateWarehouse = () =>
  useChange(
    (body: WarehouseInput) => api<One<Warehouse>>(WAREHOUSES, { method: 'POST', body, auth: true }),
    [['warehouses']],
  )

export const useUpdateWarehouse = (id: number) =>
  useChange(
    (body: WarehouseInput) => api<One<Warehouse>>(`${WAREHOUSES}/${id}`, { method: 'PUT', body, auth: true }),
    [['warehouses']],
  )

export const useDeleteWarehouse = () =>
  useChange((id: number) => api(`${WAREHOUSES}/${id}`, { method: 'DELETE', auth: true }), [['warehouses']])

export const useSetDefaultWarehouse = () =>
  useChange((id: number) => api(`${WAREHOUSES}/${id}/set-default`, { method: 'POST', auth: true }), [['warehouses']])
