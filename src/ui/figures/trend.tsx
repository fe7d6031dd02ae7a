import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

export const trendClass = 'flex flex-wrap items-center gap-x-1 text-table text-muted-text tabular-nums'

interface TrendProps {
  icon: LucideIcon
  isUp: boolean
  isGood: boolean
  change: ReactNode
  /** With what the figure is compared. */
  against: string
}

/** The line below a figure that tells how it moved. */
export const Trend = ({ icon: Icon, isUp, isGood, change, against }: TrendProps) => (
  <p className={trendClass}>
    <span className={cn('flex items-center gap-1 font-medium', isGood ? 'text-success' : 'text-destructive')}>
      <Icon role="img" aria-label={isUp ? 'Up' : 'Down'} className="size-3.5" />
      {change}
    </span>
    {against}
  </p>
)
