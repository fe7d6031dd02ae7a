import type { InventorySummary } from '@/data/inventory/inventory'

/** What the screens show of the shop's stock. Nothing falls below zero, whatever overlaps. */
export function stockFigures({
  total_skus: skus = 0,
  low_stock_count: low = 0,
  out_of_stock_count: out = 0,
  total_quantity: onHand = 0,
  total_stock_value: value,
  warehouse_count: warehouses = 0,
  by_warehouse = [],
  by_category = [],
}: Partial<InventorySummary>) {
  const reserved = by_warehouse.reduce((total, one) => total + (one.total_reserved ?? 0), 0)
  return {
    value,
    onHand,
    reserved,
    available: Math.max(onHand - reserved, 0),
    skus,
    low,
    out,
    inStock: Math.max(skus - low - out, 0),
    warehouses,
    categories: by_category.length,
  }
}
