import { X } from 'lucide-react'
import type { ProductLabel } from '@/data/labels'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'

interface LabelBadgeProps {
  label: Pick<ProductLabel, 'name' | 'color' | 'bg_color'>
  /** Offers to take the label away. */
  onRemove?: () => void
  className?: string
}

/** A label as customers see it, in its own colours. The thin line keeps white on white in sight. */
export const LabelBadge = ({ label, onRemove, className }: LabelBadgeProps) => (
  <Badge
    className={cn('border-current/30 font-medium', onRemove && 'h-7 pr-0 md:h-6', className)}
    style={{ color: label.color, background: label.bg_color || 'transparent' }}
  >
    <span className="truncate">{label.name}</span>
    {onRemove && (
      <button
        type="button"
        aria-label={`Remove ${label.name}`}
        onClick={onRemove}
        className="grid h-full w-7 shrink-0 place-items-center md:w-5"
      >
        <X aria-hidden />
      </button>
    )}
  </Badge>
)
