import { ChartLine } from 'lucide-react'
import { useState } from 'react'
import { type SalesTrendTotals, useOrderTrends } from '@/data/insights/reports'
import { toNumber } from '@/lib/money'
import { segmentClass, segmentsClass } from '@/ui/base/segments'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatCurrency } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { SalesNote } from '../../sales-note'
import { HomeCard } from '../home-card'
import { filterOf, PERFORMANCE_RANGES } from './ranges'
import { RevenueTrendChart } from './revenue-trend-chart'
import { fillTrendGaps } from './trend'

/** The shop's revenue over a range of days, and what it adds up to. */
export function PerformanceCard({ className }: { className?: string }) {
  const [range, choose] = useState(PERFORMANCE_RANGES[0])
  // The page may stand open until tomorrow, which then belongs to the range.
  const filter = filterOf(range)
  const [before, setBefore] = useState(filter)
  const read = useOrderTrends(filter)
  // Until a new range has arrived, the last that did stays.
  const drawn = read.data && !read.isPlaceholderData ? filter : before
  const { buckets = [], totals } = read.data ?? {}
  return (
    <HomeCard
      title="Performance Insights"
      read={read}
      actions={
        <div className={cn(segmentsClass, 'max-md:w-full')}>
          {PERFORMANCE_RANGES.map((one) => (
            <button
              key={one.label}
              type="button"
              aria-pressed={one === range}
              onClick={() => {
                setBefore(drawn)
                choose(one)
              }}
              className={cn(segmentClass, 'h-control-small text-table max-md:h-control max-md:flex-1 max-md:px-0')}
            >
              {one.label}
            </button>
          ))}
        </div>
      }
      skeleton={<Skeleton className="m-4 min-h-52 flex-1 md:min-h-60" />}
      empty={buckets.length === 0 && { icon: ChartLine, text: 'No activity in this range' }}
      className={className}
    >
      <RevenueTrendChart buckets={fillTrendGaps(buckets, drawn)} grouping={drawn.group_by} />
      {totals && <Totals totals={totals} />}
      <SalesNote className="border-t px-4 py-2 text-small text-muted-text" />
    </HomeCard>
  )
}

function Totals({ totals: { orders, revenue, average_order_value, cost, profit } }: { totals: SalesTrendTotals }) {
  const figures = [
    { label: 'Orders', value: countText(orders) },
    { label: 'Sales value', value: formatCurrency(revenue) },
    { label: 'Avg. order', value: formatCurrency(average_order_value) },
    // Not everybody may see what goods cost.
    ...(cost === undefined ? [] : [{ label: 'Product cost', value: formatCurrency(cost) }]),
    ...(profit === undefined
      ? []
      : [
          {
            label: 'Gross profit',
            value: formatCurrency(profit),
            color: toNumber(profit) < 0 ? 'text-destructive' : 'text-success',
          },
        ]),
  ]
  return (
    <dl className="flex flex-wrap overflow-hidden border-t">
      {figures.map(({ label, value, color = 'text-heading' }) => (
        <div key={label} className="-mt-px min-w-1/3 flex-1 border-t py-2.5 pl-4 sm:min-w-0">
          <dt className="text-small text-muted-text">{label}</dt>
          <dd className={cn('text-title-small font-semibold tabular-nums', color)}>{value}</dd>
        </div>
      ))}
    </dl>
  )
}
