import type { EntryKind } from '@/data/books/accounting'
import { canReceive } from '@/data/inventory/purchase-orders'
import { groupBy } from '../../core/group'
import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import {
  type BookEntry,
  type BookParty,
  entryLabel,
  findEntry,
  type Posting,
  parties,
  postings,
  postingsOf,
  reverse,
  standing,
} from '../../records/books'
import { claimPayment, pendingClaims } from '../../records/claims'
import { worthOf } from '../../records/order-worth'
import { isLost, orders } from '../../records/orders'
import type { PaymentMethodRecord } from '../../records/payment-methods'
import { type PurchaseRecord, purchaseOrders } from '../../records/purchases'
import { takeCash } from '../counter/tills'
import { payPurchase, referenceOf, showPurchase, takeOverpaid } from '../inventory/purchases'
import { announcePayment } from '../orders/order-notices'
import { type Actor, payBack, payOrder } from '../orders/orders'
import { type BookPayment, type PaidFor, paymentOf, postPayment, postRefund } from './book-events'
import { balanceOf, bookedEntries, bookedEntry, partyIdOf } from './book-figures'

export interface EntryPayment extends BookPayment {
  method: PaymentMethodRecord
  /** It counts at once, also by a method whose payments wait until somebody has checked them. */
  isChecked?: boolean
}

/** Holds a payment by hand until somebody has checked it. */
export const claimEntryPayment = (
  shop: Shop,
  entry: BookEntry,
  { method, amount, proof_media_id, transaction_ref }: EntryPayment,
  more: Partial<{ is_unbilled: boolean; correction_id: number }> = {},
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

const orderBehind = (shop: Shop, entry: BookEntry) =>
  entry.kind === 'income' ? orders(shop).first((order) => order.order_number === entry.reference_number) : undefined

/**
 * How much of an entry can still be paid. A purchase takes payments before its goods are there, and so owed for. What had
 * been paid for one that was then cancelled its supplier owes, and one whose prices are still to come has no limit.
 */
export function payableOf(shop: Shop, entry: BookEntry) {
  const purchase = purchaseBehind(shop, entry)
  if (purchase) {
    const { total, returned, paid } = showPurchase(shop, purchase)
    return cents(total) ? sum([total, -cents(returned), -cents(paid)]) : Number.POSITIVE_INFINITY
  }
  return bookedEntry(shop, entry.kind, entry.id)?.due ?? 0
}

/** Books a payment that counts. A purchase is paid through its own record, which the books follow. */
export function settleEntry(shop: Shop, entry: BookEntry, payment: BookPayment) {
  const purchase = purchaseBehind(shop, entry)
  if (purchase) payPurchase(shop, purchase, payment)
  else postPayment(shop, entry, payment)
}

/** Pays what an income or an expense still owes: through the order or the purchase behind it, where there is one. */
export function payEntry(shop: Shop, entry: BookEntry, payment: EntryPayment, by: Actor) {
  const { method, note, ...rest } = payment
  const order = orderBehind(shop, entry)
  if (order) {
    const { status, amount } = payOrder(shop, order, { ...rest, payment_method_id: method.id, notes: note }, by)
    if (status !== 'pending') announcePayment(shop, order, amount)
  } else if (method.type === 'manual' && !payment.isChecked) claimEntryPayment(shop, entry, payment)
  else {
    settleEntry(shop, entry, payment)
    if (entry.kind === 'income')
      takeCash(shop, { method, amount: cents(payment.amount), reason: entryLabel(entry) }, by)
  }
}

/** Gives back what was paid beyond an entry's worth, through the order or the purchase behind it, or an advance. */
function payBackTo(shop: Shop, of: PaidFor, payment: BookPayment, by: Actor) {
  const purchase = 'id' in of ? purchaseBehind(shop, of) : undefined
  const order = 'id' in of ? orderBehind(shop, of) : undefined
  if (purchase) payPurchase(shop, purchase, { ...payment, amount: -cents(payment.amount) })
  else if (order) payBack(shop, order, payment, by)
  else {
    postRefund(shop, of, payment)
    const reason = 'id' in of ? entryLabel(of) : (parties(shop).get(of.party_id)?.name ?? '')
    if (of.kind === 'income') takeCash(shop, { method: payment.method, amount: -cents(payment.amount), reason }, by)
  }
}

/** Pays a supplier for goods that are still to come, the oldest order first. Answers what is left. */
export function payAhead(shop: Shop, { type, source_id }: BookParty, payment: BookPayment) {
  const isHis = (one: PurchaseRecord) => type === 'supplier' && one.supplier_id === source_id
  let left = cents(payment.amount)
  for (const purchase of purchaseOrders(shop).where((one) => isHis(one) && canReceive(one))) {
    const part = Math.min(left, cents(showPurchase(shop, purchase).due))
    if (part <= 0) continue
    payPurchase(shop, purchase, { ...payment, amount: part })
    left = cents(left - part)
  }
  return left
}

/** What an order's payments are for before its sale is in the books: they are no credit of its buyer's. */
function unsoldWorth(shop: Shop, entry: BookEntry) {
  const order = orderBehind(shop, entry)
  return order && !order.booked && !isLost(order) ? worthOf(order) : 0
}

/** Books money as giving back what the other side had paid too much, or ahead. Answers what is left of it. */
export function postGivenBack(shop: Shop, kind: EntryKind, party_id: number, payment: BookPayment, by: Actor) {
  const [other, account] =
    kind === 'income' ? (['expense', 'accounts_payable'] as const) : (['income', 'accounts_receivable'] as const)
  let left = cents(payment.amount)
  const about = postings(shop).where((row) => partyIdOf(row) === party_id)
  for (const [entry, rows] of groupBy(about, (row) => row.entry)) {
    const credit = balanceOf(rows, account) * (other === 'expense' ? 1 : -1)
    const part = Math.min(left, cents(credit - (entry ? unsoldWorth(shop, entry) : 0)))
    if (part <= 0) continue
    payBackTo(shop, entry ?? { kind: other, party_id }, { ...payment, amount: part }, by)
    left = cents(left - part)
  }
  return left
}

/**
 * Takes back what was paid by this method for a party's incomes, or expenses, first the payment of just this amount, else
 * the latest: its bill is due again, and a courier collects it. Answers what is left.
 */
export function takeBack(shop: Shop, kind: EntryKind, party_id: number, payment: BookPayment, by: Actor) {
  let left = cents(payment.amount)
  const about = postings(shop).where(({ entry }) => entry?.kind === kind && entry.party_id === party_id)
  const paidFor = (rows: Posting[]) => balanceOf(rows, 'cash') * (kind === 'income' ? 1 : -1)
  const isSuch = ({ splits }: Posting) => splits.some((split) => split.payment_method_id === payment.method.id)
  const isMeant = (row: Posting) => Number(paidFor([row]) === left)
  const latest = standing(about).reverse()
  const such = latest.filter(isSuch).sort((a, b) => isMeant(b) - isMeant(a))
  // The books show as owed what was paid for an order that isn't sold yet, so that it goes back by any method.
  const unsold = latest.filter(({ entry }) => entry && unsoldWorth(shop, entry) > 0)
  for (const row of [...such, ...unsold]) {
    const { entry } = row
    const part = entry ? Math.min(left, paidFor([row]), paidFor(postingsOf(shop, entry))) : 0
    if (!entry || part <= 0) continue
    payBackTo(shop, entry, { ...payment, amount: part }, by)
    left = cents(left - part)
  }
  return left
}

/** Books money that moved beyond what is owed: it gives back what the other side had paid too much, or is an advance. */
export function postAdvance(shop: Shop, kind: EntryKind, party_id: number, payment: BookPayment, by: Actor) {
  const left = postGivenBack(shop, kind, party_id, payment, by)
  if (left > 0) postPayment(shop, { kind, party_id }, { ...payment, amount: left })
  return left
}

/** Takes back what was paid too much, or ahead, as far as it is wanted, each part on its own day. The rest stays. */
function takePaid(shop: Shop, of: PaidFor, rows: Posting[], wanted: number): BookPayment[] {
  let left = Math.min(wanted, balanceOf(rows, 'accounts_payable'))
  return standing(rows).flatMap((row) => {
    const amount = -(row.lines.cash ?? 0)
    const part = Math.min(left, amount)
    if (part <= 0) return []
    left = cents(left - part)
    reverse(shop, [row])
    const payment = paymentOf(row)
    if (amount > part) postPayment(shop, of, { ...payment, amount: cents(amount - part) })
    return [{ ...payment, amount: part, was_advance: true }]
  })
}

/** The same with all that a party was paid. */
function takeCredit(shop: Shop, party_id: number, wanted: number) {
  const taken: BookPayment[] = []
  for (const [entry, rows] of groupBy(
    postings(shop).where((row) => partyIdOf(row) === party_id),
    (row) => row.entry,
  )) {
    const left = cents(wanted - sum(taken.map(({ amount }) => amount)))
    const purchase = entry && purchaseBehind(shop, entry)
    if (left <= 0) break
    taken.push(
      ...(purchase
        ? takeOverpaid(shop, purchase, left)
        : takePaid(shop, entry ?? { kind: 'expense', party_id }, rows, left)),
    )
  }
  return taken
}

/**
 * Lets what a party was paid ahead pay for what it is owed by now, the oldest bill first. Every payment keeps its day and
 * its method, so that no day's cash moves. What waits for approval is left room.
 */
export function spendAdvances(shop: Shop, party_id: number | null | undefined) {
  if (!party_id) return
  const bills = bookedEntries(shop, 'expense').filter(({ entry, due }) => entry.party_id === party_id && due > 0)
  for (const { entry, due } of bills.reverse()) {
    const waiting = pendingClaims(shop).filter(({ payable: { type, id } }) => type === 'expense' && id === entry.id)
    if (waiting.some((claim) => claim.correction_id)) continue
    const open = cents(due - sum(waiting.map(({ amount }) => amount)))
    for (const payment of takeCredit(shop, party_id, open)) settleEntry(shop, entry, payment)
  }
}

/** The same for the supplier of a purchase whose goods, or money, have moved. */
export const settlePurchase = (shop: Shop, order: PurchaseRecord) =>
  spendAdvances(shop, findEntry(shop, 'expense', referenceOf(order))?.party_id)
