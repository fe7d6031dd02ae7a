import { expect, test } from 'vitest'
import type { CouponValidation } from '@/data/counter/counter'
import type { CartLine } from '@/data/counter/counter-cart'
import type { CustomerLabel } from '@/data/customers/customer-labels'
import { INITIAL_ADJUSTMENTS } from './adjustments'
import { type Cart, cartFigures, type TaxRules } from './figures'

const line = (price: number, quantity = 1, orig = price) => ({ price, orig, quantity }) as CartLine
const coupon = (discount: number, shippingOverride: number | null = null, valid = true) =>
  ({ valid, discount, shippingOverride }) as CouponValidation
const label = (name: string, discount_value: string) =>
  ({ name, is_active: true, discount_type: 'fixed', discount_value, max_discount: null }) as CustomerLabel

const rates = [
  { id: 1, name: 'VAT', rate: '5.00', is_default: true, is_active: true },
  { id: 2, name: 'Duty', rate: '10.00', is_default: false, is_active: true },
]
const untaxed: TaxRules = {
  tax_enabled: false,
  tax_mode: 'order',
  order_tax_rate_ids: [],
  order_tax_inclusive: false,
  rates,
}
const taxed = { ...untaxed, tax_enabled: true }
const included = { ...taxed, order_tax_inclusive: true }

interface Case {
  of: string
  lines: CartLine[]
  typed?: Partial<Cart['adjustments']>
  cart?: Partial<Cart>
  rules?: TaxRules
  labels?: CustomerLabel[]
  /** discount, tax, shipping, total */
  gives: [number, number, number, number]
}

const delivery = { fulfillment: 'delivery' } as const
const percent = { discount: '10', discountMode: 'percent' } as const

test.each<Case>([
  { of: 'a percentage is rounded to cents', lines: [line(999.99)], typed: percent, gives: [100, 0, 0, 899.99] },
  {
    of: 'a discount beyond the goods comes off the delivery, never below zero',
    lines: [line(100)],
    typed: { discount: '130', shipping: '60' },
    cart: delivery,
    rules: taxed,
    gives: [130, 0, 60, 30],
  },
  { of: 'tax on top', lines: [line(70, 3)], rules: taxed, gives: [0, 10.5, 0, 220.5] },
  { of: 'tax within the prices', lines: [line(70, 3)], rules: included, gives: [0, 10, 0, 210] },
  {
    of: 'several tax classes',
    lines: [line(100)],
    rules: { ...taxed, order_tax_rate_ids: [2, 1] },
    gives: [0, 15, 0, 115],
  },
  {
    of: 'tax by product takes the default rate, whatever was typed',
    lines: [line(100)],
    typed: { tax: '90', taxMode: 'flat' },
    cart: { isTaxManual: true },
    rules: { ...included, tax_mode: 'product', order_tax_rate_ids: [2] },
    gives: [0, 5, 0, 105],
  },
  {
    of: 'a typed tax comes on top, also where prices hold the tax',
    lines: [line(200)],
    typed: { tax: '7.5', taxMode: 'percent' },
    cart: { isTaxManual: true },
    rules: included,
    gives: [0, 15, 0, 215],
  },
  { of: 'what an earlier rate gave is no tax', lines: [line(100)], typed: { tax: '5' }, gives: [0, 0, 0, 100] },
  { of: 'shipping is for deliveries', lines: [line(100)], typed: { shipping: '60' }, gives: [0, 0, 0, 100] },
  {
    of: 'free shipping by coupon',
    lines: [line(100)],
    typed: { shipping: '60' },
    cart: { ...delivery, coupon: coupon(0, 0) },
    gives: [0, 0, 0, 100],
  },
  {
    of: 'a refused coupon gives nothing',
    lines: [line(100)],
    typed: { shipping: '60' },
    cart: { ...delivery, coupon: coupon(50, 0, false) },
    gives: [0, 0, 60, 160],
  },
  {
    of: 'all discounts add up, of the labels the best one',
    lines: [line(0.1), line(0.2), line(99.7, 2)],
    typed: { discount: '10.10' },
    cart: { coupon: coupon(20.2) },
    labels: [label('Regular', '5'), label('Gold', '15')],
    gives: [45.3, 0, 0, 154.4],
  },
])('$of', ({ lines, typed, cart, rules = untaxed, labels, gives }) => {
  const { totals } = cartFigures(
    {
      lines,
      adjustments: { ...INITIAL_ADJUSTMENTS, ...typed },
      isTaxManual: false,
      coupon: null,
      fulfillment: 'pickup',
      ...cart,
    },
    rules,
    labels,
  )
  expect([totals.discount, totals.tax, totals.shipping, totals.total]).toEqual(gives)
})
