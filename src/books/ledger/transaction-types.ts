import type { LedgerTransaction } from '@/data/books/transactions'
import type { BadgeVariant } from '@/ui/base/badge'

interface TransactionType {
  value: LedgerTransaction['type']
  label: string
  /** On badges, where that is another one. */
  short?: string
  variant: BadgeVariant
}

/** In the order of the filter. */
export const TRANSACTION_TYPES: TransactionType[] = [
  { value: 'income', label: 'Income', variant: 'success' },
  { value: 'expense', label: 'Expense', variant: 'destructive' },
  { value: 'cogs', label: 'Cost of goods sold', short: 'COGS', variant: 'warning' },
  { value: 'cogs_reversal', label: 'COGS reversal', variant: 'secondary' },
  { value: 'income_reversal', label: 'Income reversal', variant: 'secondary' },
  { value: 'inventory_receipt', label: 'Inventory receipt', variant: 'default' },
  { value: 'capital', label: 'Capital', variant: 'success' },
]

/** Types that the platform adds later show as they are. */
export function transactionBadge(type: string): { label: string; variant: BadgeVariant } {
  const known = TRANSACTION_TYPES.find(({ value }) => value === type)
  return { label: known?.short ?? known?.label ?? type, variant: known?.variant ?? 'secondary' }
}
