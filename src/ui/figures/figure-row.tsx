import { ArrowRight, type LucideIcon } from 'lucide-react'
import type { CSSProperties, ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'
import { LabelWithHelp } from './label-with-help'

export interface FigureRowProps {
  label: string
  help: string
  icon: LucideIcon
  tone?: keyof typeof TONES
  /** Ties the row to its part of a drawing, in place of a tone: a colour such as "var(--chart-1)". */
  hue?: string
  /** The page that the whole row opens. */
  href: string
  value: ReactNode
  /** The quiet line below the label. */
  note?: ReactNode
}

const TONES = {
  default: 'bg-primary-soft text-primary-strong',
  warning: 'bg-warning-soft text-warning-strong',
  danger: 'bg-destructive-soft text-destructive-strong',
  hue: 'bg-[color-mix(in_oklab,var(--card)_84%,var(--hue))] text-[color-mix(in_oklab,var(--hue)_82%,var(--heading))]',
}

/** One figure of a dashboard's list, and the way to where it can be acted on. */
export const FigureRow = ({
  label,
  help,
  icon: Icon,
  hue,
  tone = hue ? 'hue' : 'default',
  href,
  value,
  note,
}: FigureRowProps) => (
  <li className="relative flex min-h-13 items-center gap-3 px-4 py-1.5 transition-colors duration-(--time-press) not-first:before:absolute not-first:before:inset-x-4 not-first:before:top-0 not-first:before:h-px not-first:before:bg-border hover:bg-muted">
    <span
      style={{ '--hue': hue } as CSSProperties}
      className={cn('grid size-8 shrink-0 place-items-center rounded-control', TONES[tone])}
    >
      <Icon aria-hidden className="size-4" />
    </span>
    <span className="grid min-w-0 flex-1">
      <LabelWithHelp
        label={
          // The link covers the row; the help button lies above it.
          <Link href={href} className="font-medium text-heading after:absolute after:inset-0">
            {label}
          </Link>
        }
        help={help}
      />
      {note && <span className="truncate text-small text-muted-text">{note}</span>}
    </span>
    <span className="text-title-small font-semibold whitespace-nowrap text-heading tabular-nums">{value}</span>
    <ArrowRight aria-hidden className="size-4 shrink-0 text-primary" />
  </li>
)
