import type { ProductLabel } from '@/data/labels'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'

interface LabelBadgeProps {
  label: Pick<ProductLabel, 'name' | 'color' | 'bg_color'>
  className?: string
}

/** A label as customers see it, in its own colours. The thin line keeps white on white in sight. */
export const LabelBadge = ({ label, className }: LabelBadgeProps) => (
  <Badge
    className={cn('border-current/30 font-medium', className)}
    style={{ color: label.color, background: label.bg_color || 'transparent' }}
  >
    {label.name}
  </Badge>
)
