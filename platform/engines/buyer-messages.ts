import type { MessageAction } from '@/data/notification-templates'
import { cents } from '../core/money'
import type { Shop } from '../core/world'
import { settings } from '../resources/settings'
import { customers } from './customer-records'
import { tellCustomer } from './messages'
import { buyerOf, orderPage } from './order-answers'
import type { OrderRecord } from './order-records'

/** "৳1,250.00", in the shop's own currency. */
const amountText = (shop: Shop, amount: string) =>
  new Intl.NumberFormat('en', {
    style: 'currency',
    currency: settings(shop).currency || 'BDT',
    currencyDisplay: 'narrowSymbol',
  }).format(cents(amount))

/** What a message about an order may name. */
export const buyerValues = (shop: Shop, order: OrderRecord) => ({
  customer_name: buyerOf(shop, order)?.name ?? 'customer',
  order_number: order.order_number,
  total: amountText(shop, order.total),
  order_details_url: orderPage(shop.world.site, order),
})

interface MessageFacts {
  /** What was paid. */
  amount?: string
  /** When it was sent, if not now. */
  at?: string
}

/** Tells the buyer what has happened to an order. */
export function tellBuyer(shop: Shop, order: OrderRecord, action: MessageAction, { amount, at }: MessageFacts = {}) {
  const customer = customers(shop).get(order.customer_id)
  tellCustomer(shop, {
    action,
    to: {
      email: customer?.email ?? order.checkout?.email,
      sms: customer?.phone ?? order.recipient_phone ?? order.checkout?.phone,
    },
    values: { ...buyerValues(shop, order), ...(amount && { amount: amountText(shop, amount) }) },
    reference: order.order_number,
    at,
  })
}
