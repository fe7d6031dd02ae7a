import type { ReactNode } from 'react'

interface RowHeadProps {
  title: ReactNode
  /** Stands at the end of the first line: a state, an amount. */
  mark: ReactNode
  /** The quiet line below, for what has no column on a phone. */
  children: ReactNode
}

/** How a short list of a dashboard shows a row on a phone. */
export const RowHead = ({ title, mark, children }: RowHeadProps) => (
  <div className="grid gap-0.5">
    <div className="flex items-start justify-between gap-2">
      {title}
      {mark}
    </div>
    <p className="text-small font-normal text-muted-text">{children}</p>
  </div>
)
