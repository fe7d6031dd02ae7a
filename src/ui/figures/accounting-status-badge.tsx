import type { AccountingEntry } from '@/data/books/entries'
import { Badge, type BadgeVariant } from '@/ui/base/badge'

const BADGES: Record<AccountingEntry['status'], [text: string, variant: BadgeVariant]> = {
  paid: ['Paid', 'success'],
  partial: ['Partial', 'warning'],
  pending: ['Pending', 'destructive'],
}

/** Whether an income or expense of the books is paid. */
export function AccountingStatusBadge({ status }: Pick<AccountingEntry, 'status'>) {
  const [text, variant] = BADGES[status] ?? [status, 'outline']
  return <Badge variant={variant}>{text}</Badge>
}
