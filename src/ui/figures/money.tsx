import { cn } from '@/ui/cn'
import { type Amount, formatExactCurrency } from '@/ui/format'

/** An amount to its last digit. One that is absent reads as zero. */
export const Money = ({ value, className }: { value?: Amount; className?: string }) => (
  <span className={cn('tabular-nums', className)}>{formatExactCurrency(value)}</span>
)
