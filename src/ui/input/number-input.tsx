import { type ComponentPropsWithRef, useRef } from 'react'
import { plainDigits, plainFigure } from '@/lib/digits'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { useComposing } from './composing'
import { useFigureField } from './figure-field'

interface NumberInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange' | 'type'> {
  value?: string | number | null
  /** Called with what was typed, as a plain decimal text, and with the number within its bounds at Enter and when the field is left. */
  onChange: (text: string) => void
  min?: number
  max?: number
  /** How many digits may follow the point. */
  decimals?: number
}

/**
 * Keeps digits, the first point where decimals may follow, and a leading minus sign: -3 units are none where nothing is
 * below zero, but never three.
 */
function clean(typed: string, decimals: number) {
  const text = plainDigits(typed)
  const [whole, ...rest] = text.replace(/[^0-9.]/g, '').split('.')
  const fraction = decimals > 0 && rest.length > 0 ? `.${rest.join('').slice(0, decimals)}` : ''
  return (/^\s*[-−]/.test(text) ? '-' : '') + whole + fraction
}

/** The field for counts and measures. It holds text, so that it can be empty, and the mouse wheel changes nothing. */
export function NumberInput({
  value,
  onChange,
  onBlur,
  onFocus,
  onKeyDown,
  min = 0,
  max = Number.POSITIVE_INFINITY,
  decimals = 0,
  className,
  ...props
}: NumberInputProps) {
  const field = useFigureField({
    clean: (typed) => clean(typed, decimals),
    finish: (text) => keepWithin(text, min, max),
    onChange,
    onFocus,
    onKeyDown,
  })
  /** Digits behind a point that may not stand here count for nothing, or 2.5 would become 25. */
  const isBehindPoint = useRef(false)
  const typing = useComposing(value ?? '', ({ currentTarget: input }, isComposing) => {
    const before = String(value ?? '')
    const typed = plainFigure(input.value)
    const added = typed.startsWith(before) ? typed.slice(before.length) : ''
    if (!added) isBehindPoint.current = false
    if (isBehindPoint.current) return
    isBehindPoint.current = decimals === 0 && added.includes('.')
    onChange(field.read(input, isComposing))
  })
  return (
    <Input
      {...props}
      {...field.events}
      inputMode={decimals > 0 ? 'decimal' : 'numeric'}
      autoComplete="off"
      {...typing}
      onBlur={(event) => {
        isBehindPoint.current = false
        const kept = field.leave(event.target)
        if (kept !== event.target.value) onChange(kept)
        onBlur?.(event)
      }}
      className={cn('text-right tabular-nums', className)}
    />
  )
}

function keepWithin(text: string, min: number, max: number) {
  const number = Number(text)
  return text === '' || !Number.isFinite(number) ? '' : String(Math.min(max, Math.max(min, number)))
}
