import type { ComponentProps } from 'react'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { FiguresFailed } from './figures-failed'
import { StatCard } from './stat-card'

interface StatRowProps {
  /** Cards in their order, each with its own label. */
  stats: ComponentProps<typeof StatCard>[]
  read?: PartRead
  isLoading?: boolean
  className?: string
}

/** Counts above a list. Three share one line also on phones, so that the list begins in sight. */
export const StatRow = ({
  stats,
  read,
  isLoading = read?.isPending || read?.isPlaceholderData,
  className,
}: StatRowProps) =>
  read?.isLoadingError ? (
    <FiguresFailed read={read} className="mb-4" />
  ) : (
    <div className={cn('@container mb-4', className)}>
      <div className={cn('gap-2 md:gap-4', stats.length > 3 ? 'tiles-2 @xl:tiles-4' : 'tiles-3')}>
        {stats.map((stat) => (
          <StatCard
            key={stat.label}
            isLoading={isLoading}
            {...stat}
            // A sum takes the room it needs; its shape takes what there is, so that nothing moves once it has come.
            className={cn(
              !isLoading && 'min-w-min',
              '@max-2xl:*:px-3 @max-2xl:*:py-2 @max-2xl:[&_p]:text-table @max-2xl:[&_p+span]:hidden',
            )}
          />
        ))}
      </div>
    </div>
  )
