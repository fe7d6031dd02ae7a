import { expect, test } from 'vitest'
import { BLANK_LINE } from '@/payments/payment-lines'
import { isSplitValid, toSplits } from './payment-splits'

const linesOf = (amounts: string[]) => amounts.map((amount) => ({ ...BLANK_LINE, amount }))

test.each([
  // amounts, target, allows zero, exact, valid
  [['500'], '500.00', false, false, true],
  [['200'], '500.00', false, false, true],
  [['300', '250'], '500.00', false, false, false],
  [['', '0'], '500.00', false, false, false],
  [['0.1', '0.2'], 0.3, false, true, true],
  [['499.99'], 500, false, true, false],
  [[], 500, true, true, true],
  [[], 500, false, true, false],
])('%j of %s (zero: %s, exact: %s) is valid: %s', (amounts, target, allowZero, exact, isValid) => {
  expect(isSplitValid(linesOf(amounts), target, allowZero, exact)).toBe(isValid)
})

test('lines without an amount are not sent, and a proof outlasts a change of method', () => {
  const proof = { id: 7, url: '' } as never
  const lines = [
    ...linesOf(['', '0.00']),
    { payment_method_id: '3', amount: '120.50', reference: 'Voucher 8', proof, transaction_ref: '' },
    { payment_method_id: '', amount: '5', reference: 'Voucher 9', transaction_ref: 'CAC7' },
  ]
  expect(toSplits(lines)).toEqual([
    { payment_method_id: 3, amount: 120.5, proof_media_id: 7, transaction_ref: 'Voucher 8' },
    { payment_method_id: undefined, amount: 5, proof_media_id: undefined, transaction_ref: 'CAC7' },
  ])
})
