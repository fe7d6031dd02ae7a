import { expect, test } from 'vitest'
import { customerFigures, overpaidOf, refundsOf, unpaidOf } from './order-figures'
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

test.each<[string, [method: string, amount: string, status?: string][], object]>([
  [
    'all of it',
    [
      ['Cash', '500.00'],
      ['bKash', '450.10'],
    ],
    { Cash: 500, bKash: 450.1 },
  ],
  [
    'what nobody has verified is no part of it',
    [
      ['Cash', '500.00'],
      ['bKash', '450.00', 'pending'],
    ],
    { Cash: 500 },
  ],
  [
    'what was given back by the same way',
    [
      ['bKash', '750.00'],
      ['Cash', '50.00'],
      ['bKash', '-250.00'],
    ],
    { bKash: 500, Cash: 50 },
  ],
  [
    'what was given back by another way',
    [
      ['bKash', '750.00'],
      ['Cash', '-250.00'],
    ],
    { bKash: 500 },
  ],
  [
    'nothing is left',
    [
      ['bKash', '750.00'],
      ['Cash', '-750.00'],
    ],
    {},
  ],
])('money goes back by the way that it came: %s', (_, paid, expected) => {
  const payments = paid.map(([method, amount, status = 'completed']) => ({ method, amount, status }) as OrderPayment)
  expect(Object.fromEntries(refundsOf(payments).map(({ payment, amount }) => [payment.method, amount]))).toEqual(
    expected,
  )
})
