import { cents, money, sum } from '../core/money'
import type { Shop } from '../core/world'
import { paymentMethods } from '../resources/payment-methods'
import { settings } from '../resources/settings'
import { partyOf as bookParty, entries, postCollection, postRefund, postSale, reverseReference } from './books'
import { customers } from './customer-records'
import { isLost, type OrderRecord, type PaymentRecord } from './order-records'

const partyOf = (shop: Shop, order: OrderRecord) => {
  const customer = customers(shop).get(order.customer_id)
  return customer && { type: 'customer' as const, id: customer.id, name: customer.name, phone: customer.phone }
}

/** A payment as the books take it. One without a known method was made in cash. */
function paymentOf(shop: Shop, order: OrderRecord, { payment_method_id, amount }: PaymentRecord) {
  const method = paymentMethods(shop).get(payment_method_id) ?? paymentMethods(shop).first((one) => one.type === 'cash')
  if (!method) throw new Error('A shop always has cash')
  return { reference: order.order_number, amount, method, party: partyOf(shop, order) }
}

/** The sale as the books are to hold it now; null while there is none. */
function saleOf(shop: Shop, order: OrderRecord): OrderRecord['booked'] {
  const isOff = order.is_held || order.archived_at || order.status === 'draft' || isLost(order)
  const isDelivered = order.fulfillment_status?.endsWith('delivered')
  if (isOff || (settings(shop).revenue_recognition_point === 'order_delivered' && !isDelivered)) return null
  const cost = money(sum(order.items.map((item) => cents(item.cost) * item.quantity)))
  return { amount: order.total, cost, customer_id: order.customer_id }
}

/** What belonged to one customer belongs to another, payments included. */
function handOver(shop: Shop, order: OrderRecord) {
  unbook(shop, order)
  const party = partyOf(shop, order)
  const entry = entries(shop, 'income').first((one) => one.reference_number === order.order_number)
  if (entry) entry.party_id = party ? bookParty(shop, party).id : null
  bookPayments(shop, order)
}

/** Brings the books in line with an order: a changed sale is taken back and posted anew. */
export function followBooks(shop: Shop, order: OrderRecord) {
  const sale = saleOf(shop, order)
  if (JSON.stringify(sale) === JSON.stringify(order.booked)) return
  if (sale && order.booked && sale.customer_id !== order.booked.customer_id) handOver(shop, order)
  else if (order.booked) reverseReference(shop, order.order_number)
  if (sale) postSale(shop, { ...sale, reference: order.order_number, party: partyOf(shop, order) })
  order.booked = sale
}

/** Money that came in or, below zero, went back. */
export function bookPayment(shop: Shop, order: OrderRecord, payment: PaymentRecord) {
  const booked = paymentOf(shop, order, payment)
  if (cents(payment.amount) > 0) postCollection(shop, booked)
  else postRefund(shop, { ...booked, amount: -cents(payment.amount) })
}

/** Books every payment that counts. */
export function bookPayments(shop: Shop, order: OrderRecord) {
  for (const payment of order.payments) if (payment.status !== 'pending') bookPayment(shop, order, payment)
}

/** Takes back everything that the books hold about an order. */
export function unbook(shop: Shop, order: OrderRecord) {
  reverseReference(shop, order.order_number, { payments: true })
  order.booked = null
}
