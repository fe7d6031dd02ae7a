import { expect, test } from 'vitest'
import type { ProductAccountingEntry, ProductStockSummary, ProductVariant } from '@/data/catalogue/products'
import { moneyOf, worthOf } from './figures'

const entry = (kind: string, amount: string) =>
  ({ kind, amount, direction: kind === 'refund' ? 'out' : 'in' }) as ProductAccountingEntry

test('what was sold and not yet paid is outstanding, and never below nothing', () => {
  const sales = [entry('sale', '500.00'), entry('sale', '300.00'), entry('payment', '600.00')]
  expect(moneyOf(sales)).toEqual({ earned: 800, collected: 600, spent: 0, outstanding: 200 })
  expect(moneyOf([...sales, entry('payment', '900.00'), entry('refund', '50.00')])).toMatchObject({
    spent: 50,
    outstanding: 0,
  })
})

test.each([
  ['0.00', '10.00', 0],
  ['100.00', '60.00', 40],
  ['3.00', '1.00', 66.67],
  ['80.00', null, 100],
])('a price of %s at a cost of %s leaves %d %%', (price, cost_price, margin) => {
  expect(worthOf({ price, cost_price, stock: 2, variants: [] }).margin).toBe(margin)
})

test('stock is worth what is free to sell of it', () => {
  const stock_summary = { totals: { available: 3 } }
  expect(worthOf({ price: '19.99', cost_price: '10.10', stock: 5, stock_summary, variants: [] })).toMatchObject({
    atCost: 30.3,
    atPrice: 59.97,
  })
})

test('a product with variants is worth what they are', () => {
  const variant = (id: number, price: string, cost_price: string | null, stock: number) =>
    ({ id, price, cost_price, stock }) as ProductVariant
  const variants = [variant(1, '400.00', null, 10), variant(2, '600.00', '300.00', 5)]
  const shirt = { price: '0.00', cost_price: '200.00', stock: 15, variants }
  expect(worthOf(shirt)).toEqual({ onHand: 15, margin: 50, atCost: 3500, atPrice: 7000 })
  // Two of the first are reserved.
  const warehouses = [
    [1, 8],
    [2, 4],
    [2, 1],
  ].map(([product_variant_id, available]) => ({ product_variant_id, available }))
  expect(worthOf(shirt, { warehouses } as ProductStockSummary)).toMatchObject({ atCost: 3100, atPrice: 6200 })
})
