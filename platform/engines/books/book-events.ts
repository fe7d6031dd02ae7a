import type { EntryKind } from '@/data/books/accounting'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type BookEntry, type BookSplit, entries, type Posting, post, postingsOf, reverse } from '../../records/books'

export interface BookPayment {
  method: Pick<PaymentMethod, 'id' | 'label'>
  amount: number | string
  transaction_ref?: string | null
  proof_media_id?: number | null
  note?: string | null
  /** The moment at which it was made; now, unless told. */
  at?: string
  was_advance?: boolean
}

const splitOf = ({ method, amount, transaction_ref = null, proof_media_id = null }: BookPayment): BookSplit => ({
  payment_method_id: method.id,
  method_label: method.label,
  amount: money(amount),
  transaction_ref,
  proof_media_id,
})

/** What a payment is for: an entry, or what a party pays or gets in advance. */
export type PaidFor = BookEntry | { kind: EntryKind; party_id: number | null }

const aboutPayment = (of: PaidFor, payment: BookPayment) => ({
  ...('id' in of ? { entry: of } : { party_id: of.party_id }),
  splits: [splitOf(payment)],
  note: payment.note || null,
  created_at: payment.at,
  was_advance: payment.was_advance,
})

/** Money came in from somebody who owes, or went out to somebody who is owed. */
export function postPayment(shop: Shop, of: PaidFor, payment: BookPayment) {
  const amount = cents(payment.amount)
  const about = aboutPayment(of, payment)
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

/** Money that had been paid was given back: to a customer, or by somebody whom the store had paid. */
export function postRefund(shop: Shop, of: PaidFor, payment: BookPayment) {
  const amount = cents(payment.amount)
  const about = { ...aboutPayment(of, payment), event: 'refund' as const }
  return of.kind === 'income'
    ? post(shop, { ...about, type: 'income_reversal', lines: { accounts_receivable: amount, cash: -amount } })
    : post(shop, { ...about, type: 'expense', lines: { cash: amount, accounts_payable: -amount } })
}

/** Posts a payment as its record holds it: an amount below zero was given back. */
export function postMovement(shop: Shop, of: PaidFor, payment: BookPayment) {
  const amount = cents(payment.amount)
  const move = amount < 0 ? postRefund : postPayment
  return move(shop, of, { ...payment, amount: Math.abs(amount) })
}

/** A payment as it was posted. */
export function paymentOf({ splits, note, created_at: at }: Posting): BookPayment {
  const [{ payment_method_id: id, method_label: label, ...split }] = splits
  return { ...split, method: { id, label }, note, at }
}

/** What had been paid before there was an entry is an advance again without it. */
export function returnAdvance(shop: Shop, { kind, party_id }: PaidFor, row: Posting, amount?: number) {
  const payment = paymentOf(row)
  postPayment(shop, { kind, party_id }, { ...payment, amount: amount ?? payment.amount })
}

interface NewEntry {
  kind: EntryKind
  /** What made it, unless somebody typed it. */
  reference_number?: string
  category_id?: number | null
  total: number | string
  /** What is paid at once; the rest is due. */
  paid?: BookPayment[]
  note?: string | null
  party_id?: number | null
  date?: string
  at?: string
}

/** An income or an expense with its first payments. */
export function postEntry(
  shop: Shop,
  { total, paid = [], at = shop.stamp(), kind, category_id = null, ...given }: NewEntry,
) {
  const entry = entries(shop, kind).add({
    kind,
    category_id,
    reference_number: given.reference_number ?? null,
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

const isAboutSale = ({ lines }: Posting) => lines.sales !== undefined || lines.cost_of_goods_sold !== undefined

const isSale = (row: Posting) => isAboutSale(row) && (row.type === 'income' || row.type === 'cogs')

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

/** Sold goods came back: the customer no longer owes their price, and their cost is in the stock again. */
export function postReturn(shop: Shop, entry: BookEntry, { amount, cost }: { amount: number; cost: number }) {
  const income = { sales: amount, accounts_receivable: -amount }
  const goods = { inventory: cost, cost_of_goods_sold: -cost }
  if (amount) post(shop, { type: 'income_reversal', event: 'sale', lines: income, entry })
  if (cost) post(shop, { type: 'cogs_reversal', event: 'restock', lines: goods, entry })
}

/** A sale came to nothing, which counts for the day on which it happens. What was paid stays as the buyer's credit. */
export function postCancellation(shop: Shop, entry: BookEntry) {
  const held = postingsOf(shop, entry).filter(isAboutSale)
  const amount = -sum(held.map((row) => row.lines.sales))
  postReturn(shop, entry, { amount, cost: sum(held.map((row) => row.lines.cost_of_goods_sold)) })
}

/** Goods were thrown away or are missing, or, with a cost below zero, found again: so they cost the shop something, and nobody pays. */
export function postWaste(shop: Shop, cost: number, note: string | null, at: string) {
  if (!cost) return
  const kind =
    cost > 0 ? ({ type: 'cogs', event: 'cogs' } as const) : ({ type: 'cogs_reversal', event: 'restock' } as const)
  post(shop, { ...kind, lines: { cost_of_goods_sold: cost, inventory: -cost }, note, created_at: at })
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
