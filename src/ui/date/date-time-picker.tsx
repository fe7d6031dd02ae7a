import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { Calendar } from './calendar'
import { DateTrigger, type DateTriggerProps } from './date-trigger'
import { dayText, timeText } from './days'
import { TimeChoice } from './time-choice'

interface DateTimePickerProps extends DateTriggerProps {
  /** YYYY-MM-DDTHH:MM; the empty text means that no time is chosen. */
  value: string
  onChange: (value: string) => void
  /** The time that a day gets at first: what ends on a day mostly ends with it. */
  usualTime?: string
  /** Offers no way back to an empty field. */
  required?: boolean
}

/** A field for a time on a calendar day. */
export function DateTimePicker({
  value,
  onChange,
  usualTime = '00:00',
  required,
  placeholder = 'Pick a date',
  ...props
}: DateTimePickerProps) {
  const [open, setOpen] = useState(false)
  const [day, time = usualTime] = value.split('T')
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>
        <DateTrigger {...props} placeholder={placeholder}>
          {day ? `${dayText(day)}, ${timeText(value)}` : undefined}
        </DateTrigger>
      </PopoverTrigger>
      <PopoverContent align="start" className="w-70 p-3">
        <Calendar value={day} onChange={(next) => onChange(`${next || day}T${time}`)} autoFocus />
        <div className="flex items-center justify-between gap-2 border-t pt-2">
          <TimeChoice aria-label="Hour" disabled={!day} value={time} onChange={(next) => onChange(`${day}T${next}`)} />
          <span className="flex gap-1">
            {day && !required && (
              <Button variant="ghost" size="sm" onClick={() => onChange('')}>
                Clear
              </Button>
            )}
            <Button size="sm" onClick={() => setOpen(false)}>
              Done
            </Button>
          </span>
        </div>
      </PopoverContent>
    </Popover>
  )
}
