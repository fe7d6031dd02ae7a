import { refusedOf } from '@/data/books/accounting-rules'
import type { AccountingEntry } from '@/data/books/entries'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'

export const refusedText = (amount: number) =>
  `${formatExactCurrency(amount)} was refused: record it again, or correct the total`

/** Says why an entry isn't paid in full, though nobody owes the rest. */
export function RefusedPayment({ entry, className }: { entry: AccountingEntry; className?: string }) {
  const amount = refusedOf(entry)
  if (amount === 0) return null
  return <p className={cn('text-small text-warning-strong', className)}>{refusedText(amount)}</p>
}
