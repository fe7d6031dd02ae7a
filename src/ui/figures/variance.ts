import { type Amount, round2, toNumber } from '@/lib/money'
import { formatExactCurrency, readAlike } from '@/ui/format'

/** What the count differs from what should be there: below 0, cash is missing. */
export const varianceOf = (counted: Amount, expected: Amount) =>
  readAlike(counted, expected) ? 0 : round2(toNumber(counted) - toNumber(expected))

/** The difference in words and with its sign. `even` names a count that is right. */
export function varianceText(variance: Amount, even: string) {
  const value = readAlike(variance, 0) ? 0 : toNumber(variance)
  const amount = formatExactCurrency(Math.abs(value))
  if (value < 0) return { label: 'Short', amount: `−${amount}` }
  return value > 0 ? { label: 'Over', amount: `+${amount}` } : { label: even, amount }
}
