/*
 * Shows the totals of the waste log for the product, variant, warehouse and dates in the given
 * filters. The user's rights decide which figures appear, and the loss value is formatted as money
 * before the strip gets it.
 */
import { Coins, Hash, RotateCcw, Scale, Trash2 } from 'lucide-react'
import { useWasteStats, type WasteStats } from '@/data/inventory/inventory'
import type { InventoryFilters } from '@/inventory/ledger/inventory-filters'
import { useCan } from '@/lib/me'
import { FiguresFailed } from '@/ui/figures/figures-failed'
import { type Kpi, KpiStrip } from '@/ui/figures/kpi-strip'
import { formatCurrency, useFormatConfig } from '@/ui/format'

const FIGURES: Kpi<keyof WasteStats>[] = [
  { key: 'wasted', label: 'Units wasted', icon: Trash2 },
  { key: 'restocked', label: 'Units restocked', icon: RotateCcw },
  { key: 'net', label: 'Net loss (units)', icon: Scale },
  { key: 'net_value', label: 'Loss value (cost)', icon: Coins },
  { key: 'count', label: 'Entries', icon: Hash },
]

/** What the entries of the log add up to. */
export function WasteFigures({ filters }: { filters: InventoryFilters }) {
  useFormatConfig()
  const { product_id, product_variant_id, warehouse_id, date_from: from, date_to: to } = filters
  const stats = useWasteStats({ product_id, product_variant_id, warehouse_id, from, to })
  const totals = stats.data?.data
  const seesCosts = useCan()('catalog.products.cost_price.view')
  // The loss value is reckoned from cost prices, so whoever may not see those gets the other four
  // figures.
  const kpis = seesCosts ? FIGURES : FIGURES.filter(({ key }) => key !== 'net_value')
  // True only when the first load failed; a failed refresh keeps the totals already shown.
  if (stats.isLoadingError) {
    return <FiguresFailed what="The totals" read={stats} className="mb-4" />
  }
  // Until totals arrive the strip gets undefined, and nothing is formatted.
  return <KpiStrip kpis={kpis} values={totals && { ...totals, net_value: formatCurrency(totals.net_value) }} />
}
