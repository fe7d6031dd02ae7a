import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { Calendar } from './calendar'
import { DateTrigger, type DateTriggerProps } from './date-trigger'
import { type DateRange, dayText } from './days'

interface DatePickerProps extends DateTriggerProps {
  /** YYYY-MM-DD; the empty text means that no day is chosen. */
  value?: string | null
  onChange: (day: string) => void
  /** Offers no way back to an empty field. */
  required?: boolean
  /** The first and the last day that can be chosen; the years on offer follow them. */
  bounds?: DateRange
}

/** A field for one calendar day. */
export function DatePicker({
  value,
  onChange,
  required,
  bounds,
  placeholder = 'Pick a date',
  ...props
}: DatePickerProps) {
  const [open, setOpen] = useState(false)
  const choose = (day: string) => {
    onChange(day)
    setOpen(false)
  }
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PopoverTrigger>
        <DateTrigger {...props} placeholder={placeholder}>
          {dayText(value ?? '')}
        </DateTrigger>
      </PopoverTrigger>
      <PopoverContent align="start" className="w-70 p-3">
        {/* Pressing the chosen day keeps it: here that means "this one", and clearing has its own button. */}
        <Calendar value={value ?? ''} onChange={(day) => choose(day || (value ?? ''))} bounds={bounds} autoFocus />
        {value && !required && (
          <Button variant="ghost" size="sm" className="w-full" onClick={() => choose('')}>
            Clear
          </Button>
        )}
      </PopoverContent>
    </Popover>
  )
}
