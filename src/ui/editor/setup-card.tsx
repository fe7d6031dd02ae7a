import { ChevronRight, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

export const TONES = {
  primary: { tile: 'bg-primary-soft text-primary-strong', hover: 'hover:border-primary/50' },
  info: { tile: 'bg-info-soft text-info-strong', hover: 'hover:border-info/50' },
  success: { tile: 'bg-success-soft text-success-strong', hover: 'hover:border-success/50' },
  warning: { tile: 'bg-warning-soft text-warning-strong', hover: 'hover:border-warning/50' },
  brand: { tile: 'bg-brand-soft text-brand-strong', hover: 'hover:border-brand/50' },
}

export type Tone = keyof typeof TONES

export const ToneIcon = ({ icon: Icon, tone }: { icon: LucideIcon; tone: Tone }) => (
  <span aria-hidden className={cn('grid size-9 shrink-0 place-items-center rounded-control', TONES[tone].tile)}>
    <Icon className="size-4" />
  </span>
)

interface SetupCardProps {
  title: ReactNode
  description: ReactNode
  icon?: LucideIcon
  tone?: Tone
  /** A look at the current choice. */
  preview?: ReactNode
  onClick: () => void
}

/** A choice as a card: what it is, how it stands, and the way to change it. */
export const SetupCard = ({ title, description, icon, tone = 'primary', preview, onClick }: SetupCardProps) => (
  <button
    type="button"
    onClick={onClick}
    className={cn(
      'group flex w-full min-w-0 items-center gap-3 rounded-card border bg-card p-3 text-start transition duration-(--time-press) hover:-translate-y-px',
      TONES[tone].hover,
    )}
  >
    {icon && <ToneIcon icon={icon} tone={tone} />}
    <span className="min-w-0 flex-1">
      <span className="block font-semibold text-heading">{title}</span>
      <span className="block truncate text-table text-muted-text">{description}</span>
      {preview && <span className="mt-2 block">{preview}</span>}
    </span>
    <ChevronRight
      aria-hidden
      className="size-4 shrink-0 text-muted-text transition-transform duration-(--time-press) group-hover:translate-x-0.5"
    />
  </button>
)
