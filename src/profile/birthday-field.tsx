import { Cake, CalendarDays } from 'lucide-react'
import { useState } from 'react'
import { Field } from '@/ui/base/field'
import { DateTrigger, type DateTriggerProps } from '@/ui/date/date-trigger'
import { monthOf, toDay } from '@/ui/date/days'
import { Month } from '@/ui/date/month'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { ageOn, readBirthday } from './birthday'

const OLDEST = 100
/** Where the calendar opens without a date: among the years in which most users were born. */
const USUAL = 25

interface BirthdayFieldProps {
  /** YYYY-MM-DD, or the empty text. */
  value: string
  onChange: (day: string) => void
  error?: string
}

export function BirthdayField({ value, onChange, error }: BirthdayFieldProps) {
  const birthday = readBirthday(value)
  const Icon = birthday ? Cake : CalendarDays
  return (
    <Field
      label="Date of birth"
      error={error}
      hint={
        <span className="flex items-center gap-1.5">
          <Icon aria-hidden className="size-3.5" />
          {birthday ? `${ageOn(new Date(), birthday)} years old` : "We'll never share your birthday"}
        </span>
      }
    >
      <BirthdayPicker value={value} birthday={birthday} onPick={onChange} />
    </Field>
  )
}

interface BirthdayPickerProps extends DateTriggerProps {
  value: string
  birthday?: Date
  onPick: (day: string) => void
}

function BirthdayPicker({ value, birthday, onPick, ...trigger }: BirthdayPickerProps) {
  const [open, setOpen] = useState(false)
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>
        <DateTrigger {...trigger} placeholder="Pick a date">
          {birthday?.toLocaleDateString('en-US', { dateStyle: 'long' })}
        </DateTrigger>
      </PopoverTrigger>
      <PopoverContent align="start" className="w-70 p-3">
        <BirthdayCalendar
          value={birthday ? value : ''}
          onPick={(day) => {
            onPick(day)
            setOpen(false)
          }}
        />
      </PopoverContent>
    </Popover>
  )
}

/** Pressing the chosen day clears it. */
function BirthdayCalendar({ value, onPick }: Pick<BirthdayPickerProps, 'value' | 'onPick'>) {
  const today = new Date()
  const [month, setMonth] = useState(() => (value ? monthOf(value) : new Date(today.getFullYear() - USUAL, 0, 1)))
  return (
    <Month
      month={month}
      onMonthChange={setMonth}
      chosen={{ from: value, to: value }}
      onPick={(day) => onPick(day === value ? '' : day)}
      bounds={{ from: `${today.getFullYear() - OLDEST}-01-01`, to: toDay(today) }}
      autoFocus
    />
  )
}
