import { expect, test } from 'vitest'
import { stockFigures } from './stock-figures'

test('overlapping counts never show less than nothing', () => {
  const by_warehouse = [{ name: 'Main', total_quantity: 3, total_reserved: 5, stock_value: '0.00' }]
  const summary = { total_skus: 5, low_stock_count: 2, out_of_stock_count: 4, total_quantity: 3, by_warehouse }
  expect(stockFigures(summary)).toMatchObject({ inStock: 0, available: 0, reserved: 5 })
  expect(stockFigures({ total_quantity: 7 })).toMatchObject({ available: 7, reserved: 0, categories: 0 })
})
