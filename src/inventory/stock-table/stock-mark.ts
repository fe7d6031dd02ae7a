import type { InventoryStock } from '@/data/inventory/inventory'
import { toNumber } from '@/lib/money'

/** Nothing left to sell is "Out". Low is told by what lies there, though some of it may be promised already. */
export function stockMark({
  available,
  quantity,
  product,
}: Pick<InventoryStock, 'available' | 'quantity' | 'product'>) {
  if (toNumber(available) <= 0) return 'Out'
  const limit = product?.low_stock_threshold
  return limit != null && toNumber(quantity) <= toNumber(limit) ? 'Low' : undefined
}
