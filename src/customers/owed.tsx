import { type Amount, toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { formatCurrency } from '@/ui/format'

/** How much a customer may owe. */
export const creditLimitText = (limit?: Amount | null) => (limit == null ? 'Unlimited' : formatCurrency(limit))

/** What a customer owes, to the last digit. Money paid ahead is no debt. */
export function Owed({ value }: { value: Amount }) {
  const owed = Math.max(0, toNumber(value))
  return <Money value={owed} className={cn(owed > 0 ? 'font-semibold text-destructive' : 'text-muted-text')} />
}
