import { useState } from 'react'
import { type DateRange, monthOf } from './days'
import { Month } from './month'

interface CalendarProps {
  /** YYYY-MM-DD; the empty text means that no day is chosen. */
  value?: string
  /** Called with the day, or with the empty text when the chosen day was pressed again. */
  onChange: (day: string) => void
  /** Puts the focus on the chosen day, or on today. */
  autoFocus?: boolean
  /** The first and the last day that can be chosen. */
  bounds?: DateRange
}

/** A month from which one day is chosen. */
export function Calendar({ value = '', onChange, autoFocus, bounds }: CalendarProps) {
  const [month, setMonth] = useState(() => monthOf(value))
  return (
    <Month
      month={month}
      onMonthChange={setMonth}
      chosen={{ from: value, to: value }}
      onPick={(day) => onChange(day === value ? '' : day)}
      autoFocus={autoFocus}
      bounds={bounds}
    />
  )
}
