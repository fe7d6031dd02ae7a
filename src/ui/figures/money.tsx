import type { Amount } from '@/lib/money'
import { cn } from '@/ui/cn'
import { formatExactCurrency, useFormatConfig } from '@/ui/format'

/** An amount to its last digit, always in the shop's currency. One that is absent reads as zero. */
export function Money({ value, className }: { value?: Amount; className?: string }) {
  useFormatConfig()
  return <span className={cn('tabular-nums', className)}>{formatExactCurrency(value)}</span>
}
