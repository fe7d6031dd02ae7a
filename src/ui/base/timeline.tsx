import type { ReactNode } from 'react'
import { Skeleton } from './skeleton'

interface TimelineEntryProps {
  /** An icon or a number, in the circle from which a line leads to the next entry. */
  mark: ReactNode
  children: ReactNode
}

/** One entry of an `ol` that tells what happened, the latest first. */
export const TimelineEntry = ({ mark, children }: TimelineEntryProps) => (
  <li className="relative flex gap-3 pb-4 not-last:before:absolute not-last:before:top-8 not-last:before:bottom-1 not-last:before:left-3.5 not-last:before:w-px not-last:before:bg-border-strong last:pb-0">
    <span className="grid size-7 shrink-0 place-items-center rounded-full bg-muted text-small font-medium text-muted-text tabular-nums [&_svg]:size-3.5">
      {mark}
    </span>
    <div className="min-w-0">{children}</div>
  </li>
)

export const TimelineSkeleton = () => (
  <div className="grid gap-4">
    {[1, 2, 3, 4].map((row) => (
      <div key={row} className="flex gap-3">
        <Skeleton className="size-7 rounded-full" />
        <div className="grid flex-1 gap-1.5">
          <Skeleton className="h-4" />
          <Skeleton className="h-3 w-1/2" />
        </div>
      </div>
    ))}
  </div>
)
