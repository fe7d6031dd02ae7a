import type { CartInput, SaleAnswer, SaleInput, TenderInput } from '@/data/counter/counter'
import { receiptFromOrder } from '@/data/counter/counter-receipt'
import { cents, money, sum } from '../../core/money'
import { conflict, forbidden, wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { customers } from '../../records/customers'
import { deliveryChargeTo } from '../../records/delivery'
import { duesOf, isBeingChecked, type OrderRecord, orders } from '../../records/orders'
import { paymentMethods } from '../../records/payment-methods'
import { settings } from '../../records/settings'
import { amountText } from '../books/amount-text'
import { checkCredit } from '../customers/credit'
import { bookCourierByItself, bookCourierNow } from '../delivery/auto-dispatch'
import { showOrder } from '../orders/order-answers'
import { orderLine } from '../orders/order-lines'
import { locate, newOrder } from '../orders/order-new'
import { checkCoupon } from '../orders/order-pricing'
import { shortagesOf } from '../orders/order-stock'
import { type Actor, endPaidSale, payOrder, placeOrder } from '../orders/orders'
import { findOpenTill } from './tills'

/** A cart as an order at the shop's own prices, not placed yet. */
function orderOf(shop: Shop, cart: CartInput, isHeld: boolean) {
  const isPickup = cart.fulfillment_type !== 'delivery'
  const items = cart.items.map((line) => orderLine(shop, line))
  const customer_id = cart.customer ? customers(shop).find(cart.customer.id).id : null
  const basket = { customer_id, subtotal: sum(items.map((item) => item.total)) }
  const order = newOrder(shop, {
    items,
    customer_id,
    status: isHeld ? 'draft' : 'pending',
    source: 'pos',
    channel: cart.channel,
    is_wholesale: cart.order_type === 'wholesale',
    fulfillment_type: isPickup ? 'pickup' : 'delivery',
    // What is picked up at the counter is handed over at once.
    fulfillment_status: isPickup && !isHeld ? 'delivered' : 'unfulfilled',
    manual_discount: money(cart.discount),
    discount_percent: cart.discount_percent,
    coupon: cart.coupon_code ? checkCoupon(shop, cart.coupon_code, basket).coupon : null,
    delivery_charge: money(cart.shipping),
    tax: money(cart.tax),
    tax_is_manual: cart.tax_is_manual === true,
    warehouse_id: cart.warehouse_id ?? null,
    pos_session_id: cart.pos_session_id ?? null,
    notes: cart.notes ?? null,
    recipient_name: cart.recipient_name ?? null,
    recipient_phone: cart.recipient_phone ?? null,
    shipping_line1: cart.shipping_line1 ?? null,
    shipping_city: cart.shipping_city ?? null,
    shipping_area: cart.shipping_area ?? null,
    shipping_district: cart.shipping_district ?? null,
    sale_key: cart.sale_key,
  })
  if (!isPickup) locate(order)
  if (cart.location_id) Object.assign(order, { location_id: cart.location_id, shipping_address_needs_review: false })
  // The counter sends 0, which holds only as long as the coupon does.
  if (order.coupon?.coupon_type === 'free_shipping') order.delivery_charge = deliveryChargeTo(shop, order.location_id)
  return order
}

/** Carts that are back at a till, were sold, or thrown away. */
export const takenCarts = (shop: Shop) => shop.value('taken-carts', () => new Set<number>())

/** Takes a cart off the list of those that were put aside. */
export function takeHeld(shop: Shop, { id }: OrderRecord) {
  takenCarts(shop).add(id)
  orders(shop).remove(id)
}

/** Whether a cart has money, which would be left without an order. */
export const hasMoney = (order: OrderRecord) => cents(duesOf(order).paid) !== 0 || isBeingChecked(order)

/** The counter may never have heard that it had put this cart aside before. */
function takeCopies(shop: Shop, { id, sale_key }: OrderRecord) {
  const isCopy = (one: OrderRecord) => one.sale_key === sale_key && one.id !== id && one.status === 'draft'
  for (const copy of sale_key ? orders(shop).where(isCopy) : []) if (!hasMoney(copy)) takeHeld(shop, copy)
}

/** One that was put aside unheard of may have become an order since, by a colleague's hand or its customer's. */
function checkUnsold(shop: Shop, { sale_key }: SaleInput) {
  const isSold = (one: OrderRecord) => one.sale_key === sale_key && !['draft', 'cancelled'].includes(one.status)
  const sold = sale_key && orders(shop).first(isSold)
  if (sold) throw conflict(`This cart has become the order ${sold.order_number}. Take its money there.`)
}

/** Puts a cart aside: nothing moves, neither stock nor money. */
export function holdCart(shop: Shop, cart: CartInput, by: Actor) {
  const held = placeOrder(shop, orderOf(shop, cart, true), by)
  takeCopies(shop, held)
  return held
}

const typeOf = (shop: Shop, tender: TenderInput) => paymentMethods(shop).get(tender.payment_method_id)?.type ?? 'cash'

/** Change is given in cash, so nothing else may exceed the total: the books would miss what was handed back. */
function checkChange(shop: Shop, order: OrderRecord, tenders: TenderInput[]) {
  const others = tenders.filter((tender) => typeOf(shop, tender) !== 'cash')
  const surplus = cents(sum(others.map((tender) => tender.amount)) - cents(order.total))
  const other = others.find((tender) => cents(tender.amount) >= surplus) ?? others[0]
  if (surplus <= 0 || !other) return
  const due = amountText(shop, Math.max(0, cents(other.amount) - surplus))
  throw wrongField(
    'payments',
    `Only cash gives change. Write ${due}, and send ${amountText(shop, surplus)} back by ${other.method}.`,
  )
}

/** Takes what was tendered, cash last, since change is given in cash. */
function take(shop: Shop, order: OrderRecord, tenders: TenderInput[], by: Actor, till_id?: number) {
  const isCash = (tender: TenderInput) => typeOf(shop, tender) === 'cash'
  let open = cents(order.total)
  for (const tender of [...tenders].sort((a, b) => Number(isCash(a)) - Number(isCash(b)))) {
    const amount = Math.min(cents(tender.amount), open)
    if (amount <= 0) continue
    payOrder(shop, order, { ...tender, amount, till_id: isCash(tender) ? till_id : undefined }, by)
    open = cents(open - amount)
  }
}

/** Sells a cart at the counter. */
export function sellCart(shop: Shop, sale: SaleInput, by: Actor) {
  const till = sale.pos_session_id ? findOpenTill(shop, sale.pos_session_id) : null
  if (till && till.user_id !== by?.id) throw forbidden('This is somebody else’s till.')
  checkUnsold(shop, sale)
  const draft = orderOf(shop, sale, false)
  draft.due_date = sale.due_date ?? null
  const tendered = sum(sale.payments.map((tender) => tender.amount))
  checkChange(shop, draft, sale.payments)

  const policy = settings(shop).pos_oversell_policy
  const stock_warnings = policy === 'warn' ? shortagesOf(shop, draft) : []
  const order = placeOrder(shop, draft, by, { oversell: policy !== 'block' })
  takeCopies(shop, order)
  take(shop, order, sale.payments, by, till?.id)
  checkCredit(shop, order)
  // One that costs nothing is paid already.
  endPaidSale(shop, order, by)
  if (till) till.cart = null
  if (sale.instant_dispatch) bookCourierNow(shop, order)
  else bookCourierByItself(shop, order, 'pos')
  const change = money(Math.max(0, tendered - cents(order.total)))
  order.change = change
  return { order, meta: { receipt: receiptOf(shop, order, sale.payments, change), stock_warnings, change } }
}

/** The receipt names what was handed over, and what was handed back. What staff must verify first is left out. */
function receiptOf(
  shop: Shop,
  order: OrderRecord,
  tenders: TenderInput[],
  change: string,
): SaleAnswer['meta']['receipt'] {
  const { paid, due } = duesOf(order)
  const payments = tenders
    .filter((tender) => typeOf(shop, tender) !== 'manual')
    .map(({ method, amount, reference = null }) => ({
      method,
      amount: money(amount),
      reference,
      paid_at: shop.stamp(),
    }))
  return {
    ...receiptFromOrder(showOrder(shop, order), money(cents(paid) + cents(change)), due),
    payments,
    change,
  }
}
