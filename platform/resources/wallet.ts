/*
 * Shows a shop's wallet, what was spent from it and the turns of its assistant, and starts a
 * top-up, which leads to a payment page. Seeding gathers top-up, purchases, assistant turns and
 * order messages as events, plays them in order of time against one balance, then shifts the
 * result to a fixed end. It reads placed orders, so the orders have to be seeded before it.
 */
import type { AssistantUsage, Wallet, WalletUsageEntry } from '@/data/billing/billing'
import { aiTurns } from '../assistant/ai-turns'
import type { Call } from '../core/call'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { paged } from '../core/query'
import { wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { debits, MESSAGE_PRICES, spend, spentInPeriod, wallet } from '../engines/billing/wallet'
import { tellBuyer } from '../engines/messages/buyer-messages'
import { placedOrders } from '../records/orders'
import { settings } from '../records/settings'
import { addPayment, paymentPage } from './billing'

/** How long the single turns of the assistant are listed. */
const TURNS_KEPT_DAYS = 90

const SOURCES: Record<string, string> = {
  sms: 'SMS',
  email: 'Email',
  plan: 'Plans',
  assistant: 'AI assistant',
}

/** What a debit counts under: each add-on stands for itself. */
const spentOn = ({ source, reference }: WalletUsageEntry) =>
  reference?.startsWith('addon:') ? reference.slice('addon:'.length) : (source ?? 'other')

/**
 * The summary covers all debits, while `source` narrows only the transactions. A debit with the
 * reference "addon:fraud_protection" counts under "fraud_protection"; as `SOURCES` has no such
 * key, its label comes from the first debit of the group.
 */
function usage({ shop, query }: Call) {
  const all = debits(shop).newest()
  const summary = groupBy(all, spentOn)
    .map(([source, found]) => ({
      source,
      label: SOURCES[source] ?? found[0].context_label ?? source,
      total: money(sum(found.map((debit) => debit.amount))),
      count: found.length,
    }))
    .sort((a, b) => a.label.localeCompare(b.label))
  // Compared by the same key as the summary uses, so a `source` from there can be sent back as it
  // is.
  const wanted = query.text('source')
  const listed = wanted ? all.filter((debit) => spentOn(debit) === wanted) : all
  return { data: { summary, transactions: paged(listed, query) } }
}

/**
 * A limit of null stays null and doesn't turn into an amount of 0. `spent` follows the period
 * chosen in the settings, while `spent_in` gives both periods whatever was chosen.
 */
function showWallet(shop: Shop): Wallet {
  const { wallet_spending_limit_period: period, wallet_spending_limit_amount: amount } = settings(shop)
  return {
    balance: money(wallet(shop).balance),
    prices: MESSAGE_PRICES,
    spending_limit: { period, amount: amount === null ? null : money(amount), spent: money(spentInPeriod(shop)) },
    spent_in: { monthly: money(spentInPeriod(shop, 'monthly')), yearly: money(spentInPeriod(shop, 'yearly')) },
  }
}

const recharge = s.body({ amount: s.amount })

export default define({
  routes: {
    'GET /v1/billing/wallet': ({ shop }) => ({ data: showWallet(shop) }),
    'POST /v1/billing/wallet/recharge': (call) => {
      const amount = cents(call.read(recharge).amount)
      // Written as a negation so that NaN is refused too. 10 passes, 9.99 doesn't.
      if (!(amount >= 10)) throw wrongField('amount', 'Add at least ৳10.')
      // The balance is not touched here: the route only adds a payment and answers with the
      // address of its page.
      const payment = { type: 'wallet', description: 'Wallet top-up', plan_id: null, amount } as const
      return { redirectUrl: paymentPage(call, addPayment(call.shop, payment)) }
    },
    'GET /v1/billing/wallet/usage': usage,
    'GET /v1/ai/usage': ({ shop, query }) => {
      // Older turns are left out of the answer, not removed.
      const since = shop.stamp(-TURNS_KEPT_DAYS)
      const kept = aiTurns(shop)
        .newest()
        .filter((turn) => turn.created_at >= since)
      return paged(kept, query, { retention_days: TURNS_KEPT_DAYS })
    },
  },
  seed: (shop) => {
    const ago = (days: number) => shop.stamp(-days)
    const purse = wallet(shop)
    purse.balance = 1000
    // `pay` puts the spending off until all events are known and sorted; `at` is what they are
    // sorted by.
    const bought = SPENT.map(([days, amount, source, label, reference]) => ({
      at: ago(days),
      pay: () => spend(shop, { source, amount, label, reference, at: ago(days) }),
    }))
    // The turn itself is recorded at once and only its debit waits. The prompt is split off and
    // goes into the debit's `meta`, so the recorded turn doesn't hold it.
    const asked = TURNS.map(({ days, prompt, ...turn }) => {
      const { cost, charged, prompt_tokens, completion_tokens } = turn
      const total_tokens = prompt_tokens + completion_tokens
      aiTurns(shop).add({ ...turn, created_at: ago(days), total_tokens })
      const meta = { prompt, tokens: total_tokens, by: 'Nusrat Jahan Mitu' }
      const debit = { source: 'assistant', amount: cost, label: 'AI assistant', meta, at: ago(days) }
      // A turn that wasn't charged keeps its place in the list of turns but makes no debit.
      return { at: ago(days), pay: () => charged && spend(shop, debit) }
    })
    const toppedUp = {
      at: ago(10),
      pay: () => {
        purse.balance += 2000
      },
    }
    const told = placedOrders(shop)
      .slice(-TOLD)
      .map((order) => ({
        at: order.created_at,
        pay: () => tellBuyer(shop, order, 'order.placed', { at: order.created_at }),
      }))
    // The order matters because each debit keeps the balance that was left after it.
    for (const { pay } of [toppedUp, ...bought, ...asked, ...told].sort((a, b) => a.at.localeCompare(b.at))) pay()
    // Ends with enough to try every payment.
    const surplus = purse.balance - 2340
    purse.balance = 2340
    for (const debit of debits(shop).all()) debit.balance_after = money(cents(debit.balance_after) - surplus)
  },
  after: ['orders'],
})

/**
 * This list and the constants below it stand after their use, which works as long as `seed` runs
 * once the module has loaded.
 */
const SPENT: [daysAgo: number, amount: number, source: string, label: string, reference?: string][] = [
  [9, 60, 'addon', 'Fraud protection', 'addon:fraud_protection'],
  [3, 12.4, 'assistant', 'Product description'],
]

/** What the assistant was asked. One question met an empty wallet. */
const TURNS: (Omit<AssistantUsage, 'created_at' | 'total_tokens'> & { days: number; prompt: string })[] = [
  {
    days: 8,
    prompt: 'Which customers have not ordered for two months?',
    prompt_tokens: 2870,
    completion_tokens: 542,
    steps: 2,
    cost: '1.36',
    discount: null,
    charged: false,
  },
  {
    days: 6,
    prompt: 'Sales report for last month',
    prompt_tokens: 1790,
    completion_tokens: 318,
    steps: 1,
    cost: '0.84',
    discount: null,
    charged: true,
  },
  {
    days: 2,
    prompt: 'গত সপ্তাহে কোন শাড়ি সবচেয়ে বেশি বিক্রি হয়েছে?',
    prompt_tokens: 2410,
    completion_tokens: 655,
    steps: 3,
    cost: '1.20',
    discount: '0.30',
    charged: true,
  },
]

/** How many of the last orders were confirmed to their buyers. */
const TOLD = 40
