import { ArrowUpRight, Boxes, ChartColumn, type LucideIcon, ShoppingCart, TrendingUp } from 'lucide-react'
import { type ReportDefinition, useReportDefinitions } from '@/data/insights/reports'
import { Link } from '@/lib/navigation'
import type { Hue } from '@/shell/navigation/nav-entry'
import { NavIconTile } from '@/shell/sidebar/nav-icon-tile'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { SectionLabel } from '@/ui/figures/section-label'
import { categoryLabel } from '@/ui/format'
import { HeadlineFigures } from './headline-figures'
import { useReportsRefusal } from './reports-right'

const ICONS: Record<string, LucideIcon> = { inventory: Boxes, orders: ShoppingCart, sales: TrendingUp }

/** The part of the shop that a group tells about. */
const HUES: Record<string, Hue> = {
  sales: 'selling',
  orders: 'selling',
  channel: 'selling',
  customers: 'people',
  team: 'people',
  inventory: 'goods',
  delivery: 'delivery',
  financial: 'money',
}

const GRID = 'grid grid-cols-1 gap-x-3 gap-y-2 @xl:grid-cols-2 @4xl:grid-cols-3'

/** Small groups share a line, so each is only as wide as its reports, and four of them make a square. */
const widthOf = (count: number) => {
  if (count === 1) return { group: '', cards: '' }
  if (count === 2 || count === 4) return { group: '@xl:col-span-2', cards: '@xl:grid-cols-2' }
  return { group: '@xl:col-span-2 @4xl:col-span-3', cards: '@xl:grid-cols-2 @4xl:grid-cols-3' }
}

/** Every report that the platform offers to this user. */
export default function ReportsPage() {
  const catalogue = useReportDefinitions()
  const reports = catalogue.data
  const refusal = useReportsRefusal()
  const categories = [...new Set(reports?.map(({ category }) => category))]
  return (
    <>
      <PageHeader title="Reports" description="Analytics, inventory and order reports across the store." />
      <div className="@container grid grid-cols-1 gap-4">
        <HeadlineFigures />
        {catalogue.isPending && (
          <div className={GRID}>
            {Array.from({ length: 6 }, (_, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
              <Skeleton key={index} className="h-19 rounded-card" />
            ))}
          </div>
        )}
        {catalogue.isLoadingError && <LoadFailed what="Reports" read={catalogue} />}
        {reports?.length === 0 && (
          <EmptyState
            icon={ChartColumn}
            title="No reports available"
            description={
              refusal ??
              'No reports are available for your account yet. Each needs the right to see what it tells about, such as orders or stock.'
            }
          />
        )}
        {reports && reports.length > 0 && (
          <div className={cn(GRID, 'gap-y-5')}>
            {categories.map((category) => (
              <ReportGroup
                key={category}
                category={category}
                reports={reports.filter((report) => report.category === category)}
              />
            ))}
          </div>
        )}
      </div>
    </>
  )
}

function ReportGroup({ category, reports }: { category: string; reports: ReportDefinition[] }) {
  const { group, cards } = widthOf(reports.length)
  return (
    <section className={group}>
      <SectionLabel>{categoryLabel(category)}</SectionLabel>
      <div className={cn('grid grid-cols-1 gap-x-3 gap-y-2', cards)}>
        {reports.map((report) => (
          <ReportCard key={report.slug} {...report} />
        ))}
      </div>
    </section>
  )
}

function ReportCard({ slug, label, description, category }: ReportDefinition) {
  return (
    <Card hoverable>
      <Link
        href={`/dashboard/reports/view?slug=${encodeURIComponent(slug)}`}
        className="grid h-full grid-cols-[auto_minmax(0,1fr)_auto] items-start gap-3 rounded-card p-4"
      >
        <NavIconTile icon={ICONS[category] ?? ChartColumn} hue={HUES[category]} className="size-8 rounded-control" />
        <span className="grid gap-0.5">
          <span className="font-semibold text-heading">{label}</span>
          <span className="text-table text-muted-text">{description || categoryLabel(category)}</span>
        </span>
        <ArrowUpRight aria-hidden className="size-4 text-primary" />
      </Link>
    </Card>
  )
}
