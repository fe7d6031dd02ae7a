import type { Order, OrderRow } from './orders'

type Figured = Pick<OrderRow, 'status' | 'paid' | 'due'>

/** What a customer's orders come to. Nobody owes for what was called off. */
export const customerFigures = (orders: Figured[]) => ({
  orderCount: orders.length,
  lifetimeValue: orders.reduce((sum, order) => sum + Number(order.paid ?? 0), 0),
  outstanding: orders
    .filter(({ status }) => status !== 'cancelled' && status !== 'refunded')
    .reduce((sum, order) => sum + Number(order.due ?? 0), 0),
})

const cents = (money: string) => Math.round(Number(money) * 100)

/** Whether the prices hold the tax already, so that it is named beside the total but not added to it. */
export const isTaxIncluded = (order: Pick<OrderRow, 'subtotal' | 'discount' | 'shipping' | 'total'>) =>
  cents(order.subtotal) - cents(order.discount) + cents(order.shipping) === cents(order.total)

/** The payments that `paid` counts. Others wait until somebody has verified them. */
export const countedPayments = ({ payments }: Pick<Order, 'payments'>) =>
  payments.filter(({ status }) => status !== 'pending')

/** What nobody has paid yet: less than is due while payments wait to be verified. */
export const unpaidOf = ({ due, payments }: Pick<Order, 'due' | 'payments'>) =>
  payments.reduce((left, { status, amount }) => left - (status === 'pending' ? cents(amount) : 0), cents(due ?? '0')) /
  100

/** What is collected at the door: nothing for what was sold on credit, which is paid later. */
export const cashAtDoor = ({ due, due_date }: Pick<Order, 'due' | 'due_date'>) => (due_date ? '0.00' : due)
