/*
 * Serves the counter: it lists what is on the shelf, takes a cart as a sale or as a draft put
 * aside, checks coupons, and books change that a customer leaves behind. Bodies pass through the
 * shapes declared first, so the handlers work with checked values and defaults already filled in.
 * Prices, totals and stock are left to the order and counter engines. Sales and drafts share one
 * route and part ways by status.
 */
import type { SaleInput, TenderInput } from '@/data/counter/counter'
import type { LineInput } from '@/data/counter/counter-cart'
import { receiptFromOrder } from '@/data/counter/counter-receipt'
import { ORDER_LINK_CHANNELS } from '@/data/orders/order-links'
import { ORDER_STATUSES } from '@/data/orders/order-status'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { invalid, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import { amountText } from '../engines/books/amount-text'
import { postEntry } from '../engines/books/book-events'
import { holdCart, sellCart } from '../engines/counter/counter-sales'
import { findOnShelf, onShelf, showOnShelf } from '../engines/counter/counter-shelf'
import { moveCash, tills } from '../engines/counter/tills'
import { showOrder, siteOf } from '../engines/orders/order-answers'
import { orderLine } from '../engines/orders/order-lines'
import { announce } from '../engines/orders/order-notices'
import { checkCoupon } from '../engines/orders/order-pricing'
import { checkKept } from '../engines/orders/orders'
import { categoryOf } from '../records/books'
import { categories } from '../records/categories'
import { type OrderRecord, orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'

/**
 * There is no price in this shape: a line only says what, how many and whether at wholesale, and
 * the shop works out the rest.
 */
const cartLine = s.body<LineInput>({
  product_id: s.id,
  product_variant_id: s.or(s.id, null),
  quantity: s.quantity,
  is_wholesale: s.or(s.flag, false),
})

const tender = s.body<TenderInput>({
  method: s.or(s.text, 'Cash'),
  payment_method_id: s.maybe(s.id),
  amount: s.amountText,
  reference: s.maybe(s.text),
  proof_media_id: s.maybe(s.id),
  transaction_ref: s.maybe(s.text),
})

const saleBody = s.body<SaleInput>({
  status: s.or(s.oneOf(ORDER_STATUSES), 'pending'),
  items: s.list(cartLine),
  order_type: s.or(s.oneOf(['retail', 'wholesale']), 'retail'),
  fulfillment_type: s.or(s.oneOf(['pickup', 'delivery']), 'pickup'),
  channel: s.or(s.oneOf(ORDER_LINK_CHANNELS), 'pos'),
  discount: s.or(s.amount, 0),
  discount_percent: s.maybe(s.text),
  tax: s.or(s.amount, 0),
  tax_is_manual: s.or(s.flag, false),
  shipping: s.or(s.amount, 0),
  warehouse_id: s.maybe(s.id),
  register_id: s.maybe(s.id),
  pos_session_id: s.maybe(s.id),
  coupon_code: s.maybe(s.text),
  notes: s.maybe(s.text),
  customer: s.maybe(s.body({ id: s.id })),
  recipient_name: s.maybe(s.text),
  recipient_phone: s.maybe(s.text),
  shipping_line1: s.maybe(s.text),
  shipping_city: s.maybe(s.text),
  shipping_area: s.maybe(s.text),
  shipping_district: s.maybe(s.text),
  location_id: s.maybe(s.id),
  sale_key: s.maybe(s.text),
  instant_dispatch: s.maybe(s.flag),
  payments: s.or(s.list(tender), []),
  due_date: s.maybe(s.day),
})

const couponBody = s.body({ code: s.or(s.text, ''), items: s.list(cartLine), customer_id: s.or(s.id, null) })

/**
 * Both ways answer in the same form, an order with its receipt, warnings and change, so the till
 * can treat them alike.
 */
function sell(call: Call) {
  const { shop, user } = call
  const body = call.read(saleBody)
  const trailOrder = ({ id, order_number: label, total }: OrderRecord) =>
    trail(call, 'created', { type: 'order', id, label }, {}, { total })
  // A draft leaves before sellCart and before the notice of a placed order. Its meta is built here
  // with no warnings and no change, because nothing has been sold.
  if (body.status === 'draft') {
    const held = holdCart(shop, body, user)
    trailOrder(held)
    const data = showOrder(shop, held, siteOf(call))
    return { data, meta: { receipt: receiptFromOrder(data, data.paid, data.due), stock_warnings: [], change: '0.00' } }
  }
  const { order, meta } = sellCart(shop, body, user)
  trailOrder(order)
  // Comes after the sale has gone through, so a refused sale notifies nobody.
  announce(shop, order, 'order.placed')
  return { data: showOrder(shop, order, siteOf(call)), meta }
}

const change = s.body({ amount: s.amount })

/** Books what the customer leaves in the drawer instead of taking the change, once for each sale. */
function retainChange(call: Call) {
  const { shop, id } = call
  const order = orders(shop).find(id)
  checkKept(order)
  // Compared in cents, as the change on the order is stored as text such as "360.00".
  const amount = cents(call.read(change).amount)
  const cash = paymentMethods(shop).first((method) => method.type === 'cash')
  if (amount <= 0 || !cash) throw invalid('Enter an amount greater than 0.', { amount: 'Enter an amount above 0.' })
  // With 360.00 of change, 361 is refused and names the sum. Once something was kept the change is
  // 0.00, and the other text is used.
  if (amount > cents(order.change)) {
    const text = cents(order.change)
      ? `Only ${amountText(shop, order.change)} of change was due.`
      : 'No change is left to keep.'
    throw wrongField('amount', text)
  }
  // Drops to zero even if only a part is kept, which is what makes a second attempt fail. It
  // follows all the checks, so a refused request leaves the change as it was.
  order.change = '0.00'
  postEntry(shop, {
    kind: 'income',
    category_id: categoryOf(shop, 'income', 'Other income').id,
    total: amount,
    paid: [{ method: cash, amount }],
    note: `Change kept on order ${order.order_number}`,
  })
  const till = tills(shop).get(order.pos_session_id)
  // The income is booked either way, but a closed till has been counted already, and its figures
  // must stay as they were. A sale without a session has no till to move.
  if (till && !till.closed_at) moveCash(shop, till, { type: 'cash_sale', amount, reason: 'Change kept' })
  return { data: { amount: money(amount) } }
}

export default define({
  routes: {
    'GET /v1/sales/pos/products': ({ shop, query }) => {
      const found = findOnShelf(shop, { q: query.text('q'), categoryId: query.number('category_id') })
      const offset = query.number('offset') ?? 0
      // Only the requested slice is turned into answers, 50 products from the start unless the
      // query says otherwise.
      return { data: showOnShelf(shop, found.slice(offset, offset + (query.number('limit') ?? 50))) }
    },
    'GET /v1/sales/pos/categories': ({ shop }) => {
      // Offers just the active categories that have something on the shelf, so no choice leads to
      // an empty list.
      const used = new Set(onShelf(shop).map((product) => product.category_id))
      return {
        data: categories(shop)
          .where((category) => category.is_active && used.has(category.id))
          .map(({ id, name }) => ({ id, name })),
      }
    },
    'POST /v1/sales/pos': sell,
    'POST /v1/sales/pos/{id}/retain-change': retainChange,
    'POST /v1/sales/pos/validate-coupon': (call) => {
      const { shop } = call
      const { code, items, customer_id } = call.read(couponBody)
      // The subtotal is worked out from the shop's own lines, so the coupon's conditions are
      // checked against real prices, not against a sum the till sends.
      const subtotal = sum(items.map((line) => orderLine(shop, line).total))
      const grant = checkCoupon(shop, code, { subtotal, customer_id })
      // An override of "0.00" means free delivery, while null leaves the shipping as it is.
      return { data: { discount: money(grant.discount), shipping_override: grant.isFreeShipping ? '0.00' : null } }
    },
  },
})
