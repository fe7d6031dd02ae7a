import { receiptFromOrder } from '@/data/counter-receipt'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { invalid } from '../core/refusal'
import { amountText } from '../engines/amount-text'
import { postEntry } from '../engines/book-events'
import { categoryOf } from '../engines/books'
import { holdCart, sellCart } from '../engines/counter-sales'
import { findOnShelf, onShelf, showOnShelf } from '../engines/counter-shelf'
import { showOrder, siteOf } from '../engines/order-answers'
import { orderLine } from '../engines/order-lines'
import { announce } from '../engines/order-notices'
import { checkCoupon } from '../engines/order-pricing'
import { type OrderRecord, orders } from '../engines/order-records'
import { checkKept } from '../engines/orders'
import { moveCash, tills } from '../engines/tills'
import { categories } from './categories'
import { paymentMethods } from './payment-methods'

function sell(call: Call) {
  const { shop, user, body } = call
  const trailOrder = ({ id, order_number: label, total }: OrderRecord) =>
    trail(call, 'created', { type: 'order', id, label }, {}, { total })
  if (body.status === 'draft') {
    const held = holdCart(shop, body, user)
    trailOrder(held)
    const data = showOrder(shop, held, siteOf(call))
    return { data, meta: { receipt: receiptFromOrder(data, data.paid, data.due), stock_warnings: [], change: '0.00' } }
  }
  const { order, meta } = sellCart(shop, { ...body, payments: body.payments ?? [] }, user)
  trailOrder(order)
  announce(shop, order, 'order.placed')
  return { data: showOrder(shop, order, siteOf(call)), meta }
}

/** Books what the customer leaves in the drawer instead of taking the change, once for each sale. */
function retainChange({ shop, id, body }: Call) {
  const order = orders(shop).find(id)
  checkKept(order)
  const amount = cents(body.amount)
  const cash = paymentMethods(shop).first((method) => method.type === 'cash')
  if (amount <= 0 || !cash) throw invalid('Enter an amount greater than 0.', { amount: 'Enter an amount above 0.' })
  if (amount > cents(order.change)) {
    const text = cents(order.change)
      ? `Only ${amountText(shop, order.change)} of change was due.`
      : 'No change is left to keep.'
    throw invalid(text, { amount: text })
  }
  order.change = '0.00'
  postEntry(shop, {
    kind: 'income',
    category_id: categoryOf(shop, 'income', 'Other income').id,
    total: amount,
    paid: [{ method: cash, amount }],
    note: `Change kept on order ${order.order_number}`,
  })
  const till = tills(shop).get(order.pos_session_id)
  if (till && !till.closed_at) moveCash(shop, till, { type: 'cash_sale', amount, reason: 'Change kept' })
  return { data: { amount: money(amount) } }
}

export default define({
  routes: {
    'GET /v1/sales/pos/products': ({ shop, query }) => {
      const found = findOnShelf(shop, { q: query.text('q'), categoryId: query.number('category_id') })
      const offset = query.number('offset') ?? 0
      return { data: showOnShelf(shop, found.slice(offset, offset + (query.number('limit') ?? 50))) }
    },
    'GET /v1/sales/pos/categories': ({ shop }) => {
      const used = new Set(onShelf(shop).map((product) => product.category_id))
      return {
        data: categories(shop)
          .where((category) => category.is_active && used.has(category.id))
          .map(({ id, name }) => ({ id, name })),
      }
    },
    'POST /v1/sales/pos': sell,
    'POST /v1/sales/pos/{id}/retain-change': retainChange,
    'POST /v1/sales/pos/validate-coupon': ({ shop, body }) => {
      const lines = (body.items as Parameters<typeof orderLine>[1][]).map((line) => orderLine(shop, line))
      const subtotal = sum(lines.map((line) => line.total))
      const grant = checkCoupon(shop, body.code ?? '', { subtotal, customer_id: body.customer_id ?? null })
      return { data: { discount: money(grant.discount), shipping_override: grant.isFreeShipping ? '0.00' : null } }
    },
  },
})
