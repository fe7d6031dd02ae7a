import { type ComponentPropsWithRef, useState } from 'react'
import { NumberInput } from '@/ui/input/number-input'

/** Reads a typed text as a whole number within bounds; what is no number counts as the fallback. */
export const clampSetting = (lowest: number, highest: number, fallback: number) => (text: string) => {
  const number = text.trim() === '' ? Number.NaN : Number(text)
  return Number.isNaN(number) ? fallback : Math.min(highest, Math.max(lowest, Math.round(number)))
}

/** Reads an amount, of which nothing typed is the fallback. */
export const amountSetting =
  <Fallback extends number | null>(fallback: Fallback) =>
  (text: string): number | Fallback =>
    text.trim() === '' ? fallback : Number(text) || 0

export interface NumberSettingProps<Value extends number | null = number>
  extends Omit<ComponentPropsWithRef<typeof NumberInput>, 'value' | 'onChange'> {
  value: Value
  onChange: (value: Value) => void
  /** Turns what is typed into what is stored. */
  read: (text: string) => Value
}

/** A number of the settings. The field keeps what was typed; only the stored value keeps to its bounds. */
export function NumberSetting<Value extends number | null>({
  value,
  onChange,
  read,
  ...props
}: NumberSettingProps<Value>) {
  const [typed, setTyped] = useState<string>()
  return (
    <NumberInput
      min={Number.NEGATIVE_INFINITY}
      decimals={2}
      {...props}
      value={typed ?? value}
      onChange={(text) => {
        setTyped(text)
        onChange(read(text))
      }}
    />
  )
}
