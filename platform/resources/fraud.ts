/*
 * Scores the buyers of checkouts and handles the orders held back for fraud. Assessments lie in a
 * table of the shop that seeding fills with held orders, storefront orders and two checkouts
 * without an order. The overview and the list read that table, while the pending route starts from
 * the held orders and joins assessments to them by order id. A release clears the hold first and
 * only then logs, announces and books a courier.
 */
import type { FraudOverview, RiskAssessment, RiskDecision } from '@/data/fraud/fraud'
import { DAY } from '@/lib/time'
import { define } from '../core/module'
import { latestFirst, matches, paged, within } from '../core/query'
import { conflict, Refusal } from '../core/refusal'
import type { Shop } from '../core/world'
import { bookCourierByItself } from '../engines/delivery/auto-dispatch'
import { fraudVerdict } from '../engines/fraud/fraud'
import { showOrder } from '../engines/orders/order-answers'
import { announce } from '../engines/orders/order-notices'
import { type Actor, changeOrder, log } from '../engines/orders/orders'
import { heldOrders, type OrderRecord, orders } from '../records/orders'
import { settings } from '../records/settings'

type AssessmentRecord = RiskAssessment & { id: number }

const assessments = (shop: Shop) => shop.table<AssessmentRecord>('risk_assessments')

const newest = (shop: Shop) => assessments(shop).all().sort(latestFirst)

const held = (shop: Shop) => heldOrders(shop).sort(latestFirst)

type Signal = RiskAssessment['breakdown'][number]

/** Scores a checkout by what the couriers know of its buyer, and by what the shop has seen itself. */
function score(phone: string, seen: Signal[] = []) {
  // Ten parcels with two refused and one report give 24, -10 and -10 points, so a score of 64 from
  // the start of 60. Twelve accepted parcels already reach the cap of 35.
  const { fraud_total_count: total, fraud_cancel_count: cancelled, fraud_report_count: reports } = fraudVerdict(phone)
  const breakdown = [
    { code: 'accepted_parcels', label: 'Parcels accepted before', points: Math.min(35, (total - cancelled) * 3) },
    { code: 'refused_parcels', label: 'Parcels refused before', points: cancelled * -5 },
    { code: 'reports', label: 'Reports by other shops', points: reports * -10 },
    ...seen,
  ].filter((line) => line.points !== 0)
  const trust_score = breakdown.reduce((sum, line) => sum + line.points, 60)
  // Many refusals or extra signals can push the sum out of range, so it is held between 0 and 100,
  // the bounds that the filters and the overview count on.
  return { breakdown, trust_score: Math.max(0, Math.min(100, trust_score)), scoring_version: '3' }
}

/** Why buyers without a bad past were asked for a code all the same. */
const SUSPICIONS: Signal[] = [
  { code: 'many_checkouts', label: 'Several checkouts within an hour', points: -30 },
  { code: 'unknown_address', label: 'Nothing was ever delivered to this address', points: -35 },
]

function seedAssessments(shop: Shop) {
  settings(shop).order_verification_enabled = true
  const add = (
    phone: string,
    decision: RiskDecision,
    order: Pick<OrderRecord, 'created_at' | 'total'> & { id?: number },
    seen?: Signal[],
  ) =>
    assessments(shop).add({
      ...score(phone, seen),
      phone,
      decision,
      created_at: order.created_at,
      order_total: order.total,
      order_id: order.id ?? null,
    })

  // The oldest held order came before its buyers were scored.
  for (const [index, order] of held(shop).slice(0, -1).entries()) {
    add(order.recipient_phone ?? '', 'held_fallback', order, [SUSPICIONS[index % SUSPICIONS.length]])
  }
  const placed = orders(shop).where((order) => order.source === 'storefront' && !order.is_held)
  // Cycled by index modulo 4, which must match the length of this list; accepted stands twice and
  // so takes about half of the orders.
  const decisions: RiskDecision[] = ['accepted', 'accepted', 'otp_verified', 'scored_only']
  for (const [index, order] of placed.entries()) add(order.recipient_phone ?? '', decisions[index % 4], order)

  const hoursAgo = (hours: number) => new Date(shop.now().getTime() - hours * 3_600_000).toISOString()
  // No id is given, so order_id becomes null and these two do not turn up beside a pending order.
  add('8801799000019', 'otp_required', { created_at: hoursAgo(1), total: '3450.00' })
  add('8801799000027', 'otp_failed', { created_at: hoursAgo(7), total: '12800.00' })
}

function overview(shop: Shop): FraudOverview {
  const from = shop.now().getTime() - 30 * DAY
  const recent = assessments(shop).where((one) => Date.parse(one.created_at) >= from)
  const trusted = settings(shop).verification_accept_threshold
  // With a threshold of 70 the bands are 0 to 69, 70 to 89 and 90 to 100. With 95, high starts at
  // 95 and medium stays empty. The upper bound is exclusive, hence the 101 below.
  const high = Math.max(90, trusted)
  const decided = (decision: RiskDecision) => recent.filter((one) => one.decision === decision).length
  const scored = (least: number, below: number) =>
    recent.filter((one) => one.trust_score >= least && one.trust_score < below).length
  return {
    total: recent.length,
    accepted: decided('accepted'),
    otp_required: decided('otp_required'),
    otp_verified: decided('otp_verified'),
    held: decided('held_fallback'),
    distribution: { high: scored(high, 101), medium: scored(trusted, high), low: scored(0, trusted) },
  }
}

const show = ({ id: _, ...assessment }: AssessmentRecord): RiskAssessment => assessment

/** A held order becomes one like any other. */
function release(shop: Shop, order: OrderRecord, by: Actor) {
  // Compared by identity, so the order must be the record from the shop's table and not a copy.
  if (!held(shop).includes(order)) throw conflict('This order is no longer held.')
  try {
    changeOrder(shop, order, (next) => {
      next.is_held = false
    })
  } catch (error) {
    // A refusal of the change reaches the caller as a conflict with the same message; other errors
    // pass through untouched.
    throw error instanceof Refusal ? conflict(error.message) : error
  }
  // From here on the change has gone through, so a refused release leaves no log entry, notice or
  // booking from these steps.
  log(shop, order, 'status_changed', 'Buyer verified, order released', by)
  announce(shop, order, 'order.placed')
  bookCourierByItself(shop, order, 'online')
}

export default define({
  after: ['orders'],
  seed: seedAssessments,
  routes: {
    'GET /v1/fraud/overview': ({ shop }) => ({ data: overview(shop) }),
    'GET /v1/fraud/assessments': ({ shop, query }) => {
      // Missing score bounds fall back to 0 and 100, the whole range, and both bounds are
      // inclusive.
      const found = newest(shop).filter(
        (one) =>
          matches(query.text('search'), one.phone) &&
          (!query.text('decision') || one.decision === query.text('decision')) &&
          one.trust_score >= (query.number('min_score') ?? 0) &&
          one.trust_score <= (query.number('max_score') ?? 100) &&
          within(shop.dayOf(one.created_at), query.text('from'), query.text('to')),
      )
      return paged(found.map(show), query)
    },
    'GET /v1/fraud/pending': ({ shop, query }) => {
      const { data, meta } = paged(held(shop), query)
      // Only the orders on this page are looked up. One without an assessment gets no key in the
      // answer.
      const scored = newest(shop).filter((one) => data.some((order) => order.id === one.order_id))
      return {
        data: data.map((order) => showOrder(shop, order)),
        meta,
        assessments: Object.fromEntries(scored.map((one) => [one.order_id, show(one)])),
      }
    },
    'POST /v1/fraud/pending/{id}/release': ({ shop, id, user }) => {
      const order = orders(shop).find(id)
      release(shop, order, user)
      return { data: showOrder(shop, order) }
    },
  },
})
