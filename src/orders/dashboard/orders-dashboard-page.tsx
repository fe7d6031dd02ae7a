import { ShoppingCart } from 'lucide-react'
import { useState } from 'react'
import { type OrdersDashboard, useOrdersDashboard } from '@/data/order-dashboard'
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
import { formatDate } from '@/ui/format'
import { CourierScorecard } from './courier-scorecard'
import { CHARTS, countOf, HEALTH, PERFORMANCE, POSITION } from './figures'
import { OrderBook } from './order-book'
import { WaitingOrders } from './waiting-orders'

const span = (from: string, to: string) => `${formatDate(from)} – ${formatDate(to)}`

/** How selling went over a range of days, and which orders wait for somebody's decision today. */
export default function OrdersDashboardPage() {
  const [range, setRange] = useState<DateRange>({})
  const read = useOrdersDashboard(range)
  const period = read.data?.period
  return (
    <>
      <PageHeader
        title="Orders dashboard"
        description="How selling is going, and what is stuck waiting on you."
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Dashboard' }]}
        actions={
          <Button asChild variant="outline" className="max-sm:flex-none!">
            <Link href="/dashboard/orders">
              <ShoppingCart aria-hidden />
              <span className="max-sm:sr-only">Open order list</span>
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
        <LoadFailed what="The orders dashboard" onRetry={read.refetch} retrying={read.isFetching} />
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
  book,
  position,
  charts,
  attention,
  couriers,
}: Partial<OrdersDashboard>) {
  const isLoading = !period
  return (
    <div className="grid gap-4">
      <HealthGrid
        title="Order health"
        hint="over the selected range"
        specs={HEALTH}
        health={health}
        isLoading={isLoading}
      />
      <PerformanceGrid
        title="In this period"
        compareLabel={`vs ${period ? span(period.compare_from, period.compare_to) : 'the previous period'}`}
        specs={PERFORMANCE}
        performance={performance}
        isLoading={isLoading}
      />
      <OrderBook book={book} />
      <FigureStrip title="Where your orders stand" specs={POSITION} values={position} isLoading={isLoading} />
      <div className="grid gap-4 xl:grid-cols-2">
        {CHARTS.map(({ key, ...chart }) => (
          <ChartCard
            key={key}
            {...chart}
            chart={charts?.[key]}
            isLoading={isLoading}
            emptyText="No orders in this range"
          />
        ))}
      </div>
      <div className="grid min-w-0 items-start gap-4 2xl:grid-cols-2">
        <WaitingOrders orders={attention} />
        <CourierScorecard scores={couriers} />
      </div>
    </div>
  )
}
