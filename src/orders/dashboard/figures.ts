/*
 * Holds the wording and the limits of the orders dashboard apart from the components that draw
 * them. The lists name figures by their key in the loaded dashboard data, and the page passes them
 * on to the shared dashboard layout. The small functions below turn a number into a badge variant,
 * a text colour or a short text; the order book, the courier scorecard and the table of waiting
 * orders call them. Nothing here keeps state or reads data itself.
 */
import type { AttentionReason, OrdersDashboard } from '@/data/orders/order-dashboard'
import type { BadgeVariant } from '@/ui/base/badge'
import type { ChartSpec } from '@/ui/figures/chart-card'
import type { FigureSpec } from '@/ui/figures/figure-strip'
import type { HealthSpec } from '@/ui/figures/health-grid'
import type { PerformanceSpec } from '@/ui/figures/performance-grid'

/** What the orders dashboard shows of each figure, and where its rules draw a line. */

type Named<Spec, Part extends keyof OrdersDashboard> = (Spec & { key: keyof OrdersDashboard[Part] & string })[]

/**
 * `Named` ties each key to the `health` part of the dashboard data, so a misspelt key fails to
 * compile. It doesn't ask for completeness: a figure that is added to the data and not listed here
 * raises no error.
 */
export const HEALTH: Named<HealthSpec, 'health'> = [
  {
    key: 'delivery_success',
    label: 'Delivery success',
    help: 'Of the orders that finished their journey in this window, how many actually reached the customer. Orders still in transit are not counted either way.',
  },
  {
    key: 'cancellation_rate',
    label: 'Cancellation rate',
    help: 'Share of orders placed in this window that were cancelled or refunded. Every point here is stock picked, packed and paid for by nobody.',
  },
  {
    key: 'return_rate',
    label: 'Return rate',
    help: 'Share of orders that left the building and came back. On COD this is your single most expensive number — you pay the courier both ways.',
  },
  {
    key: 'collection_rate',
    label: 'Collection rate',
    help: 'Money actually received against the value of the orders placed. Below 100% is normal while orders are still out for delivery; a low figure means cash is stuck in the field.',
  },
  {
    key: 'delivery_days',
    label: 'Time to deliver',
    help: 'Average days from an order being placed to it reaching the customer. Blank when nothing was delivered in the window.',
  },
  {
    key: 'repeat_rate',
    label: 'Repeat customers',
    help: 'Share of the customers who ordered in this window who had ordered from you before. Guest and POS orders carry no customer, so they are excluded.',
  },
]

/**
 * `goodWhenUp` says which direction is good news. It is false for `lost_value` alone, where a rise
 * means that more was cancelled or refunded.
 */
export const PERFORMANCE: Named<PerformanceSpec, 'performance'> = [
  { key: 'orders', label: 'Orders placed', href: '/dashboard/orders', goodWhenUp: true },
  { key: 'revenue', label: 'Revenue', goodWhenUp: true },
  { key: 'collected', label: 'Collected', href: '/dashboard/accounting/payments', goodWhenUp: true },
  { key: 'average_order_value', label: 'Average order', goodWhenUp: true },
  { key: 'lost_value', label: 'Cancelled & refunded', href: '/dashboard/orders', goodWhenUp: false },
]

/**
 * The three figures that count orders say so with `format: 'count'`. The two that are sums of
 * money, `committed_value` and `overdue_value`, leave the format out.
 */
export const POSITION: Named<FigureSpec, 'position'> = [
  {
    key: 'open_orders',
    label: 'Open orders',
    format: 'count',
    help: 'Orders still moving — accepted, not yet cancelled, not yet settled. Drafts are excluded: a draft is a quote, not a commitment.',
  },
  {
    key: 'committed_value',
    label: 'Committed revenue',
    help: 'What those open orders are worth. This is money customers have committed to, not money you hold — the same figure the accounting dashboard calls the forward book.',
  },
  {
    key: 'awaiting_dispatch',
    label: 'Awaiting dispatch',
    format: 'count',
    tone: 'warning',
    help: 'Accepted orders where nothing has left the building yet. This is the queue you control.',
  },
  {
    key: 'in_transit',
    label: 'In transit',
    format: 'count',
    help: 'Out with a courier and not yet delivered. Orders on hold count — the parcel is out there, just stalled.',
  },
  {
    key: 'overdue_value',
    label: 'Overdue',
    tone: 'destructive',
    help: 'Value of open orders past their due date. Orders carry a real due date, so this is genuinely late, not just old.',
  },
]

/**
 * `series` names the values a chart draws: the trend compares two, the others draw one. The page
 * adds the text for an empty chart to every entry, so none is given here.
 */
export const CHARTS: Named<ChartSpec, 'charts'> = [
  {
    key: 'trend',
    title: 'Revenue and collection',
    description:
      'What you sold against what you actually got paid, across the selected range. The gap is money still out in the field.',
    type: 'line',
    series: ['revenue', 'collected'],
    height: 300,
    className: 'xl:col-span-2',
  },
  {
    key: 'orders_trend',
    title: 'Orders placed',
    description: 'Order count over the selected range, on its own scale.',
    type: 'bar',
    series: ['orders'],
  },
  {
    key: 'fulfillment',
    title: 'Where orders are',
    description: 'Fulfilment status of every order placed in the range — the shape of your delivery pipeline.',
    type: 'donut',
    series: ['orders'],
  },
  {
    key: 'channels',
    title: 'Where orders come from',
    description: 'Revenue by channel. The smallest ones group together.',
    type: 'donut',
    series: ['revenue'],
  },
  {
    key: 'hours',
    title: 'When customers order',
    description: 'Orders by hour of day, server time. Staff the phones when the bars are tall.',
    type: 'bar',
    series: ['orders'],
  },
]

/**
 * The Record type demands an entry for every `AttentionReason`, so a new reason in the type fails
 * to compile until it has a label and a variant here. The table of waiting orders reads the pairs
 * by position: label first, then variant.
 */
export const REASONS: Record<AttentionReason, [label: string, variant: BadgeVariant]> = {
  held: ['Held', 'warning'],
  dispatch_failed: ['Dispatch failed', 'destructive'],
  high_risk: ['High risk', 'destructive'],
  duplicate: ['Duplicate?', 'secondary'],
  address_review: ['Check address', 'warning'],
}

/** The badge of an order that has waited so many days; none while that is nothing unusual. */
export function waitingTone(days: number): BadgeVariant | undefined {
  // The higher limit has to be asked first, because 7 days also pass the test for 3. So 2 days
  // give no badge, 3 to 6 a warning, and 7 or more the destructive one.
  if (days >= 7) return 'destructive'
  return days >= 3 ? 'warning' : undefined
}

/**
 * Expects a percentage from 0 to 100, not a fraction: 0.95 would come out as destructive. Both
 * limits belong to the better tone, so exactly 90 is a success and exactly 75 a warning. Pass the
 * rate unrounded, or 89.6 would turn green.
 */
export function successTone(rate: number): BadgeVariant {
  if (rate >= 90) return 'success'
  return rate >= 75 ? 'warning' : 'destructive'
}

/** The colour of the number of orders that wait for a decision. */
export function waitingColor(count: number) {
  // Zero is the one good count. From 1 to 9 the colour warns, and from 10 on it is the destructive
  // one.
  if (count === 0) return 'text-success'
  return count < 10 ? 'text-warning' : 'text-destructive'
}

/**
 * Zero hours stand for no average at all, so they read as a dash and not as "0.0d". Otherwise the
 * hours become days with one decimal: 12 / 24 gives "0.5d". Very short times still round down to
 * "0.0d", such as 1 hour.
 */
export const averageTime = (hours: number) => (hours > 0 ? `${(hours / 24).toFixed(1)}d` : '—')
