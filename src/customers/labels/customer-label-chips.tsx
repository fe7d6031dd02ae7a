import { X } from 'lucide-react'
import type { CustomerLabel } from '@/data/customer-labels'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { Absent } from '@/ui/table/column-kinds'

interface CustomerLabelChipProps {
  label: Pick<CustomerLabel, 'name' | 'color'>
  /** Offers to take the label away. */
  onRemove?: () => void
}

export const CustomerLabelChip = ({ label, onRemove }: CustomerLabelChipProps) => (
  <Badge
    variant="outline"
    className={cn(onRemove && 'h-7 pr-0 md:h-6')}
    style={{ color: label.color, borderColor: label.color }}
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

interface CustomerLabelChipsProps {
  labels: Pick<CustomerLabel, 'id' | 'name' | 'color'>[]
  className?: string
}

export const CustomerLabelChips = ({ labels, className }: CustomerLabelChipsProps) =>
  labels.length === 0 ? (
    <Absent />
  ) : (
    <span className={cn('flex flex-wrap gap-1', className)}>
      {labels.map((label) => (
        <CustomerLabelChip key={label.id} label={label} />
      ))}
    </span>
  )
