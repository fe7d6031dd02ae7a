import type { EntryKind } from '@/data/books/accounting'
import type { AccountingCategory } from '@/data/books/accounting-categories'
import type { AccountingEntry, RecordedSplit } from '@/data/books/entries'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toMoney, toNumber } from '@/lib/money'
import { BLANK_LINE, isAsRecorded, type PaymentLine, settle } from '@/payments/payment-lines'
import type { ChosenCategory } from '../categories/category-picker'
import type { ChosenParty } from '../parties/party-picker'
import type { DueHandling } from './balance-note'
import { lastCategory } from './last-category'

/** What a correction starts from. */
export interface EditableEntry extends Pick<AccountingEntry, 'id' | 'total' | 'note' | 'category' | 'party'> {
  /** Its own, which a correction keeps. */
  date: string
  splits: RecordedSplit[]
}

export interface EntryValues {
  total: string
  /** Null: all of it, by the usual method. */
  lines: PaymentLine[] | null
  /** "last": the one that was used last. */
  category: ChosenCategory | null | 'last'
  party: ChosenParty | null
  note: string
  handling: DueHandling
}

export const start = (
  entry: EditableEntry | undefined,
  party: ChosenParty | null,
  { amount, note = '' }: { amount?: number; note?: string },
): EntryValues =>
  entry
    ? {
        total: toMoney(entry.total),
        lines: entry.splits.map((recorded) => ({
          ...BLANK_LINE,
          payment_method_id: String(recorded.payment_method_id ?? ''),
          amount: recorded.amount,
          recorded,
        })),
        category: entry.category,
        party: entry.party,
        note: entry.note ?? '',
        handling: 'credit',
      }
    : { total: amount ? toMoney(amount) : '', lines: null, category: 'last', party, note, handling: 'credit' }

interface Known {
  kind: EntryKind
  methods?: PaymentMethod[]
  categories?: AccountingCategory[]
  /** As it is stored, where an entry is corrected. */
  before?: EntryValues
}

/** What the values come to, with whatever they leave to habit. */
export function entryOf(
  { total, party, ...values }: EntryValues,
  { kind, methods = [], categories = [], before }: Known,
) {
  const usual = (methods.find(({ type }) => type === 'cash') ?? methods[0])?.id
  // Written as it stays: a text that changes while the field gets the focus would lose its selection.
  const [first, ...others] = values.lines ?? [{ ...BLANK_LINE, amount: total && toMoney(total) }]
  // Its amount may have been typed before the methods came.
  const followsUsual = first && !first.recorded && first.payment_method_id === ''
  const lines = first ? [followsUsual ? { ...first, payment_method_id: String(usual ?? '') } : first, ...others] : []
  const category =
    values.category === 'last' ? categories.find(({ id }) => String(id) === lastCategory(kind)) : values.category
  const difference = -settle(total, lines).difference
  // Of what was entered without a party nobody owes what was refused, so that a correction of something else asks for none.
  const isRefused =
    difference > 0 &&
    before?.party === null &&
    toNumber(total) === toNumber(before.total) &&
    lines.length === before.lines?.length &&
    lines.every(isAsRecorded)
  return {
    total,
    party,
    lines,
    category,
    difference,
    isRefused,
    isPartyMissing: difference > 0 && !party && !isRefused,
  }
}
