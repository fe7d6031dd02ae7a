import { Activity, PackageCheck, Tags, Wallet, Warehouse } from 'lucide-react'
import { useReport } from '@/data/insights/reports'
import type { useInventorySummary } from '@/data/inventory/inventory'
import { stockFigures } from '@/inventory/overview/stock-figures'
import { toNumber } from '@/lib/money'
import { Can } from '@/ui/base/can'
import { Skeleton } from '@/ui/base/skeleton'
import { Chart } from '@/ui/figures/chart'
import { chartColor } from '@/ui/figures/chart-points'
import { formatCurrency, useFormatConfig } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { InsightCard } from './insight-card'
import { LowStockAlertsCard } from './low-stock-alerts-card'
import { RecentMovementsCard } from './recent-movements-card'
import { StockDonutCard } from './stock-donut-card'
import { TopSellingCard } from './top-selling-card'

type SummaryRead = ReturnType<typeof useInventorySummary>

/** The stock in pictures and short lists. */
export const InsightsTab = ({ read }: { read: SummaryRead }) => (
  <div className="grid grid-cols-1 gap-4">
    <StockDonuts read={read} />
    <StockMovementTrendCard />
    <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-2">
      <LowStockAlertsCard />
      <TopSellingCard />
    </div>
    <RecentMovementsCard />
  </div>
)

const money = (value: number) => formatCurrency(value)

function StockDonuts({ read }: { read: SummaryRead }) {
  useFormatConfig()
  const summary = read.data?.data
  const { skus, inStock, low, out } = stockFigures(summary ?? {})
  // By its place, so that a warehouse has the same colour in both of its pictures.
  const inPalette = <Entry extends { name: string }>(
    entries: Entry[] | undefined,
    worth: (entry: Entry) => number | string | undefined,
  ) =>
    (entries ?? []).map((entry, place) => ({
      name: entry.name,
      value: toNumber(worth(entry)),
      color: chartColor(place),
    }))
  return (
    <div className="grid grid-cols-1 gap-4 md:grid-cols-2">
      <StockDonutCard
        title="Stock health"
        icon={PackageCheck}
        read={read}
        slices={[
          { name: 'In stock', value: inStock, color: 'var(--success)' },
          { name: 'Low stock', value: low, color: 'var(--warning)' },
          { name: 'Out of stock', value: out, color: 'var(--destructive)' },
        ]}
        center={{ value: countText(skus), label: 'SKUs' }}
        emptyLabel="No stock tracked yet."
      />
      <StockDonutCard
        title="Units by warehouse"
        icon={Warehouse}
        read={read}
        slices={inPalette(summary?.by_warehouse, (one) => one.total_quantity)}
        emptyLabel="No units on hand."
      />
      <Can ability="catalog.products.cost_price.view">
        <StockDonutCard
          title="Value by warehouse"
          icon={Wallet}
          read={read}
          slices={inPalette(summary?.by_warehouse, (one) => one.stock_value)}
          formatValue={money}
          emptyLabel="No stock value yet."
        />
        <StockDonutCard
          title="Value by category"
          icon={Tags}
          read={read}
          slices={inPalette(summary?.by_category, (one) => one.stock_value)}
          formatValue={money}
          emptyLabel="No categorized stock."
        />
      </Can>
    </div>
  )
}

function StockMovementTrendCard() {
  const report = useReport('inventory-movements', { group_by: 'month' })
  const rows = report.data?.rows ?? []
  return (
    <InsightCard
      title="Stock movement trend"
      icon={Activity}
      read={report}
      empty={rows.length === 0 && 'No stock movements yet.'}
      skeleton={<Skeleton className="h-64" />}
    >
      <Chart
        type="line"
        x="Period"
        height={260}
        data={{
          labels: rows.map((row) => String(row.period)),
          series: { in: rows.map((row) => toNumber(row.in)), out: rows.map((row) => toNumber(row.out)) },
        }}
        series={['in', 'out']}
        seriesLabels={{ in: 'Stock in', out: 'Stock out' }}
      />
    </InsightCard>
  )
}
