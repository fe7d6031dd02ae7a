import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

interface OptionSelectProps<Value extends string> {
  options: { value: Value; label: string }[]
  value: Value
  onChange: (value: Value) => void
  /** Shows while nothing is chosen yet. */
  placeholder?: string
  disabled?: boolean
  className?: string
  id?: string
  'aria-label'?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

/** A select over a list of options: another can be chosen, but not none. A stored value that is none of them shows as it is. */
export const OptionSelect = <Value extends string>({
  options,
  value,
  onChange,
  placeholder,
  disabled,
  ...trigger
}: OptionSelectProps<Value>) => (
  <Select value={value} clearable={false} disabled={disabled} onValueChange={(next) => onChange(next as Value)}>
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
