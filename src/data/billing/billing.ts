import { keepPreviousData, skipToken, useQuery } from '@tanstack/react-query'
import { type One, type Paged, type PageMeta, queryString, useChange, WALLET } from '@/data/query'
import { api, get, isRefused, post } from '@/lib/api'
import { browser } from '@/lib/browser'
import type { PlanInterval } from './billing-plans'

export interface Plan {
  id: number
  name: string
  price: string
  discount_price: string | null
  discount_label: string | null
  discount_percent: number | null
  /** The end of the offer. */
  discount_ends_at: string | null
  interval: PlanInterval
  interval_label: string
  /** Plans are grouped by it. */
  category: string
  category_order: number
  category_badge: string | null
  limits: { orders: number | null }
  highlights: string[]
  /** Wallet credit that comes with the plan, only when it is paid online. */
  wallet_credit: string | null
}

export interface Subscription {
  plan_id: number
  plan: Plan
  status: 'active' | 'expired' | 'cancelled'
  started_at: string | null
  ends_at: string | null
}

export interface CheckoutOptions {
  subscription: Subscription | null
  /** Counted per month; a limit of null is none. */
  usage: { orders: { current: number; limit: number | null } }
  plans: Plan[]
}

export interface Wallet {
  balance: string
  /** Of one message. */
  prices: { sms: string; email: string }
  spending_limit: { period: 'unlimited' | 'monthly' | 'yearly'; amount: string | null; spent: string }
  /** What was spent in the running month and year, whatever the limit. */
  spent_in?: { monthly: string; yearly: string }
}

/** One debit of the wallet. */
export interface WalletUsageEntry {
  created_at: string
  amount: string
  balance_after: string
  /** The same code twice; null counts as "other". */
  source: string | null
  channel: string | null
  /** "addon:" and its slug for the charge of an add-on. */
  reference: string | null
  /** What it was used for. */
  context_label: string | null
  meta?: {
    address?: string
    prompt?: string
    /** A kind of record, and how many rows of it were processed. */
    entity?: string
    rows?: number
    addon?: string
    tokens?: number
    model?: string
    /** Who caused it; absent for the system. */
    by?: string
  }
}

export interface WalletUsage {
  summary: { source: string; label: string; total: string; count: number }[]
  transactions: Paged<WalletUsageEntry>
}

/** What the store paid to the platform. */
export interface BillingPayment {
  id: string
  type: 'subscription' | 'wallet'
  description: string
  amount: string
  currency: string
  status: 'paid' | 'pending' | 'failed'
  gateway: string
  tran_id: string
  paid_at: string | null
  created_at: string
}

export interface ReferralSummary {
  link: string
  terms: {
    enabled: boolean
    bonus_trial_days: number
    referee_percent: number
    percent: number
    scope: 'window' | 'first'
    window_months: number
  }
  totals: { total: number; qualified: number; earned: string }
  referrals: {
    store_name: string
    status: 'pending' | 'qualified' | 'expired'
    joined_at: string
    total_earned: string
  }[]
  meta: PageMeta
}

/** One turn of the assistant. */
export interface AssistantUsage {
  created_at: string
  /** After the discount. */
  cost: string
  discount: string | null
  /** False when the wallet was too short to pay for it. */
  charged: boolean
  steps: number
  prompt_tokens: number
  completion_tokens: number
  total_tokens: number
}

/** The parts of a signed link by which anybody may pay a store's plan. */
export interface PayLinkAddress {
  store: string
  plan: string
  expires: string
  signature: string
}

export interface PlanPayLink {
  store_name: string
  plan: {
    name: string
    price: string
    effective_price: string
    discount_percent: number | null
    interval_label: string
  }
}

export interface ReceiptAddress {
  payment: string
  expires: string
  signature: string
}

export interface PlanPaymentReceipt {
  /** Anything besides "paid" and "pending" is a payment that was not completed. */
  status: string
  store_name: string
  plan_name: string
  amount: string
  currency: string
  paid_at: string | null
  active_until: string | null
  reference: string
}

const read = <T>(path: string) => get<T>(`/v1/billing/${path}`)

export const useCheckoutOptions = () =>
  useQuery({ queryKey: ['billing', 'checkout-options'], queryFn: () => read<CheckoutOptions>('checkout-options') })

export const useWalletBalance = () => useQuery({ queryKey: WALLET, queryFn: () => read<One<Wallet>>('wallet') })

/** What the wallet was spent on; an empty source means everything. */
export const useWalletUsage = (source: string, page = 1) =>
  useQuery({
    queryKey: ['billing', 'wallet', 'usage', source || 'all', page],
    queryFn: () => read<One<WalletUsage>>(`wallet/usage?source=${encodeURIComponent(source)}&page=${page}`),
  })

export const usePayments = (page = 1, { every }: { every?: number } = {}) =>
  useQuery({
    queryKey: ['billing', 'payments', page],
    queryFn: () => read<Paged<BillingPayment>>(`payments?page=${page}`),
    refetchInterval: every,
  })

export const useReferrals = (page = 1) =>
  useQuery({
    queryKey: ['billing', 'referrals', page],
    queryFn: () => read<One<ReferralSummary>>(`referrals?page=${page}`),
    // The link comes with every page of the list.
    placeholderData: keepPreviousData,
  })

export const useAssistantUsage = (page = 1) =>
  useQuery({
    queryKey: ['ai', 'usage', page],
    queryFn: () => get<Paged<AssistantUsage, { retention_days: number }>>(`/v1/ai/usage${queryString({ page })}`),
  })

/** Nothing is charged before the provider's own page, so that a lost answer is no more than a failure. */
const beginning = <Answer>(request: Promise<Answer>) =>
  request.catch((error) => {
    throw isRefused(error) ? error : new Error('Not begun', { cause: error })
  })

/**
 * Begins an online payment and leaves for the page of the payment provider. It only ends should the browser bring this
 * page back as it was left: until then nobody can begin a second payment.
 */
async function payOnline(path: string, body: object) {
  const { redirectUrl } = await beginning(post<{ redirectUrl: string }>(path, body))
  browser.load(redirectUrl)
  await new Promise((back) => window.addEventListener('pageshow', back, { once: true }))
}

export const useCheckout = () =>
  useChange(
    (plan_id: number, request_key) => payOnline('/v1/billing/checkout', { plan_id, request_key }),
    [['billing']],
    {
      failed: 'Checkout failed. Please try again.',
    },
  )

export const useWalletRecharge = () =>
  useChange(
    (amount: number, request_key) => payOnline('/v1/billing/wallet/recharge', { amount, request_key }),
    [['billing']],
    {
      failed: 'Recharge failed. Please try again.',
    },
  )

/** Pays one cycle of the plan from the wallet. */
export const useWalletCheckout = () =>
  useChange(
    ({ id }: Pick<Plan, 'id' | 'name'>, request_key) =>
      post('/v1/billing/checkout/wallet', { plan_id: id, request_key }),
    [['billing']],
    {
      done: (_, { name }) => `${name} is active — paid from your wallet.`,
      failed: 'Wallet payment failed. Please try again.',
    },
  )

const signed = ({ expires, signature }: { expires: string; signature: string }) =>
  `?expires=${encodeURIComponent(expires)}&signature=${encodeURIComponent(signature)}`

const payLinkPath = (link: PayLinkAddress) =>
  `/v1/public/subscription-pay-link/${encodeURIComponent(link.store)}/${encodeURIComponent(link.plan)}${signed(link)}`

export const useSubscriptionPayLink = (link: PayLinkAddress | null) =>
  useQuery({
    queryKey: ['subscription-pay-link', link?.signature],
    queryFn: link ? () => api<PlanPayLink>(payLinkPath(link)) : skipToken,
    retry: false,
    // Read again after the payment, it would ask for the money once more.
    staleTime: 'static',
  })

export const useStartSubscriptionPayment = (link: PayLinkAddress) =>
  useChange(() => beginning(api<{ redirect_url: string } | { paid: true }>(payLinkPath(link), { method: 'POST' })))

export const useSubscriptionPayReceipt = (link: ReceiptAddress | null) =>
  useQuery({
    queryKey: ['subscription-pay-receipt', link?.payment],
    queryFn: link
      ? () =>
          api<PlanPaymentReceipt>(
            `/v1/public/subscription-pay-link/receipt/${encodeURIComponent(link.payment)}${signed(link)}`,
          )
      : skipToken,
    retry: false,
  })
