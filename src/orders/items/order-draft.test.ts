import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import type { OrderItem } from '@/data/orders/orders'
import { addProduct, draftChanges, draftOf, draftTotals, isChanged, setQuantity } from './order-draft'

const item: OrderItem = {
  id: 7,
  product_id: 1,
  product_variant_id: null,
  name: 'Saree',
  sku: null,
  price: '400.00',
  original_price: '500.00',
  quantity: 2,
  total: '800.00',
  is_wholesale: false,
}
const order = { items: [item], subtotal: '800.00', discount: '80.00', shipping: '60.00', tax: '0.00', total: '780.00' }
const coupon = { code: 'EID', discount: '50.00' }
const product = { id: 2, name: 'Panjabi', sku: 'PJ', price: '900.00', discount_price: '750.00' } as Product

test('the manual discount is what the coupon does not explain, and goes back with it', () => {
  const stored = draftOf(order, coupon)
  expect(stored.discount).toBe('30.00')
  expect(draftChanges(stored, stored, coupon)).toMatchObject({ discount: 80, items: [{ id: 7, price: 400 }] })
  expect(draftChanges({ ...stored, discount: '' }, stored, coupon).discount).toBe(50)
})

test('a tax is added to the total once it was typed, or when the stored total holds it on top', () => {
  const draft = draftOf(order, null)
  expect(draftTotals(draft, { ...order, tax: '10.00' }, null).total).toBe(780)
  expect(draftTotals({ ...draft, tax: '15' }, order, null).total).toBe(795)
  expect(draftTotals({ ...draft, tax: '10.00' }, { ...order, tax: '10.00', total: '790.00' }, null).total).toBe(790)
  expect(draftChanges({ ...draft, tax: '15' }, draft, null)).toMatchObject({ tax: 15, tax_is_manual: true })
  expect(draftChanges(draft, draft, null)).not.toHaveProperty('tax')
})

test('products are added once and then counted up, and never drop below one', () => {
  const stored = draftOf(order, null)
  const once = addProduct(stored.lines, product)
  expect(once[1]).toMatchObject({ price: '750.00', original_price: '900.00', quantity: 1 })
  expect(addProduct(once, product)[1].quantity).toBe(2)
  expect(setQuantity(once, once[1], 0)).toBe(once)
  expect(isChanged({ ...stored, lines: once }, stored)).toBe(true)
  expect(draftTotals({ ...stored, lines: once }, order, null)).toEqual({ subtotal: 1550, savings: 350, total: 1530 })
})

test('a quantity that comes as text is counted up', () => {
  const items = [{ ...item, quantity: '1' as unknown as number }]
  expect(addProduct(draftOf({ ...order, items }, null).lines, { ...product, id: 1 })[0].quantity).toBe(2)
})

test('no discount makes a total fall below zero', () => {
  expect(draftTotals({ ...draftOf(order, null), discount: '5000' }, order, null).total).toBe(0)
})
