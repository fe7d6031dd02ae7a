import { Boxes } from 'lucide-react'
import { useState } from 'react'
import { type InventoryDashboard, useInventoryDashboard } from '@/data/inventory'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { DashboardRange } from '@/ui/date/dashboard-range'
import type { DateRange } from '@/ui/date/days'
import { ChartCard } from '@/ui/figures/chart-card'
import { FigureStrip } from '@/ui/figures/figure-strip'
import { HealthGrid } from '@/ui/figures/health-grid'
import { PerformanceGrid } from '@/ui/figures/performance-grid'
import { countOf, formatDate } from '@/ui/format'
import { DeadStockList } from './dead-stock-list'
import { CHARTS, INVENTORY_HEALTH_SPECS, INVENTORY_PERFORMANCE_SPECS, INVENTORY_POSITION_SPECS } from './figures'
import { ReorderList } from './reorder-list'
import { SupplyPanel } from './supply-panel'

const span = (from: string, to: string) => `${formatDate(from)} – ${formatDate(to)}`

/** How the stock did over a range of days, and what is about to change it. */
export default function InventoryDashboardPage() {
  const [range, setRange] = useState<DateRange>({})
  const read = useInventoryDashboard(range)
  const period = read.data?.period
  return (
    <>
      <PageHeader
        title="Inventory dashboard"
        description="How stock is performing, and what is about to change it."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Dashboard' }]}
        shortActions
        actions={
          <Button asChild variant="outline" className="max-sm:flex-none!">
            <Link href="/dashboard/inventory">
              <Boxes aria-hidden />
              <span className="max-sm:sr-only">Open stock list</span>
            </Link>
          </Button>
        }
      />
      <div className="mb-4 flex flex-wrap items-center gap-x-4 gap-y-2">
        <DashboardRange value={range} onChange={setRange} />
        {period && (
          <p className="text-table text-muted-text tabular-nums">
            {span(period.from, period.to)} · {countOf(period.days, 'day')}
          </p>
        )}
      </div>
      {read.isError && !read.data ? (
        <LoadFailed what="The inventory dashboard" onRetry={read.refetch} retrying={read.isFetching} />
      ) : (
        <Figures {...read.data} />
      )}
    </>
  )
}

/** Every figure comes with the same answer; until then each shows its shape. */
function Figures({
  period,
  health,
  performance,
  supply,
  position,
  charts,
  reorder,
  dead_stock,
}: Partial<InventoryDashboard>) {
  const isLoading = !period
  return (
    <div className="grid grid-cols-1 gap-4">
      <HealthGrid
        title="Stock health"
        hint="over the selected range"
        specs={INVENTORY_HEALTH_SPECS}
        health={health}
        isLoading={isLoading}
      />
      <PerformanceGrid
        title="In this period"
        compareLabel={`vs ${period ? span(period.compare_from, period.compare_to) : 'the previous period'}`}
        specs={INVENTORY_PERFORMANCE_SPECS}
        performance={performance}
        isLoading={isLoading}
      />
      <SupplyPanel supply={supply} />
      <FigureStrip title="What you hold" specs={INVENTORY_POSITION_SPECS} values={position} isLoading={isLoading} />
      <div className="grid grid-cols-1 gap-4 xl:grid-cols-2">
        {CHARTS.map(({ key, ...chart }) => (
          <ChartCard key={key} {...chart} chart={charts?.[key]} isLoading={isLoading} />
        ))}
      </div>
      <div className="grid min-w-0 grid-cols-1 items-start gap-4 2xl:grid-cols-2">
        <ReorderList rows={reorder} />
        <DeadStockList rows={dead_stock} />
      </div>
    </div>
  )
}
