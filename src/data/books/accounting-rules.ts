import { round2 } from '@/lib/money'
import type { CashEventKind } from './accounting'
import type { CashEvent } from './cashbook'
import type { AccountingEntry } from './entries'
import type { Party, PartyType } from './parties'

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

const PARTY_GROUPS: Record<PartyType, { group: string; order: number }> = {
  employee: { group: 'Employees', order: 0 },
  vendor: { group: 'Vendors / Suppliers', order: 1 },
  supplier: { group: 'Vendors / Suppliers', order: 1 },
  customer: { group: 'Customers', order: 2 },
  courier: { group: 'Couriers', order: 3 },
  other: { group: 'Other', order: 4 },
  manual: { group: 'Other', order: 4 },
}
const UNKNOWN = { group: 'Other', order: 99 }

const groupOf = (party: Party) => PARTY_GROUPS[party.type] ?? UNKNOWN

/** Parties as a picker offers them, grouped by their type. */
export const partyOptions = (parties: Party[]) =>
  [...parties]
    .sort((a, b) => groupOf(a).order - groupOf(b).order)
    .map((party) => ({ value: String(party.id), label: party.name, group: groupOf(party).group }))

/**
 * What the entry editor starts with for a row of the cash book; null when no entry stands behind the row. The date is
 * the entry's own where it is known, since a later payment must not move it.
 */
export function editableFromCashEvent({ entry, date, note, category, party, splits }: CashEvent) {
  return entry && { id: entry.id, date: entry.date ?? date, total: entry.total, note, category, party, splits }
}
