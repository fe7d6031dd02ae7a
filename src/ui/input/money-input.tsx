import type { ComponentPropsWithRef } from 'react'
import { plainDigits } from '@/lib/digits'
import { round2, toMoney, toNumber } from '@/lib/money'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { useComposing } from './composing'
import { useFigureField } from './figure-field'

interface MoneyInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange' | 'onBlur' | 'min'> {
  value?: string | number | null
  /** Called with a plain decimal text at every keystroke, and with the final amount at Enter and when the field is left. */
  onChange: (amount: string) => void
  onBlur?: (amount: string) => void
  /** The lowest amount that is written in the end. Below zero, a minus sign stays, for a form that refuses it. */
  min?: number
}

/** The one field for amounts. Its owner keeps the amount, as a text that can be sent to the server. */
export function MoneyInput({
  value,
  onChange,
  onBlur,
  onFocus,
  onKeyDown,
  min = 0,
  className,
  ...props
}: MoneyInputProps) {
  const field = useFigureField({
    clean: (text) => clean(text, min < 0),
    finish: (text) => finish(text, min),
    onChange,
    onFocus,
    onKeyDown,
  })
  const shown = typeof value === 'number' ? round2(value) : (value ?? '')
  const typing = useComposing(shown, (event, isComposing) => onChange(field.read(event.currentTarget, isComposing)))
  return (
    <Input
      placeholder="0.00"
      {...props}
      {...field.events}
      inputMode="decimal"
      autoComplete="off"
      {...typing}
      onBlur={(event) => {
        const amount = field.leave(event.target)
        onChange(amount)
        onBlur?.(amount)
      }}
      className={cn('text-right tabular-nums', className)}
    />
  )
}
MoneyInput.displayName = 'MoneyInput'

/** Keeps digits, the first point and two digits after it. The point of "Tk." is none. */
function clean(text: string, isSigned = false): string {
  const [whole, ...decimals] = plainDigits(text)
    .replace(/\p{L}\.|[^0-9.]/gu, '')
    .split('.')
  const sign = isSigned && /^\s*[-−]/.test(text) ? '-' : ''
  return sign + (decimals.length ? `${whole}.${decimals.join('').slice(0, 2)}` : whole)
}

function finish(typed: string, min: number): string {
  const text = clean(typed, min < 0)
  return text === '' || text === '.' || text === '-' ? '' : toMoney(Math.max(toNumber(text), min))
}
