import { Clock } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { hourText } from './days'
import { PlainSelect } from './plain-select'

const two = (number: number) => String(number).padStart(2, '0')

const HOURS = Array.from({ length: 24 }, (_, hour) => two(hour))
/** Every five minutes, and the last one of an hour, at which days end. */
const MINUTES = [...Array.from({ length: 12 }, (_, index) => two(index * 5)), '59']

interface TimeChoiceProps extends Omit<ComponentPropsWithRef<'select'>, 'value' | 'onChange' | 'className'> {
  /** HH:MM, counted to 24. */
  value: string
  onChange: (time: string) => void
}

/** A time of day, as hour and minute. What a field gives its control belongs to the hour. */
export function TimeChoice({ value, onChange, ...field }: TimeChoiceProps) {
  const [hour, minute = '00'] = value.split(':')
  const minutes = MINUTES.includes(minute) ? MINUTES : [...MINUTES, minute].sort()
  return (
    <span className="flex items-center gap-1">
      <Clock aria-hidden className="mr-1 size-4 shrink-0 text-muted-text" />
      <PlainSelect {...field} value={hour} onChange={({ target }) => onChange(`${target.value}:${minute}`)}>
        {HOURS.map((one) => (
          <option key={one} value={one}>
            {hourText(one)}
          </option>
        ))}
      </PlainSelect>
      <PlainSelect
        aria-label="Minutes"
        disabled={field.disabled}
        value={minute}
        onChange={({ target }) => onChange(`${hour}:${target.value}`)}
      >
        {minutes.map((one) => (
          <option key={one} value={one}>
            :{one}
          </option>
        ))}
      </PlainSelect>
    </span>
  )
}
