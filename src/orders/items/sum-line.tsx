import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

interface SumLineProps {
  label: ReactNode
  children: ReactNode
  /** Hangs out to the right, so that the figures stay in one column. */
  aside?: ReactNode
  className?: string
}

/** One line of a sum: what it is at the left, its figure at the right. */
export const SumLine = ({ label, children, aside, className }: SumLineProps) => (
  <div className={cn('relative flex min-h-7 items-center justify-between gap-4', className)}>
    <span>{label}</span>
    <span className="whitespace-nowrap tabular-nums">{children}</span>
    {aside && <span className="absolute left-full ml-1">{aside}</span>}
  </div>
)
