import type { PerformanceMetric, Period } from '@/data/insights/reports-figures'
import { DAY } from '@/lib/time'
import { addDays } from '../../core/clock'
import { cents, money } from '../../core/money'
import type { Query } from '../../core/query'
import type { Shop } from '../../core/world'

/** The days that a dashboard is asked for, the last 30 unless told, with the equally long period before. */
export function periodOf(shop: Shop, query: Query): Period {
  const to = query.text('to') ?? shop.today()
  const from = query.text('from') ?? addDays(to, -29)
  const days = Math.round((Date.parse(to) - Date.parse(from)) / DAY) + 1
  return { from, to, days, compare_from: addDays(from, -days), compare_to: addDays(from, -1) }
}

/** A figure of the period with its change against the period before. Less of a loss than before is a rise. */
export const performance = (unit: PerformanceMetric['unit'], now: number, before: number): PerformanceMetric => ({
  value: unit === 'money' ? money(now) : now,
  unit,
  change: before === 0 ? null : Math.round(((now - before) / Math.abs(before)) * 1000) / 10,
})

/** A share in percent with one decimal; null of nothing. */
export const percent = (part: number, whole: number) =>
  whole > 0 ? cents(Math.round((part / whole) * 1000) / 10) : null

/** The days of a period, or its months when there are many, each with the beginning by which dates belong to it. */
export function stepsOf({ from, to, days }: Period) {
  const all = Array.from({ length: days }, (_, index) => addDays(from, index))
  return days <= 62 ? all : [...new Set([...all, to].map((day) => day.slice(0, 7)))]
}
