import { type Amount, toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'
import { formatExactCurrency, useFormatConfig } from '@/ui/format'

interface SignedAmountProps {
  value: Amount
  /** Whether the money came in. It alone gives the sign: the books keep every amount above zero. */
  positive: boolean
  className?: string
}

export function SignedAmount({ value, positive, className }: SignedAmountProps) {
  useFormatConfig()
  const amount = formatExactCurrency(Math.abs(toNumber(value)))
  return (
    <span
      className={cn(
        'font-semibold whitespace-nowrap tabular-nums',
        positive ? 'text-success-strong' : 'text-destructive-strong',
        className,
      )}
    >
      {positive ? `+${amount}` : `(-${amount})`}
    </span>
  )
}
