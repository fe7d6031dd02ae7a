import { Minus, TrendingDown, TrendingUp } from 'lucide-react'
import type { PerformanceMetric } from '@/data/insights/reports-figures'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatDigits } from '@/ui/format'
import { Figure, FigureSection, figureClass } from './figure-section'
import { Money } from './money'
import { Trend, trendClass } from './trend'

export interface PerformanceSpec {
  key: string
  label: string
  /** The page that tells more. */
  href?: string
  goodWhenUp: boolean
}

interface PerformanceGridProps {
  title: string
  /** With what the period is compared. */
  compareLabel?: string
  specs: PerformanceSpec[]
  performance: Partial<Record<string, PerformanceMetric>> | undefined
  read?: PartRead
  isLoading?: boolean
}

/** The figures of a period, and how they moved against the one before. */
export const PerformanceGrid = ({
  title,
  compareLabel,
  specs,
  performance,
  read,
  isLoading = read?.isPending,
}: PerformanceGridProps) => (
  <FigureSection
    title={title}
    hint={compareLabel}
    read={performance ? undefined : read}
    className="tiles-2 @2xl:tiles-3 @4xl:tiles-5"
  >
    {specs.map(({ key, label, href, goodWhenUp }) => {
      const metric = isLoading ? undefined : performance?.[key]
      return (
        <Figure key={key} label={label} href={href}>
          {metric ? (
            <>
              <p className={cn(figureClass, 'text-heading')}>
                {metric.unit === 'count' ? metric.value : <Money value={metric.value} />}
              </p>
              <Change change={metric.change} goodWhenUp={goodWhenUp} />
            </>
          ) : (
            <>
              <Skeleton className="my-0.5 h-5 w-24" />
              <Skeleton className="my-0.5 h-3.5 w-32 max-w-full" />
            </>
          )}
        </Figure>
      )
    })}
  </FigureSection>
)

function Change({ change, goodWhenUp }: { change: number | null; goodWhenUp: boolean }) {
  if (change === null) return <p className={trendClass}>no prior period</p>
  if (change === 0) {
    return (
      <p className={trendClass}>
        <Minus aria-hidden className="size-3.5" />
        unchanged
      </p>
    )
  }
  const isUp = change > 0
  return (
    <Trend
      icon={isUp ? TrendingUp : TrendingDown}
      isUp={isUp}
      isGood={isUp === goodWhenUp}
      change={`${formatDigits(Math.abs(change), 0, 1)}%`}
      against="vs previous"
    />
  )
}
