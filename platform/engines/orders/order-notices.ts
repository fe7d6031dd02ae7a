import type { Shop } from '../../core/world'
import { duesOf, type OrderRecord } from '../../records/orders'
import { amountText } from '../books/amount-text'
import { tellBuyer } from '../messages/buyer-messages'
import { notify } from '../messages/notifications'

const SENTENCES = {
  'order.placed': ({ order_number }: OrderRecord, total: string) => `New order ${order_number} for ${total}`,
  'order.cancelled': ({ order_number }: OrderRecord) => `Order ${order_number} cancelled`,
  'order.refunded': ({ order_number }: OrderRecord, total: string) => `Refund ${total} paid for order ${order_number}`,
  'order.fulfilled': ({ order_number }: OrderRecord) => `Order ${order_number} delivered`,
  'order.partially_delivered': ({ order_number }: OrderRecord) => `Order ${order_number} partially delivered`,
  'order.returned': ({ order_number, fulfillment_type }: OrderRecord) =>
    `${fulfillment_type === 'pickup' ? 'Goods' : 'Parcel'} returned for order ${order_number}`,
  'order_link.requested': ({ order_number }: OrderRecord) => `Checkout link requested for order ${order_number}`,
}

const BY_STATUS: Record<string, keyof typeof SENTENCES | undefined> = {
  pending: 'order.placed',
  cancelled: 'order.cancelled',
  refunded: 'order.refunded',
}

const BY_FULFILLMENT: Record<string, keyof typeof SENTENCES | undefined> = {
  delivered: 'order.fulfilled',
  partial_delivered: 'order.partially_delivered',
  returned: 'order.returned',
}

/** What the buyer hears of too. */
const FOR_BUYERS = ['order.placed', 'order.cancelled', 'order.fulfilled'] as const

export const tellTeam = (shop: Shop, order: OrderRecord, action: keyof typeof SENTENCES, amount = order.total) =>
  notify(shop, action, SENTENCES[action](order, amountText(shop, amount)), { type: 'order', id: order.id })

/** Tells the whole team what has happened to an order, and its buyer where that is meant for him. */
export function announce(shop: Shop, order: OrderRecord, action: keyof typeof SENTENCES, amount?: string) {
  tellTeam(shop, order, action, amount)
  const message = FOR_BUYERS.find((one) => one === action)
  if (message) tellBuyer(shop, order, message)
}

/** Tells team and buyer that money has come for an order. */
export function announcePayment(shop: Shop, order: OrderRecord, amount: string) {
  const text = `Payment ${amountText(shop, amount)} received for order ${order.order_number}`
  notify(shop, 'payment.received', text, { type: 'order', id: order.id })
  tellBuyer(shop, order, 'payment.received', { amount })
}

/** Does something to an order, and announces the statuses that it came to by that. */
export function announcing(shop: Shop, order: OrderRecord, act: () => void) {
  const { status, fulfillment_status } = order
  const { paid } = duesOf(order)
  act()
  const news = [
    order.status !== status && BY_STATUS[order.status],
    order.fulfillment_status !== fulfillment_status && BY_FULFILLMENT[order.fulfillment_status ?? ''],
  ]
  // A cart that was given up has never been an order to its buyer.
  const tell = status === 'draft' && order.status === 'cancelled' ? tellTeam : announce
  // Whatever had been paid is what a refund gives back.
  for (const action of news) if (action) tell(shop, order, action, action === 'order.refunded' ? paid : undefined)
}
