import { creditOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import type { Amount } from '@/lib/money'
import { isOwed } from '@/payments/payment-lines'

/** The last sum of a bill: what its buyer still owes, or gets back. */
export function balanceLine(order: Order, paid: string, due: string): [label: string, amount: Amount] {
  if (isOwed(due)) return ['Balance due', due]
  const credit = creditOf({ ...order, paid })
  return isOwed(credit) ? ['Owed to you', credit] : ['Settled', due]
}
