export const STOCK_MOVEMENT_TYPES = [
  'in',
  'out',
  'adjustment',
  'transfer',
  'waste',
  'restock',
  'sale',
  'purchase',
  'return',
] as const
export type StockMovementType = (typeof STOCK_MOVEMENT_TYPES)[number]

/** One product, or variant, in one warehouse. */
export interface InventoryStock {
  product_id: number
  /** Null for a product without variants. */
  product_variant_id: number | null
  warehouse_id: number
  product: { name: string; sku: string | null; unit: string; low_stock_threshold: number | null }
  variant: { name: string } | null
  warehouse: { name: string }
  /** On hand. */
  quantity: number
  /** Promised to open orders. */
  reserved: number
  available: number
  /** Shelf or bin. */
  storage_code: string | null
  total_sold: number
}

/** One entry of the ledger, which is only ever added to. */
export interface StockMovement {
  id: number
  created_at: string
  product_id: number
  product: { name: string; sku: string | null }
  product_variant_id: number | null
  variant: { name: string } | null
  warehouse_id: number
  warehouse: { name: string }
  type: StockMovementType
  /** Below zero takes stock away. */
  quantity: number
  reference: string | null
  reason: string | null
}

/** A batch of an expiry-tracked product in one warehouse. */
export interface Lot {
  id: number
  /** Shown as "#" and the id when null. */
  lot_number: string | null
  product_id: number
  product: { name: string; sku: string | null }
  variant: { name: string } | null
  warehouse_id: number
  warehouse: { name: string }
  quantity: number
  expiry_date: string | null
  received_at: string
  /** Days until it expires, below zero when it has; null without a date. */
  days_left: number | null
  bucket: string
}
