import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

/** Figures side by side in a card, parted by thin rules. One that finds no room goes on in the next line. */
export const FigureRow = ({ children, className }: { children: ReactNode; className?: string }) => (
  <dl className={cn('flex flex-wrap overflow-hidden border-y', className)}>{children}</dl>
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
  // The row cuts off the rules at its edge.
  <div className="-mr-px -mb-px flex-1 border-r border-b px-4 py-3 max-sm:pr-1">
    <dt className="text-table text-muted-text">{label}</dt>
    <dd
      className={cn(
        'text-title font-semibold whitespace-nowrap tracking-[-0.01em] tabular-nums max-sm:text-body',
        TONES[tone],
      )}
    >
      {children}
    </dd>
    {note && <dd className="text-small text-muted-text">{note}</dd>}
  </div>
)
