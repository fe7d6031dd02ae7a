import type { Amount } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

/** How the counted cash compares with what the books say, in a tone that blames nobody. */
export function varianceMessage(variance: number, closing: Amount) {
  if (variance === 0) return 'Matches the computed closing balance exactly.'
  const difference = `${formatExactCurrency(Math.abs(variance))} ${variance > 0 ? 'more' : 'less'}`
  return `${difference} than the computed closing balance (${formatExactCurrency(closing)}) — perfectly normal, just noting it for the record.`
}
