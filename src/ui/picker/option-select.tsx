import type { FieldAttributes } from '@/ui/base/field'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

interface OptionSelectProps<Value extends string> extends FieldAttributes {
  options: { value: Value; label: string }[]
  value: Value
  onChange: (value: Value) => void
  /** Shows while nothing is chosen. */
  placeholder?: string
  /** Whether nothing, the empty text, can be chosen again. */
  clearable?: boolean
  disabled?: boolean
  className?: string
}

/** A select over a list of options. A stored value that is none of them shows as it is. */
export const OptionSelect = <Value extends string>({
  options,
  value,
  onChange,
  placeholder,
  clearable = false,
  disabled,
  ...trigger
}: OptionSelectProps<Value>) => (
  <Select value={value} clearable={clearable} disabled={disabled} onValueChange={(next) => onChange(next as Value)}>
    <SelectTrigger {...trigger}>
      <SelectValue placeholder={placeholder} />
    </SelectTrigger>
    <SelectContent>
      {options.map((option) => (
        <SelectItem key={option.value} value={option.value}>
          {option.label}
        </SelectItem>
      ))}
    </SelectContent>
  </Select>
)
