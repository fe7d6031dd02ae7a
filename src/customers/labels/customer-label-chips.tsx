import type { CustomerLabel } from '@/data/customers/customer-labels'
import { inkOf, LabelChip } from '@/ui/base/label-chip'
import { cn } from '@/ui/cn'
import { Absent } from '@/ui/table/column-kinds'

interface CustomerLabelChipProps {
  label: Pick<CustomerLabel, 'name' | 'color'>
  onRemove?: () => void
}

export const CustomerLabelChip = ({ label: { name, color }, onRemove }: CustomerLabelChipProps) => (
  <LabelChip name={name} onRemove={onRemove} variant="outline" style={{ color: inkOf(color), borderColor: color }} />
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
