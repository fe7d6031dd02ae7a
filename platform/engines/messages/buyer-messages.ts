import { buyerOf } from '@/data/orders/recipient'
import type { MessageAction } from '@/data/settings/notification-templates'
import { cents } from '../../core/money'
import type { Shop } from '../../core/world'
import type { OrderRecord } from '../../records/orders'
import { settings } from '../../records/settings'
import { orderPage, showOrder } from '../orders/order-answers'
import { tellCustomer } from './messages'

/** "৳1,250.00", in the shop's own currency. */
const amountText = (shop: Shop, amount: string) =>
  new Intl.NumberFormat('en', {
    style: 'currency',
    currency: settings(shop).currency || 'BDT',
    currencyDisplay: 'narrowSymbol',
  }).format(cents(amount))

/** What a message about an order may name. */
export const buyerValues = (shop: Shop, order: OrderRecord) => ({
  customer_name: buyerOf(showOrder(shop, order)).name ?? 'customer',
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
  const buyer = buyerOf(showOrder(shop, order))
  tellCustomer(shop, {
    action,
    to: {
      email: buyer.email ?? order.checkout?.email,
      sms: buyer.phone ?? order.checkout?.phone,
    },
    values: { ...buyerValues(shop, order), ...(amount && { amount: amountText(shop, amount) }) },
    reference: order.order_number,
    at,
  })
}
