import type { ComponentProps } from 'react'
import { plainFigure, typedDigits } from '@/lib/digits'
import { Input } from '@/ui/base/input'
import { useComposing } from './composing'

interface DigitsInputProps extends Omit<ComponentProps<typeof Input>, 'value' | 'onChange'> {
  value: string
  onChange: (text: string) => void
}

/** For figures and codes. It takes any text, with plain digits: what is wrong is refused later. */
export function DigitsInput({ value, onChange, ...props }: DigitsInputProps) {
  const typing = useComposing(value, (event, isComposing) =>
    onChange(isComposing ? plainFigure(event.target.value) : typedDigits(event)),
  )
  return <Input {...props} {...typing} />
}
