/*
 * Answers the sales dashboard with one object of health metrics, comparisons, open orders, charts
 * and courier scores. The period asked for and the one it is compared with go through the same
 * collecting step, and the health, charts and courier scores all read the result of the current
 * one, so they agree on which orders belong to it. Orders belong to the shop's day on which they
 * were created, payments to the day on which they were paid. Open orders and those that need
 * attention come from the order book instead, which is asked for the shop as a whole and not for
 * the period.
 */
import type { ChartData, Period } from '@/data/insights/reports-figures'
import type { AttentionReason, CourierScore, OrdersDashboard } from '@/data/orders/order-dashboard'
import { fulfillmentStatusLabel, orderSourceLabel } from '@/data/orders/order-wording'
import { DAY, HOUR } from '@/lib/time'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { sum } from '../core/money'
import { within } from '../core/query'
import { shopTime } from '../core/shop-time'
import type { Shop } from '../core/world'
import { metric } from '../engines/insights/health'
import { percent, performance, periodOf, stepsOf } from '../engines/insights/periods'
import { bookOf, showWaiting, waitingOrders } from '../engines/orders/order-book'
import { consignments, couriers } from '../records/delivery'
import { worthOf } from '../records/order-worth'
import { duesOf, fulfillmentOf, isLost, type OrderRecord, placedOrders } from '../records/orders'

const totalOf = (orders: OrderRecord[]) => sum(orders.map(worthOf))
const paidOf = (orders: OrderRecord[]) => sum(orders.map((order) => duesOf(order).paid))
/**
 * An empty list gives null, so that "nothing to measure" stays apart from a mean of 0; each caller
 * decides what to show for it.
 */
const mean = (values: number[]) => (values.length ? values.reduce((a, b) => a + b, 0) / values.length : null)
/**
 * Keeps one decimal and passes null through: 2.345 becomes 23.45, rounds to 23 and comes back as
 * 2.3.
 */
const rounded = (value: number | null) => (value === null ? null : Math.round(value * 10) / 10)

/** Parcels of these orders that reached their customer, with the time since a moment of their order or themselves. */
const deliveredOf = (shop: Shop, orders: OrderRecord[]) =>
  consignments(shop)
    .where((parcel) => parcel.delivered_at !== null)
    .flatMap((parcel) => {
      // A parcel whose order is not among those given is dropped, which is how the caller's period
      // limits the parcels. An order with two delivered parcels gives two entries, so both count
      // in a mean.
      const order = orders.find((one) => one.id === parcel.order_id)
      return order ? [{ order, at: Date.parse(parcel.delivered_at ?? '') }] : []
    })

/**
 * Collects what one period is made of. The kept orders are the placed ones that are not lost, and
 * revenue is the worth of the kept ones alone.
 */
function figuresOf(shop: Shop, from: string, to: string) {
  const isIn = (moment: string | null) => moment !== null && within(shop.dayOf(moment), from, to)
  const all = placedOrders(shop)
  const placed = all.filter((order) => isIn(order.created_at))
  const kept = placed.filter((order) => !isLost(order))
  // Payments are looked for in all placed orders, not only in those of the period: money that
  // comes in today for an order of last month is collected today. Collected can therefore be more
  // than revenue. Pending payments do not count yet.
  const payments = all.flatMap((order) => order.payments).filter((one) => one.status !== 'pending' && isIn(one.paid_at))
  return { placed, kept, payments, revenue: totalOf(kept), collected: sum(payments.map((payment) => payment.amount)) }
}

type Figures = ReturnType<typeof figuresOf>

/**
 * Works from orders placed in the period, by their fulfillment status as it is now, so a parcel
 * that arrives after the period has ended still counts for it. Pickups stay out of the rates for
 * delivery and returns, but count for cancellations, collection and repeat buyers.
 */
function healthOf(shop: Shop, { placed, kept, revenue }: Figures, from: string): OrdersDashboard['health'] {
  const parcels = placed.filter((order) => order.fulfillment_type === 'delivery')
  const countOf = (...statuses: string[]) => parcels.filter((order) => statuses.includes(fulfillmentOf(order))).length
  const arrived = countOf('delivered', 'partial_delivered')
  const returned = countOf('returned')
  // An order without a customer adds nothing, because flatMap flattens the empty list away, and
  // the set counts a buyer with three orders once.
  const buyers = [...new Set(placed.flatMap((order) => order.customer_id ?? []))]
  // Only an order from before the first day makes a buyer a returning one; two orders inside the
  // period do not. The days are compared as text, which works because year, month and day stand in
  // that order.
  const before = new Set(
    placedOrders(shop).flatMap((order) => (shop.dayOf(order.created_at) < from ? (order.customer_id ?? []) : [])),
  )
  const days = mean(deliveredOf(shop, placed).map(({ order, at }) => (at - Date.parse(order.created_at)) / DAY))
  // With 18 arrived, 2 returned and 5 still on their way, delivery success is 18 of 20, or 90
  // percent, while the return rate is 2 of 25, or 8 percent: parcels on their way count only for
  // the second.
  return {
    delivery_success: metric(percent(arrived, arrived + returned), 'percent', 90, 75),
    cancellation_rate: metric(percent(placed.length - kept.length, placed.length), 'percent', 5, 12),
    return_rate: metric(percent(returned, arrived + returned + countOf('shipped', 'on_hold')), 'percent', 5, 12),
    collection_rate: metric(percent(paidOf(kept), revenue), 'percent', 80, 50),
    delivery_days: metric(rounded(days), 'days', 3, 5),
    repeat_rate: metric(percent(buyers.filter((id) => before.has(id)).length, buyers.length), 'percent', 30, 15),
  }
}

/** One bar or slice for each key that occurs, the largest first. */
function chartOf(
  name: string,
  orders: OrderRecord[],
  keyOf: (order: OrderRecord) => string,
  measure = totalOf,
): ChartData {
  // The text of the label is the key, so orders whose labels read the same share one slice.
  const labels = [...new Set(orders.map(keyOf))]
  const slices = labels.map((label) => ({ label, value: measure(orders.filter((order) => keyOf(order) === label)) }))
  // Sorts the label and value pairs together, so that the two lists taken from them below still
  // match by position. Equal values keep the order in which their labels first occurred.
  slices.sort((a, b) => b.value - a.value)
  return { labels: slices.map((one) => one.label), series: { [name]: slices.map((one) => one.value) } }
}

function chartsOf(shop: Shop, { placed, kept, payments }: Figures, period: Period): OrdersDashboard['charts'] {
  const count = (orders: OrderRecord[]) => orders.length
  // A period without orders gets no steps at all, so its series are empty lists and not rows of
  // zeros.
  const steps = placed.length > 0 ? stepsOf(period) : []
  // A step is the beginning of a day: "2024-02" would take in all of February, "2024-02-01" just
  // that day. This way one test serves both coarse and fine steps.
  const isAt = (moment: string | null, step: string) => moment !== null && shop.dayOf(moment).startsWith(step)
  const along = (value: (step: string) => number) => steps.map(value)
  const hours = placed.length > 0 ? Array.from({ length: 24 }, (_, hour) => String(hour).padStart(2, '0')) : []
  // Characters 11 and 12 of the shop's own time are the hour, so "2024-02-01 09:30" gives "09".
  // The labels are padded to two digits to match it.
  const hourOf = (order: OrderRecord) => shopTime(shop, new Date(order.created_at)).slice(11, 13)
  return {
    trend: {
      labels: steps,
      series: {
        revenue: along((step) => totalOf(kept.filter((order) => isAt(order.created_at, step)))),
        collected: along((step) => sum(payments.filter((one) => isAt(one.paid_at, step)).map((one) => one.amount))),
      },
    },
    orders_trend: {
      labels: steps,
      series: { orders: along((step) => placed.filter((order) => isAt(order.created_at, step)).length) },
    },
    fulfillment: chartOf('orders', placed, (order) => fulfillmentStatusLabel(fulfillmentOf(order)), count),
    channels: chartOf('revenue', kept, (order) => orderSourceLabel(order.channel ?? order.source ?? 'other')),
    hours: {
      labels: hours.map((hour) => `${hour}:00`),
      series: { orders: hours.map((hour) => placed.filter((order) => hourOf(order) === hour).length) },
    },
  }
}

/**
 * Scores couriers by the parcels of orders placed in the period, whenever the parcels themselves
 * moved. A courier without any such parcel drops out, and the one with the most comes first.
 */
function scorecard(shop: Shop, { placed }: Figures): CourierScore[] {
  const ids = new Set(placed.map((order) => order.id))
  return couriers(shop)
    .all()
    .map(({ id, name }) => {
      const parcels = consignments(shop).where((one) => one.courier_id === id && ids.has(one.order_id))
      const delivered = parcels.filter((parcel) => parcel.status === 'delivered')
      // Hours from dispatch to delivery. An empty text parses to NaN, which would spread to the
      // whole mean, so a delivered parcel needs both of its moments.
      const took = delivered.map(
        (one) => (Date.parse(one.delivered_at ?? '') - Date.parse(one.dispatched_at ?? '')) / HOUR,
      )
      return {
        courier_id: id,
        name,
        assigned: parcels.length,
        delivered: delivered.length,
        delivered_rate: percent(delivered.length, parcels.length) ?? 0,
        avg_delivery_hours: rounded(mean(took)) ?? 0,
      }
    })
    .filter((score) => score.assigned > 0)
    .sort((a, b) => b.assigned - a.assigned)
}

function dashboard({ shop, query }: Call): OrdersDashboard {
  const period = periodOf(shop, query)
  const now = figuresOf(shop, period.from, period.to)
  const before = figuresOf(shop, period.compare_from, period.compare_to)
  const { open, awaiting_dispatch, stages, overdue } = bookOf(shop)
  const waiting = waitingOrders(shop)
  // An order that waits for two reasons counts under both, so the counts by reason can add up to
  // more than the total.
  const countOf = (reason: AttentionReason) => waiting.filter((one) => one.reasons.includes(reason)).length
  // The divisor is at least 1, so that a period without kept orders has an average of 0 and not
  // NaN.
  const averageOf = ({ revenue, kept }: Figures) => revenue / Math.max(1, kept.length)
  // Lost orders are not part of revenue, so what they would have brought is added up here from
  // their totals.
  const lostOf = ({ placed }: Figures) => sum(placed.filter(isLost).map((order) => order.total))
  return {
    period,
    health: healthOf(shop, now, period.from),
    performance: {
      orders: performance('count', now.placed.length, before.placed.length),
      revenue: performance('money', now.revenue, before.revenue),
      collected: performance('money', now.collected, before.collected),
      average_order_value: performance('money', averageOf(now), averageOf(before)),
      lost_value: performance('money', lostOf(now), lostOf(before)),
    },
    book: {
      attention: {
        total: waiting.length,
        held: countOf('held'),
        high_risk: countOf('high_risk'),
        dispatch_failed: countOf('dispatch_failed'),
        address_review: countOf('address_review'),
        duplicates: countOf('duplicate'),
      },
      total: { count: open.count },
      stages: { ...stages, not_shipped: awaiting_dispatch },
      overdue,
    },
    position: {
      open_orders: open.count,
      committed_value: open.value,
      awaiting_dispatch: awaiting_dispatch.count,
      in_transit: stages.in_transit.count,
      overdue_value: overdue.value,
    },
    charts: chartsOf(shop, now, period),
    attention: waiting.map((one) => showWaiting(shop, one)),
    couriers: scorecard(shop, now),
  }
}

export default define({
  routes: { 'GET /v1/sales/dashboard': (call) => ({ data: dashboard(call) }) },
})
