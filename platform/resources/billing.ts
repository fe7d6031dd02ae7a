/*
 * Takes payments for plans and wallet top-ups, online or from the wallet. An online payment is
 * recorded as pending, ended on the provider's page by `endPayment`, and made good by `complete`,
 * at once or later through `confirmLate`. A payment from the wallet is spent, recorded as paid and
 * turned into a plan in one go. Signed links let somebody pay for a shop's plan and see the
 * receipt without signing in; the signature is also stored with the payment, so that one link
 * isn't paid twice.
 */
import type { BillingPayment, Plan } from '@/data/billing/billing'
import { planPrice } from '@/data/billing/billing-plans'
import { DAY } from '@/lib/time'
import { trail } from '../core/activity'
import type { Call, PublicCall } from '../core/call'
import { define } from '../core/module'
import { cents, money } from '../core/money'
import { leadTo, page } from '../core/page'
import { paged } from '../core/query'
import { forbidden, invalid, notFound, Refusal } from '../core/refusal'
import type { Shop, World } from '../core/world'
import { currentPlan, PLANS, planById, startPlan } from '../engines/billing/plans'
import { spend, wallet } from '../engines/billing/wallet'
import { placedOrders } from '../records/orders'
import { settings } from '../records/settings'
import { shareBill } from './referrals'

/**
 * A `plan_id` of null marks a payment that buys no plan, such as a wallet top-up. A late payment
 * stays pending with `confirmed_at` set until that time has come.
 */
interface PaymentRecord extends Omit<BillingPayment, 'id'> {
  id: number
  plan_id: number | null
  /** The signature of the link by which somebody pays without signing in. */
  link: string | null
  /** When the provider confirms a payment that it could not confirm at once. */
  confirmed_at: string | null
}

const payments = (shop: Shop) => shop.table<PaymentRecord>('billing-payments', 'This payment')

type NewPayment = Pick<PaymentRecord, 'type' | 'description' | 'plan_id'> & { amount: number | string }

/**
 * `more` is spread last and so overrides the defaults: a payment from the wallet is recorded as
 * paid this way, and the seed sets its own times.
 */
export const addPayment = (shop: Shop, { amount, ...payment }: NewPayment, more: Partial<PaymentRecord> = {}) =>
  payments(shop).add({
    ...payment,
    amount: money(amount),
    currency: 'BDT',
    status: 'pending',
    link: null,
    confirmed_at: null,
    gateway: 'EPS',
    tran_id: crypto.randomUUID(),
    paid_at: null,
    created_at: shop.stamp(),
    ...more,
  })

/**
 * The random `tran_id` is all that the address carries. Whoever has it can open the page without
 * signing in, and `findPayment` uses it to find the shop as well.
 */
export const paymentPage = ({ request }: PublicCall, { tran_id }: PaymentRecord) =>
  `${new URL(request.url).origin}/api/v1/public/payments/${tran_id}`

function planOf(id: unknown): Plan {
  const plan = planById(id)
  if (!plan) throw notFound('This plan')
  return plan
}

/** Begins the online payment of a plan, and answers the page on which it is made. */
export function payPlanOnline(call: PublicCall, shop: Shop, plan: Plan, link: string | null = null) {
  const payment = { type: 'subscription', description: plan.name, plan_id: plan.id, amount: planPrice(plan) } as const
  return paymentPage(call, addPayment(shop, payment, { link }))
}

/** A payment that went through gives what was paid for, once. */
function complete(shop: Shop, payment: PaymentRecord) {
  // Doesn't look at the status itself: both callers make sure that the payment is still pending,
  // and giving things out once depends on that.
  Object.assign(payment, { status: 'paid', paid_at: shop.stamp() })
  const plan = planById(payment.plan_id)
  if (plan) {
    startPlan(shop, plan)
    shareBill(shop, payment.amount)
  }
  // A plan brings its own wallet credit, a top-up the amount paid: 500 on a balance of 9 makes
  // 509.
  const credit = plan ? plan.wallet_credit : payment.amount
  wallet(shop).balance = cents(wallet(shop).balance + cents(credit))
}

/** Payments that were still waiting for the provider go through when their time has come. */
function confirmLate(shop: Shop) {
  for (const payment of payments(shop).where(({ status }) => status === 'pending')) {
    // Times are compared as text, which works because ISO stamps of the same form sort by time. A
    // pending payment without `confirmed_at` was not ended on its page yet and goes on waiting.
    if (payment.confirmed_at && payment.confirmed_at <= shop.stamp()) complete(shop, payment)
  }
}

/**
 * The address doesn't say which shop the payment belongs to, so the shops are searched one after
 * the other.
 */
function findPayment({ world, params }: PublicCall) {
  for (const shop of world.shops.values()) {
    const payment = payments(shop).first((one) => one.tran_id === params.token)
    if (payment) return { shop, payment }
  }
  throw notFound('This payment')
}

/** The payment provider's page, on which the payer chooses how it ends. */
function showPaymentPage(call: PublicCall) {
  const { payment } = findPayment(call)
  const end = (label: string, result: string) => ({ label, address: `?result=${result}` })
  return page({
    title: `Pay ৳${payment.amount}`,
    text: `${payment.description}. No money moves here: choose how this payment ends.`,
    actions: [
      end('Pay', 'success'),
      end('Pay, confirmed a minute later', 'late'),
      end('Let it fail', 'fail'),
      end('Cancel', 'cancel'),
    ],
  })
}

function endPayment(call: PublicCall) {
  const { shop, payment } = findPayment(call)
  const result = call.query.text('result')
  // A payment can be ended once. After that, opening the page again changes nothing and just leads
  // back. A result other than "success" or "late", or none, makes it fail.
  if (payment.status === 'pending' && !payment.confirmed_at) {
    if (result === 'success') complete(shop, payment)
    else if (result === 'late') payment.confirmed_at = new Date(shop.now().getTime() + MINUTE).toISOString()
    else payment.status = 'failed'
  }
  // Whoever pays by a link may have no account, so he is led to a signed receipt and not to the
  // dashboard.
  if (payment.link) return leadTo(receiptLink(shop, payment.id))
  // Whoever opens the page of a paid one again, and cancels there, has still paid.
  const isPaid = payment.status === 'paid' || payment.confirmed_at !== null
  const outcome = isPaid ? 'success' : result === 'fail' ? 'fail' : 'cancel'
  const name = payment.type === 'wallet' ? 'wallet_status' : 'status'
  return leadTo(`/dashboard/billing?${name}=${outcome}&store_id=${shop.id}`)
}

/** Signatures that the platform has given out, by what they open. */
const signatures = (world: World) => world.value('signed-links', () => new Set<string>())

function sign(world: World, what: string, validDays: number) {
  const expires = String(world.clock.now().getTime() + validDays * DAY)
  const signature = crypto.randomUUID()
  // The purpose, the end and the signature are stored as one text. Changing the shop, the plan or
  // the end in the address gives a text that isn't in the set.
  signatures(world).add(`${what} ${expires} ${signature}`)
  return `expires=${expires}&signature=${signature}`
}

function checkSignature({ world, query }: PublicCall, what: string) {
  const expires = query.text('expires')
  const isKnown = signatures(world).has(`${what} ${expires} ${query.text('signature')}`)
  // A link still works at the very moment of its end. Using it doesn't remove it, so a receipt can
  // be opened again until then.
  if (!isKnown || Number(expires) < world.clock.now().getTime())
    throw forbidden('This link is not valid or has expired.')
}

/** The address by which anybody may pay a plan for a shop, as the platform's staff sends it out. */
export const planPayLink = (shop: Shop, planId: number, validDays = 7) =>
  `/pay/subscription?store=${shop.id}&plan=${planId}&${sign(shop.world, `plan ${shop.id} ${planId}`, validDays)}`

/** The address that shows how such a payment ended. */
export const receiptLink = (shop: Shop, paymentId: number, validDays = 7) =>
  `/pay/subscription/done?payment=${paymentId}&${sign(shop.world, `receipt ${paymentId}`, validDays)}`

function signedPlan(call: PublicCall) {
  const { store, plan: planId } = call.params
  // This text must be built just as `planPayLink` builds it, or no link would be recognised. It is
  // checked before the shop and the plan are looked up, so without a signature the answer doesn't
  // tell whether they exist.
  checkSignature(call, `plan ${store} ${planId}`)
  const shop = call.world.shops.get(Number(store))
  const plan = planById(planId)
  if (!shop || !plan) throw new Refusal(410, 'This package is no longer offered.')
  return { shop, plan }
}

function receipt(call: PublicCall) {
  checkSignature(call, `receipt ${call.params.payment}`)
  for (const shop of call.world.shops.values()) {
    const payment = payments(shop).get(call.params.payment)
    if (!payment) continue
    // Comes before the status is read, so that a payment whose time has come is shown as paid.
    confirmLate(shop)
    return {
      status: payment.status,
      store_name: settings(shop).name,
      plan_name: payment.description,
      amount: payment.amount,
      currency: payment.currency,
      paid_at: payment.paid_at,
      active_until: payment.status === 'paid' ? (currentPlan(shop)?.ends_at ?? null) : null,
      reference: payment.tran_id,
    }
  }
  throw notFound('This payment')
}

/**
 * Compares the first seven characters of the day, its year and month, by the shop's own days and
 * not by the raw time stamp.
 */
const ordersThisMonth = (shop: Shop) =>
  placedOrders(shop).filter((order) => shop.dayOf(order.created_at).startsWith(shop.today().slice(0, 7))).length

/** A second press within moments is a mistake, not a second cycle. */
const REPEAT_AFTER = 10_000

function payFromWallet(call: Call) {
  const { shop, user, body } = call
  const plan = planOf(body.plan_id)
  // Looks for wallet payments of the same plan only, so somebody who changes his mind can pay for
  // another plan at once. After exactly ten seconds the same plan can be paid again.
  const last = payments(shop)
    .newest()
    .find((payment) => payment.plan_id === plan.id && payment.gateway === 'Wallet')
  if (last && shop.now().getTime() - new Date(last.created_at).getTime() < REPEAT_AFTER) {
    throw invalid('This plan has just been paid.')
  }
  const amount = planPrice(plan)
  // Spending comes first: if the wallet holds too little, the refusal leaves neither a payment nor
  // a new plan behind.
  spend(shop, { source: 'plan', amount, label: plan.name, meta: { by: user.name } })
  const paid = { status: 'paid', gateway: 'Wallet', paid_at: shop.stamp() } as const
  addPayment(shop, { type: 'subscription', description: plan.name, plan_id: plan.id, amount }, paid)
  // Does the plan's part of `complete`, but adds no wallet credit: the plan at 720 leaves 1280 of
  // 2000.
  startPlan(shop, plan)
  shareBill(shop, money(amount))
  trail(call, 'updated', { type: 'subscription', id: shop.id, label: plan.name }, {}, { plan: plan.name })
  return { data: null }
}

export default define({
  open: {
    'GET /v1/public/payments/{token}': showPaymentPage,
    'POST /v1/public/payments/{token}': endPayment,
    'GET /v1/public/subscription-pay-link/{store}/{plan}': (call) => {
      const { shop, plan } = signedPlan(call)
      const { name, price, discount_percent, interval_label } = plan
      return {
        store_name: settings(shop).name,
        plan: { name, price, effective_price: planPrice(plan), discount_percent, interval_label },
      }
    },
    'POST /v1/public/subscription-pay-link/{store}/{plan}': (call) => {
      const { shop, plan } = signedPlan(call)
      // The signature stands for the link: it is stored with the payment and finds it again at the
      // next press.
      const link = call.query.text('signature') ?? null
      // Runs before the payment is looked at, so one whose minute has passed is answered as paid
      // and not as waiting.
      confirmLate(shop)
      // One link pays once: whoever presses again goes on with the payment that he has begun.
      const begun = payments(shop).first((payment) => payment.link === link && payment.status !== 'failed')
      if (begun?.status === 'paid') return { paid: true }
      // Waiting for its confirmation, so the payer is shown the receipt and cannot pay again. A
      // payment not ended yet gets its own page once more, and after a failed one a new payment
      // begins.
      if (begun?.confirmed_at) return { redirect_url: receiptLink(shop, begun.id) }
      return { redirect_url: begun ? paymentPage(call, begun) : payPlanOnline(call, shop, plan, link) }
    },
    'GET /v1/public/subscription-pay-link/receipt/{payment}': receipt,
  },
  routes: {
    'GET /v1/billing/checkout-options': ({ shop }) => {
      const subscription = currentPlan(shop)
      // Null stands for no limit, and also for a shop without a subscription.
      const limit = subscription?.plan.limits.orders ?? null
      return { subscription, usage: { orders: { current: ordersThisMonth(shop), limit } }, plans: PLANS }
    },
    'POST /v1/billing/checkout': (call) => ({ redirectUrl: payPlanOnline(call, call.shop, planOf(call.body.plan_id)) }),
    'POST /v1/billing/checkout/wallet': payFromWallet,
    'GET /v1/billing/payments': ({ shop, query }) => {
      const { data, meta } = paged(payments(shop).newest(), query)
      // Takes out what the platform keeps for itself, among it the signature in `link`, and gives
      // the id as text.
      return {
        data: data.map(({ plan_id: _, link: __, confirmed_at: ___, ...payment }) => ({
          ...payment,
          id: String(payment.id),
        })),
        meta,
      }
    },
  },
  catchUp: confirmLate,
  seed: (shop) => {
    const ago = (days: number) => shop.stamp(-days)
    const growth = planOf(3)
    // The plan is started directly, and the payments below are history alone: `addPayment` doesn't
    // touch the wallet, so the seeded top-up of 2000 adds nothing to the balance.
    startPlan(shop, growth, ago(12))
    const plan = { type: 'subscription', description: growth.name, plan_id: growth.id, amount: '720.00' } as const
    const topUp = { type: 'wallet', description: 'Wallet top-up', plan_id: null, amount: 100 } as const
    addPayment(shop, plan, { status: 'paid', paid_at: ago(12), created_at: ago(12) })
    addPayment(shop, { ...topUp, amount: 2000 }, { status: 'paid', paid_at: ago(10), created_at: ago(10) })
    addPayment(shop, topUp, { status: 'failed', created_at: ago(3) })
    // Stays pending, because without `confirmed_at` it is passed over by `confirmLate`.
    addPayment(shop, topUp, { created_at: ago(1) })
  },
})

/**
 * May stand below its use, since `endPayment` reads it when a request comes, after the module has
 * been loaded.
 */
const MINUTE = 60_000
