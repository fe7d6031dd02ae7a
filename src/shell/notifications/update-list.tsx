import type { ReactNode } from 'react'
import { Skeleton } from '@/ui/base/skeleton'
import { groupByDay } from './days'

interface UpdateListProps<Entry> {
  entries: Entry[]
  /** Draws one row; the index counts within its day. */
  children: (entry: Entry, index: number) => ReactNode
}

/** Entries under headings of their days. */
export const UpdateList = <Entry extends { id: number; created_at: string }>({
  entries,
  children,
}: UpdateListProps<Entry>) =>
  groupByDay(entries).map((group) => (
    // A label may come twice. The oldest entry stays when news come in above it.
    <section key={group.entries.at(-1)?.id}>
      <h3 className="flex items-center gap-3 px-4 pt-4 pb-1 text-small font-medium text-muted-text">
        {group.label}
        <span aria-hidden className="h-px flex-1 bg-border" />
      </h3>
      {group.entries.map((entry, index) => children(entry, index))}
    </section>
  ))

/** The part of the panel that scrolls. */
export const UpdatesBody = ({ children }: { children: ReactNode }) => (
  <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain pb-2">{children}</div>
)

export const UpdatesSkeleton = () => (
  <div role="status" aria-label="Loading updates" className="grid gap-5 p-4">
    {[60, 45, 70, 50, 65, 40].map((width) => (
      <div key={width} className="flex items-center gap-3">
        <Skeleton className="size-8 rounded-full" />
        <div className="grid flex-1 gap-1.5">
          <Skeleton className="h-3.5" style={{ width: `${width}%` }} />
          <Skeleton className="h-3 w-1/4" />
        </div>
      </div>
    ))}
  </div>
)
