import { DayButton, type DayButtonProps, DayPicker, type Modifiers } from 'react-day-picker'
import { cn } from '@/ui/cn'
import { readDate } from '@/ui/format'
import { type DateRange, toDay, today } from './days'

export interface MonthDaysProps {
  month: Date
  /** Called when the arrow keys leave the month. */
  onMonthChange: (month: Date) => void
  /** What is drawn as chosen, in order; a single day is both ends. */
  chosen: DateRange
  onPick: (day: string) => void
  /** Called with the day under the pointer, and with nothing once it has left the days. */
  onHover?: (day?: string) => void
  autoFocus?: boolean
  /** The first and the last day that can be chosen. */
  bounds?: DateRange
}

const oneDay = {
  month_caption: 'sr-only',
  month_grid: 'w-full table-fixed border-separate border-spacing-x-0 border-spacing-y-0.5 text-table',
  weekday: 'h-7 text-small font-normal text-muted-text',
  day: 'h-10 p-0 md:h-8.5',
  hidden: 'invisible',
}

/** A band lies behind the days in between and reaches to the middle of both ends. */
const manyDays = {
  ...oneDay,
  range_start: 'bg-linear-to-r from-transparent from-50% to-primary-soft to-50%',
  range_middle: 'bg-primary-soft',
  range_end: 'bg-linear-to-l from-transparent from-50% to-primary-soft to-50%',
}

/** The days of one month. The only file that needs the calendar library; load it through `Month`. */
export function MonthDays({ month, onMonthChange, chosen, onPick, onHover, autoFocus, bounds = {} }: MonthDaysProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only follows the pointer, the days are buttons
    <div onMouseLeave={() => onHover?.()}>
      <DayPicker
        mode="range"
        selected={{ from: readDate(chosen.from), to: readDate(chosen.to) }}
        onSelect={(_, day) => onPick(toDay(day))}
        onDayMouseEnter={(day) => onHover?.(toDay(day))}
        month={month}
        onMonthChange={onMonthChange}
        today={readDate(today())}
        autoFocus={autoFocus}
        disabled={[
          ...(bounds.from ? [{ before: readDate(bounds.from) as Date }] : []),
          ...(bounds.to ? [{ after: readDate(bounds.to) as Date }] : []),
        ]}
        hideNavigation
        fixedWeeks
        weekStartsOn={0}
        labels={labels}
        formatters={formatters}
        components={components}
        classNames={chosen.from === chosen.to ? oneDay : manyDays}
      />
    </div>
  )
}

/** Holds the number on the button as it stands there, so that it can be spoken to. */
const dayName = (day: Date, { today, selected }: Modifiers) =>
  [today && 'Today', day.toLocaleDateString('en', { dateStyle: 'full' }), selected && 'selected']
    .filter(Boolean)
    .join(', ')

const labels = { labelDayButton: dayName }
const formatters = { formatWeekdayName: (day: Date) => 'SMTWTFS'.charAt(day.getDay()) }

function RoundDay(props: DayButtonProps) {
  const { today, range_start, range_end } = props.modifiers
  return (
    <DayButton
      {...props}
      className={cn(
        'mx-auto grid size-10 place-items-center rounded-full tabular-nums enabled:hover:bg-hover disabled:opacity-40 md:size-8.5',
        today && 'font-semibold text-primary',
        (range_start || range_end) && 'bg-primary font-semibold text-primary-foreground enabled:hover:bg-primary',
      )}
    />
  )
}

const components = { DayButton: RoundDay }
