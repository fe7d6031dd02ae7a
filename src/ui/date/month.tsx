import { useQuery } from '@tanstack/react-query'
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import type { DateRange } from './days'
import type { MonthDaysProps } from './month-days'
import { PlainSelect } from './plain-select'

/** One month of a calendar, with the ways to another one. */
export function Month(props: MonthDaysProps) {
  return (
    <div className="grid content-start gap-2">
      <MonthHeader month={props.month} onMonthChange={props.onMonthChange} bounds={props.bounds} />
      <Days {...props} />
    </div>
  )
}

/** The days bring a library of their own, which arrives when the first calendar opens. */
function Days(props: MonthDaysProps) {
  const code = useQuery({
    queryKey: ['month-days'],
    queryFn: () => import('./month-days'),
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (code.data) return <code.data.MonthDays {...props} />
  if (code.isLoadingError) {
    return <LoadFailed form="notice" what="The calendar" read={code} />
  }
  return <Skeleton className="h-72 md:h-61" />
}

const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
]

/** Ten years back and four ahead unless bounds say else, and as far as the shown year when that lies outside. */
function yearsAround(shown: number, { from, to }: DateRange = {}) {
  const now = new Date().getFullYear()
  const first = Math.min(shown, from ? Number(from.slice(0, 4)) : now - 10)
  const last = Math.max(shown, to ? Number(to.slice(0, 4)) : now + 4)
  return Array.from({ length: last - first + 1 }, (_, index) => first + index)
}

function MonthHeader({
  month: shown,
  onMonthChange,
  bounds,
}: Pick<MonthDaysProps, 'month' | 'onMonthChange' | 'bounds'>) {
  const year = shown.getFullYear()
  const month = shown.getMonth()
  const show = (newYear: number, newMonth: number) => onMonthChange(new Date(newYear, newMonth, 1))
  return (
    <div className="flex items-center justify-between">
      <Button variant="ghost" size="icon-sm" aria-label="Previous month" onClick={() => show(year, month - 1)}>
        <ChevronLeft aria-hidden />
      </Button>
      <div className="flex items-center">
        <PlainSelect aria-label="Month" value={month} onChange={(event) => show(year, Number(event.target.value))}>
          {MONTHS.map((name, index) => (
            <option key={name} value={index}>
              {name}
            </option>
          ))}
        </PlainSelect>
        <PlainSelect aria-label="Year" value={year} onChange={(event) => show(Number(event.target.value), month)}>
          {yearsAround(year, bounds).map((option) => (
            <option key={option}>{option}</option>
          ))}
        </PlainSelect>
      </div>
      <Button variant="ghost" size="icon-sm" aria-label="Next month" onClick={() => show(year, month + 1)}>
        <ChevronRight aria-hidden />
      </Button>
    </div>
  )
}
