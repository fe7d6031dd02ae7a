import { type Amount, toNumber } from '@/lib/money'
import type { Order, OrderPayment, OrderRow } from './orders'

type Figured = Pick<OrderRow, 'status' | 'paid' | 'due'>

/** What a customer's orders come to. Nobody owes for what was called off. */
export const customerFigures = (orders: Figured[]) => ({
  orderCount: orders.length,
  lifetimeValue: orders.reduce((sum, order) => sum + Number(order.paid ?? 0), 0),
  outstanding: orders
    .filter(({ status }) => status !== 'cancelled' && status !== 'refunded')
    .reduce((sum, order) => sum + Number(order.due ?? 0), 0),
})

const cents = (money: Amount) => Math.round(toNumber(money) * 100)

/** Whether the prices hold the tax already, so that it is named beside the total but not added to it. */
export const isTaxIncluded = (order: Record<'subtotal' | 'discount' | 'shipping' | 'total', Amount>) =>
  cents(order.subtotal) - cents(order.discount) + cents(order.shipping) === cents(order.total)

/** The payments that `paid` counts. Others wait until somebody has verified them. */
export const countedPayments = <Payment extends Pick<OrderPayment, 'status'>>({ payments }: { payments: Payment[] }) =>
  payments.filter(({ status }) => status !== 'pending')

/** By which ways a refund gives back what was paid, each with its latest payment: what came by bKash goes back by bKash. */
export function refundsOf<Payment extends Pick<OrderPayment, 'method' | 'amount' | 'status'>>(payments: Payment[]) {
  const counted = countedPayments({ payments })
  const ways = [...new Set(counted.map(({ method }) => method))].map((method) => {
    const ofWay = counted.filter((payment) => payment.method === method)
    const taken = ofWay.filter(({ amount }) => cents(amount) > 0)
    return { payment: taken[taken.length - 1], left: ofWay.reduce((sum, { amount }) => sum + cents(amount), 0) }
  })
  // What has gone back by another way than it came.
  let elsewhere = ways.reduce((sum, { left }) => sum + Math.max(0, -left), 0)
  return ways.flatMap(({ payment, left }) => {
    const gone = Math.min(Math.max(0, left), elsewhere)
    elsewhere -= gone
    return left > gone ? [{ payment, amount: (left - gone) / 100 }] : []
  })
}

/** What somebody has paid, but nobody has verified yet. */
export const unverifiedOf = ({ payments }: Pick<Order, 'payments'>) =>
  payments.reduce((sum, { status, amount }) => sum + (status === 'pending' ? cents(amount) : 0), 0) / 100

/** What nobody has paid yet: less than is due while payments wait to be verified. */
export const unpaidOf = ({ due, payments }: Pick<Order, 'due' | 'payments'>) =>
  Math.max(0, cents(due) - cents(unverifiedOf({ payments }))) / 100

/** What a buyer has paid to the shop beyond what his order is worth by now. */
export function overpaidOf(order: Pick<Order, 'status' | 'archived_at' | 'total' | 'returned' | 'paid'>) {
  if (order.status === 'refunded' || order.archived_at) return 0
  const worth = order.status === 'cancelled' ? 0 : cents(order.total) - cents(order.returned)
  return Math.max(0, cents(order.paid) - worth) / 100
}

/** What a buyer gets back, from the shop or from what its courier still holds. */
export const creditOf = (order: Parameters<typeof overpaidOf>[0] & Pick<Order, 'overcollected'>) =>
  (cents(overpaidOf(order)) + cents(order.overcollected)) / 100

/** What is collected at the door: nothing for what was sold on credit, which is paid later. */
export const cashAtDoor = ({ due, due_date }: Pick<Order, 'due' | 'due_date'>) => (due_date ? '0.00' : due)

/** Whether a courier who gets this order now would collect money that somebody has paid already. */
export const isPaidTwice = (order: Pick<Order, 'due' | 'due_date' | 'payments'>) =>
  cents(cashAtDoor(order)) > 0 && unverifiedOf(order) > 0
