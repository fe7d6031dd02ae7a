import type { SalesTrendRow } from '@/data/insights/reports'
import { toDay } from '@/ui/date/days'
import { readDate } from '@/ui/format'
import type { TrendFilter, TrendGrouping } from './ranges'

const NOTHING = { orders: 0, revenue: '0', merchandise: '0', paid: '0', cost: '0', profit: '0' }

/** One bucket for each day or month of the range, in their order: the server leaves out those without a sale. */
export function fillTrendGaps(buckets: SalesTrendRow[], { group_by, from, to }: TrendFilter): SalesTrendRow[] {
  const [day, end] = [readDate(from), readDate(to)]
  if (!day || !end) return buckets
  const byMonth = group_by === 'month'
  const found = new Map(buckets.map((bucket) => [bucket.period, bucket]))
  const filled: SalesTrendRow[] = []
  if (byMonth) day.setDate(1)
  while (day <= end) {
    const period = toDay(day).slice(0, byMonth ? 7 : 10)
    filled.push(found.get(period) ?? { period, ...NOTHING })
    if (byMonth) day.setMonth(day.getMonth() + 1)
    else day.setDate(day.getDate() + 1)
  }
  return filled
}

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** "Mar" for a month, "3/7" for the seventh of March. */
export function trendLabel(period: string, grouping: TrendGrouping): string {
  const parts = period.split('-').map(Number)
  if (grouping === 'month' && parts.length >= 2) return MONTHS[parts[1] - 1] ?? period
  return parts.length === 3 ? `${parts[1]}/${parts[2]}` : period
}
