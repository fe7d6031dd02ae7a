import { expect, test } from 'vitest'
import { deletionSummary } from './deletion-summary'

const nothing = {
  will_deactivate: true,
  on_hand: 0,
  order_count: 0,
  in_purchase_orders: false,
  has_serials: false,
  has_movements: false,
}

test.each([
  [{ on_hand: 5, order_count: 2, has_serials: true, has_movements: true }, '5 units on hand · 2 order(s) · serials → '],
  [{ has_movements: true }, 'stock movements → '],
  [{ on_hand: -3, in_purchase_orders: true }, '-3 units on hand · purchase orders → '],
  [{}, ''],
])('a product tied to %o is kept', (ties, named) => {
  expect(deletionSummary({ ...nothing, ...ties })).toBe(`${named}it will be deactivated and its history preserved.`)
})

test('a product without a past goes for good', () => {
  expect(deletionSummary({ ...nothing, will_deactivate: false })).toContain('permanently removed')
})
