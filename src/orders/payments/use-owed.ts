import { type Order, type OrderId, useOrder } from '@/data/orders/orders'

/** What an order owes, and what of it is on its way. */
export type Owed = Pick<Order, 'due' | 'payments'> & Partial<Pick<Order, 'customer_id'>>

/** The same as it is by now: a list that stands open all day doesn't hear of what a colleague takes. */
export function useOwed(orderId: OrderId, known: Owed, { enabled }: { enabled: boolean }): Owed {
  const { data } = useOrder(orderId, { enabled })
  return data
    ? { due: data.meta?.due ?? data.data.due, payments: data.data.payments, customer_id: data.data.customer_id }
    : known
}
