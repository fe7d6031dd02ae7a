import { useQuery } from '@tanstack/react-query'
import { get, post, put, remove } from '@/lib/api'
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
    queryFn: () => get<WarehouseList>(`${WAREHOUSES}${search && `?search=${encodeURIComponent(search)}`}`),
  })

export const useWarehouse = (id: number) =>
  useQuery({
    queryKey: ['warehouses', id],
    queryFn: () => get<One<Warehouse>>(`${WAREHOUSES}/${id}`),
    enabled: Number.isFinite(id),
  })

export const useCreateWarehouse = () =>
  useChange((body: WarehouseInput) => post<One<Warehouse>>(WAREHOUSES, body), [['warehouses']])

export const useUpdateWarehouse = (id: number) =>
  useChange((body: WarehouseInput) => put<One<Warehouse>>(`${WAREHOUSES}/${id}`, body), [['warehouses']])

export const useDeleteWarehouse = () => useChange((id: number) => remove(`${WAREHOUSES}/${id}`), [['warehouses']])

export const useSetDefaultWarehouse = () =>
  useChange((id: number) => post(`${WAREHOUSES}/${id}/set-default`), [['warehouses']])
