/*
 * Derives what the books show from their postings: how much of an income or expense is paid and
 * due, the list of cash movements, and the open balances. No totals are stored with an entry; they
 * are summed from the postings that still stand, each time they are asked for. The show functions
 * then turn these figures into what the dashboard reads, with amounts as text.
 */
import type { AccountingEntry, CashEvent, EntryKind } from '@/data/accounting'
import { groupBy } from '../core/group'
import { cents, money, sum } from '../core/money'
import type { Shop } from '../core/world'
import { type Account, type BookEntry, categories, entries, type Posting, parties, postings } from './books'

export const balanceOf = (rows: Posting[], account: Account) => sum(rows.map(({ lines }) => lines[account]))

/** The postings that hold: neither taken back, nor the taking back of another. */
export function standing(rows: Posting[]) {
  // If posting 9 reverses posting 7, the set holds 7: the filter drops 7 for being in it and 9 for
  // reversing something.
  const reversed = new Set(rows.map((row) => row.reverses))
  return rows.filter((row) => !row.reverses && !reversed.has(row.id))
}

export interface EntryFigures {
  entry: BookEntry
  total: number
  paid: number
  due: number
  status: AccountingEntry['status']
  splits: Posting['splits']
}

/**
 * An expense takes money out and leaves a debt, both below zero on their accounts, so its signs
 * are turned. With -400 in cash and -600 payable, 400 is paid, 600 is due, the total is 1000 and
 * the status is partial. If all its postings were reversed, the total is 0, and bookedEntries
 * leaves it out.
 */
function figuresOf(entry: BookEntry, rows: Posting[]): EntryFigures {
  const held = standing(rows)
  const isIncome = entry.kind === 'income'
  const paid = isIncome ? balanceOf(held, 'cash') : cents(-balanceOf(held, 'cash'))
  const due = isIncome ? balanceOf(held, 'accounts_receivable') : cents(-balanceOf(held, 'accounts_payable'))
  // What is due decides first, so an entry with nothing left to pay is paid whatever the cash
  // says.
  const status = due <= 0 ? 'paid' : paid > 0 ? 'partial' : 'pending'
  return { entry, total: cents(paid + due), paid, due, status, splits: held.flatMap((row) => row.splits) }
}

/** The incomes or the expenses with their figures, newest first. One that was taken back is none. */
export function bookedEntries(shop: Shop, kind: EntryKind) {
  // Grouped once for all entries. The key is the entry object itself, not its id, so a posting
  // must refer to the very object that the table returns.
  const about = new Map(groupBy(postings(shop).all(), (row) => row.entry))
  return entries(shop, kind)
    .all()
    .map((entry) => figuresOf(entry, about.get(entry) ?? []))
    .filter(({ total }) => total > 0)
    .sort((a, b) => b.entry.date.localeCompare(a.entry.date) || b.entry.id - a.entry.id)
}

const named = (row: { id: number; name: string } | undefined) => (row ? { id: row.id, name: row.name } : null)

export const partyNamed = (shop: Shop, id: number | null) => named(parties(shop).get(id))
export const categoryNamed = (shop: Shop, id: number | null | undefined) => named(categories(shop).get(id))

export function showEntry(shop: Shop, { entry, total, paid, due, status, splits }: EntryFigures): AccountingEntry {
  const { id, kind, reference_number, date, note, category_id, party_id } = entry
  // An entry with a reference number is shown as neither editable nor deletable.
  const isTyped = reference_number === null
  return {
    id,
    reference_number,
    ...(kind === 'income' ? { received_on: date } : { paid_on: date }),
    note,
    category: categoryNamed(shop, category_id),
    party: partyNamed(shop, party_id),
    total: money(total),
    paid: money(paid),
    due: money(due),
    status,
    splits,
    can_edit: isTyped,
    can_delete: isTyped,
  }
}

/** The movements of money, newest first. */
export const cashPostings = (shop: Shop) =>
  postings(shop)
    .where((row) => Boolean(row.lines.cash))
    .sort((a, b) => b.occurred_on.localeCompare(a.occurred_on) || b.id - a.id)

export function showCashEvent(shop: Shop, row: Posting, figures?: EntryFigures): CashEvent {
  const { id, occurred_on: date, created_at, event, entry, party_id, splits, lines } = row
  // The sign gives the direction, and the amount is shown without it: -250 is 250 going out.
  const cash = lines.cash ?? 0
  return {
    id,
    date,
    created_at,
    direction: cash > 0 ? 'in' : 'out',
    amount: money(Math.abs(cash)),
    event,
    reference_number: entry?.reference_number ?? null,
    category: categoryNamed(shop, entry?.category_id),
    party: partyNamed(shop, party_id),
    method: splits.map((split) => split.method_label).join(', ') || null,
    note: entry?.note ?? null,
    entry: figures
      ? { id: figures.entry.id, type: figures.entry.kind, total: money(figures.total), date: figures.entry.date }
      : null,
    splits,
  }
}

/** What is owed to the store and by it. An advance counts as owed by whoever took it. */
export function openBalances(shop: Shop, isWanted: (row: Posting) => boolean = () => true) {
  const rows = postings(shop).where(isWanted)
  // Balances are summed for each entry, or for the party where a posting has no entry, and
  // separately for both accounts. Netting happens only within such a group.
  const owed = groupBy(rows, (row) => row.entry ?? row.party_id).flatMap(([, group]) => [
    balanceOf(group, 'accounts_receivable'),
    balanceOf(group, 'accounts_payable'),
  ])
  // Debts in opposite directions are not set off against each other: balances of 500 and -200 give
  // 500 due and 200 owed, not 300.
  return { due: sum(owed.filter((one) => one > 0)), owe: sum(owed.filter((one) => one < 0).map((one) => -one)) }
}
