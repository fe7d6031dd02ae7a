import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

interface SumLineProps {
  label: ReactNode
  children: ReactNode
  /** Hangs out to the right, so that the figures stay in one column. Phones have no room there. */
  aside?: ReactNode
  className?: string
}

/** One line of a sum: what it is at the left, its figure at the right. */
export const SumLine = ({ label, children, aside, className }: SumLineProps) => (
  <div
    className={cn('relative flex min-h-7 items-center justify-between gap-x-4', aside && 'max-sm:flex-wrap', className)}
  >
    <span>{label}</span>
    {aside && <span className="max-sm:mr-auto max-sm:-ml-3 sm:absolute sm:left-full sm:ml-2">{aside}</span>}
    <span className="ml-auto whitespace-nowrap tabular-nums">{children}</span>
  </div>
)

/** What it all comes to: the only figure that stands between two rules. */
export const TotalLine = ({ className, ...line }: SumLineProps) => (
  <SumLine
    {...line}
    className={cn(
      'mt-2 border-t border-b-3 border-t-heading border-b-heading py-2 text-title font-semibold text-heading [border-bottom-style:double]',
      className,
    )}
  />
)
