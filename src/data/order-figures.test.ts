import { expect, test } from 'vitest'
import { customerFigures } from './order-figures'

test('a customer owes for open and completed orders, not for those called off', () => {
  const order = (status: 'pending' | 'completed' | 'cancelled' | 'refunded') => ({ status, paid: '10.00', due: '5.00' })
  expect(customerFigures([order('pending'), order('completed'), order('cancelled'), order('refunded')])).toEqual({
    orderCount: 4,
    lifetimeValue: 40,
    outstanding: 10,
  })
})
