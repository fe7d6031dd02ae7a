/*
 * Holds the plans on offer and works out which one a shop has. A shop keeps only a term, that is a
 * plan's id with its start and end; the plan itself and the status are looked up at each reading.
 * Trials and paid plans both write the same term, so a new one replaces the last. Paying is not
 * done here: startPlan only sets the dates.
 */
import type { Plan, Subscription } from '@/data/billing/billing'
import type { PlanInterval } from '@/data/billing/billing-plans'
import { DAY } from '@/lib/time'
import type { Shop } from '../../core/world'

/**
 * Cycles are fixed numbers of days, not calendar months: a monthly plan begun on 1 March ends on
 * 31 March. Null stands for a plan without an end.
 */
const DAYS: Record<PlanInterval, number | null> = {
  daily: 1,
  '2_days': 2,
  '3_days': 3,
  '5_days': 5,
  weekly: 7,
  monthly: 30,
  quarterly: 90,
  half_yearly: 180,
  yearly: 365,
  free: null,
}

/**
 * The given values come last, so they win over these defaults.
 */
const plan = (values: Partial<Plan> & Pick<Plan, 'id' | 'name' | 'price' | 'interval' | 'interval_label'>): Plan => ({
  discount_price: null,
  discount_label: null,
  discount_percent: null,
  discount_ends_at: null,
  category: 'Online shops',
  category_order: 1,
  category_badge: null,
  limits: { orders: null },
  highlights: [],
  wallet_credit: null,
  ...values,
})

/** What the platform offers to every shop. */
export const PLANS = [
  plan({
    id: 1,
    name: 'Free',
    price: '0.00',
    interval: 'free',
    interval_label: 'Free forever',
    limits: { orders: 30 },
    highlights: ['Counter and online store', 'One user'],
  }),
  plan({
    id: 2,
    name: 'Starter',
    price: '350.00',
    interval: 'monthly',
    interval_label: 'Every month',
    limits: { orders: 300 },
    highlights: ['Courier booking', '3 users'],
  }),
  plan({
    id: 3,
    name: 'Growth',
    price: '900.00',
    discount_price: '720.00',
    discount_label: 'Launch offer',
    discount_percent: 20,
    interval: 'monthly',
    interval_label: 'Every month',
    limits: { orders: 1500 },
    highlights: ['Courier booking', 'Fraud checks', 'Accounting', '10 users'],
  }),
  plan({
    id: 4,
    name: 'Growth half-yearly',
    price: '4800.00',
    interval: 'half_yearly',
    interval_label: 'Every 6 months',
    limits: { orders: 1500 },
    highlights: ['Courier booking', 'Fraud checks', 'Accounting', '10 users'],
    wallet_credit: '300.00',
  }),
  plan({
    id: 5,
    name: 'Business yearly',
    price: '24000.00',
    interval: 'yearly',
    interval_label: 'Every year',
    highlights: ['All of Growth', 'Unlimited users', 'Priority support'],
    wallet_credit: '2000.00',
  }),
  plan({
    id: 6,
    name: 'Business',
    price: '2200.00',
    interval: 'monthly',
    interval_label: 'Every month',
    highlights: ['All of Growth', 'Unlimited users', 'Priority support', 'বাংলায় গ্রাহক সেবা'],
    wallet_credit: '200.00',
  }),
  plan({
    id: 7,
    name: 'Growth with your own app',
    price: '1500.00',
    interval: 'monthly',
    interval_label: 'Every month',
    category: 'With app',
    category_order: 2,
    category_badge: 'New',
    limits: { orders: 1500 },
    highlights: ['All of Growth', 'Your shop as an Android app'],
  }),
]

/**
 * Takes an id as a number or as text, so "3" finds plan 3. Undefined becomes NaN, which equals no
 * id, and null becomes 0, which no plan has.
 */
export const planById = (id: unknown) => PLANS.find((one) => one.id === Number(id))

type Term = Pick<Subscription, 'plan_id' | 'started_at' | 'ends_at'>

/**
 * The term sits in an object because the shop keeps that one object for good; a new term is set
 * inside it.
 */
const subscription = (shop: Shop) => shop.value('subscription', (): { term: Term | null } => ({ term: null }))

/** The shop's plan; null before its first one. */
export function currentPlan(shop: Shop): Subscription | null {
  const { term } = subscription(shop)
  const plan = planById(term?.plan_id)
  // A term whose plan is no longer in the list counts as no plan.
  if (!term || !plan) return null
  // The plan is over from the very moment of its end. Nothing has to mark it as expired, since
  // each call compares anew with the shop's clock.
  const isOver = term.ends_at !== null && new Date(term.ends_at) <= shop.now()
  return { ...term, plan, status: isOver ? 'expired' : 'active' }
}

const daysAfter = (moment: string, days: number) => new Date(Date.parse(moment) + days * DAY).toISOString()

/**
 * Must stay the id of the Starter plan in PLANS.
 */
const STARTER = 2

/** Free days for a new shop. */
export function startTrial(shop: Shop, days: number) {
  // One moment serves for both dates, so the trial lasts exactly the given days.
  const started_at = shop.stamp()
  subscription(shop).term = { plan_id: STARTER, started_at, ends_at: daysAfter(started_at, days) }
}

/** Starts a plan. A plan that still runs is extended by a whole cycle. */
export function startPlan(shop: Shop, plan: Plan, at = shop.stamp()) {
  const running = currentPlan(shop)
  // Only the same plan, still active and with an end, is extended. After another plan or an
  // expired one the new term starts at the given moment, and days left of the other plan are not
  // carried over.
  const extends_ = running?.status === 'active' && running.plan_id === plan.id && running.ends_at !== null
  const days = DAYS[plan.interval]
  // Counting from the old end keeps the days already paid for: with 10 days left of a monthly
  // plan, the new end is 40 days away, and the first start stays.
  const from = extends_ && running.ends_at ? running.ends_at : at
  subscription(shop).term = {
    plan_id: plan.id,
    started_at: extends_ ? running.started_at : at,
    ends_at: days === null ? null : daysAfter(from, days),
  }
}
