import type { ChangeEvent, ComponentPropsWithRef, FocusEvent } from 'react'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { round2, toMoney, toNumber } from '@/ui/format'
import { plainDigits } from './digits'

interface MoneyInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange' | 'onBlur' | 'min'> {
  value?: string | number | null
  /** Called with a plain decimal text at every keystroke, and with the final amount when the field is left. */
  onChange: (amount: string) => void
  onBlur?: (amount: string) => void
  /** The lowest amount that is written when the field is left. */
  min?: number
}

/** The one field for amounts. Its owner keeps the amount, as a text that can be sent to the server. */
export function MoneyInput({ value, onChange, onBlur, min = 0, className, ...props }: MoneyInputProps) {
  const leave = (event: FocusEvent<HTMLInputElement>) => {
    const amount = finish(event.target.value, min)
    onChange(amount)
    onBlur?.(amount)
  }
  return (
    <Input
      placeholder="0.00"
      {...props}
      inputMode="decimal"
      autoComplete="off"
      value={typeof value === 'number' ? round2(value) : (value ?? '')}
      onChange={(event) => onChange(cleanField(event))}
      onBlur={leave}
      className={cn('text-right tabular-nums', className)}
    />
  )
}
MoneyInput.displayName = 'MoneyInput'

/** Keeps digits, the first point and two digits after it. The point of "Tk." is none. */
function clean(text: string): string {
  const [whole, ...decimals] = plainDigits(text)
    .replace(/\p{L}\.|[^0-9.]/gu, '')
    .split('.')
  return decimals.length ? `${whole}.${decimals.join('').slice(0, 2)}` : whole
}

/** Cleans what stands in the field, and leaves the caret where it was: at the end, the next digit would go astray. */
function cleanField({ target }: ChangeEvent<HTMLInputElement>): string {
  const text = clean(target.value)
  if (text !== target.value) {
    const caret = clean(target.value.slice(0, target.selectionStart ?? undefined)).length
    target.value = text
    target.setSelectionRange(caret, caret)
  }
  return text
}

function finish(typed: string, min: number): string {
  const text = clean(typed)
  return text === '' || text === '.' ? '' : toMoney(Math.max(toNumber(text), min))
}
