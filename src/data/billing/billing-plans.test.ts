/*
 * Checks a plan's price and the wording of its offer. Only a null discount price means no offer,
 * so "0.00" still counts as one; an empty label drops out along with its bullet, leaving "100%
 * off".
 */
import { expect, test } from 'vitest'
import { planOffer, planPrice } from './billing-plans'

test.each([
  [{ price: '900.00', discount_price: null }, '900.00'],
  [{ price: '900.00', discount_price: '720.00' }, '720.00'],
  [{ price: '900.00', discount_price: '0.00' }, '0.00'],
])('the plan %o costs %s', (plan, price) => {
  expect(planPrice(plan)).toBe(price)
})

test.each([
  [{ discount_price: null, discount_label: null, discount_percent: null }, undefined],
  [{ discount_price: '0.00', discount_label: '', discount_percent: 100 }, '100% off'],
  [{ discount_price: '720.00', discount_label: 'Launch offer', discount_percent: 20 }, 'Launch offer • 20% off'],
])('the plan %o is offered as "%s"', (plan, words) => {
  expect(planOffer(plan)).toBe(words)
})
