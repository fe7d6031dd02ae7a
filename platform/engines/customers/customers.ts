import type { Customer } from '@/data/customers/customers'
import { deliveryAddress, recipientName, recipientPhone } from '@/data/orders/recipient'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { isOpening, type Posting, parties, postings } from '../../records/books'
import { type CustomerRecord, labelsOf } from '../../records/customers'
import { isLost, orders, owedBy, placedOrders } from '../../records/orders'
import { settings } from '../../records/settings'
import { openBalances, partyIdOf } from '../books/book-figures'
import { showOrder } from '../orders/order-answers'

/** How much a customer may owe: the own limit, else the shop's. None, or 0, sets no limit. */
export const creditLimit = (shop: Shop, { credit_limit }: CustomerRecord) => {
  const limit = credit_limit ?? settings(shop).default_customer_credit_limit
  return cents(limit) ? money(limit) : null
}

/** What a customer owes: for orders, from before, and for whatever else somebody entered in the books. */
export function debtOf(shop: Shop, customerId: number) {
  const party = parties(shop).first((one) => one.type === 'customer' && one.source_id === customerId)
  const isBesides = (row: Posting) =>
    partyIdOf(row) === party?.id && (!row.entry?.reference_number || isOpening(row.entry))
  const besides = party ? postings(shop).where(isBesides) : []
  return sum([owedBy(shop, customerId), openBalances(besides).due])
}

/** What the shop owes a customer: what he has paid ahead, or too much. What pays for goods on their way is neither. */
export function creditOf(shop: Shop, customerId: number) {
  const party = parties(shop).first((one) => one.type === 'customer' && one.source_id === customerId)
  if (!party) return 0
  const coming = orders(shop).where((one) => one.customer_id === customerId && !one.booked && !isLost(one))
  const numbers = new Set(coming.map((one) => one.order_number))
  const isCredit = (row: Posting) => partyIdOf(row) === party.id && !numbers.has(row.entry?.reference_number ?? '')
  return openBalances(postings(shop).where(isCredit)).owe
}

export const showCustomer = (shop: Shop, customer: CustomerRecord): Customer => {
  const { last_name, created_at, ...shown } = customer
  return {
    ...shown,
    effective_credit_limit: creditLimit(shop, customer),
    outstanding_balance: money(debtOf(shop, customer.id)),
    total_orders: placedOrders(shop).filter((order) => order.customer_id === customer.id).length,
    labels: labelsOf(shop, customer.id),
  }
}

/** The orders of a customer who is about to be deleted go on under the name, and to the address, that they had from them. */
export function leaveOrders(shop: Shop, customerId: number) {
  for (const order of orders(shop).where((one) => one.customer_id === customerId)) {
    const shown = showOrder(shop, order)
    const { line1, line2, area, city, district, postal_code, location } = deliveryAddress(shown)
    Object.assign(order, {
      customer_id: null,
      recipient_name: recipientName(shown),
      recipient_phone: recipientPhone(shown),
      shipping_line1: line1,
      shipping_line2: line2,
      shipping_area: area,
      shipping_city: city,
      shipping_district: district,
      shipping_postal_code: postal_code,
      location_id: location?.id ?? null,
    })
  }
}
