import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
import type { List } from './query'
import type { Supplier } from './suppliers'
import type { Warehouse } from './warehouses'

/** Whom a product can come from. The suppliers' own screens read `@/data/suppliers`. */
export const useSuppliers = () =>
  useQuery({
    queryKey: ['suppliers'],
    queryFn: () => api<List<Supplier>>('/v1/purchasing/suppliers', { auth: true }),
  })

/** Where a product can be kept. The warehouses' own screens read `@/data/warehouses`. */
export const useWarehouses = () =>
  useQuery({
    queryKey: ['warehouses'],
    queryFn: () => api<List<Warehouse>>('/v1/inventory/warehouses', { auth: true }),
  })
