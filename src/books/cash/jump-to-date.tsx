import { CalendarDays } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { Calendar } from '@/ui/date/calendar'
import type { DateRange } from '@/ui/date/days'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'

interface JumpToDateProps {
  /** A single day only when both ends are the same. */
  shown: DateRange
  onJump: (day: string) => void
}

/** Narrows a list to one day. */
export function JumpToDate({ shown, onJump }: JumpToDateProps) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger>
        <Button variant="outline" size="sm" className="max-sm:w-full">
          <CalendarDays aria-hidden />
          Jump to date
        </Button>
      </PopoverTrigger>
      <PopoverContent align="end" className="w-70 p-3">
        <Calendar
          value={shown.from === shown.to ? shown.from : undefined}
          onChange={(day) => {
            if (!day) return
            onJump(day)
            setIsOpen(false)
          }}
          autoFocus
        />
      </PopoverContent>
    </Popover>
  )
}
