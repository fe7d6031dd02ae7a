import type { Order } from '@/data/orders'
import { toNumber } from '@/ui/format'

/** What may still be done with an order. The server decides; these only spare the user a refusal. */

export const isClosed = ({ status }: Pick<Order, 'status'>) => ['cancelled', 'refunded', 'completed'].includes(status)

export const isRefundable = ({ status, paid }: Pick<Order, 'status' | 'paid'>) =>
  status !== 'refunded' && toNumber(paid) > 0

export const isOwing = ({ due }: Pick<Order, 'due'>) => toNumber(due) > 0

export const orderAddress = (id: number) => `/dashboard/orders/detail?id=${id}`
