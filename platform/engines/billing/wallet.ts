import type { WalletUsageEntry } from '@/data/billing/billing'
import type { Call } from '../../core/call'
import { cents, money, sum } from '../../core/money'
import { invalid, unpaid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { settings } from '../../records/settings'
import { needAddon } from './addons'

/** What the platform charges for one message. */
export const MESSAGE_PRICES = { sms: '0.50', email: '0.10' }

/** The prepaid money of a shop. */
export const wallet = (shop: Shop) => shop.value('wallet', () => ({ balance: 0 }))

export const debits = (shop: Shop) => shop.table<WalletUsageEntry & { id: number }>('wallet-debits')

/** What was spent in the running month or year, by default in that of the shop's own limit. */
export function spentInPeriod(shop: Shop, name = settings(shop).wallet_spending_limit_period) {
  const shown = { unlimited: 0, monthly: 7, yearly: 4 }[name]
  const period = shop.today().slice(0, shown)
  return sum(
    debits(shop)
      .where((debit) => shop.dayOf(debit.created_at).startsWith(period))
      .map((debit) => debit.amount),
  )
}

interface Spending {
  /** "sms", "email", "addon", "plan" or "assistant". */
  source: string
  amount: number | string
  label: string
  reference?: string
  meta?: WalletUsageEntry['meta']
  at?: string
}

/** Refuses what the wallet, or the shop's own limit, does not allow. */
export function checkFunds(shop: Shop, price: number) {
  const { wallet_spending_limit_period: period, wallet_spending_limit_amount: limit } = settings(shop)
  if (price > wallet(shop).balance) throw invalid('Your wallet balance is too low. Add funds and try again.')
  // A limit of 0 is none.
  if (period === 'unlimited' || !limit) return
  if (cents(spentInPeriod(shop) + price) > limit) throw invalid('Your wallet’s spending limit is reached.')
}

/** Pays for something from the wallet, or refuses. */
export function spend(shop: Shop, { source, amount, label, reference = undefined, meta, at }: Spending) {
  const price = cents(amount)
  const purse = wallet(shop)
  checkFunds(shop, price)
  purse.balance = cents(purse.balance - price)
  return debits(shop).add({
    created_at: at ?? shop.stamp(),
    amount: money(price),
    balance_after: money(purse.balance),
    source,
    channel: source,
    reference: reference ?? null,
    context_label: label,
    meta,
  })
}

/** Pays for work of the assistant. Without it, or with an empty wallet, the answer is 402: screens show its words. */
export function spendOnAi({ shop, user }: Pick<Call, 'shop' | 'user'>, work: Omit<Spending, 'source'>) {
  needAddon(shop, 'ai_assistant', unpaid)
  if (wallet(shop).balance < cents(work.amount)) throw unpaid()
  return spend(shop, { ...work, source: 'assistant', meta: { ...work.meta, by: user.name } })
}
