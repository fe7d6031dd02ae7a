import { X } from 'lucide-react'
import type { ComponentProps } from 'react'
import { cn } from '@/ui/cn'
import { Badge } from './badge'

interface LabelChipProps extends ComponentProps<typeof Badge> {
  name: string
  /** Offers to take the label away. */
  onRemove?: () => void
}

/** A colour that somebody chose, as text on a card: darker, or lighter in the dark, where it could not be read. */
export const inkOf = (color: string) =>
  `light-dark(oklch(from ${color} min(l, 0.49) c h), oklch(from ${color} max(l, 0.75) c h))`

/** A label that somebody made and gave a colour. */
export const LabelChip = ({ name, onRemove, className, ...badge }: LabelChipProps) => (
  <Badge {...badge} className={cn(onRemove && 'h-7 overflow-visible pr-0 md:h-6', className)}>
    <span className="truncate">{name}</span>
    {onRemove && (
      <button
        type="button"
        aria-label={`Remove ${name}`}
        onClick={onRemove}
        className="relative touch-target grid h-full w-7 shrink-0 place-items-center md:w-5"
      >
        <X aria-hidden />
      </button>
    )}
  </Badge>
)
