import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { ChartData, HealthMetric, PerformanceMetric, Period } from '@/data/insights/reports-figures'
import { countOf } from '@/lib/count-of'
import type { Amount } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { type Crumb, PageHeader } from '@/ui/base/page-header'
import { behindClass, type PartRead } from '@/ui/base/part-read'
import { SkeletonText } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { DashboardRange } from '@/ui/date/dashboard-range'
import { type DateRange, type QuickRange, toRange } from '@/ui/date/days'
import { formatDate, useFormatConfig } from '@/ui/format'
import { ChartCard, type ChartSpec } from './chart-card'
import { type FigureSpec, FigureStrip } from './figure-strip'
import { HealthGrid, type HealthSpec } from './health-grid'
import { PerformanceGrid, type PerformanceSpec } from './performance-grid'

interface DashboardFigures {
  period: Period
  health: Partial<Record<string, HealthMetric>>
  performance: Partial<Record<string, PerformanceMetric>>
  position: Record<string, Amount>
  charts: Partial<Record<string, ChartData>>
}

interface DashboardPageProps<Figures extends DashboardFigures> {
  title: string
  description: string
  breadcrumbs: Crumb[]
  /** The page that lists what the figures are about. */
  list: { label: string; href: string; icon: LucideIcon }
  /** A hook that reads the figures of some days. Every figure comes with the same answer. */
  useFigures: (range: DateRange) => PartRead & { data: Figures | undefined }
  health: { title: string; specs: HealthSpec[] }
  performance: PerformanceSpec[]
  /** How the figures of the period count, where other pages count otherwise. */
  note?: string
  position: { title: string; specs: FigureSpec[] }
  charts: (ChartSpec & { key: string })[]
  /** What is about to change. Without figures it shows its shape, like the lists. */
  outlook: (figures?: Figures) => ReactNode
  /** Two lists to act on. */
  lists: (figures?: Figures) => ReactNode
}

const span = (from: string, to: string) => `${formatDate(from)} – ${formatDate(to)}`

/** How a part of the shop did over a range of days, how it stands today, and what waits to be done. */
export function DashboardPage<Figures extends DashboardFigures>({
  title,
  description,
  breadcrumbs,
  list: { label, href, icon: Icon },
  useFigures,
  health,
  performance,
  note,
  position,
  charts,
  outlook,
  lists,
}: DashboardPageProps<Figures>) {
  useFormatConfig()
  const [chosen, choose] = useState<DateRange | QuickRange>({})
  // The page may stand open until tomorrow, which is "today" by then.
  const range = 'label' in chosen ? toRange(chosen) : chosen
  const read = useFigures(range)
  const figures = read.data
  const period = figures?.period
  const isLoading = !figures
  return (
    <>
      <PageHeader
        title={title}
        description={description}
        breadcrumbs={breadcrumbs}
        shortActions
        actions={
          <Button asChild variant="outline" className="max-sm:ml-auto max-sm:flex-none!">
            <Link href={href}>
              <Icon aria-hidden />
              <span className="max-sm:sr-only">{label}</span>
            </Link>
          </Button>
        }
      />
      <div className="mb-4 flex flex-wrap items-center gap-x-4 gap-y-2">
        <DashboardRange value={range} onChange={choose} />
        {!read.isLoadingError && (
          <p className="text-table text-muted-text tabular-nums">
            {period ? (
              `${span(period.from, period.to)} · ${countOf(period.days, 'day')}`
            ) : (
              <SkeletonText className="w-56" />
            )}
          </p>
        )}
      </div>
      {read.isLoadingError ? (
        <LoadFailed what={`The ${title.toLowerCase()}`} read={read} />
      ) : (
        <div
          aria-busy={read.isPlaceholderData}
          className={cn('grid grid-cols-1 gap-4', read.isPlaceholderData && behindClass)}
        >
          <HealthGrid {...health} hint="over the selected range" health={figures?.health} isLoading={isLoading} />
          <PerformanceGrid
            title="In this period"
            compareLabel={`vs ${period ? span(period.compare_from, period.compare_to) : 'the previous period'}`}
            specs={performance}
            performance={figures?.performance}
            isLoading={isLoading}
          />
          {note && <p className="-mt-2 text-small text-muted-text">{note}</p>}
          {outlook(figures)}
          <FigureStrip {...position} values={figures?.position} isLoading={isLoading} />
          <div className="grid grid-cols-1 gap-4 xl:grid-cols-2">
            {charts.map(({ key, ...chart }) => (
              <ChartCard key={key} {...chart} chart={figures?.charts[key]} isLoading={isLoading} />
            ))}
          </div>
          <div className="grid min-w-0 grid-cols-1 items-start gap-4 2xl:grid-cols-2">{lists(figures)}</div>
        </div>
      )}
    </>
  )
}
