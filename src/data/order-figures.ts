import type { OrderRow } from './orders'

type Figured = Pick<OrderRow, 'status' | 'paid' | 'due'>

/** What a customer's orders come to. Nobody owes for what was called off. */
export const customerFigures = (orders: Figured[]) => ({
  orderCount: orders.length,
  lifetimeValue: orders.reduce((sum, order) => sum + Number(order.paid ?? 0), 0),
  outstanding: orders
    .filter(({ status }) => status !== 'cancelled' && status !== 'refunded')
    .reduce((sum, order) => sum + Number(order.due ?? 0), 0),
})
