import { expect, test } from 'vitest'
import { messagesLeft } from './message-count'

// 0.60 / 0.20 falls just below 3 in floating point, hence the first row. With 300.00 allowed and
// 298.00 spent, 2.00 is left, less than the wallet's 9.00, and pays for 4 texts.
test.each([
  ['0.60', '0.20', undefined, 3],
  ['9.00', '0.5', undefined, 18],
  ['-1.00', '0.5', undefined, 0],
  ['9.00', '0', undefined, undefined],
  ['9.00', '0.5', ['300.00', '298.00'], 4],
  ['9.00', '0.5', ['300.00', '758.90'], 0],
  ['9.00', '0.5', ['0.00', '758.90'], 18],
  ['9.00', '0.5', ['300.00', '10.00'], 18],
])('a wallet with %s pays for texts at %s each, within a limit of %j: %s', (balance, sms, limit, texts) => {
  const spending_limit = limit && { period: 'monthly' as const, amount: limit[0], spent: limit[1] }
  expect(messagesLeft({ balance, prices: { sms, email: '0.10' }, spending_limit }, 'sms')).toBe(texts)
})
