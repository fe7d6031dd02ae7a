import type { Order } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'

/** What may still be done with an order. The server decides; these only spare the user a refusal. */

export const isClosed = ({ status, archived_at }: Pick<Order, 'status' | 'archived_at'>) =>
  Boolean(archived_at) || ['cancelled', 'refunded', 'completed'].includes(status)

export const isRefundable = ({ status, archived_at, paid }: Pick<Order, 'status' | 'archived_at' | 'paid'>) =>
  !archived_at && status !== 'refunded' && toNumber(paid) > 0

export const isOwing = ({ due }: Pick<Order, 'due'>) => toNumber(due) > 0

export const orderAddress = (id: number) => `/dashboard/orders/detail?id=${id}`
