import { resolveLabelDiscount } from '@/data/customers/customer-labels-discount'
import { discountsWithin } from '@/data/orders/order-discounts'
import { percentOf, percentWithin } from '@/data/percent-of'
import { orderTaxClasses } from '@/data/settings/tax-classes'
import { cents, checkAmount, money, sum } from '../../core/money'
import { wrongField } from '../../core/refusal'
import { shopTime } from '../../core/shop-time'
import type { Shop } from '../../core/world'
import { type CouponRecord, coupons } from '../../records/coupons'
import { labelsOf } from '../../records/customers'
import { type OrderRecord, orders, type TaxRule } from '../../records/orders'
import { settings } from '../../records/settings'
import { taxRates } from '../../records/tax'
import { amountText } from '../books/amount-text'

/** What a coupon is checked against. */
interface Basket {
  subtotal: number
  customer_id: number | null
  /** The order that already holds the coupon, which does not count as a use. */
  id?: number
}

/** The orders that count as uses of a coupon: what was cancelled or deleted gives it back. */
export const usesOf = (shop: Shop, { id }: CouponRecord) =>
  orders(shop).where((order) => order.coupon?.id === id && order.status !== 'cancelled' && !order.archived_at)

/** Why a coupon does not hold, as a sentence. */
function refusalOf(shop: Shop, coupon: CouponRecord, { subtotal, customer_id, id }: Basket) {
  const now = shopTime(shop).slice(0, 16)
  if (!coupon.is_active) return `The coupon ${coupon.code} is switched off.`
  if (coupon.starts_at && now < coupon.starts_at) return `The coupon ${coupon.code} is not valid yet.`
  if (coupon.expires_at && now > coupon.expires_at) return `The coupon ${coupon.code} has expired.`
  if (subtotal < cents(coupon.min_order)) {
    return `The coupon ${coupon.code} needs an order of at least ${amountText(shop, coupon.min_order)}.`
  }
  const uses = usesOf(shop, coupon).filter((order) => order.customer_id === customer_id && order.id !== id)
  if (customer_id && coupon.per_customer_limit && uses.length >= coupon.per_customer_limit) {
    return `This customer has used the coupon ${coupon.code} as often as it allows.`
  }
}

/** What a coupon gives to lines of this worth: nothing below its minimum. */
function grantOf({ coupon_type, discount_type, value, max_discount, min_order }: CouponRecord, subtotal: number) {
  if (subtotal < cents(min_order)) return { discount: 0, isFreeShipping: false }
  const amount = discount_type === 'percent' ? percentOf(subtotal, cents(value)) : cents(value)
  const most = Math.min(subtotal, cents(max_discount) || subtotal)
  return { discount: cents(Math.min(amount, most)), isFreeShipping: coupon_type === 'free_shipping' }
}

/** A coupon as it is now. An order keeps it so, whatever becomes of it later. */
export function findCoupon(shop: Shop, code: string): CouponRecord | undefined {
  const found = coupons(shop).first((one) => one.code.toLowerCase() === code.trim().toLowerCase())
  return found && { ...found }
}

/** What a coupon gives to a basket, or a refusal that says why it gives nothing. */
export function checkCoupon(shop: Shop, code: string, basket: Basket) {
  const coupon = findCoupon(shop, code)
  const reason = coupon ? refusalOf(shop, coupon, basket) : `There is no coupon ${code.trim()}.`
  if (!coupon || reason) throw wrongField('code', reason ?? '')
  return { coupon, ...grantOf(coupon, basket.subtotal) }
}

/** How the shop taxes its orders today. */
function taxRuleOf(shop: Shop): TaxRule {
  const { tax_enabled, tax_mode, order_tax_rate_ids, order_tax_inclusive } = settings(shop)
  if (!tax_enabled) return { rate: 0, isIncluded: false }
  const byProduct = tax_mode === 'product'
  const classes = orderTaxClasses(taxRates(shop).all(), byProduct ? [] : order_tax_rate_ids)
  return { rate: sum(classes.map((one) => one.rate)), isIncluded: order_tax_inclusive && !byProduct }
}

/** Works out every figure of an order anew from its lines, its discounts and the shop's rules. */
export function reprice(shop: Shop, order: OrderRecord) {
  if (order.tax_is_manual) checkAmount('tax', order.tax)
  for (const item of order.items) item.total = money(cents(item.price) * item.quantity)
  const subtotal = sum(order.items.map((item) => item.total))

  const grant = order.coupon && grantOf(order.coupon, subtotal)
  if (!order.labels || order.status === 'draft') {
    const placedAt = order.status === 'draft' ? shop.now() : new Date(order.created_at)
    order.labels = { worn: labelsOf(shop, order.customer_id), at: shopTime(shop, placedAt) }
  }
  const { worn, at } = order.labels
  const byLabel = order.replaces_label ? 0 : resolveLabelDiscount(worn, subtotal, at).discount
  const shipping = grant?.isFreeShipping || order.fulfillment_type === 'pickup' ? 0 : cents(order.delivery_charge)
  const discounts = { manual: cents(order.manual_discount), coupon: grant?.discount ?? 0, label: byLabel }
  const { all: discount, coupon, label } = discountsWithin(cents(subtotal + shipping), discounts)

  const base = Math.max(0, cents(subtotal - discount))
  const rule = order.tax_rule && order.status !== 'draft' ? order.tax_rule : taxRuleOf(shop)
  const isIncluded = rule.isIncluded && !order.tax_is_manual
  const ruled = (isIncluded ? percentWithin : percentOf)(base, rule.rate)
  const tax = order.tax_is_manual ? cents(order.tax) : ruled
  const total = Math.max(0, cents(subtotal - discount + (isIncluded ? 0 : tax) + shipping))

  Object.assign(order, {
    tax_rule: rule,
    subtotal: money(subtotal),
    coupon_discount: money(coupon),
    label_discount: money(label),
    discount: money(discount),
    tax: money(tax),
    shipping: money(shipping),
    total: money(total),
  })
}

/** Refuses amounts that nobody can have meant: below 0, or a discount above all that there is to pay. */
export function checkAmounts(shop: Shop, order: OrderRecord, discount: unknown = order.manual_discount) {
  const amounts = { discount, shipping: order.delivery_charge, tax: order.tax }
  for (const [field, amount] of Object.entries(amounts)) checkAmount(field, amount)
  const worth = cents(cents(order.subtotal) + cents(order.shipping))
  if (cents(discount) <= worth) return
  throw wrongField('discount', `At most ${amountText(shop, worth)} can be taken off: what goods and delivery come to.`)
}
