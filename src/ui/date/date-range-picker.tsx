import { Suspense, useState } from 'react'
import { Skeleton } from '@/ui/base/skeleton'
import { lazyPart } from '@/ui/lazy-part'
import { Dialog, DialogContent, DialogTitle, DialogTrigger } from '@/ui/overlay/dialog'
import { DateTrigger, type DateTriggerProps } from './date-trigger'
import { type DateRange, rangeText } from './days'

const RangeChooser = lazyPart(() => import('./range-chooser'))

interface DateRangePickerProps extends DateTriggerProps {
  value: DateRange
  onChange: (range: DateRange) => void
}

/** A field for a span of days, either end of which may stay open. */
export function DateRangePicker({
  value,
  onChange,
  placeholder = 'Select date range',
  ...props
}: DateRangePickerProps) {
  const [open, setOpen] = useState(false)
  const apply = (range: DateRange) => {
    onChange(range)
    setOpen(false)
  }
  return (
    <Dialog open={open} onOpenChange={setOpen}>
      <DialogTrigger>
        <DateTrigger {...props} placeholder={placeholder}>
          {rangeText(value)}
        </DateTrigger>
      </DialogTrigger>
      <DialogContent hideClose className="max-w-3xl">
        <DialogTitle className="sr-only">Select date range</DialogTitle>
        <Suspense fallback={<Skeleton className="h-120 md:h-80" />}>
          <RangeChooser value={value} onApply={apply} onCancel={() => setOpen(false)} />
        </Suspense>
      </DialogContent>
    </Dialog>
  )
}
