import { ShoppingCart } from 'lucide-react'
import { useState } from 'react'
import { useOrdersDashboard } from '@/data/order-dashboard'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { DashboardRange } from '@/ui/date/dashboard-range'
import type { DateRange } from '@/ui/date/days'
import { ChartCard } from '@/ui/figures/chart-card'
import { FigureStrip } from '@/ui/figures/figure-strip'
import { HealthGrid } from '@/ui/figures/health-grid'
import { PerformanceGrid } from '@/ui/figures/performance-grid'
import { formatDate } from '@/ui/format'
import { CourierScorecard } from './courier-scorecard'
import { countOf, HEALTH, PERFORMANCE, POSITION } from './figures'
import { OrderBook } from './order-book'
import { WaitingOrders } from './waiting-orders'

const span = (from: string, to: string) => `${formatDate(from)} – ${formatDate(to)}`

/** How selling went over a range of days, and which orders wait for somebody's decision today. */
export default function OrdersDashboardPage() {
  const [range, setRange] = useState<DateRange>({})
  const read = useOrdersDashboard(range)
  const { period, health, performance, book, position, charts, attention, couriers } = read.data ?? {}
  const chart = { read, emptyText: 'No orders in this range' }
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
      <div className="grid gap-4">
        <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
          <DashboardRange value={range} onChange={setRange} />
          {period && (
            <p className="text-table text-muted-text tabular-nums">
              {span(period.from, period.to)} · {countOf(period.days, 'day')}
            </p>
          )}
        </div>
        <HealthGrid title="Order health" hint="over the selected range" specs={HEALTH} health={health} read={read} />
        <PerformanceGrid
          title="In this period"
          compareLabel={`vs ${period ? span(period.compare_from, period.compare_to) : 'the previous period'}`}
          specs={PERFORMANCE}
          performance={performance}
          read={read}
        />
        <OrderBook book={book} read={read} />
        <FigureStrip title="Where your orders stand" specs={POSITION} values={position} read={read} />
        <div className="grid gap-4 xl:grid-cols-2">
          <ChartCard
            {...chart}
            title="Revenue and collection"
            description="What you sold against what you actually got paid, across the selected range. The gap is money still out in the field."
            type="line"
            chart={charts?.trend}
            series={['revenue', 'collected']}
            height={300}
            className="xl:col-span-2"
          />
          <ChartCard
            {...chart}
            title="Orders placed"
            description="Order count over the selected range, on its own scale."
            type="bar"
            chart={charts?.orders_trend}
            series={['orders']}
          />
          <ChartCard
            {...chart}
            title="Where orders are"
            description="Fulfilment status of every order placed in the range — the shape of your delivery pipeline."
            type="donut"
            chart={charts?.fulfillment}
            series={['orders']}
          />
          <ChartCard
            {...chart}
            title="Where orders come from"
            description="Revenue by channel. The smallest ones group together."
            type="donut"
            chart={charts?.channels}
            series={['revenue']}
          />
          <ChartCard
            {...chart}
            title="When customers order"
            description="Orders by hour of day, server time. Staff the phones when the bars are tall."
            type="bar"
            chart={charts?.hours}
            series={['orders']}
          />
        </div>
        <div className="grid min-w-0 items-start gap-4 2xl:grid-cols-2">
          <WaitingOrders orders={attention} read={read} />
          <CourierScorecard scores={couriers} read={read} />
        </div>
      </div>
    </>
  )
}
