import { expect, test } from 'vitest'
import { BLANK_LINE, settle } from './payment-lines'

test.each([
  ['1000', [], { due: 1000, paid: 0, difference: -1000 }],
  ['1000.00', ['600', '400.00'], { due: 1000, paid: 1000, difference: 0 }],
  [99.99, ['100', ''], { due: 99.99, paid: 100, difference: 0.01 }],
  [0.3, ['0.1', '0.2'], { due: 0.3, paid: 0.3, difference: 0 }],
  ['abc', ['5'], { due: 0, paid: 5, difference: 5 }],
])('of %s, paid in %j', (total, amounts, result) => {
  const lines = amounts.map((amount) => ({ ...BLANK_LINE, amount }))
  expect(settle(total, lines)).toEqual(result)
})
