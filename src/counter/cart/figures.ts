import type { CouponValidation } from '@/data/counter/counter'
import { type CartLine, cartSubtotal } from '@/data/counter/counter-cart'
import type { CustomerLabel } from '@/data/customers/customer-labels'
import { resolveLabelDiscount } from '@/data/customers/customer-labels-discount'
import { discountsWithin } from '@/data/orders/order-discounts'
import type { FulfillmentType } from '@/data/orders/order-status'
import { percentOf, percentWithin } from '@/data/percent-of'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { TaxRate } from '@/data/settings/tax'
import { orderTaxClasses } from '@/data/settings/tax-classes'
import { round2, toNumber } from '@/lib/money'
import { shopNow } from '@/ui/format'
import type { AmountMode, CartAdjustments } from './adjustments'

/** What the checkout shows and the tenders are measured against. */
export interface CartTotals {
  subtotal: number
  /** All discounts together. */
  discount: number
  tax: number
  shipping: number
  total: number
}

export interface Cart {
  lines: CartLine[]
  adjustments: CartAdjustments
  /** The cashier has set the tax. */
  isTaxManual: boolean
  coupon: CouponValidation | null
  fulfillment: FulfillmentType
}

/** How the shop taxes its sales. */
export interface TaxRules
  extends Pick<StoreSettings, 'tax_enabled' | 'tax_mode' | 'order_tax_rate_ids' | 'order_tax_inclusive'> {
  rates: TaxRate[]
}

const amountOf = (typed: string, mode: AmountMode, base: number) =>
  mode === 'percent' ? percentOf(base, toNumber(typed)) : round2(toNumber(typed))

const atLeastZero = (amount: number) => Math.max(0, round2(amount))

function taxClassesOf({ tax_enabled, tax_mode, order_tax_rate_ids, rates }: TaxRules) {
  if (!tax_enabled) return []
  return orderTaxClasses(rates, tax_mode === 'product' ? [] : order_tax_rate_ids)
}

/** Every figure of a cart, as the server will work it out. */
export function cartFigures(cart: Cart, rules: TaxRules, labels?: CustomerLabel[]) {
  const { lines, adjustments, fulfillment } = cart
  const coupon = cart.coupon?.valid ? cart.coupon : null
  const subtotal = cartSubtotal(lines)
  const grossSubtotal = cartSubtotal(lines.map(({ orig, quantity }) => ({ price: orig, quantity })))

  const manualDiscount = amountOf(adjustments.discount, adjustments.discountMode, subtotal)
  const { discount: byLabel, label } = resolveLabelDiscount(labels, subtotal, shopNow())
  const shipping = coupon?.shippingOverride ?? (fulfillment === 'delivery' ? toNumber(adjustments.shipping) : 0)
  const discounts = { manual: manualDiscount, coupon: coupon?.discount ?? 0, label: byLabel }
  const { all: discount, label: labelDiscount } = discountsWithin(round2(subtotal + shipping), discounts)
  const base = atLeastZero(subtotal - discount)

  const taxLocked = rules.tax_enabled && rules.tax_mode === 'product'
  const isTyped = cart.isTaxManual && !taxLocked
  const isAutomatic = rules.tax_enabled && !isTyped
  const isIncluded = isAutomatic && !taxLocked && rules.order_tax_inclusive
  const taxClasses = taxClassesOf(rules)
  const rate = taxClasses.reduce((sum, one) => sum + toNumber(one.rate), 0)
  const automaticTax = isIncluded ? percentWithin(base, rate) : percentOf(base, rate)
  const tax = isTyped ? amountOf(adjustments.tax, adjustments.taxMode, base) : automaticTax

  const total = atLeastZero(subtotal - discount + (isIncluded ? 0 : tax) + shipping)
  const totals: CartTotals = { subtotal, discount, tax, shipping, total }
  return {
    totals,
    grossSubtotal,
    /** What the lines cost less than their list prices. */
    productDiscount: round2(grossSubtotal - subtotal),
    manualDiscount,
    labelDiscount,
    labelName: label?.name ?? null,
    /** As the editors show them: a tax that nobody typed is filled in. */
    adjustments: isTyped ? adjustments : { ...adjustments, tax: tax > 0 ? String(tax) : '', taxMode: 'flat' as const },
    taxAuto: isAutomatic && !taxLocked,
    taxLocked,
    taxIncluded: isIncluded,
    taxClasses,
  }
}

export type CartFigures = ReturnType<typeof cartFigures>
