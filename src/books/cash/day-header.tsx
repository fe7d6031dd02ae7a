import type { ReactNode } from 'react'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { dayLabel } from '@/ui/format'

interface DayHeaderProps {
  day: string
  /** What came in less what went out. */
  net: number
  netLabel?: string
  children?: ReactNode
}

/** Begins a day in a list. It stays in view while a wide list scrolls sideways. */
export const DayHeader = ({ day, net, netLabel, children }: DayHeaderProps) => (
  <div className="md:sticky md:left-2.5 md:w-[calc(100cqw-1.25rem)]">
    <div className="flex items-baseline justify-between gap-3">
      <span className="font-semibold text-heading">{dayLabel(day)}</span>
      <span className="text-muted-text">
        {netLabel} <SignedAmount value={net} positive={net >= 0} />
      </span>
    </div>
    {children}
  </div>
)
