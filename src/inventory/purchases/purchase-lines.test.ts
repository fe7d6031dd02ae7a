import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import { costOf, groupLines, lacksVariant, newLine, type PurchaseLine, purchaseTotals, toItem } from './purchase-lines'

const product = (id: number, cost_price: string | undefined, variants: object[] = []) =>
  ({ id, name: `Product ${id}`, cost_price, variants }) as Product

const mug = product(1, '90.00')
const panjabi = product(2, '600.00', [
  { id: 21, name: 'M', cost_price: '620.00' },
  { id: 22, name: 'L', cost_price: null },
])

const line = (of: Product | null, more: Partial<PurchaseLine> = {}) => ({ ...newLine(of), ...more })

test('the lines of one product stand together, and are sent in their own order', () => {
  const [a, b, c, blank, other] = [line(mug), line(panjabi), line(mug), line(null), line(null)]
  expect(groupLines([a, b, c, blank, other])).toEqual([[a, c], [b], [blank], [other]])
})

test.each([
  ['a product costs what the catalogue says', line(mug), '90.00'],
  ['a variable product has no cost of its own', line(panjabi), ''],
  ['a variant has its own cost', line(panjabi, { variant_id: '21' }), '620.00'],
  ['or that of its product', line(panjabi, { variant_id: '22' }), '600.00'],
  ['what was typed stays', line(panjabi, { variant_id: '21', unit_cost: '12.5' }), '12.5'],
  ['an emptied cost stays empty', line(mug, { unit_cost: '' }), ''],
  ['costs that the user may not see are not known', line(product(3, undefined)), ''],
])('%s', (_, of, cost) => expect(costOf(of)).toBe(cost))

test('a discount never takes the total below zero', () => {
  const items = [line(mug, { quantity: '3' }), line(mug, { unit_cost: '0.1', quantity: '3' })]
  expect(purchaseTotals(items, { discount: '20', tax: '', shipping: '50' })).toEqual({ subtotal: 270.3, total: 300.3 })
  expect(purchaseTotals(items, { discount: '999', tax: '', shipping: '' })).toEqual({ subtotal: 270.3, total: 0 })
})

test('a line is sent with its variant', () => {
  expect(lacksVariant(line(panjabi))).toBe(true)
  expect(toItem(line(panjabi, { variant_id: '22', quantity: '4' }))).toEqual({
    product_id: 2,
    product_variant_id: 22,
    quantity: 4,
    unit_cost: 600,
    expiry_date: null,
  })
})
