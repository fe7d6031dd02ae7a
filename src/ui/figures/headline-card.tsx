import type { ReactNode } from 'react'
import { Card, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { LabelWithHelp } from './label-with-help'

interface HeadlineCardProps {
  label: string
  help: string
  /** Absent until it is known. */
  figure: { text: string; color: string; note: ReactNode } | undefined
  /** Two `HeadlinePanel`s. */
  children: ReactNode
}

/** One figure that matters most, and under it two lists that explain it. */
export const HeadlineCard = ({ label, help, figure, children }: HeadlineCardProps) => (
  <Card className="@container">
    <div className="flex flex-wrap items-baseline gap-x-3 border-b px-4 py-3.5">
      <h3 className="text-title-small font-semibold text-heading">
        <LabelWithHelp label={label} help={help} />
      </h3>
      {figure ? (
        <>
          <p className={cn('text-title-large font-semibold tracking-[-0.018em] tabular-nums', figure.color)}>
            {figure.text}
          </p>
          <p className="text-muted-text">{figure.note}</p>
        </>
      ) : (
        <Skeleton className="my-1 h-5 w-64 max-w-full self-center" />
      )}
    </div>
    <div className="grid grid-cols-1 @3xl:grid-cols-2">{children}</div>
  </Card>
)

interface HeadlinePanelProps {
  title: string
  /** Mostly a list of `FigureRow`s; without it the panel shows their shape. */
  children?: ReactNode
}

export const HeadlinePanel = ({ title, children }: HeadlinePanelProps) => (
  <div className="min-w-0 pt-3 pb-1 not-last:border-b @3xl:not-last:border-r @3xl:not-last:border-b-0">
    <CardTitle className="px-4 pb-1">{title}</CardTitle>
    {children ?? (
      <div className="grid gap-5 px-4 py-4">
        {['w-4/5', 'w-3/5', 'w-2/3'].map((width) => (
          <Skeleton key={width} className={cn('h-5', width)} />
        ))}
      </div>
    )}
  </div>
)
