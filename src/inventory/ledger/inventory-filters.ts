import type { StockMovementType } from '@/data/inventory/inventory'

/** What a list of the stock ledger is narrowed to. */
export interface InventoryFilters {
  product_id?: number
  product_variant_id?: number
  warehouse_id?: number
  type?: StockMovementType | ''
  /** YYYY-MM-DD, like the last day. */
  date_from?: string
  date_to?: string
}

export const hasInventoryFilter = (filters: InventoryFilters) => Object.values(filters).some(Boolean)
