import { cents, sum } from '../../core/money'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { customers } from '../../records/customers'
import { duesOf, fulfillmentOf, type OrderRecord } from '../../records/orders'
import { amountText } from '../books/amount-text'
import { creditLimit, creditOf, debtOf } from './customers'

/** Goods that left the counter unpaid are credit without a date, too. */
const isOnCredit = (order: OrderRecord) =>
  order.due_date !== null || (order.fulfillment_type === 'pickup' && fulfillmentOf(order) === 'delivered')

/** Refuses an order on credit by which its customer owes more than he may. What he has paid ahead counts for him. */
export function checkCredit(shop: Shop, order: OrderRecord) {
  const customer = customers(shop).get(order.customer_id)
  const limit = customer && cents(creditLimit(shop, customer))
  if (!customer || !limit || !isOnCredit(order)) return
  const { due } = duesOf(order)
  const before = cents(debtOf(shop, customer.id) - cents(due))
  const waiting = order.payments.filter((payment) => payment.status === 'pending').map(({ amount }) => amount)
  const owed = cents(cents(due) - sum(waiting))
  if (owed <= 0 || sum([before, owed, -creditOf(shop, customer.id)]) <= limit) return
  throw wrongField(
    'customer',
    `${customer.name} may owe at most ${amountText(shop, limit)} and already owes ${amountText(shop, before)}.`,
  )
}
