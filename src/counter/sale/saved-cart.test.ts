import { expect, test } from 'vitest'
import type { SavedCart } from '@/data/counter/registers'
import type { Location } from '@/data/delivery/locations'
import { cartFigures, type TaxRules } from '../cart/figures'
import { newPricesOf } from '../cart/lines'
import { restoreCart, savedCartOf } from './saved-cart'

const item = {
  product_id: 12,
  product_variant_id: null,
  name: 'Jute tote bag',
  variant_name: null,
  sku: 'BAG-JUT',
  price: '95.00',
  orig: '100.00',
  quantity: 2,
  is_wholesale: false,
  image_url: null,
}

const saved: SavedCart = {
  customer_id: null,
  fulfillment: 'delivery',
  warehouse_id: 1,
  discount: '10.00',
  tax: '9.00',
  shipping: '60.00',
  coupon_code: null,
  address: 'Road 11',
  location: { id: 2, name: 'Banani' } as Location,
  sale_key: 'this-sale',
  items: [item, { ...item, is_wholesale: true, quantity: 10 }, item],
}

const rules: TaxRules = {
  tax_enabled: true,
  tax_mode: 'order',
  order_tax_rate_ids: [],
  order_tax_inclusive: false,
  rates: [{ id: 1, name: 'VAT', rate: '5.00', is_default: true, is_active: true }],
}

test('lines with the same key come back as one, and the cart as it was', () => {
  const sale = restoreCart(saved, rules)
  expect(sale.lines.map(({ key, quantity }) => [key, quantity])).toEqual([
    ['12:0', 4],
    ['12:0:w95.00', 10],
  ])
  const { items, ...rest } = savedCartOf(sale, cartFigures(sale, rules), 1, 'this-sale')
  expect(rest).toEqual({ ...saved, tax_is_manual: true, items: undefined })
  expect(items).toHaveLength(2)
})

test('a discount typed as a percentage follows the cart that has come back', () => {
  const sale = restoreCart({ ...saved, discount: '133.00', discount_percent: '10' }, rules)
  const fewer = { ...sale, lines: sale.lines.slice(0, 1) }
  expect(savedCartOf(fewer, cartFigures(fewer, rules))).toMatchObject({ discount: '38.00', discount_percent: '10' })
})

test('a cart that waited comes back at the prices of today', () => {
  const bag = { id: 12, name: 'Jute tote bag', price: '110.00', discount_price: null, variants: [] }
  const products = [{ ...bag, wholesale_tiers: [{ min_qty: 10, max_qty: null, price: '99.00' }] }] as never
  const cart = { ...saved, tax: '66.00' }
  const sale = restoreCart(cart, rules, { products })
  expect(sale.lines.map(({ price, quantity }) => [price, quantity])).toEqual([
    [110, 4],
    [99, 10],
  ])
  // What the rates gave at the old prices was nobody's choice.
  expect(sale.isTaxManual).toBe(false)
  // A cart that knows it needs no comparison, whatever the rates were then.
  expect(restoreCart({ ...saved, tax_is_manual: false }, rules)).toMatchObject({ isTaxManual: false })
  expect(newPricesOf(cart, products)).toContain('Jute tote bag: ৳95.00 → ৳110.00')
})

// 14 bags at 95.00, less 10.00, are taxed with 66.00.
test.each([
  { of: 'what the rates give', cart: { tax: '66.00' }, typed: false },
  { of: 'another amount', cart: { tax: '9.00' }, typed: true },
  { of: 'no tax, where there should be some', cart: { tax: '0.00' }, typed: true },
  { of: 'any amount, with a coupon', cart: { tax: '9.00', coupon_code: 'EID200' }, typed: false },
  {
    of: 'any amount, with tax by product',
    cart: { tax: '9.00' },
    rules: { tax_mode: 'product' as const },
    typed: false,
  },
  { of: 'an amount, without taxes', cart: { tax: '9.00' }, rules: { tax_enabled: false }, typed: true },
])('a saved tax of $of was typed: $typed', ({ cart, rules: changes, typed }) => {
  expect(restoreCart({ ...saved, ...cart }, { ...rules, ...changes }).isTaxManual).toBe(typed)
})
