import { useState } from 'react'
import { useAllowedWarehouses } from '@/data/counter/counter'

/** Where the goods come from: the cashier's choice, else the shop's default. It outlives the sale. */
export function useWarehouse() {
  const { data: warehouses = [] } = useAllowedWarehouses()
  const [chosen, choose] = useState('')
  const warehouse =
    warehouses.find(({ id }) => String(id) === chosen) ?? warehouses.find((one) => one.is_default) ?? warehouses[0]
  return { id: warehouse?.id, name: warehouse?.name ?? 'Warehouse', choose }
}
