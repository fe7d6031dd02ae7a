import { X } from 'lucide-react'
import { useId } from 'react'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import type { DateRange } from '@/ui/date/days'
import { OptionSelect } from '@/ui/picker/option-select'

interface ChoiceFilterProps<Value extends string> {
  label: string
  /** The entry that filters nothing. */
  any: string
  value?: Value
  options: { value: Value; label: string }[]
  onChange: (value?: Value) => void
}

const ANY = 'all'

/** Narrows a list to one of some values. Without a choice it is undefined, and stays out of the request. */
export const ChoiceFilter = <Value extends string>({
  label,
  any,
  value,
  options,
  onChange,
}: ChoiceFilterProps<Value>) => (
  <Field label={label}>
    <OptionSelect<Value | typeof ANY>
      options={[{ value: ANY, label: any }, ...options]}
      value={value ?? ANY}
      onChange={(next) => onChange(next === ANY ? undefined : next)}
    />
  </Field>
)

interface SwitchFilterProps {
  label: string
  checked?: boolean
  onChange: (checked?: true) => void
}

export function SwitchFilter({ label, checked = false, onChange }: SwitchFilterProps) {
  const id = useId()
  return (
    <div className="flex items-center justify-between gap-3">
      <Label htmlFor={id}>{label}</Label>
      <Switch id={id} checked={checked} onCheckedChange={(on) => onChange(on || undefined)} />
    </div>
  )
}

/** The last line of a filter panel, there while something is filtered. */
export const ClearFilters = ({ onClick }: { onClick: () => void }) => (
  <Button variant="ghost" size="sm" className="justify-self-start" onClick={onClick}>
    <X aria-hidden />
    Clear filters
  </Button>
)

interface DayFilterProps {
  label?: string
  value: DateRange
  onChange: (range: DateRange) => void
}

/** Narrows a list to what happened in a span of days. */
export const DayFilter = ({ label = 'Created at', ...range }: DayFilterProps) => (
  <Field label={label}>
    <DateRangePicker placeholder="Any time" {...range} />
  </Field>
)
