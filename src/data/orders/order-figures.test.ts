import { expect, test } from 'vitest'
import { customerFigures, unpaidOf } from './order-figures'
import type { OrderPayment } from './orders'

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
})
