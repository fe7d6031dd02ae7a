import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

/** Figures side by side in a card, parted by thin rules. */
export const FigureRow = ({ children, className }: { children: ReactNode; className?: string }) => (
  <dl className={cn('grid auto-cols-fr grid-flow-col divide-x border-y', className)}>{children}</dl>
)

interface FigureCellProps {
  label: string
  children: ReactNode
  note?: ReactNode
  /** Money that came in is green, money that is due crimson, other money ink. */
  tone?: keyof typeof TONES
}

const TONES = { plain: 'text-heading', in: 'text-success', due: 'text-destructive' }

export const FigureCell = ({ label, children, note, tone = 'plain' }: FigureCellProps) => (
  <div className="min-w-0 px-4 py-3 max-sm:pr-1">
    <dt className="text-table text-muted-text">{label}</dt>
    <dd
      className={cn('truncate text-title font-semibold tracking-[-0.01em] tabular-nums max-sm:text-body', TONES[tone])}
    >
      {children}
    </dd>
    {note && <dd className="text-small text-muted-text">{note}</dd>}
  </div>
)
