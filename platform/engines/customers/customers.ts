import type { Customer } from '@/data/customers/customers'
import { cents, money } from '../../core/money'
import type { Shop } from '../../core/world'
import { type CustomerRecord, labelsOf } from '../../records/customers'
import { owedBy, placedOrders } from '../../records/orders'
import { settings } from '../../records/settings'

/** How much a customer may owe: the own limit, else the shop's. None, or 0, sets no limit. */
const creditLimit = (shop: Shop, { credit_limit }: CustomerRecord) => {
  const limit = credit_limit ?? settings(shop).default_customer_credit_limit
  return cents(limit) ? money(limit) : null
}

export const showCustomer = (shop: Shop, customer: CustomerRecord): Customer => {
  const { last_name, created_at, ...shown } = customer
  return {
    ...shown,
    effective_credit_limit: creditLimit(shop, customer),
    outstanding_balance: money(owedBy(shop, customer.id)),
    total_orders: placedOrders(shop).filter((order) => order.customer_id === customer.id).length,
    labels: labelsOf(shop, customer.id),
  }
}
