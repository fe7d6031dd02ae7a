import { ArrowUpRight, Boxes, ChartColumn, type LucideIcon, ShoppingCart, TrendingUp } from 'lucide-react'
import { type ReportDefinition, useReportDefinitions } from '@/data/reports'
import { Link } from '@/lib/navigation'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { SectionLabel } from '@/ui/figures/section-label'
import { categoryLabel } from '@/ui/format'
import { HeadlineFigures } from './headline-figures'

const ICONS: Record<string, LucideIcon> = { inventory: Boxes, orders: ShoppingCart, sales: TrendingUp }

const GRID = 'grid grid-cols-1 gap-3 sm:grid-cols-2 xl:grid-cols-3'

/** Every report that the platform offers to this user. */
export default function ReportsPage() {
  const catalogue = useReportDefinitions()
  const reports = catalogue.data
  const categories = [...new Set(reports?.map(({ category }) => category))]
  return (
    <>
      <PageHeader title="Reports" description="Analytics, inventory and order reports across the store." />
      <div className="grid grid-cols-1 gap-4">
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
            description="No reports are available for your account yet."
          />
        )}
        {categories.map((category) => (
          <section key={category}>
            <SectionLabel>{categoryLabel(category)}</SectionLabel>
            <div className={GRID}>
              {reports
                ?.filter((report) => report.category === category)
                .map((report) => (
                  <ReportCard key={report.slug} {...report} />
                ))}
            </div>
          </section>
        ))}
      </div>
    </>
  )
}

function ReportCard({ slug, label, description, category }: ReportDefinition) {
  const Icon = ICONS[category] ?? ChartColumn
  return (
    <Card hoverable>
      <Link
        href={`/dashboard/reports/view?slug=${encodeURIComponent(slug)}`}
        className="grid h-full grid-cols-[auto_minmax(0,1fr)_auto] items-start gap-3 rounded-card p-4"
      >
        <span className="grid size-9 place-items-center rounded-control bg-primary-soft text-primary-strong">
          <Icon aria-hidden className="size-4.5" strokeWidth={1.75} />
        </span>
        <span className="grid gap-0.5">
          <span className="font-semibold text-heading">{label}</span>
          <span className="text-table text-muted-text">{description || categoryLabel(category)}</span>
        </span>
        <ArrowUpRight aria-hidden className="size-4 text-muted-text" strokeWidth={1.75} />
      </Link>
    </Card>
  )
}
