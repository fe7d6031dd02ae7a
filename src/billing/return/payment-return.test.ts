import { expect, test } from 'vitest'
import { readOutcome } from './payment-return'

test.each([
  ['success', 'success', 'wallet success'],
  ['success', 'fail', 'subscription success'],
  ['fail', 'cancel', 'subscription fail'],
  [null, 'cancel', 'wallet cancel'],
  ['cancel', null, 'subscription cancel'],
  ['odd', null, undefined],
  [null, null, undefined],
])('plan %s and wallet %s tell %s', (status, walletStatus, told) => {
  const outcome = readOutcome({ status, walletStatus, storeId: null })
  expect(outcome && `${outcome.type} ${outcome.end}`).toBe(told)
})
