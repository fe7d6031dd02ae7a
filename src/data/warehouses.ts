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
