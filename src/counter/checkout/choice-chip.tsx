import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

/** A sign and the token of its colour. */
export interface ChoiceLook {
  icon: LucideIcon
  hue: string
}

interface ChoiceChipProps {
  chosen: boolean
  onChoose: () => void
  look?: ChoiceLook
  children: ReactNode
}

/** One of a few choices that a cashier takes with one press. */
export const ChoiceChip = ({ chosen, onChoose, look, children }: ChoiceChipProps) => (
  <button
    type="button"
    aria-pressed={chosen}
    onClick={onChoose}
    className={cn(
      'inline-flex h-control-small shrink-0 items-center gap-1.5 rounded-control border px-3 text-table font-medium',
      'transition-colors duration-(--time-press) disabled:cursor-not-allowed disabled:opacity-50',
      chosen
        ? 'border-primary bg-primary-soft text-primary-strong'
        : 'border-border-strong bg-card text-heading enabled:hover:bg-muted',
    )}
  >
    {look && (
      <look.icon
        aria-hidden
        className="size-4"
        style={{ color: `color-mix(in oklab, var(--${look.hue}) 78%, var(--heading))` }}
      />
    )}
    {children}
  </button>
)
