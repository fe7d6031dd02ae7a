/*
 * Lets the reader choose a range of days and shows its revenue as a curve, with the sums below.
 * The chosen range becomes a filter with dates, which goes to the read; the same filter then tells
 * fillTrendGaps which days or months to add, so that asking and drawing agree. The skeleton handed
 * to HomeCard holds the same Totals and note as the content.
 */
import { ChartLine } from 'lucide-react'
import { useState } from 'react'
import { type SalesTrendTotals, useOrderTrends } from '@/data/insights/reports'
import { useCan } from '@/lib/me'
import { toNumber } from '@/lib/money'
import { segmentClass, segmentsClass } from '@/ui/base/segments'
import { Skeleton, SkeletonText } from '@/ui/base/skeleton'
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
  // State holds the range object itself, not its dates: the buttons find the pressed one by
  // identity, which works because each choice comes from the PERFORMANCE_RANGES array.
  const [range, choose] = useState(PERFORMANCE_RANGES[0])
  // The page may stand open until tomorrow, which then belongs to the range.
  const filter = filterOf(range)
  const read = useOrderTrends(filter)
  // Emptiness is judged by these buckets as they arrive. After fillTrendGaps, a range without
  // sales would still have a row of zeros for each step and would not count as empty.
  const { buckets = [], totals } = read.data ?? {}
  const note = <SalesNote hasProfit className="border-t px-4 py-2 text-small text-muted-text" />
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
              onClick={() => choose(one)}
              className={cn(segmentClass, 'h-control-small text-table max-md:h-control max-md:flex-1 max-md:px-0')}
            >
              {one.label}
            </button>
          ))}
        </div>
      }
      skeleton={
        <>
          <Skeleton className="m-4 min-h-45.5 flex-1 md:min-h-53.5" />
          <Totals />
          {note}
        </>
      }
      empty={buckets.length === 0 && { icon: ChartLine, text: 'No activity in this range' }}
      className={className}
    >
      <RevenueTrendChart buckets={fillTrendGaps(buckets, filter)} grouping={filter.group_by} />
      {totals && <Totals totals={totals} />}
      {note}
    </HomeCard>
  )
}

/** Until they are known, they keep their place. */
function Totals({ totals }: { totals?: SalesTrendTotals }) {
  // This right only decides how many places wait while the totals are unknown: five with it, three
  // without. Once they are there, an undefined cost or profit leaves its figure out.
  const seesCosts = useCan()('catalog.products.cost_price.view')
  const { orders, revenue, average_order_value, cost, profit } = totals ?? {
    orders: 0,
    revenue: 0,
    average_order_value: 0,
    ...(seesCosts && { cost: 0, profit: 0 }),
  }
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
  // On phones a third is the least width, so five figures wrap into three and two. Each cell has a
  // line on top and sits a pixel higher, which hides the first row's line and keeps the one
  // between the rows.
  return (
    <dl className="flex flex-wrap overflow-hidden border-t">
      {figures.map(({ label, value, color = 'text-heading' }) => (
        <div key={label} className="-mt-px min-w-1/3 flex-1 border-t py-2.5 pl-4 sm:min-w-0">
          <dt className="text-small text-muted-text">{label}</dt>
          <dd className={cn('text-title-small font-semibold tabular-nums', color)}>
            {totals ? value : <SkeletonText className="w-16" />}
          </dd>
        </div>
      ))}
    </dl>
  )
}
