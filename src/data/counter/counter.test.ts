import { describe, expect, test } from 'vitest'
import { cartSubtotal, lineKey } from './counter-cart'
import { availableStock, findOversoldLines, productOutOfStock, variantPriceRange } from './counter-products'

describe('the cart', () => {
  test.each([
    [15, null, undefined, '15:0'],
    [15, 3, undefined, '15:3'],
    [7, null, 95.5, '7:0:w95.50'],
  ])('product %s, variant %s at the wholesale price %s is the line %s', (product, variant, price, key) => {
    expect(lineKey(product, variant, price)).toBe(key)
  })

  test.each([
    [[[0.125, 1]], 0.13],
    [
      [
        [10.25, 2],
        [3.1, 1],
      ],
      23.6,
    ],
    [[], 0],
  ])('lines of price and quantity %j sum up to %d', (lines, subtotal) => {
    expect(cartSubtotal(lines.map(([price, quantity]) => ({ price, quantity })))).toBe(subtotal)
  })
})

describe('stock', () => {
  test('is unlimited where nobody counts it', () => {
    const counted = { tracks_inventory: true, stock: 4 }
    const uncounted = { tracks_inventory: false, stock: null }
    const rows = [
      { name: 'Jamdani saree', available: availableStock(counted), requested: 5 },
      { name: 'Panjabi, M', available: availableStock(counted, { stock: 2 }), requested: 2 },
      { name: 'Gift wrap', available: availableStock(uncounted), requested: 900 },
    ]
    expect(findOversoldLines(rows)).toEqual([{ name: 'Jamdani saree', available: 4, requested: 5 }])
  })

  test.each([
    [null, 'in_stock', false],
    [null, 'out_of_stock', true],
    [0, 'in_stock', true],
    [-2, 'in_stock', true],
    [3, 'out_of_stock', false],
  ] as const)('with a stock of %s and the status %s a product is out: %s', (stock, stock_status, isOut) => {
    expect(productOutOfStock({ stock, stock_status })).toBe(isOut)
  })
})

test.each([
  [[], { min: 0, max: 0, listMin: 0 }],
  [
    [
      { price: '100.00', discount_price: '80.00' },
      { price: '90.00', discount_price: null },
    ],
    { min: 80, max: 90, listMin: 100 },
  ],
])('variants of %j range over %j', (variants, range) => {
  expect(variantPriceRange(variants)).toEqual(range)
})
