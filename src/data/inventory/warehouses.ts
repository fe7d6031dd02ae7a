import { useQuery } from '@tanstack/react-query'
import { type List, type One, useChange } from '@/data/query'
import { findMade, type Unpromised } from '@/data/unpromised'
import { get, post, put, remove } from '@/lib/api'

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

export type WarehouseInput = Omit<Warehouse, 'id' | 'phone' | 'stock_totals'> & Partial<Pick<Warehouse, 'phone'>>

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

/** Creates a warehouse, and answers it, or changes the one with this id. */
export const useSaveWarehouse = (id?: number) =>
  useChange(
    async (body: WarehouseInput, request_key) => {
      if (id !== undefined) {
        await put(`${WAREHOUSES}/${id}`, body)
        return null
      }
      const answer = await post<Unpromised<Warehouse>>(WAREHOUSES, { ...body, request_key })
      return findMade(
        answer,
        () => get<WarehouseList>(WAREHOUSES),
        ({ code }) => code === body.code,
      )
    },
    [['warehouses']],
    { done: id === undefined ? 'Warehouse created' : 'Warehouse updated', failed: 'Failed to save warehouse' },
  )

export const useDeleteWarehouse = () =>
  useChange((id: number) => remove(`${WAREHOUSES}/${id}`), [['warehouses']], {
    done: 'Warehouse deleted',
    failed: 'Could not delete warehouse',
  })

export const useSetDefaultWarehouse = () =>
  useChange(({ id }: Warehouse) => post(`${WAREHOUSES}/${id}/set-default`), [['warehouses']], {
    done: (_, { name }) => `${name} is now the default warehouse`,
    failed: 'Could not set default warehouse',
  })
