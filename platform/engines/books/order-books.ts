import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type BookEntry, entryFor, findEntry, parties, postingsOf, reinstate, withdraw } from '../../records/books'
import { customers } from '../../records/customers'
import { worthOf } from '../../records/order-worth'
import { type BookedSale, type GoodsValue, type ItemRecord, isLost, type OrderRecord } from '../../records/orders'
import { paymentMethods } from '../../records/payment-methods'
import { settings } from '../../records/settings'
import { postCancellation, postMovement, postReturn, postSale } from './book-events'
import { balanceOf } from './book-figures'
import { buyerParty } from './book-parties'

/** The sale as the books are to hold it now. Once it is in them, it stays until the order comes to nothing. */
function saleOf(shop: Shop, order: OrderRecord): BookedSale | null {
  const isDelivered = order.fulfillment_status?.endsWith('delivered')
  const isDue = order.booked !== null || isDelivered || settings(shop).revenue_recognition_point !== 'order_delivered'
  if (!isDue || order.is_held || order.status === 'draft' || isLost(order)) return null
  const costOf = (units: (item: ItemRecord) => number) => sum(order.items.map((item) => cents(item.cost) * units(item)))
  const amount = cents(order.total)
  return {
    sold: { amount, cost: costOf((item) => item.quantity) },
    returned: { amount: cents(amount - worthOf(order)), cost: costOf((item) => item.returned) },
  }
}

const NOTHING: GoodsValue = { amount: 0, cost: 0 }

const isSame = (one: GoodsValue, other: GoodsValue) => one.amount === other.amount && one.cost === other.cost

/** Brings the sale itself up to date. What came back counts for the day on which it arrives. */
function followSale(shop: Shop, entry: BookEntry, sale: BookedSale, booked: BookedSale | null) {
  const before = booked?.returned ?? NOTHING
  const { amount, cost } = sale.returned
  if (!booked || !isSame(sale.sold, booked.sold)) postSale(shop, entry, sale.sold)
  postReturn(shop, entry, { amount: cents(amount - before.amount), cost: cents(cost - before.cost) })
}

/** A payment without a known method was made in cash. */
function methodOf(shop: Shop, id: number | null) {
  const method = paymentMethods(shop).get(id) ?? paymentMethods(shop).first((one) => one.type === 'cash')
  if (!method) throw new Error('A shop always has cash')
  return method
}

/** Whom an order's entry is about. A guest is nobody there until the shop owes him something; then he keeps his account. */
function payerOf(shop: Shop, order: OrderRecord, entry: BookEntry) {
  if (customers(shop).get(order.customer_id)) return buyerParty(shop, order).id
  if (parties(shop).get(entry.party_id)?.source_id === null) return entry.party_id
  const due = balanceOf(postingsOf(shop, entry), 'accounts_receivable')
  return due < 0 ? buyerParty(shop, order).id : null
}

/** Brings the books in line with an order: its sale, its buyer, and every payment that counts. */
export function followBooks(shop: Shop, order: OrderRecord) {
  const known = findEntry(shop, 'income', order.order_number)
  // What is in the books stays true, also when new orders no longer get there by themselves.
  if (order.archived_at) return
  const sale = saleOf(shop, order)
  const payments = order.payments.filter((payment) => payment.status !== 'pending' && !payment.is_booked)
  if (!known && !sale && payments.length === 0) return
  order.is_by_hand ||= !settings(shop).auto_sync_accounting
  if (!known && order.is_by_hand) return

  const entry = known ?? entryFor(shop, 'income', order.order_number)
  if (sale) followSale(shop, entry, sale, order.booked)
  else if (order.booked) postCancellation(shop, entry)
  order.booked = sale
  for (const payment of payments) {
    const method = methodOf(shop, payment.payment_method_id)
    const { amount, paid_at, reference: transaction_ref, notes: note } = payment
    postMovement(shop, entry, { method, amount, transaction_ref, note, at: paid_at ?? undefined })
    payment.is_booked = true
  }
  entry.party_id = payerOf(shop, order, entry)
}

/** Takes a deleted order out of the books. */
export function leaveBooks(shop: Shop, order: OrderRecord) {
  const entry = findEntry(shop, 'income', order.order_number)
  order.withdrawn = entry ? withdraw(shop, entry) : []
}

export function returnToBooks(shop: Shop, order: OrderRecord) {
  reinstate(shop, order.withdrawn)
  order.withdrawn = []
}
