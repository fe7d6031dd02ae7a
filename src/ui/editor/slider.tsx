import type { ComponentPropsWithRef, CSSProperties } from 'react'
import { cn } from '@/ui/cn'
import './slider.css'

interface SliderProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  value: number
  onChange: (value: number) => void
  /** Backgrounds of the line and of the knob on it. */
  track: string
  knob: string
}

export const Slider = ({ value, onChange, track, knob, className, ...props }: SliderProps) => (
  <input
    {...props}
    type="range"
    value={value}
    onChange={(event) => onChange(event.target.valueAsNumber)}
    style={{ '--track': track, '--knob': knob } as CSSProperties}
    className={cn('slider rounded-control', className)}
  />
)
