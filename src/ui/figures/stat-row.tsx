import type { ComponentProps } from 'react'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { FiguresFailed } from './figures-failed'
import { StatCard } from './stat-card'

interface StatRowProps {
  /** Cards in their order, each with its own label. */
  stats: ComponentProps<typeof StatCard>[]
  /** Given until there are figures. */
  read?: PartRead
  isLoading?: boolean
  className?: string
}

/** Counts above a list. On phones they share one line, so that the list begins in sight. */
export const StatRow = ({ stats, read, isLoading = read?.isPending, className }: StatRowProps) =>
  read?.isLoadingError ? (
    <FiguresFailed read={read} className="mb-4" />
  ) : (
    <div className={cn('mb-4 flex flex-wrap gap-2 *:flex-1 md:gap-4', className)}>
      {stats.map((stat) => (
        <StatCard
          key={stat.label}
          isLoading={isLoading}
          {...stat}
          className={cn('max-md:*:px-3 max-md:*:py-2 max-md:[&_p]:text-table max-md:[&_p+span]:hidden', stat.className)}
        />
      ))}
    </div>
  )
