import { Wallet } from 'lucide-react'
import { useState } from 'react'
import { type AccountingDashboard, useAccountingDashboard } from '@/data/accounting'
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
import { CHARTS, healthSpecs, PERFORMANCE, POSITION } from './figures'
import { FutureRevenuePanel } from './future-revenue'
import { OutstandingEntries } from './outstanding-entries'

const span = (from: string, to: string) => `${formatDate(from)} – ${formatDate(to)}`

/** How the business did over a range of days, and what money is on its way or owed today. */
export default function AccountingDashboardPage() {
  const [range, setRange] = useState<DateRange>({})
  const read = useAccountingDashboard(range)
  const period = read.data?.period
  return (
    <>
      <PageHeader
        title="Accounting dashboard"
        description="How the business is doing, and what money is still on its way."
        breadcrumbs={[{ label: 'Cashbook', href: '/dashboard/accounting/cashbook' }, { label: 'Dashboard' }]}
        actions={
          <Button asChild variant="outline" className="max-sm:flex-none!">
            <Link href="/dashboard/accounting/cashbook">
              <Wallet aria-hidden />
              <span className="max-sm:sr-only">Open account</span>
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
        <LoadFailed what="The accounting dashboard" onRetry={read.refetch} retrying={read.isFetching} />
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
  future_revenue,
  position,
  charts,
  receivables,
  payables,
}: Partial<AccountingDashboard>) {
  const isLoading = !period
  return (
    <div className="grid gap-4">
      <HealthGrid
        title="Business health"
        hint="over the selected range"
        specs={healthSpecs()}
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
      <FutureRevenuePanel future={future_revenue} />
      <FigureStrip title="Where you stand" specs={POSITION} values={position} isLoading={isLoading} />
      <div className="grid gap-4 xl:grid-cols-2">
        {CHARTS.map(({ key, ...chart }) => (
          <ChartCard key={key} {...chart} chart={charts?.[key]} isLoading={isLoading} />
        ))}
      </div>
      <div className="grid min-w-0 items-start gap-4 2xl:grid-cols-2">
        <OutstandingEntries kind="receivable" entries={receivables} />
        <OutstandingEntries kind="payable" entries={payables} />
      </div>
    </div>
  )
}
