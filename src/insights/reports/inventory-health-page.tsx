import { Activity } from 'lucide-react'
import type { ReactNode } from 'react'
import { type InventorySummary, useInventorySummary } from '@/data/inventory/inventory'
import { Card } from '@/ui/base/card'
import { Outdated } from '@/ui/base/outdated'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { FiguresFailed } from '@/ui/figures/figures-failed'
import { countText } from '@/ui/table/labels'
import { healthBand, healthScore } from './health-score'
import { ReportPage } from './report-page'
import { StockHeatmap } from './stock-heatmap'

/** A count that the server leaves out is none. */
const NOTHING_COUNTED = { total_skus: 0, low_stock_count: 0, out_of_stock_count: 0 }

/** The state of the shelves in one figure, and where each product is held. */
export default function InventoryHealthPage() {
  const read = useInventorySummary()
  const summary = read.data && { ...NOTHING_COUNTED, ...read.data.data }
  return (
    <ReportPage
      title="Inventory health"
      description="A composite health score and a warehouse stock heatmap."
      breadcrumbs={[
        { label: 'Analytics', href: '/dashboard/reports/view?slug=inventory-stock-summary' },
        { label: 'Health' },
      ]}
    >
      <Outdated read={read} />
      {read.isLoadingError ? (
        <FiguresFailed what="The stock figures" read={read} />
      ) : (
        <div className="grid grid-cols-1 gap-3 lg:grid-cols-3 md:gap-4">
          <Score summary={summary} />
          <Card className="grid grid-cols-3 lg:col-span-2">
            <HealthFigure label="SKUs" value={summary?.total_skus} />
            <HealthFigure label="Low stock" value={summary?.low_stock_count} />
            <HealthFigure label="Out of stock" value={summary?.out_of_stock_count} />
          </Card>
        </div>
      )}
      <StockHeatmap />
    </ReportPage>
  )
}

function Score({ summary }: { summary?: InventorySummary }) {
  const score = summary && healthScore(summary)
  const { label, tone } = healthBand(score ?? 0)
  return (
    <Card className="flex items-center gap-3 p-4">
      <Activity aria-hidden className={cn('size-8 shrink-0', score === undefined ? 'text-muted-text' : tone)} />
      <div className="grid gap-0.5">
        {score === undefined ? (
          <Skeleton className="my-1 h-6 w-28" />
        ) : (
          <p className={cn('flex items-baseline gap-2', tone)}>
            <span className="text-title-large font-semibold tabular-nums">{score}</span>
            <span className="font-semibold">{label}</span>
          </p>
        )}
        <p className="text-table text-muted-text">Inventory health score</p>
      </div>
    </Card>
  )
}

const HealthFigure = ({ label, value }: { label: ReactNode; value?: number }) => (
  <div className="grid content-center gap-0.5 px-4 py-3 not-first:border-l">
    {value === undefined ? (
      <Skeleton className="my-1 h-6 w-12" />
    ) : (
      <p className="text-title-large font-semibold text-heading tabular-nums">{countText(value)}</p>
    )}
    <p className="text-table text-muted-text">{label}</p>
  </div>
)
