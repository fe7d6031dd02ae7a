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
  const waiting = order.payments.filter((payment) => payment.status === 'pending').map(({ amount }) => amount)
  if (cents(duesOf(order).due) <= sum(waiting)) return
  const owed = cents(debtOf(shop, customer.id) - sum([...waiting, creditOf(shop, customer.id)]))
  if (owed <= limit) return
  const text = `${customer.name} may owe at most ${amountText(shop, limit)}. With this bill it would be ${amountText(shop, owed)}.`
  throw wrongField('customer', text)
}
