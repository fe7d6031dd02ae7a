import { expect, test } from 'vitest'
import { stockMark } from './stock-mark'

test.each([
  [3, 0, 2, 'Out'],
  [5, 2, 5, 'Low'],
  [5, 2, 4, undefined],
  [1, 1, 0, undefined],
  [1, 1, null, undefined],
])('%s on hand, %s available and a threshold of %s are marked %s', (quantity, available, low_stock_threshold, mark) => {
  const product = { name: 'Mug', sku: null, unit: 'pcs', low_stock_threshold }
  expect(stockMark({ quantity, available, product })).toBe(mark)
})
