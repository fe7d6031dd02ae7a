import type { EntryKind } from '@/data/books/accounting'
import type { AccountingDashboard, OutstandingEntry } from '@/data/books/accounting-dashboard'
import type { ChartData } from '@/data/insights/reports-figures'
import { DAY } from '@/lib/time'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { within } from '../core/query'
import type { Shop } from '../core/world'
import {
  bookedEntries,
  cashPostings,
  categoryNamed,
  isTrade,
  partyNamed,
  postedIn,
  receivable,
  resultByCategory,
  resultOf,
} from '../engines/books/book-figures'
import { heldByCouriers } from '../engines/delivery/courier-cash'
import { metric } from '../engines/insights/health'
import { percent, performance, periodOf, stepsOf } from '../engines/insights/periods'
import { bookOf } from '../engines/orders/order-book'
import { isOpening, type Posting, postings } from '../records/books'
import { placedOrders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'
import { settings } from '../records/settings'
import { position } from './cashbook'

/** What the books say about some days. */
function figuresOf(shop: Shop, from: string, to: string) {
  const isIn = (day: string) => within(day, from, to)
  const billed = bookedEntries(shop, 'income').filter(({ entry }) => isIn(entry.date) && !isOpening(entry))
  const posted = postedIn(shop, from, to)
  const moved = cashPostings(shop).filter((row) => isIn(row.occurred_on) && row.type !== 'capital')
  return {
    ...resultOf(posted),
    posted,
    goods: resultOf(posted.filter(isTrade)),
    billed: sum(billed.map((one) => one.total)),
    paid: sum(billed.map((one) => one.paid)),
    collected: sum(moved.map(({ lines }) => Math.max(0, lines.cash ?? 0))),
    spent: sum(moved.map(({ lines }) => Math.max(0, -(lines.cash ?? 0)))),
    orders: placedOrders(shop).filter((order) => isIn(shop.dayOf(order.created_at))).length,
  }
}

function healthOf(now: ReturnType<typeof figuresOf>, days: number, { total_balance, total_receivable }: Position) {
  const burn = (now.spent - now.collected) / days
  const dso = days >= 30 && now.income > 0 ? Math.round((cents(total_receivable) / now.income) * days) : null
  return {
    net_margin: metric(percent(now.net, now.income), 'percent', 10, 0),
    gross_margin: metric(percent(now.goods.net, now.goods.income), 'percent', 30, 15),
    expense_ratio: metric(percent(now.expense, now.income), 'percent', 70, 100),
    collection_rate: metric(percent(now.paid, now.billed), 'percent', 80, 50),
    dso: metric(dso, 'days', 15, 45),
    runway: metric(burn > 0 ? Math.round(cents(total_balance) / burn) : null, 'days', 90, 30),
  }
}

type Position = AccountingDashboard['position']

function futureRevenue(shop: Shop): AccountingDashboard['future_revenue'] {
  const { open: total, stages, overdue } = bookOf(shop)
  return {
    recognition_point: settings(shop).revenue_recognition_point,
    order_book: { total, stages, overdue },
    invoiced: {
      due: money(receivable(shop)),
      with_courier: money(heldByCouriers(shop)),
    },
  }
}

const SHOWN_CATEGORIES = 6

/** The largest categories; the small ones fold into "Other". */
function byCategory(shop: Shop, rows: Posting[], kind: EntryKind): ChartData {
  const sorted = resultByCategory(shop, rows).filter((one) => one.kind === kind && one.amount > 0)
  const rest = sum(sorted.slice(SHOWN_CATEGORIES).map(({ amount }) => amount))
  const shown = [...sorted.slice(0, SHOWN_CATEGORIES), ...(rest > 0 ? [{ category: 'Other', amount: rest }] : [])]
  return { labels: shown.map(({ category }) => category), series: { amount: shown.map(({ amount }) => amount) } }
}

const AGES = [
  { label: '0–7 days', from: 0, to: 7 },
  { label: '8–30 days', from: 8, to: 30 },
  { label: '31–60 days', from: 31, to: 60 },
  { label: 'Over 60 days', from: 61, to: Number.POSITIVE_INFINITY },
]

/** What stays due of one kind, the oldest first. */
function outstanding(shop: Shop, kind: EntryKind): OutstandingEntry[] {
  return bookedEntries(shop, kind)
    .filter((one) => one.due > 0)
    .reverse()
    .map(({ entry, total, due, status, isLocked }) => ({
      id: entry.id,
      date: entry.date,
      reference_number: entry.reference_number,
      note: entry.note,
      category: categoryNamed(shop, entry.category_id)?.name ?? null,
      party: partyNamed(shop, entry.party_id),
      days_outstanding: Math.round((Date.parse(shop.today()) - Date.parse(entry.date)) / DAY),
      total: money(total),
      due: money(due),
      status,
      awaits_approval: isLocked,
    }))
}

function agedBy(rows: OutstandingEntry[]) {
  return AGES.map(({ from, to }) =>
    sum(rows.filter(({ days_outstanding: days }) => days >= from && days <= to).map((row) => row.due)),
  )
}

function methodBalances(shop: Shop): ChartData {
  const methods = paymentMethods(shop).all()
  const balance = methods.map(({ id }) =>
    sum(
      postings(shop)
        .all()
        .flatMap(({ splits, lines }) =>
          splits
            .filter((split) => split.payment_method_id === id)
            .map((split) => Math.sign(lines.cash ?? 0) * cents(split.amount)),
        ),
    ),
  )
  return { labels: methods.map((method) => method.label), series: { balance } }
}

function dashboard({ shop, query }: Call): AccountingDashboard {
  const period = periodOf(shop, query)
  const now = figuresOf(shop, period.from, period.to)
  const before = figuresOf(shop, period.compare_from, period.compare_to)
  const current = position(shop)
  const receivables = outstanding(shop, 'income')
  const payables = outstanding(shop, 'expense')
  const steps = stepsOf(period)
  const results = steps.map((step) => resultOf(now.posted.filter((row) => row.occurred_on.startsWith(step))))
  const along = (name: 'income' | 'expense' | 'net') => results.map((result) => result[name])
  return {
    period,
    health: healthOf(now, period.days, current),
    performance: {
      income: performance('money', now.income, before.income),
      expense: performance('money', now.expense, before.expense),
      net_profit: performance('money', now.net, before.net),
      collected: performance('money', now.collected, before.collected),
      orders: performance('count', now.orders, before.orders),
    },
    future_revenue: futureRevenue(shop),
    position: current,
    charts: {
      trend: {
        labels: steps,
        series: { income: along('income'), expense: along('expense'), net: along('net') },
      },
      aging: {
        labels: AGES.map((age) => age.label),
        series: { receivable: agedBy(receivables), payable: agedBy(payables) },
      },
      method_balances: methodBalances(shop),
      income_by_category: byCategory(shop, now.posted, 'income'),
      expense_by_category: byCategory(shop, now.posted, 'expense'),
    },
    receivables,
    payables,
  }
}

export default define({
  routes: { 'GET /v1/accounting/dashboard': (call) => ({ data: dashboard(call) }) },
})
