/*
 * Holds the ranges that the reader can choose from, and turns one into the dates and the grouping
 * of a report request.
 */
import type { ReportParams } from '@/data/insights/reports'
import { daysBack } from '@/ui/date/days'

export interface PerformanceRange {
  label: string
  /**
   * Counted back from today with both ends included: 7 asks for eight days, from a week ago to
   * today.
   */
  days: number
  grouping: TrendGrouping
}

export type TrendGrouping = 'day' | 'month'

export type TrendFilter = Pick<ReportParams, 'from' | 'to'> & { group_by: TrendGrouping }

/** The first is shown when the page opens. */
export const PERFORMANCE_RANGES: PerformanceRange[] = [
  { label: 'All', days: 365, grouping: 'month' },
  { label: '1W', days: 7, grouping: 'day' },
  { label: '15D', days: 15, grouping: 'day' },
  { label: '1M', days: 30, grouping: 'day' },
  { label: '3M', days: 90, grouping: 'day' },
  { label: '6M', days: 180, grouping: 'month' },
]

/** What a range asks for today. */
export const filterOf = ({ days, grouping }: PerformanceRange): TrendFilter => ({
  group_by: grouping,
  from: daysBack(days),
  to: daysBack(0),
})
