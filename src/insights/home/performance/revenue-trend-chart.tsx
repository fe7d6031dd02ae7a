/*
 * Turns buckets into points in a box of 100 by 100 and draws them in two layers. The svg is
 * stretched to the room there is, so it holds only the area and the line; dots and texts are HTML
 * elements placed at the same percentages, which keeps them from being stretched along. The
 * buckets must come in order and without gaps, since x follows from the index and not from the
 * date.
 */
import type { SalesTrendRow } from '@/data/insights/reports'
import { toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'
import { formatCurrency } from '@/ui/format'
import type { TrendGrouping } from './ranges'
import { trendLabel } from './trend'

/** More points than these are drawn without their markers. */
const MARKED_POINTS = 40
const LABELS = 7

interface RevenueTrendChartProps {
  buckets: SalesTrendRow[]
  grouping: TrendGrouping
}

/** Revenue as a line over its days or months, in percent of whatever room there is. */
export function RevenueTrendChart({ buckets, grouping }: RevenueTrendChartProps) {
  const revenues = buckets.map(({ revenue }) => toNumber(revenue))
  const highest = Math.max(...revenues)
  // At least 1, so that a range of zeros does not divide by zero and lies flat at the bottom.
  const top = Math.max(1, highest)
  const last = buckets.length - 1
  // Zero revenue lies at 95 and the highest at 5, as y grows downwards: revenues of 0, 500 and
  // 1000 get 95, 50 and 5. A single bucket stands in the middle.
  const points = buckets.map((bucket, index) => ({
    ...bucket,
    x: last > 0 ? (index / last) * 100 : 50,
    y: 95 - (revenues[index] / top) * 90,
    label: trendLabel(bucket.period, grouping),
  }))
  // One point alone makes no line, so it is stretched to both edges at its own height.
  const ends = last > 0 ? points : [0, 100].map((x) => ({ ...points[0], x }))
  const line = ends.map(({ x, y }) => `${x} ${y}`).join('L')
  // Of equal peaks the first gets the label; without revenue there is none.
  const peak = highest > 0 && points[revenues.indexOf(highest)]
  // The distance between written labels, which keeps them to seven at most: 31 days give a step of
  // 5 and labels at 0, 5 and so on up to 30.
  const step = Math.max(1, Math.ceil(buckets.length / LABELS))
  return (
    <figure className="flex flex-1 flex-col px-4 pt-6 pb-3">
      <div className="relative min-h-38 flex-1 md:min-h-46">
        <svg
          viewBox="0 0 100 100"
          preserveAspectRatio="none"
          role="img"
          aria-label="Revenue"
          className="absolute inset-0 size-full overflow-visible"
        >
          <path d={`M${line}L100 100L0 100Z`} className="fill-chart-1 opacity-12" />
          <path
            d={`M${line}`}
            vectorEffect="non-scaling-stroke"
            strokeLinejoin="round"
            className="fill-none stroke-chart-1 stroke-2"
          />
        </svg>
        {buckets.length <= MARKED_POINTS &&
          points.map(({ period, x, y, label, revenue, orders }) => (
            // The ground around the dot makes it easier to point at.
            <span
              key={period}
              title={`${label}: ${formatCurrency(revenue)} · ${orders} orders`}
              style={{ left: `${x}%`, top: `${y}%` }}
              className="absolute -m-2 grid size-4 place-items-center after:size-2 after:rounded-full after:bg-chart-1 after:ring-2 after:ring-card"
            />
          ))}
        {peak && (
          <span
            style={{ left: `${peak.x}%`, top: `${peak.y}%` }}
            className={cn(
              'pointer-events-none absolute -translate-y-[calc(100%+0.5rem)] text-small font-semibold text-heading tabular-nums',
              sideways(peak.x),
            )}
          >
            {formatCurrency(highest)}
          </span>
        )}
      </div>
      <div className="relative mt-2 h-4.5 text-small text-muted-text tabular-nums">
        {points.map(
          ({ period, x, label }, index) =>
            index % step === 0 && (
              <span key={period} style={{ left: `${x}%` }} className={cn('absolute', sideways(x))}>
                {label}
              </span>
            ),
        )}
      </div>
    </figure>
  )
}

/** What stands at a point is centred on it, except where it would leave the drawing. */
const sideways = (x: number) => (x < 4 ? '' : x > 96 ? '-translate-x-full' : '-translate-x-1/2')
