import { countedPayments, creditOf, unverifiedOf } from '@/data/orders/order-figures'
import type { Order, OrderItem, OrderPayment } from '@/data/orders/orders'
import { toMoney } from '@/lib/money'

/** What was sold and paid. Money is decimal text. */
export interface SaleReceipt
  extends Pick<
    Order,
    'order_number' | 'status' | 'payment_status' | 'subtotal' | 'discount' | 'shipping' | 'tax' | 'total' | 'returned'
  > {
  paid: string
  due: string
  /** The part of what is due that the customer says to have paid. */
  unverified?: string
  /** The day by which a sale on credit is to be paid. */
  due_date?: string | null
  /** What was paid beyond what the sale is worth by now. */
  credit?: string
  /** Handed back to the customer. */
  change: string
  items: Pick<OrderItem, 'name' | 'sku' | 'quantity' | 'price' | 'total'>[]
  payments: Pick<OrderPayment, 'method' | 'amount' | 'reference' | 'paid_at'>[]
}

export const receiptFromOrder = (order: Order, paid: string, due: string): SaleReceipt => ({
  order_number: order.order_number,
  status: order.status,
  payment_status: order.payment_status,
  subtotal: order.subtotal,
  discount: order.discount,
  shipping: order.shipping,
  tax: order.tax,
  total: order.total,
  returned: order.returned,
  paid,
  due,
  due_date: order.due_date,
  unverified: toMoney(unverifiedOf(order)),
  // What is passed as paid may hold the change that was handed back.
  credit: toMoney(creditOf(order)),
  change: '0',
  items: order.items.map(({ name, sku, quantity, price, total }) => ({ name, sku, quantity, price, total })),
  payments: countedPayments(order).map(({ method, amount, reference, paid_at }) => ({
    method,
    amount,
    reference,
    paid_at,
  })),
})
