import { type Amount, toNumber } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

// Rows of a text of 32 columns, as receipts and order summaries are sent in messages.

export const textRule = '-'.repeat(32)

export const textRow = (left: string, right: string) => left.padEnd(20) + right.padStart(32 - Math.max(20, left.length))

export const amountRow = (label: string, value: Amount) => textRow(label, formatExactCurrency(value))

export const amountUnlessZero = (label: string, value: Amount) => (toNumber(value) > 0 ? amountRow(label, value) : '')

/** What is taken off, where there is any. */
export const minusRow = (label: string, value: Amount) =>
  toNumber(value) > 0 ? textRow(label, `-${formatExactCurrency(value)}`) : ''

/** Empty entries are left out, and those of several lines are split. */
export const toTextLines = (entries: string[]) => entries.filter(Boolean).flatMap((entry) => entry.split(/\r?\n/))
