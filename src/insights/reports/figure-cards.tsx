import type { CSSProperties, ReactNode } from 'react'
import { Card } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Figure } from '@/ui/figures/figure-section'

interface FigureCardsProps {
  figures: { key: string; label: string; value: ReactNode; isLoading?: boolean }[]
}

/** What the reports add up to. Each figure takes a quarter of the page, so that they stand alike in all reports. */
export const FigureCards = ({ figures }: FigureCardsProps) => (
  <Card
    style={{ '--of': Math.min(figures.length, 4) } as CSSProperties}
    className="@container overflow-hidden lg:w-[calc(var(--of)*25%)]"
  >
    <div className={cn('tiles-2', figures.length > 3 ? '@xl:tiles-4' : figures.length > 2 && '@md:tiles-3')}>
      {figures.map(({ key, label, value, isLoading }) => (
        <Figure key={key} label={label}>
          {isLoading ? (
            <Skeleton className="my-1 h-5 w-24 max-w-full" />
          ) : (
            <p className="text-title font-semibold tracking-[-0.018em] text-heading whitespace-nowrap tabular-nums md:text-title-large">
              {value ?? '—'}
            </p>
          )}
        </Figure>
      ))}
    </div>
  </Card>
)
