import { type EntryKind, OPENING } from '@/data/books/accounting'
import type { CashEvent } from '@/data/books/cashbook'
import type { AccountingEntry } from '@/data/books/entries'
import { groupBy } from '../../core/group'
import { cents, money, sum } from '../../core/money'
import { within } from '../../core/query'
import type { Shop } from '../../core/world'
import {
  type Account,
  type BookEntry,
  type BookSplit,
  categories,
  entries,
  isOpening,
  type Posting,
  postings,
  standing,
} from '../../records/books'
import { pendingClaims } from '../../records/claims'
import { findParty } from './book-parties'

export const balanceOf = (rows: Posting[], account: Account) => sum(rows.map(({ lines }) => lines[account]))

export interface EntryFigures {
  entry: BookEntry
  total: number
  /** What it is listed with: the total, or more where nobody owes what has not been paid. */
  typed: number
  paid: number
  due: number
  /** A payment by hand waits for approval, which would count beside whatever is changed meanwhile. */
  isLocked: boolean
  status: AccountingEntry['status']
  splits: Posting['splits']
}

/** How money moved for an entry: below zero it was given back. */
const splitsOf = ({ event, splits }: Posting) =>
  event === 'refund' ? splits.map((split) => ({ ...split, amount: money(-cents(split.amount)) })) : splits

function figuresOf(entry: BookEntry, rows: Posting[], isLocked: boolean): EntryFigures {
  const held = standing(rows)
  const isIncome = entry.kind === 'income'
  const paid = isIncome ? balanceOf(held, 'cash') : cents(-balanceOf(held, 'cash'))
  const due = isIncome ? balanceOf(held, 'accounts_receivable') : cents(-balanceOf(held, 'accounts_payable'))
  const total = cents(paid + due)
  const typed = Math.max(total, cents(entry.typed_total))
  const status = paid >= typed ? 'paid' : paid > 0 ? 'partial' : 'pending'
  return { entry, total, typed, paid, due, isLocked, status, splits: held.flatMap(splitsOf) }
}

const wasOwed = (rows: Posting[] = []) => rows.some(({ lines }) => lines.sales || lines.owner_capital)

/**
 * The incomes or the expenses with their figures, newest first. One that was taken back is none, unless its buyer still
 * has to get back what he paid.
 */
export function bookedEntries(shop: Shop, kind: EntryKind, only?: BookEntry) {
  const wanted = postings(shop).where((row) => !only || row.entry === only)
  const about = new Map(groupBy(wanted, (row) => row.entry))
  // What waits for an order waits for its income, too.
  const claimed = new Set(
    pendingClaims(shop).map(({ payable: { type, id, label } }) => (type === 'order' ? label : `${type} ${id}`)),
  )
  const isClaimed = ({ id, reference_number }: BookEntry) =>
    claimed.has(`${kind} ${id}`) || claimed.has(reference_number ?? '')
  return (only ? [only] : entries(shop, kind).all())
    .map((entry) => figuresOf(entry, about.get(entry) ?? [], isClaimed(entry)))
    .filter(({ entry, typed, paid }) => typed > 0 || (paid > 0 && wasOwed(about.get(entry))))
    .sort((a, b) => b.entry.date.localeCompare(a.entry.date) || b.entry.id - a.entry.id)
}

/** One of them, without going through all. */
export function bookedEntry(shop: Shop, kind: EntryKind, id: number) {
  const entry = entries(shop, kind).get(id)
  return entry && bookedEntries(shop, kind, entry)[0]
}

const named = (row: { id: number; name: string } | undefined) => (row ? { id: row.id, name: row.name } : null)

/** Whom a posting is about. */
export const partyIdOf = ({ entry, party_id }: Posting) => (entry ? entry.party_id : party_id)

export const partyNamed = (shop: Shop, id: number | null) => named(findParty(shop, id))
export const categoryNamed = (shop: Shop, id: number | null | undefined) => named(categories(shop).get(id))

const showSplit = ({ payment_method_id, amount, method_label }: BookSplit) => ({
  payment_method_id,
  amount,
  method_label,
})

export function showEntry(
  shop: Shop,
  { entry, typed, paid, due, isLocked, status, splits }: EntryFigures,
): AccountingEntry {
  const { id, kind, reference_number, date, note, category_id, party_id } = entry
  const isTyped = reference_number === null
  return {
    id,
    reference_number,
    ...(kind === 'income' ? { received_on: date } : { paid_on: date }),
    note,
    category: categoryNamed(shop, category_id),
    party: partyNamed(shop, party_id),
    total: money(typed),
    paid: money(paid),
    due: money(due),
    status,
    splits: splits.map(showSplit),
    awaits_approval: isLocked,
    can_edit: (isTyped || isOpening(entry)) && !isLocked,
    can_delete: isTyped && !isLocked,
  }
}

/** The movements of money, newest first. One that was corrected never happened. */
export const cashPostings = (shop: Shop) =>
  standing(postings(shop).all())
    .filter((row) => Boolean(row.lines.cash))
    .sort((a, b) => b.occurred_on.localeCompare(a.occurred_on) || b.id - a.id)

export function showCashEvent(shop: Shop, row: Posting, figures?: EntryFigures): CashEvent {
  const { id, occurred_on: date, created_at, event, entry, splits, lines } = row
  const cash = lines.cash ?? 0
  // What an order or a purchase posted is corrected there, and what waits for approval rests.
  const typed = figures?.entry.reference_number === null && !figures.isLocked ? figures : undefined
  return {
    id,
    date,
    created_at,
    direction: cash > 0 ? 'in' : 'out',
    amount: money(Math.abs(cash)),
    event,
    reference_number: referenceOf(row),
    category: categoryNamed(shop, entry?.category_id),
    party: partyNamed(shop, partyIdOf(row)),
    method: splits.map((split) => split.method_label).join(', ') || null,
    note: row.note ?? entry?.note ?? null,
    entry: typed
      ? { id: typed.entry.id, type: typed.entry.kind, total: money(typed.typed), date: typed.entry.date }
      : null,
    splits: (typed?.splits ?? splits).map(showSplit),
  }
}

/** What a posting comes from; null for one that was typed by hand. */
export const referenceOf = ({ entry, event }: Posting) =>
  event === 'capital' ? OPENING : (entry?.reference_number ?? null)

/** What is owed to the store and by it, as some postings say. An advance counts as owed by whoever took it. */
export function openBalances(rows: Posting[]) {
  const owed = groupBy(rows, (row) => row.entry ?? row.party_id).flatMap(([, group]) => [
    balanceOf(group, 'accounts_receivable'),
    balanceOf(group, 'accounts_payable'),
  ])
  return { due: sum(owed.filter((one) => one > 0)), owe: sum(owed.filter((one) => one < 0).map((one) => -one)) }
}

/** What has been billed and not yet collected. */
export const receivable = (shop: Shop) => sum(bookedEntries(shop, 'income').map(({ due }) => Math.max(0, due)))

/** The postings of some days. */
export const postedIn = (shop: Shop, from?: string, to?: string) =>
  postings(shop).where((row) => within(row.occurred_on, from, to))

/** Whether a posting is about goods that were bought or sold, rather than about what else the shop earns and spends. */
export const isTrade = ({ entry, lines }: Posting) => Boolean(entry?.reference_number) && lines.expenses === undefined

/** What was earned, and what that cost. Goods cost something when they are sold, not when they are bought. */
export function resultOf(rows: Posting[]) {
  const income = -balanceOf(rows, 'sales')
  const expense = sum([balanceOf(rows, 'cost_of_goods_sold'), balanceOf(rows, 'expenses')])
  return { income, expense, net: cents(income - expense) }
}

/** What goods cost that nobody bought has no entry. */
const costName = ({ entry }: Posting) => (entry ? 'Cost of goods sold' : 'Wasted and missing goods')

/** The same by category: incomes, then expenses, the largest first. */
export function resultByCategory(shop: Shop, rows: Posting[]) {
  const nameOf = ({ entry }: Posting) => categoryNamed(shop, entry?.category_id)?.name ?? 'Uncategorized'
  const of = (kind: EntryKind, account: Account, name = nameOf) =>
    groupBy(rows, name).map(([category, found]) => {
      const balance = balanceOf(found, account)
      return { kind, category, amount: kind === 'income' ? -balance : balance }
    })
  return [...of('income', 'sales'), ...of('expense', 'cost_of_goods_sold', costName), ...of('expense', 'expenses')]
    .filter(({ amount }) => amount !== 0)
    .sort((a, b) => b.kind.localeCompare(a.kind) || b.amount - a.amount)
}
