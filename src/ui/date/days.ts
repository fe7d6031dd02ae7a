import { now } from '@/lib/clock'
import { localText, readDate, shopNow } from '@/ui/format'

/** Calendar days, YYYY-MM-DD. An absent end is open. */
export interface DateRange {
  from?: string
  to?: string
}

export const toDay = (date: Date) => localText(date).slice(0, 10)

/** The day that it is in the shop, by which its lists, reports and books count, wherever this device may be. */
export const today = () => shopNow().slice(0, 10)

const startOfToday = () => readDate(today()) ?? now()

/** The first day of the month that holds the given day, or today, or lies some months after it. */
export function monthOf(day?: string, later = 0): Date {
  const date = readDate(day) ?? startOfToday()
  return new Date(date.getFullYear(), date.getMonth() + later, 1)
}

export function daysBack(count: number) {
  const date = startOfToday()
  date.setDate(date.getDate() - count)
  return toDay(date)
}

const monthsBack = (count: number) => toDay(monthOf(undefined, -count))

export interface QuickRange {
  label: string
  from: () => string
}

export const PICKER_RANGES: QuickRange[] = [
  { label: 'Today', from: () => daysBack(0) },
  { label: 'Last 3 Days', from: () => daysBack(2) },
  { label: 'Last 7 Days', from: () => daysBack(6) },
  { label: 'Last 10 Days', from: () => daysBack(9) },
  { label: 'Last 3 Months', from: () => monthsBack(3) },
  { label: 'Last 6 Months', from: () => monthsBack(6) },
  { label: 'Last 1 Year', from: () => monthsBack(12) },
]

export const DASHBOARD_RANGES: QuickRange[] = [
  { label: 'Today', from: () => daysBack(0) },
  { label: '7 days', from: () => daysBack(6) },
  { label: '30 days', from: () => daysBack(29) },
  { label: 'This month', from: () => monthsBack(0) },
]

/** A quick range runs to today, whenever that is asked. */
export const toRange = ({ from }: QuickRange): DateRange => ({ from: from(), to: daysBack(0) })

/** The range after a day was pressed: its second end, or the start of a new range. */
export function pickDay({ from, to }: DateRange, day: string): DateRange {
  if (!from || to) return { from: day }
  return day < from ? { from: day, to: from } : { from, to: day }
}

/** A day as the pickers write it: in the way of this device, whatever the shop's settings are. */
export function dayText(day?: string): string | undefined {
  const date = readDate(day)
  return date?.toLocaleDateString(undefined, { day: '2-digit', month: 'short', year: 'numeric' })
}

/** A time of day in the same way, of a text such as 2026-10-01T18:30. */
export const timeText = (time: string) =>
  readDate(time)?.toLocaleTimeString(undefined, { hour: 'numeric', minute: '2-digit' })

export const hourText = (hour: string) =>
  readDate(`2000-01-01T${hour}:00`)?.toLocaleTimeString(undefined, { hour: 'numeric' })

export function rangeText({ from, to }: DateRange): string | undefined {
  const [start, end] = [dayText(from), dayText(to)]
  return start || end ? `${start ?? '…'} – ${end ?? '…'}` : undefined
}
