import { expect, test } from 'vitest'
import * as s from './shape'

interface Payment {
  amount: number
  direction: 'in' | 'out'
  paid_on?: string
  lines?: { note: string }[]
}

const payment = s.body<Payment>({
  amount: s.amount,
  direction: s.oneOf(['in', 'out']),
  paid_on: s.maybe(s.day),
  lines: s.maybe(s.list(s.body({ note: s.text }))),
})

test.each([
  [
    { amount: '12.50', direction: 'in' },
    { amount: 12.5, direction: 'in' },
  ],
  [
    { amount: 0, direction: 'out', paid_on: '', lines: null, extra: 1 },
    { amount: 0, direction: 'out' },
  ],
])('%j is read as %j', (body, read) => expect(s.readBody(payment, body)).toEqual(read))

test.each([
  [{ amount: 'much', direction: 'in' }, { amount: ['Enter an amount.'] }],
  [{ amount: {}, direction: 'in' }, { amount: ['Enter an amount.'] }],
  [{ direction: 'in' }, { amount: ['Enter an amount.'] }],
  [{ amount: 1, direction: 'up' }, { direction: ['Choose one from the list.'] }],
  [{ amount: 1, direction: 'in', paid_on: 'today' }, { paid_on: ['Choose a day.'] }],
  [{ amount: 1, direction: 'in', lines: [{ note: 5 }] }, { lines: ['Enter a text.'] }],
])('%j is refused', (body, errors) =>
  expect(() => s.readBody(payment, body)).toThrow(expect.objectContaining({ status: 422, errors })),
)
