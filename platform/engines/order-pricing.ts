import type { Coupon } from '@/data/coupons'
import { resolveLabelDiscount } from '@/data/customer-labels-discount'
import { percentOf, percentWithin } from '@/data/percent-of'
import { orderTaxClasses } from '@/data/tax-classes'
import { cents, money, sum } from '../core/money'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { coupons } from '../resources/coupons'
import { settings } from '../resources/settings'
import { taxRates } from '../resources/tax'
import { labelsOf } from './customer-records'
import { type OrderRecord, orders } from './order-records'
import { shopTime } from './shop-time'

/** What a coupon is checked against. */
interface Basket {
  subtotal: number
  customer_id: number | null
  /** The order that already holds the coupon, which does not count as a use. */
  id?: number
}

const usesOf = (shop: Shop, code: string) =>
  orders(shop).where((order) => order.coupon_code === code && order.status !== 'cancelled')

/** Why a coupon does not hold, as a sentence. */
function refusalOf(shop: Shop, coupon: Coupon, { subtotal, customer_id, id }: Basket) {
  const now = shopTime(shop).slice(0, 16)
  if (!coupon.is_active) return `The coupon ${coupon.code} is switched off.`
  if (coupon.starts_at && now < coupon.starts_at) return `The coupon ${coupon.code} is not valid yet.`
  if (coupon.expires_at && now > coupon.expires_at) return `The coupon ${coupon.code} has expired.`
  if (subtotal < cents(coupon.min_order)) {
    return `The coupon ${coupon.code} needs an order of at least ${money(coupon.min_order)}.`
  }
  const uses = usesOf(shop, coupon.code).filter((order) => order.customer_id === customer_id && order.id !== id)
  if (customer_id && coupon.per_customer_limit && uses.length >= coupon.per_customer_limit) {
    return `This customer has used the coupon ${coupon.code} as often as it allows.`
  }
}

/** What a coupon gives to lines of this worth: nothing below its minimum. */
function grantOf({ coupon_type, discount_type, value, max_discount, min_order }: Coupon, subtotal: number) {
  if (subtotal < cents(min_order)) return { discount: 0, isFreeShipping: false }
  const amount = discount_type === 'percent' ? percentOf(subtotal, cents(value)) : cents(value)
  const most = Math.min(subtotal, cents(max_discount) || subtotal)
  return { discount: cents(Math.min(amount, most)), isFreeShipping: coupon_type === 'free_shipping' }
}

const findCoupon = (shop: Shop, code: string) =>
  coupons(shop).first((one) => one.code.toLowerCase() === code.trim().toLowerCase())

/** What a coupon gives to a basket, or a refusal that says why it gives nothing. */
export function checkCoupon(shop: Shop, code: string, basket: Basket) {
  const coupon = findCoupon(shop, code)
  const reason = coupon ? refusalOf(shop, coupon, basket) : `There is no coupon ${code.trim()}.`
  if (!coupon || reason) throw invalid(reason ?? '', { code: reason ?? '' })
  return { code: coupon.code, ...grantOf(coupon, basket.subtotal) }
}

export function countCouponUses(shop: Shop) {
  for (const coupon of coupons(shop).all()) coupon.used_count = usesOf(shop, coupon.code).length
}

/** The tax on a base, and whether the prices hold it already. */
function taxOn(shop: Shop, base: number) {
  const { tax_enabled, tax_mode, order_tax_rate_ids, order_tax_inclusive } = settings(shop)
  if (!tax_enabled) return { tax: 0, isIncluded: false }
  const byProduct = tax_mode === 'product'
  const classes = orderTaxClasses(taxRates(shop).all(), byProduct ? [] : order_tax_rate_ids)
  const rate = classes.reduce((total, one) => total + Number(one.rate), 0)
  const isIncluded = order_tax_inclusive && !byProduct
  return { tax: isIncluded ? percentWithin(base, rate) : percentOf(base, rate), isIncluded }
}

/** Works out every figure of an order anew from its lines, its discounts and the shop's rules. */
export function reprice(shop: Shop, order: OrderRecord) {
  for (const item of order.items) item.total = money(cents(item.price) * item.quantity)
  const subtotal = sum(order.items.map((item) => item.total))

  // A coupon that was granted stays when it expires.
  const coupon = order.coupon_code ? findCoupon(shop, order.coupon_code) : undefined
  const grant = coupon && grantOf(coupon, subtotal)
  const byCoupon = grant?.discount ?? 0
  // The windows of labels hold the shop's time, whatever the machine's zone.
  const now = new Date(shopTime(shop))
  const byLabel = resolveLabelDiscount(labelsOf(shop, order.customer_id), subtotal, now).discount
  const discount = Math.max(0, sum([order.manual_discount, byCoupon, byLabel]))

  const base = Math.max(0, cents(subtotal - discount))
  const { tax, isIncluded } = order.tax_is_manual ? { tax: cents(order.tax), isIncluded: false } : taxOn(shop, base)
  const shipping = grant?.isFreeShipping || order.fulfillment_type === 'pickup' ? 0 : cents(order.delivery_charge)
  const total = Math.max(0, cents(subtotal - discount + (isIncluded ? 0 : tax) + shipping))

  Object.assign(order, {
    subtotal: money(subtotal),
    coupon_discount: money(byCoupon),
    label_discount: money(byLabel),
    discount: money(discount),
    tax: money(tax),
    shipping: money(shipping),
    total: money(total),
  })
}
