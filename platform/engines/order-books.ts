import { cents, money, sum } from '../core/money'
import type { Shop } from '../core/world'
import { paymentMethods } from '../resources/payment-methods'
import { settings } from '../resources/settings'
import { postCollection, postRefund, postSale, reverseReference } from './books'
import { customers } from './customer-records'
import type { OrderRecord, PaymentRecord } from './order-records'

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
function saleOf(shop: Shop, order: OrderRecord) {
  const isOff = order.is_held || order.archived_at || ['draft', 'cancelled', 'refunded'].includes(order.status)
  const isDelivered = order.fulfillment_status?.endsWith('delivered')
  if (isOff || (settings(shop).revenue_recognition_point === 'order_delivered' && !isDelivered)) return null
  return { amount: order.total, cost: money(sum(order.items.map((item) => cents(item.cost) * item.quantity))) }
}

/** Brings the books in line with an order: a changed sale is taken back and posted anew. */
export function followBooks(shop: Shop, order: OrderRecord) {
  const sale = saleOf(shop, order)
  if (JSON.stringify(sale) === JSON.stringify(order.booked)) return
  if (order.booked) reverseReference(shop, order.order_number)
  if (sale) postSale(shop, { reference: order.order_number, party: partyOf(shop, order), ...sale })
  order.booked = sale
}

export const bookPayment = (shop: Shop, order: OrderRecord, payment: PaymentRecord) =>
  postCollection(shop, paymentOf(shop, order, payment))

export const bookRefund = (shop: Shop, order: OrderRecord, payment: PaymentRecord) =>
  postRefund(shop, paymentOf(shop, order, payment))

/** Takes back everything that the books hold about an order. */
export function unbook(shop: Shop, order: OrderRecord) {
  reverseReference(shop, order.order_number, { payments: true })
  order.booked = null
}
