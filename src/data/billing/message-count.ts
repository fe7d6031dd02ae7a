import { toNumber } from '@/lib/money'
import type { Wallet } from './billing'

/** Money in whole parts, so that divisions come out even. Prices of messages have more than two decimals. */
const inParts = (amount: string | number) => Math.round(Number(amount) * 1_000_000)

/** How many messages an amount pays for; undefined when that can't be told, or they cost nothing. */
export function messagesFor(amount: string | number, price: string | number) {
  const [money, cost] = [inParts(amount), inParts(price)]
  if (!(cost > 0) || !Number.isFinite(money)) return undefined
  return Math.max(0, Math.floor(money / cost))
}

type Purse = Pick<Wallet, 'balance' | 'prices'> & Partial<Pick<Wallet, 'spending_limit'>>

/** What the shop's own limit still lets out of the wallet, whatever lies there. One of 0 is none. */
export function leftOfLimit({ spending_limit: limit }: Partial<Pick<Wallet, 'spending_limit'>>) {
  const most = toNumber(limit?.amount)
  return !limit || limit.period === 'unlimited' || most <= 0 ? undefined : Math.max(0, most - toNumber(limit.spent))
}

/** How many more messages leave: as many as both the wallet and its limit pay for. */
export const messagesLeft = (wallet: Purse | undefined, channel: keyof Wallet['prices']) =>
  wallet &&
  messagesFor(Math.min(toNumber(wallet.balance), leftOfLimit(wallet) ?? Infinity), wallet.prices?.[channel] ?? 0)
