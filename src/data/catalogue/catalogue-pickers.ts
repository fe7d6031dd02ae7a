import { useQuery } from '@tanstack/react-query'
import type { Supplier } from '@/data/inventory/suppliers'
import type { Warehouse } from '@/data/inventory/warehouses'
import type { List } from '@/data/query'
import { get } from '@/lib/api'

/** Whom a product can come from. The suppliers' own screens read `@/data/inventory/suppliers`. */
export const useSuppliers = () =>
  useQuery({
    queryKey: ['suppliers'],
    queryFn: () => get<List<Supplier>>('/v1/purchasing/suppliers'),
  })

/** Where a product can be kept. The warehouses' own screens read `@/data/inventory/warehouses`. */
export const useWarehouses = () =>
  useQuery({
    queryKey: ['warehouses'],
    queryFn: () => get<List<Warehouse>>('/v1/inventory/warehouses'),
  })
