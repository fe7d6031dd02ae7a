import type { ProductLabel } from '@/data/labels'
import { LabelChip } from '@/ui/base/label-chip'
import { cn } from '@/ui/cn'

interface LabelBadgeProps {
  label: Pick<ProductLabel, 'name' | 'color' | 'bg_color'>
  onRemove?: () => void
  className?: string
}

/** A label as customers see it, in its own colours. The thin line keeps white on white in sight. */
export const LabelBadge = ({ label, onRemove, className }: LabelBadgeProps) => (
  <LabelChip
    name={label.name}
    onRemove={onRemove}
    className={cn('border-current/30 font-medium', className)}
    style={{ color: label.color, background: label.bg_color || 'transparent' }}
  />
)
