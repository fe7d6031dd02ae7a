/*
 * Tables of cases pin down what a tile says about price and stock, with each row run as a test of
 * its own.
 */
import { expect, test } from 'vitest'
import type { PosProduct } from '@/data/counter/counter-products'
import { isUnavailable, stockText, tilePrice } from './product-facts'

/**
 * The given facts come last and override the defaults. The cast hides missing fields from the type
 * check, so a case can leave stock_status out altogether.
 */
const product = (facts: object) =>
  ({ product_type: 'simple', variants: [], discount_price: null, ...facts }) as unknown as PosProduct

// 87.5 of 100 is 12.5% off, rounded to 13. Among the variants the lowest price and the lowest list
// price are both 450, so nothing is struck through, although the other one is reduced.
test.each<[name: string, facts: object, price: object]>([
  ['halves round up', { price: '100', discount_price: '87.5' }, { price: 87.5, list: 100, off: 13 }],
  ['a small reduction', { price: '1000', discount_price: '996' }, { price: 996, list: 1000, off: 0 }],
  ['a dearer "discount"', { price: '100', discount_price: '120' }, { price: 120, list: null, off: 0 }],
  [
    'the cheapest variant gives the list price',
    {
      variants: [
        { price: '600', discount_price: '500' },
        { price: '450', discount_price: null },
      ],
    },
    { price: 450, isFrom: true, list: null, off: 0 },
  ],
])('the price on a tile: %s', (_, facts, price) => {
  expect(tilePrice(product(facts))).toMatchObject(price)
})

// A known number outweighs the status, and the status speaks only when stock is null.
test.each<[facts: object, says: string | null, unavailable: boolean]>([
  [{ stock: 3, stock_status: 'out_of_stock' }, '3 in stock', false],
  [{ stock: 0, stock_status: 'in_stock' }, 'Out of stock', true],
  [{ stock: null, stock_status: 'out_of_stock' }, 'Out of stock', true],
  [{ stock: null, stock_status: 'in_stock' }, 'In stock', false],
  [{ stock: null }, null, false],
  [{ stock: 0, product_type: 'variable' }, 'Out of stock', false],
])('the stock on a tile: %j', (facts, says, unavailable) => {
  expect(stockText(product(facts))).toBe(says)
  expect(isUnavailable(product(facts))).toBe(unavailable)
})
