import type { EntryKind } from '@/data/accounting'
import { cents, money } from '../core/money'
import type { Shop } from '../core/world'
import { type ClaimRecord, claimPayment } from '../resources/claims'
import type { PaymentMethodRecord } from '../resources/payment-methods'
import { type BookPayment, postPayment, postRefund } from './book-events'
import { balanceOf, bookedEntries } from './book-figures'
import { type BookEntry, entryLabel, postings } from './books'
import { orders } from './order-records'
import { type Actor, payOrder } from './orders'
import { purchaseOrders } from './purchase-records'
import { payPurchase, referenceOf, showPurchase } from './purchases'

export interface EntryPayment extends BookPayment {
  method: PaymentMethodRecord
  proof_media_id?: number | null
  /** It counts at once, also by a method whose payments wait until somebody has checked them. */
  isChecked?: boolean
}

/** Holds a payment by hand until somebody has checked it. */
export const claimEntryPayment = (
  shop: Shop,
  entry: BookEntry,
  { method, amount, proof_media_id, transaction_ref }: EntryPayment,
  more: Partial<Pick<ClaimRecord, 'context' | 'is_unbilled'>> = {},
) =>
  claimPayment(shop, {
    payable: { type: entry.kind, id: entry.id, label: entryLabel(entry) },
    context: entry.kind,
    payment_method_id: method.id,
    amount,
    proof_media_id,
    transaction_ref,
    ...more,
  })

const purchaseBehind = (shop: Shop, entry: BookEntry) =>
  entry.kind === 'expense'
    ? purchaseOrders(shop).first((one) => referenceOf(one) === entry.reference_number)
    : undefined

/** How much of an entry can still be paid. A purchase takes payments before its goods are there, and so owed for. */
export function payableOf(shop: Shop, entry: BookEntry) {
  const purchase = purchaseBehind(shop, entry)
  if (purchase) return cents(showPurchase(shop, purchase).due)
  return bookedEntries(shop, entry.kind).find((one) => one.entry === entry)?.due ?? 0
}

/** Books a payment that counts. A purchase is paid through its own record, which the books follow. */
export function settleEntry(shop: Shop, entry: BookEntry, payment: BookPayment) {
  const purchase = purchaseBehind(shop, entry)
  if (purchase) payPurchase(shop, purchase, payment)
  else postPayment(shop, entry, payment)
}

/** Pays what an income or an expense still owes: through the order or the purchase behind it, where there is one. */
export function payEntry(shop: Shop, entry: BookEntry, payment: EntryPayment, by: Actor) {
  const { method, note, transaction_ref, ...rest } = payment
  const order = entry.kind === 'income' && orders(shop).first((one) => one.order_number === entry.reference_number)
  const behind = { payment_method_id: method.id, reference: transaction_ref, notes: note }
  if (order) payOrder(shop, order, { ...rest, ...behind }, by)
  else if (method.type === 'manual' && !payment.isChecked) claimEntryPayment(shop, entry, payment)
  else settleEntry(shop, entry, payment)
}

/** Books money that moved beyond what is owed: it gives back what the other side had paid in advance, or is an advance. */
export function postAdvance(shop: Shop, kind: EntryKind, party_id: number, payment: BookPayment) {
  const [other, account] =
    kind === 'income' ? (['expense', 'accounts_payable'] as const) : (['income', 'accounts_receivable'] as const)
  const advances = postings(shop).where((row) => !row.entry && row.party_id === party_id)
  const back = Math.min(cents(payment.amount), Math.abs(balanceOf(advances, account)))
  const rest = cents(cents(payment.amount) - back)
  if (back > 0) postRefund(shop, { kind: other, party_id }, { ...payment, amount: back })
  if (rest > 0) postPayment(shop, { kind, party_id }, { ...payment, amount: rest })
}

export const tooMuch = (due: number) => `Only ৳${money(due)} is due.`
