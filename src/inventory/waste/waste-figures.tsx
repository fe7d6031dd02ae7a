import { Coins, Hash, RotateCcw, Scale, Trash2 } from 'lucide-react'
import { useWasteStats } from '@/data/inventory'
import type { InventoryFilters } from '@/inventory/ledger/inventory-filters'
import { LoadFailed } from '@/ui/base/load-failed'
import { StatCard } from '@/ui/figures/stat-card'
import { formatCurrency, useFormatConfig } from '@/ui/format'
import { countText } from '@/ui/table/labels'

/** What the entries of the log add up to. */
export function WasteFigures({ filters }: { filters: InventoryFilters }) {
  useFormatConfig()
  const { product_id, product_variant_id, warehouse_id, date_from: from, date_to: to } = filters
  const stats = useWasteStats({ product_id, product_variant_id, warehouse_id, from, to })
  const { wasted = 0, restocked = 0, net = 0, net_value, count = 0 } = stats.data?.data ?? {}
  if (stats.isError && !stats.data) {
    return (
      <LoadFailed
        form="notice"
        what="The totals"
        onRetry={stats.refetch}
        retrying={stats.isFetching}
        className="mb-4"
      />
    )
  }
  const figures = [
    { label: 'Units wasted', value: countText(wasted), icon: Trash2 },
    { label: 'Units restocked', value: countText(restocked), icon: RotateCcw },
    { label: 'Net loss (units)', value: countText(net), icon: Scale },
    { label: 'Loss value (cost)', value: formatCurrency(net_value), icon: Coins },
    { label: 'Entries', value: countText(count), icon: Hash },
  ]
  return (
    <div className="mb-4 grid gap-2 sm:grid-cols-2 md:gap-3 lg:grid-cols-5">
      {figures.map((figure) => (
        <StatCard key={figure.label} isLoading={stats.isPending} {...figure} />
      ))}
    </div>
  )
}
