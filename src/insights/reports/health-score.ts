import type { InventorySummary } from '@/data/inventory/inventory'

type StockCounts = Pick<InventorySummary, 'total_skus' | 'low_stock_count' | 'out_of_stock_count'>

/** How well the shelves are filled, from 0 to 100. What has run out weighs more than what runs low. */
export function healthScore({ total_skus, low_stock_count, out_of_stock_count }: StockCounts) {
  if (total_skus <= 0) return 100
  const score = 100 - (50 * out_of_stock_count + 30 * low_stock_count) / total_skus
  return Math.min(100, Math.max(0, Math.round(score)))
}

export function healthBand(score: number) {
  if (score >= 80) return { label: 'Healthy', tone: 'text-success' }
  if (score >= 60) return { label: 'Fair', tone: 'text-warning' }
  return { label: 'At risk', tone: 'text-destructive' }
}
