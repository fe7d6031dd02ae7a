import type { Wallet } from '@/data/billing/billing'
import { messagesFor } from '@/data/billing/message-count'

/** How many more verification texts the wallet pays for; undefined when that can't be told. */
export const walletCoverage = (wallet?: Pick<Wallet, 'balance' | 'prices'>) =>
  messagesFor(wallet?.balance ?? Number.NaN, wallet?.prices?.sms ?? 0)
