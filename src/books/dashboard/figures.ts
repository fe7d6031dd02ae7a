import type { AccountingDashboard } from '@/data/books/accounting-dashboard'
import type { ChartSpec } from '@/ui/figures/chart-card'
import type { FigureSpec } from '@/ui/figures/figure-strip'
import type { HealthSpec } from '@/ui/figures/health-grid'
import type { PerformanceSpec } from '@/ui/figures/performance-grid'
import { getCurrencySymbol } from '@/ui/format'

/** What the accounting dashboard shows of each figure. */

type Named<Spec, Part extends keyof AccountingDashboard> = (Spec & { key: keyof AccountingDashboard[Part] & string })[]

/** Money in them is the shop's. */
export const healthSpecs = (): Named<HealthSpec, 'health'> => [
  {
    key: 'net_margin',
    label: 'Net margin',
    help: `Of every ${getCurrencySymbol()}100 billed, what is left after expenses. Below zero means the period ran at a loss.`,
  },
  {
    key: 'gross_margin',
    label: 'Gross margin',
    help: 'Product markup only — sales revenue minus what the stock cost you. Ignores rent, salaries and other overheads.',
  },
  {
    key: 'expense_ratio',
    label: 'Expense ratio',
    help: 'How much of your billed income the expenses eat. Over 100% means you spent more than you billed.',
  },
  {
    key: 'collection_rate',
    label: 'Collection rate',
    help: 'How much of what you billed in this window you have actually been paid. Low is normal for a COD business early in a window.',
  },
  {
    key: 'dso',
    label: 'Days to collect',
    help: 'At this rate of billing, how many days your current receivable represents. Lower is better. Needs at least a 30-day range — on a shorter window one quiet day distorts it beyond use, so it shows blank instead.',
  },
  {
    key: 'runway',
    label: 'Cash runway',
    help: 'How long the money in hand lasts at the rate cash is actually leaving. Blank while more cash comes in than goes out — there is nothing to run out of.',
  },
]

export const PERFORMANCE: Named<PerformanceSpec, 'performance'> = [
  { key: 'income', label: 'Income billed', href: '/dashboard/accounting/income', goodWhenUp: true },
  { key: 'expense', label: 'Expense billed', href: '/dashboard/accounting/expenses', goodWhenUp: false },
  { key: 'net_profit', label: 'Net profit', goodWhenUp: true },
  { key: 'collected', label: 'Cash collected', href: '/dashboard/accounting/payments', goodWhenUp: true },
  { key: 'orders', label: 'Orders', href: '/dashboard/orders', goodWhenUp: true },
]

export const POSITION: Named<FigureSpec, 'position'> = [
  {
    key: 'total_balance',
    label: 'Money in hand',
    help: 'Opening balance plus every payment method — cash in minus cash out. What you could spend right now.',
  },
  {
    key: 'total_receivable',
    label: 'Owed to you',
    tone: 'warning',
    help: 'Billed but not yet collected, across every income record. Includes money still sitting with a courier.',
  },
  {
    key: 'total_payable',
    label: 'You owe',
    tone: 'destructive',
    help: 'Recorded when goods are received from a supplier, not when the purchase order is placed. Includes what customers get back, as for a paid order that was cancelled.',
  },
  {
    key: 'inventory_value',
    label: 'Stock at cost',
    help: 'Quantity available × cost price, across every product — straight from Inventory, so it matches the stock reports.',
  },
  {
    key: 'net_working_capital',
    label: 'Working capital',
    tone: 'signed',
    help: '(Money in hand + owed to you + stock) − what you owe suppliers. Short-term only — it does not count loans or equipment, so it is not the value of the business.',
  },
]

export const CHARTS: Named<ChartSpec, 'charts'> = [
  {
    key: 'trend',
    title: 'Income vs expense',
    description: 'Billed income against billed expense, and the net of the two, across the selected range.',
    type: 'line',
    series: ['income', 'expense', 'net'],
    height: 300,
    className: 'xl:col-span-2',
  },
  {
    key: 'aging',
    title: 'Ageing — receivable vs payable',
    description: 'As of today. Outstanding amounts by how long they have been sitting unsettled.',
    type: 'bar',
    series: ['receivable', 'payable'],
    emptyText: 'Nothing outstanding',
  },
  {
    key: 'method_balances',
    title: 'Money in hand by method',
    description: 'As of today. Running balance per payment method, from recorded payment splits.',
    type: 'bar',
    series: ['balance'],
    emptyText: 'No payment methods set up',
  },
  {
    key: 'income_by_category',
    title: 'Income by category',
    description: 'Where income came from in the selected range. Smaller categories fold into Other.',
    type: 'donut',
    series: ['amount'],
  },
  {
    key: 'expense_by_category',
    title: 'Expense by category',
    description: 'Where expense went in the selected range. Smaller categories fold into Other.',
    type: 'donut',
    series: ['amount'],
  },
]

/** The colour of how long something has been due. */
export function ageColor(days: number) {
  if (days > 90) return 'text-destructive'
  if (days > 60) return 'text-warning'
  return days > 30 ? 'text-info' : 'text-muted-text'
}
