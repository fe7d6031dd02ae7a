import type { EntryKind } from '@/data/books/accounting'

/** Whether money comes in or goes out, as it is chosen. */
export const KINDS: { value: EntryKind; label: string }[] = [
  { value: 'income', label: 'Income' },
  { value: 'expense', label: 'Expense' },
]

export const kindLabel = (kind: EntryKind) => (kind === 'income' ? 'Income' : 'Expense')
