import { cn } from '@/ui/cn'
import { Slider } from './slider'

interface RangeSliderProps {
  value: number
  onChange: (value: number) => void
  min?: number
  max?: number
  step?: number
  /** Its name for a screen reader. */
  label: string
  suffix?: string
  className?: string
}

/** A number on a line, written out at its end. */
export function RangeSlider({
  value,
  onChange,
  min = 0,
  max = 100,
  step = 5,
  label,
  suffix = '%',
  className,
}: RangeSliderProps) {
  const fill = max === min ? 0 : ((value - min) / (max - min)) * 100
  return (
    <div className={cn('flex items-center gap-2', className)}>
      <Slider
        aria-label={label}
        {...{ value, onChange, min, max, step }}
        track={`linear-gradient(to right, var(--primary) ${fill}%, var(--border-strong) ${fill}%)`}
        knob="var(--primary)"
        className="flex-1"
      />
      <span className="w-10 shrink-0 text-right text-table text-heading tabular-nums">
        {value}
        {suffix}
      </span>
    </div>
  )
}
