import type { CashEventKind, EntryKind, LedgerTransaction, PartyType } from '@/data/accounting'
import type { PaymentMethod } from '@/data/payments'
import { cents, money, sum } from '../core/money'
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
  category_id: number
  party_id: number | null
}

/** One posting. None is ever changed or removed. */
export interface Posting {
  id: number
  type: LedgerTransaction['type']
  event: CashEventKind
  /** By how much each account is debited (above zero) or credited (below zero). */
  lines: Partial<Record<Account, number>>
  /** The payment methods through which money moved, each with its amount above zero. */
  splits: { payment_method_id: number; method_label: string; amount: string }[]
  /** What it is about; null for capital and for advances. */
  entry: BookEntry | null
  /** Who paid or got an advance. Any other posting belongs to the party of its entry. */
  party_id: number | null
  occurred_on: string
  created_at: string
  /** The posting that this one takes back. */
  reverses: number | null
}

/** Whom the store is owed by, or owes. */
export interface BookParty {
  id: number
  name: string
  type: PartyType
  phone: string | null
  /** The customer, supplier or courier behind it; null for a party typed by hand. */
  source_id: number | null
}

export interface BookCategory {
  id: number
  name: string
  kind: EntryKind
  /** A deleted one is no longer offered, while its entries keep the name. */
  is_deleted: boolean
}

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

const opposite = (lines: Posting['lines']) =>
  Object.fromEntries(Object.entries(lines).map(([account, amount]) => [account, -amount]))

const TAKEN_BACK: Partial<Record<Posting['type'], Posting['type']>> = {
  income: 'income_reversal',
  cogs: 'cogs_reversal',
}

/** Takes postings back that were wrong, each by its exact opposite on its own day, so that no other day changes. */
export function reverse(shop: Shop, wrong: Posting[]) {
  for (const { id, ...posting } of wrong) {
    const type = TAKEN_BACK[posting.type] ?? posting.type
    post(shop, { ...posting, type, lines: opposite(posting.lines), reverses: id })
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

/** The party of the books behind a customer, supplier or courier. */
export function partyOf(shop: Shop, { type, id, name, phone = null }: PartyReference) {
  const known = parties(shop).first((party) => party.type === type && party.source_id === id)
  return known ?? parties(shop).add({ type, name, phone, source_id: id })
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
    note: null,
    category_id: categoryOf(shop, kind, kind === 'income' ? 'Product Sales' : 'Product Purchase').id,
    party_id: null,
  })
}

export interface BookPayment {
  method: Pick<PaymentMethod, 'id' | 'label'>
  amount: number | string
  /** The moment at which it was made; now, unless told. */
  at?: string
}

const splitOf = ({ method, amount }: BookPayment) => ({
  payment_method_id: method.id,
  method_label: method.label,
  amount: money(amount),
})

/** Money came in from somebody who owes, or went out to somebody who is owed: for an entry, or as an advance. */
export function postPayment(
  shop: Shop,
  of: BookEntry | { kind: EntryKind; party_id: number | null },
  payment: BookPayment,
) {
  const amount = cents(payment.amount)
  const about = {
    ...('id' in of ? { entry: of } : { party_id: of.party_id }),
    splits: [splitOf(payment)],
    created_at: payment.at,
  }
  return of.kind === 'income'
    ? post(shop, {
        ...about,
        type: 'income',
        event: 'collection',
        lines: { cash: amount, accounts_receivable: -amount },
      })
    : post(shop, {
        ...about,
        type: 'expense',
        event: 'bill_payment',
        lines: { accounts_payable: amount, cash: -amount },
      })
}

/** A customer got money back. */
export function postRefund(shop: Shop, entry: BookEntry, payment: BookPayment) {
  const amount = cents(payment.amount)
  return post(shop, {
    type: 'income_reversal',
    event: 'refund',
    lines: { accounts_receivable: amount, cash: -amount },
    splits: [splitOf(payment)],
    entry,
    created_at: payment.at,
  })
}

interface NewEntry extends Pick<BookEntry, 'kind' | 'category_id'> {
  total: number | string
  /** What is paid at once; the rest is due. */
  paid?: BookPayment[]
  note?: string | null
  party_id?: number | null
  date?: string
  at?: string
}

/** An income or an expense as somebody types it, with its first payments. */
export function postEntry(shop: Shop, { total, paid = [], at = shop.stamp(), kind, category_id, ...given }: NewEntry) {
  const entry = entries(shop, kind).add({
    kind,
    category_id,
    reference_number: null,
    note: given.note || null,
    party_id: given.party_id ?? null,
    date: given.date ?? shop.dayOf(at),
    created_at: at,
  })
  postTotal(shop, entry, { total, paid, at, on: entry.date })
  return entry
}

interface Total {
  total: number | string
  paid: BookPayment[]
  at?: string
  /** The day that it counts for, where that is another one. */
  on?: string
}

/** Posts what an entry comes to, with what is paid of it at once. */
export function postTotal(shop: Shop, entry: BookEntry, { total, paid, at, on }: Total) {
  const amount = cents(total)
  if (amount === 0) return
  const cash = sum(paid.map((one) => one.amount))
  const about = { entry, splits: paid.map(splitOf), occurred_on: on, created_at: at }
  post(
    shop,
    entry.kind === 'income'
      ? {
          ...about,
          type: 'income',
          event: 'sale',
          lines: { cash, accounts_receivable: cents(amount - cash), sales: -amount },
        }
      : {
          ...about,
          type: 'expense',
          event: 'expense',
          lines: { expenses: amount, cash: -cash, accounts_payable: cents(cash - amount) },
        },
  )
}

interface Sale {
  amount: number | string
  /** What the goods cost the shop. */
  cost: number | string
}

const isSale = ({ lines }: Posting) => lines.sales !== undefined || lines.cost_of_goods_sold !== undefined

/**
 * Goods were sold: the customer owes their price, and their cost leaves the stock. A sale that is posted again was
 * corrected: it takes the place of the one that stood, on the same day.
 */
export function postSale(shop: Shop, entry: BookEntry, sale: Sale) {
  const before = postingsOf(shop, entry).filter(isSale)
  reverse(shop, before)
  const [amount, cost] = [cents(sale.amount), cents(sale.cost)]
  const about = { entry, created_at: before[0]?.created_at, occurred_on: before[0]?.occurred_on }
  post(shop, { ...about, type: 'income', event: 'sale', lines: { accounts_receivable: amount, sales: -amount } })
  if (cost) post(shop, { ...about, type: 'cogs', event: 'cogs', lines: { cost_of_goods_sold: cost, inventory: -cost } })
}

/** A sale came to nothing, which counts for the day on which it happens. What was paid stays as the buyer's credit. */
export function postCancellation(shop: Shop, entry: BookEntry) {
  for (const { type, event, lines } of postingsOf(shop, entry).filter(isSale)) {
    post(shop, { type: TAKEN_BACK[type] ?? type, event, lines: opposite(lines), entry })
  }
}

/** Sold goods came back to the shelf. */
export function postReturn(shop: Shop, entry: BookEntry, cost: number) {
  const lines = { inventory: cost, cost_of_goods_sold: -cost }
  post(shop, { type: 'cogs_reversal', event: 'restock', lines, entry })
}

/** Goods came in: their supplier is owed their cost. */
export function postPurchase(shop: Shop, entry: BookEntry, cost: number | string, at?: string) {
  const amount = cents(cost)
  post(shop, {
    type: 'inventory_receipt',
    event: 'purchase_receipt',
    lines: { inventory: amount, accounts_payable: -amount },
    entry,
    created_at: at,
  })
}
