import type { Wallet } from '@/data/billing'

/** Money in whole parts, so that divisions come out even. Prices of messages have more than two decimals. */
const inParts = (amount: string | number) => Math.round(Number(amount) * 1_000_000)

/** How many more verification texts the wallet pays for; undefined when that can't be told. */
export function walletCoverage(wallet?: Pick<Wallet, 'balance' | 'prices'>) {
  const price = inParts(wallet?.prices?.sms ?? 0)
  const balance = inParts(wallet?.balance ?? Number.NaN)
  if (!(price > 0) || !Number.isFinite(balance)) return undefined
  return Math.max(0, Math.floor(balance / price))
}
