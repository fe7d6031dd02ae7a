import { type CashEventKind, type EntryKind, OPENING, PRODUCT_PURCHASE } from '@/data/books/accounting'
import type { PartyType } from '@/data/books/parties'
import type { LedgerTransaction } from '@/data/books/transactions'
import { cents, sum } from '../core/money'
import type { Shop } from '../core/world'

export type Account =
  | 'cash'
  | 'accounts_receivable'
  | 'accounts_payable'
  | 'inventory'
  | 'sales'
  | 'expenses'
  | 'cost_of_goods_sold'
  | 'owner_capital'

/** An income or an expense. Its total, what is paid and what is due follow from the postings about it. */
export interface BookEntry {
  id: number
  kind: EntryKind
  /** An order's or a purchase order's number; null for an entry typed by hand. */
  reference_number: string | null
  date: string
  created_at: string
  note: string | null
  category_id: number | null
  party_id: number | null
  /** What was typed without a party. Nobody owes its rest, so that only what was paid of it counts. */
  typed_total?: string
}

/** What went through one payment method. */
export interface BookSplit {
  payment_method_id: number
  method_label: string
  amount: string
  /** The transaction, cheque or voucher by which it was made. */
  transaction_ref?: string | null
  proof_media_id?: number | null
}

/** One posting. None is ever changed or removed. */
export interface Posting {
  id: number
  type: LedgerTransaction['type']
  event: CashEventKind
  /** By how much each account is debited (above zero) or credited (below zero). */
  lines: Partial<Record<Account, number>>
  /** The payment methods through which money moved, each with its amount above zero. */
  splits: BookSplit[]
  /** What it is about; null for capital and for advances. */
  entry: BookEntry | null
  /** Who paid or got an advance. Any other posting belongs to the party of its entry. */
  party_id: number | null
  /** What was said about this payment alone. */
  note: string | null
  occurred_on: string
  created_at: string
  /** The posting that this one takes back. */
  reverses: number | null
  /** A payment that had been made before its entry was there. Without the entry it is an advance again. */
  was_advance?: boolean
}

/** Whom the store is owed by, or owes. */
export interface BookParty {
  id: number
  name: string
  type: PartyType
  phone: string | null
  /** The customer, supplier or courier behind it; null for a party typed by hand. */
  source_id: number | null
  /** A deleted one is no longer offered, while its entries keep the name. */
  is_deleted?: boolean
}

export interface BookCategory {
  id: number
  name: string
  kind: EntryKind
  /** A deleted one is no longer offered, while its entries keep the name. */
  is_deleted: boolean
}

/** Whether an entry is what somebody owed, or was owed, before. */
export const isOpening = ({ reference_number }: BookEntry) => reference_number === OPENING

export const entryLabel = ({ id, kind, reference_number, note }: BookEntry) =>
  note || reference_number || `${kind === 'income' ? 'Income' : 'Expense'} #${id}`

export const postings = (shop: Shop) => shop.table<Posting>('postings', 'This transaction')
export const entries = (shop: Shop, kind: EntryKind) => shop.table<BookEntry>(`${kind}-entries`, `This ${kind}`)
export const parties = (shop: Shop) => shop.table<BookParty>('parties', 'This party')
export const categories = (shop: Shop) => shop.table<BookCategory>('accounting-categories', 'This category')

type NewPosting = Pick<Posting, 'type' | 'event' | 'lines'> & Partial<Omit<Posting, 'id'>>

/** The one way into the ledger. */
export function post(shop: Shop, { lines, ...posting }: NewPosting) {
  if (sum(Object.values(lines)) !== 0) throw new Error('The debits of a posting must equal its credits')
  const created_at = posting.created_at ?? shop.stamp()
  return postings(shop).add({
    splits: [],
    entry: null,
    party_id: null,
    note: null,
    reverses: null,
    ...posting,
    occurred_on: posting.occurred_on ?? shop.dayOf(created_at),
    lines: Object.fromEntries(Object.entries(lines).map(([account, amount]) => [account, cents(amount)])),
    created_at,
  })
}

/** The postings that hold: neither taken back, nor the taking back of another. */
export function standing(rows: Posting[]) {
  const reversed = new Set(rows.map((row) => row.reverses))
  return rows.filter((row) => !row.reverses && !reversed.has(row.id))
}

export const postingsOf = (shop: Shop, entry: BookEntry) =>
  standing(postings(shop).where((posting) => posting.entry === entry))

const TAKEN_BACK: Partial<Record<Posting['type'], Posting['type']>> = {
  income: 'income_reversal',
  cogs: 'cogs_reversal',
}

/** What undoes a posting: the same accounts, the other way round. */
const oppositeOf = ({ type, lines }: Posting) => ({
  type: TAKEN_BACK[type] ?? type,
  lines: Object.fromEntries(Object.entries(lines).map(([account, amount]) => [account, -amount])),
})

/** Takes postings back that were wrong, each by its exact opposite on its own day, so that no other day changes. */
export function reverse(shop: Shop, wrong: Posting[]) {
  for (const { id, ...posting } of wrong) {
    post(shop, { ...posting, ...oppositeOf({ id, ...posting }), reverses: id })
  }
}

/** Takes back everything about an entry, its payments too. Answers what `reinstate` brings back. */
export function withdraw(shop: Shop, entry: BookEntry) {
  const held = postingsOf(shop, entry)
  reverse(shop, held)
  return held
}

/** Posts again what was taken back, each on its own day. */
export function reinstate(shop: Shop, withdrawn: Posting[]) {
  for (const { id: _, ...posting } of withdrawn) post(shop, posting)
}

/** A customer, supplier or courier as its own record knows it. */
export interface PartyReference {
  type: 'customer' | 'supplier' | 'courier'
  id: number
  name: string
  phone?: string | null
}

/** The party of the books behind a customer, supplier or courier, who may have got another name or number since. */
export function partyOf(shop: Shop, { type, id, name, phone = null }: PartyReference) {
  const known = parties(shop).first((party) => party.type === type && party.source_id === id)
  return known ? Object.assign(known, { name, phone }) : parties(shop).add({ type, name, phone, source_id: id })
}

export function categoryOf(shop: Shop, kind: EntryKind, name: string) {
  const known = categories(shop).first((category) => category.kind === kind && category.name === name)
  return known ?? categories(shop).add({ kind, name, is_deleted: false })
}

export const findEntry = (shop: Shop, kind: EntryKind, reference: string) =>
  entries(shop, kind).first((entry) => entry.reference_number === reference)

/** The one entry behind an order, a purchase or an adjustment, made by the first posting about it. */
export function entryFor(shop: Shop, kind: EntryKind, reference: string, at = shop.stamp()) {
  const known = findEntry(shop, kind, reference)
  if (known) return known
  return entries(shop, kind).add({
    kind,
    reference_number: reference,
    date: shop.dayOf(at),
    created_at: at,
    note: reference,
    category_id: categoryOf(shop, kind, kind === 'income' ? 'Product Sales' : PRODUCT_PURCHASE).id,
    party_id: null,
  })
}
