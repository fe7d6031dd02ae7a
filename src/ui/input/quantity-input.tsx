import type { ComponentProps } from 'react'
import { NumberInput } from '@/ui/input/number-input'
import { isBarcode } from '@/ui/scan/barcode'

interface QuantityInputProps extends ComponentProps<typeof NumberInput> {
  value: string
}

/**
 * The field for units that people count with a scanner in the hand. A code that lands in it stays as it was scanned, so
 * that its form can refuse it: brought within bounds, it would pass for a quantity.
 */
export const QuantityInput = ({ value, max, onChange, ...props }: QuantityInputProps) => {
  const isCode = isBarcode(value)
  return (
    <NumberInput
      {...props}
      aria-invalid={props['aria-invalid'] || isCode || undefined}
      max={isCode ? undefined : max}
      value={value}
      onChange={(text) => onChange(isCode && Number(text) === Number(value) ? value : text)}
    />
  )
}
