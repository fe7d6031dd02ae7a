/*
 * Checks that planPrice takes any discount price, even "0.00", and the list price only on null.
 */
import { expect, test } from 'vitest'
import { planPrice } from './billing-plans'

test.each([
  [{ price: '900.00', discount_price: null }, '900.00'],
  [{ price: '900.00', discount_price: '720.00' }, '720.00'],
  [{ price: '900.00', discount_price: '0.00' }, '0.00'],
])('the plan %o costs %s', (plan, price) => {
  expect(planPrice(plan)).toBe(price)
})
