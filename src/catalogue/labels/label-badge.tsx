import type { ProductLabel } from '@/data/catalogue/labels'
import { inkOf, LabelChip } from '@/ui/base/label-chip'
import { cn } from '@/ui/cn'

interface LabelBadgeProps {
  label: Pick<ProductLabel, 'name' | 'color' | 'bg_color'>
  onRemove?: () => void
  className?: string
}

/** A label as customers see it, in its own colours. The thin line keeps its edge in sight. */
export const LabelBadge = ({ label, onRemove, className }: LabelBadgeProps) => (
  <LabelChip
    name={label.name}
    onRemove={onRemove}
    className={cn('border-current/30 font-medium', className)}
    style={
      label.bg_color
        ? { color: label.color, background: label.bg_color }
        : { color: inkOf(label.color), background: 'transparent' }
    }
  />
)
