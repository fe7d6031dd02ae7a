import { X } from 'lucide-react'
import { useState } from 'react'
import { Button, buttonClass } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { readDate } from '@/ui/format'
import { type DateRange, dayText, monthOf, PICKER_RANGES, pickDay, type QuickRange, toDay, toRange } from './days'
import { Month } from './month'

interface RangeChooserProps {
  value: DateRange
  onApply: (range: DateRange) => void
  onCancel: () => void
}

const CUSTOMISED = 'Customised'

/** Quick ranges and two months. Nothing leaves it before "Apply". */
export default function RangeChooser({ value, onApply, onCancel }: RangeChooserProps) {
  const [range, setRange] = useState(() => readable(value))
  const [marked, setMarked] = useState(CUSTOMISED)
  const [hovered, setHovered] = useState<string>()
  const [left, setLeft] = useState(() => monthOf(range.from))
  const [right, setRight] = useState(() => (range.to ? monthOf(range.to) : monthOf(undefined, 1)))

  const change = (next: DateRange, mark = CUSTOMISED) => {
    setRange(next)
    setMarked(mark)
  }
  const chooseQuick = (quick: QuickRange) => {
    const next = toRange(quick)
    change(next, quick.label)
    setLeft(monthOf(next.from))
    const oneMonth = monthOf(next.from).getTime() === monthOf(next.to).getTime()
    setRight(oneMonth ? monthOf(next.from, 1) : monthOf(next.to))
  }
  const days = {
    chosen: drawn(range, hovered),
    onPick: (day: string) => change(pickDay(range, day)),
    onHover: setHovered,
  }
  return (
    <div className="grid gap-4 sm:grid-cols-[11rem_minmax(0,1fr)]">
      <QuickRanges marked={marked} onChoose={chooseQuick} />
      <div className="grid min-w-0 content-start gap-4">
        <div className="z-10 flex flex-wrap items-center gap-x-2 gap-y-3 bg-card max-md:sticky max-md:top-0 max-md:-my-3 max-md:py-3">
          <span className="font-medium text-heading tabular-nums">
            {dayText(range.from) ?? 'Start'} – {dayText(range.to) ?? 'End'}
          </span>
          {(range.from || range.to) && (
            <Button variant="link" size="sm" onClick={() => change({})}>
              <X aria-hidden />
              Clear
            </Button>
          )}
          <div className="ml-auto flex gap-2">
            <Button variant="outline" size="sm" onClick={onCancel}>
              Cancel
            </Button>
            <Button size="sm" onClick={() => onApply(range)}>
              Apply
            </Button>
          </div>
        </div>
        <div className="grid gap-4 md:grid-cols-2">
          <Month month={left} onMonthChange={setLeft} {...days} />
          <Month month={right} onMonthChange={setRight} {...days} />
        </div>
      </div>
    </div>
  )
}

/** A text that is no date counts as an open end. */
function readable({ from, to }: DateRange): DateRange {
  const [start, end] = [readDate(from), readDate(to)]
  return { from: start && toDay(start), to: end && toDay(end) }
}

/** The range on screen: while the second end is missing, the day under the pointer stands in for it. */
function drawn({ from, to }: DateRange, hovered?: string): DateRange {
  const ends = [from ?? to, to ?? (from && hovered) ?? from].sort()
  return { from: ends[0], to: ends[1] }
}

function QuickRanges({ marked, onChoose }: { marked: string; onChoose: (quick: QuickRange) => void }) {
  const look = (label: string) =>
    cn(
      buttonClass({ variant: 'ghost', size: 'sm' }),
      'justify-start',
      label === marked && 'bg-primary-soft text-primary-strong enabled:hover:bg-primary-soft',
    )
  return (
    <div className="flex gap-1 overflow-x-auto sm:flex-col">
      {PICKER_RANGES.map((quick) => (
        <button
          key={quick.label}
          type="button"
          aria-pressed={quick.label === marked}
          className={look(quick.label)}
          onClick={() => onChoose(quick)}
        >
          {quick.label}
        </button>
      ))}
      <span className={look(CUSTOMISED)}>{CUSTOMISED}</span>
    </div>
  )
}
