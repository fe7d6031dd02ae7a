import { round2 } from '@/lib/money'
import type { CashEventKind } from './accounting'
import type { CashEvent } from './cashbook'
import type { AccountingEntry } from './entries'

/** What a movement of the cash book is called. */
export const EVENT_LABEL: Record<CashEventKind, string> = {
  sale: 'Sale',
  expense: 'Expense',
  collection: 'Collection',
  bill_payment: 'Bill payment',
  refund: 'Refund',
  capital: 'Opening capital',
  purchase_receipt: 'Purchase receipt',
  restock: 'Restock',
  cogs: 'Cost of goods sold',
}

/** Whether an entry can be paid: also beside a payment that awaits approval, which may be a part of it. */
export const hasDue = ({ due }: Pick<AccountingEntry, 'due'>) => Number(due) > 0

/** What was entered without a party, and paid by hand, but refused: nobody owes it. */
export const refusedOf = ({ total, paid, due, awaits_approval, party, reference_number }: AccountingEntry) =>
  awaits_approval || party || reference_number ? 0 : Math.max(0, round2(Number(total) - Number(paid) - Number(due)))

/**
 * What the entry editor starts with for a row of the cash book; null when no entry stands behind the row. The date is
 * the entry's own where it is known, since a later payment must not move it.
 */
export function editableFromCashEvent({ entry, date, note, category, party, splits }: CashEvent) {
  return entry && { id: entry.id, date: entry.date ?? date, total: entry.total, note, category, party, splits }
}
