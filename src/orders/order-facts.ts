import type { Order } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { isOwed } from '@/payments/payment-lines'

/** What may still be done with an order. The server decides; these only spare the user a refusal. */

export const isClosed = ({ status, archived_at }: Pick<Order, 'status' | 'archived_at'>) =>
  Boolean(archived_at) || ['cancelled', 'refunded', 'completed'].includes(status)

export const isRefundable = ({ status, archived_at, paid }: Pick<Order, 'status' | 'archived_at' | 'paid'>) =>
  !archived_at && status !== 'refunded' && toNumber(paid) > 0

export const isOwing = ({ due }: Pick<Order, 'due'>) => isOwed(due)

/** Goods of it are with its buyer or with a courier, so that no refund puts them back into stock. */
export function isHandedOver(order: Pick<Order, 'fulfillment_status' | 'fulfillment_type' | 'total' | 'returned'>) {
  const { fulfillment_status: status, fulfillment_type, total, returned } = order
  if (status === 'shipped') return fulfillment_type === 'delivery'
  // Once all of it has come back, nothing is left of its worth.
  const isBack = toNumber(returned) > 0 && toNumber(returned) >= toNumber(total)
  return !isBack && ['partial_delivered', 'delivered', 'returned'].includes(status ?? '')
}

export const orderAddress = (id: number) => `/dashboard/orders/detail?id=${id}`
