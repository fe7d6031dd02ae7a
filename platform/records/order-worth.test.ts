import { expect, test } from 'vitest'
import { worthOf } from './order-worth'

/** Two shirts of 300 and a cap of 200, with these units back. */
const goods = (shirts: number, caps: number) => [
  { price: '300.00', quantity: 2, returned: shirts },
  { price: '200.00', quantity: 1, returned: caps },
]

test.each([
  ['nothing came back', goods(0, 0), '60.00', '860.00', 860],
  ['one shirt came back', goods(1, 0), '60.00', '860.00', 560],
  ['everything came back, and the delivery charge goes, too', goods(2, 1), '60.00', '860.00', 0],
  ['with its share of 80 discount', goods(0, 1), '60.00', '780.00', 600],
  ['with its share of 80 discount and 36 tax', goods(1, 0), '60.00', '816.00', 532.5],
  ['to the cent', goods(1, 0), '0.00', '799.99', 499.99],
  ['goods that cost nothing because of a discount beyond their price', goods(1, 1), '60.00', '10.00', 10],
  ['a gift came back', [{ price: '0.00', quantity: 2, returned: 1 }], '60.00', '60.00', 60],
  ['all gifts came back', [{ price: '0.00', quantity: 2, returned: 2 }], '60.00', '60.00', 0],
])('%s', (_, items, shipping, total, worth) => {
  expect(worthOf({ items, shipping, total })).toBe(worth)
})
