import type { CashEventKind, EntryKind, LedgerTransaction, PartyType } from '@/data/accounting'
import type { PaymentMethod } from '@/data/payments'
import { cents, money, sum } from '../core/money'
import type { Shop } from '../core/world'
import { settings } from '../resources/settings'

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
    party_id: posting.entry?.party_id ?? null,
    reverses: null,
    occurred_on: shop.dayOf(created_at),
    ...posting,
    lines: Object.fromEntries(Object.entries(lines).map(([account, amount]) => [account, cents(amount)])),
    created_at,
  })
}

/** Takes postings back, each once, by their exact opposite. */
function reverse(shop: Shop, taken: Posting[]) {
  const reversed = new Set(
    postings(shop)
      .all()
      .map((one) => one.reverses),
  )
  const opposite = { income: 'income_reversal', cogs: 'cogs_reversal' } as Record<string, Posting['type']>
  for (const { id, type, event, lines, splits, entry, party_id, reverses } of taken) {
    if (reverses || reversed.has(id)) continue
    post(shop, {
      type: opposite[type] ?? type,
      event,
      lines: Object.fromEntries(Object.entries(lines).map(([account, amount]) => [account, -amount])),
      splits,
      entry,
      party_id,
      reverses: id,
    })
  }
}

/** A customer, supplier or courier as its own record knows it. */
interface PartyReference {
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

interface Trade {
  /** The order's number, or "PO-" and the purchase order's id. */
  reference: string
  amount: number | string
  /** Absent for a walk-in customer. */
  party?: PartyReference | null
  /** The moment at which it happened; now, unless told. */
  at?: string
}

interface Payment extends Trade {
  method: Pick<PaymentMethod, 'id' | 'label'>
}

/** The one entry behind a reference, made by the first posting about it. */
function entryOf(shop: Shop, kind: EntryKind, { reference, party, at = shop.stamp() }: Trade) {
  const known = entries(shop, kind).first((entry) => entry.reference_number === reference)
  return (
    known ??
    entries(shop, kind).add({
      kind,
      reference_number: reference,
      date: shop.dayOf(at),
      created_at: at,
      note: null,
      category_id: categoryOf(shop, kind, kind === 'income' ? 'Product Sales' : 'Product Purchase').id,
      party_id: party ? partyOf(shop, party).id : null,
    })
  )
}

const followsTrade = (shop: Shop) => settings(shop).auto_sync_accounting

type Paid = Pick<Payment, 'method' | 'amount' | 'at'>

const splitOf = ({ method, amount }: Paid) => ({
  payment_method_id: method.id,
  method_label: method.label,
  amount: money(amount),
})

/** Money came in for an income, or went out for an expense. */
export function postPayment(shop: Shop, entry: BookEntry, payment: Paid) {
  const amount = cents(payment.amount)
  const about = { entry, splits: [splitOf(payment)], created_at: payment.at }
  return entry.kind === 'income'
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

interface NewEntry extends Pick<BookEntry, 'kind' | 'category_id'> {
  total: number | string
  /** What is paid at once; the rest is due. */
  paid?: Paid[]
  reference_number?: string | null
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
    reference_number: given.reference_number ?? null,
    note: given.note || null,
    party_id: given.party_id ?? null,
    date: given.date ?? shop.dayOf(at),
    created_at: at,
  })
  postTotal(shop, entry, { total, paid })
  return entry
}

/** Posts what an entry comes to. */
export function postTotal(shop: Shop, entry: BookEntry, { total, paid }: { total: number | string; paid: Paid[] }) {
  const cash = sum(paid.map((one) => one.amount))
  const due = cents(cents(total) - cash)
  const about = { entry, splits: paid.map(splitOf), occurred_on: entry.date, created_at: entry.created_at }
  return entry.kind === 'income'
    ? post(shop, {
        ...about,
        type: 'income',
        event: 'sale',
        lines: { cash, accounts_receivable: due, sales: -cents(total) },
      })
    : post(shop, {
        ...about,
        type: 'expense',
        event: 'expense',
        lines: { expenses: cents(total), cash: -cash, accounts_payable: -due },
      })
}

/** Goods were sold: the customer owes their price, and their cost leaves the stock. */
export function postSale(shop: Shop, sale: Trade & { cost: number | string }) {
  if (!followsTrade(shop)) return
  const about = { entry: entryOf(shop, 'income', sale), created_at: sale.at }
  const amount = cents(sale.amount)
  const cost = cents(sale.cost)
  post(shop, { ...about, type: 'income', event: 'sale', lines: { accounts_receivable: amount, sales: -amount } })
  if (cost) post(shop, { ...about, type: 'cogs', event: 'cogs', lines: { cost_of_goods_sold: cost, inventory: -cost } })
}

/** A customer paid. An advance may come before its sale. */
export function postCollection(shop: Shop, payment: Payment) {
  if (followsTrade(shop)) postPayment(shop, entryOf(shop, 'income', payment), payment)
}

/** A customer got money back, which also undoes the sale where it still stands. */
export function postRefund(shop: Shop, payment: Payment) {
  reverseReference(shop, payment.reference)
  if (!followsTrade(shop)) return
  const amount = cents(payment.amount)
  post(shop, {
    type: 'income_reversal',
    event: 'refund',
    lines: { accounts_receivable: amount, cash: -amount },
    splits: [splitOf(payment)],
    entry: entryOf(shop, 'income', payment),
    created_at: payment.at,
  })
}

/** Goods came in: their supplier is owed their cost. */
export function postPurchase(shop: Shop, receipt: Trade) {
  if (!followsTrade(shop)) return
  const amount = cents(receipt.amount)
  post(shop, {
    type: 'inventory_receipt',
    event: 'purchase_receipt',
    lines: { inventory: amount, accounts_payable: -amount },
    entry: entryOf(shop, 'expense', receipt),
    created_at: receipt.at,
  })
}

/** A supplier was paid. An advance may come before the goods. */
export function postBillPayment(shop: Shop, payment: Payment) {
  if (followsTrade(shop)) postPayment(shop, entryOf(shop, 'expense', payment), payment)
}

/** Takes back everything that was posted about an entry, its payments too. */
export const reverseEntry = (shop: Shop, entry: BookEntry) =>
  reverse(
    shop,
    postings(shop).where((posting) => posting.entry === entry),
  )

/**
 * Takes back what was posted about an order or a purchase, as a cancellation and a changed line do. What was paid
 * stays as the party's credit, until it is refunded or counts towards a new posting; `payments` takes that back too.
 */
export function reverseReference(shop: Shop, reference: string, { payments = false } = {}) {
  reverse(
    shop,
    postings(shop).where(
      ({ entry, lines }) => entry?.reference_number === reference && (payments || lines.cash === undefined),
    ),
  )
}
