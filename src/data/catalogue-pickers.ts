import { useQuery } from '@tanstack/react-query'
import { get } from '@/lib/api'
import type { List } from './query'
import type { Supplier } from './suppliers'
import type { Warehouse } from './warehouses'

/** Whom a product can come from. The suppliers' own screens read `@/data/suppliers`. */
export const useSuppliers = () =>
  useQuery({
    queryKey: ['suppliers'],
    queryFn: () => get<List<Supplier>>('/v1/purchasing/suppliers'),
  })

/** Where a product can be kept. The warehouses' own screens read `@/data/warehouses`. */
export const useWarehouses = () =>
  useQuery({
    queryKey: ['warehouses'],
    queryFn: () => get<List<Warehouse>>('/v1/inventory/warehouses'),
  })
