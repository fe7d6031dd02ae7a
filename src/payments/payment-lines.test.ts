import { beforeEach, expect, test } from 'vitest'
import { applyFormatConfig } from '@/ui/format'
import { BLANK_LINE, exactLines, isOwed, settle } from './payment-lines'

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

const money = { currency: 'BDT', locale: 'en-BD', symbolPosition: 'left', decimals: 2 } as const
beforeEach(() => applyFormatConfig(money))

test.each([
  ['155.40', ['155'], 0, ['155.40']],
  ['155.60', ['100', '56'], 0, ['100', '55.60']],
  ['155.50', ['156'], 0, ['155.50']],
  ['155.40', ['200'], 44.6, ['200']],
  ['155.40', ['154'], -1.4, ['154']],
])('without decimals, who is asked for %s and pays %j is left with %s, and sends %j', (total, amounts, left, sent) => {
  applyFormatConfig({ ...money, decimals: 0 })
  const lines = amounts.map((amount) => ({ ...BLANK_LINE, amount }))
  expect(settle(total, lines).difference).toBe(left)
  expect(exactLines(total, lines).map(({ amount }) => amount)).toEqual(sent)
})

test('without decimals nobody owes what reads as nothing', () => {
  applyFormatConfig({ ...money, decimals: 0 })
  expect(['0.40', '0.60'].map(isOwed)).toEqual([false, true])
})
