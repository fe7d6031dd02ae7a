import { expect, test } from 'vitest'
import { customerFigures, overpaidOf, unpaidOf } from './order-figures'
import type { Order, OrderPayment } from './orders'

test('a customer owes for open and completed orders, not for those called off', () => {
  const order = (status: 'pending' | 'completed' | 'cancelled' | 'refunded') => ({ status, paid: '10.00', due: '5.00' })
  expect(customerFigures([order('pending'), order('completed'), order('cancelled'), order('refunded')])).toEqual({
    orderCount: 4,
    lifetimeValue: 40,
    outstanding: 10,
  })
})

test('what waits to be verified is due, but nobody has to pay it again', () => {
  const payments = [
    { status: 'pending', amount: '100.10' },
    { status: 'completed', amount: '50.00' },
  ] as OrderPayment[]
  expect(unpaidOf({ due: '220.30', payments })).toBe(120.2)
  // Less has become due since.
  expect(unpaidOf({ due: '60.00', payments })).toBe(0)
})

test.each<[string, Partial<Order>, number]>([
  ['goods for a part of it came back', { returned: '300.10' }, 200.1],
  ['it was called off', { status: 'cancelled' }, 900],
  ['all of it was given back', { status: 'refunded' }, 0],
  ['it is not paid in full', { paid: '100.00' }, 0],
])('what a buyer has paid too much when %s', (_, changes, amount) => {
  const order = { status: 'processing', total: '1000.00', paid: '900.00', ...changes } as Order
  expect(overpaidOf(order)).toBe(amount)
})
