/*
 * Describes the figures of the accounting dashboard and reads them in one request for an optional
 * span of dates. Each pair of dates is cached on its own, and the figures of the previous pair
 * stay on display while the next ones load.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import type { ChartData, HealthMetric, PerformanceMetric, Period } from '@/data/insights/reports-figures'
import { queryString } from '@/data/query'
import { readData } from './accounting'
import type { AccountingEntry } from './entries'

/** The books as of a period: ratios, changes and what is still on its way. */
export interface AccountingDashboard {
  period: Period
  health: Record<'net_margin' | 'gross_margin' | 'expense_ratio' | 'collection_rate' | 'dso' | 'runway', HealthMetric>
  performance: Record<'income' | 'expense' | 'net_profit' | 'collected' | 'orders', PerformanceMetric>
  future_revenue: {
    recognition_point: string
    order_book: {
      total: ValueAndCount
      stages: Record<'not_shipped' | 'in_transit' | 'delivered', ValueAndCount>
      overdue: ValueAndCount
    }
    invoiced: { due: string; with_courier: string }
  }
  position: Record<
    'total_balance' | 'total_receivable' | 'total_payable' | 'inventory_value' | 'net_working_capital',
    string
  >
  charts: Record<'trend' | 'aging' | 'method_balances' | 'income_by_category' | 'expense_by_category', ChartData>
  receivables: OutstandingEntry[]
  payables: OutstandingEntry[]
}

/**
 * The value is a string and the count a number: convert the value before adding, since + would
 * join the texts.
 */
interface ValueAndCount {
  value: string
  count: number
}

/**
 * Shared by receivables and payables; the party and the category may each be null, so a row must
 * do without them.
 */
export interface OutstandingEntry
  extends Pick<AccountingEntry, 'id' | 'reference_number' | 'note' | 'status' | 'awaits_approval'> {
  date: string
  /** The category's name. */
  category: string | null
  party: { name: string } | null
  days_outstanding: number
  total: string
  due: string
}

/**
 * A missing date is null in the key but undefined in the query. While placeholder figures are
 * shown, the period inside the data is still the earlier one, not the one asked for.
 */
export const useAccountingDashboard = ({ from, to }: { from?: string; to?: string } = {}) =>
  useQuery({
    queryKey: ['accounting-dashboard', from ?? null, to ?? null],
    queryFn: () => readData<AccountingDashboard>(`dashboard${queryString({ from, to })}`),
    placeholderData: keepPreviousData,
  })
