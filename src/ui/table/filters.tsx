import { useId } from 'react'
import { Field } from '@/ui/base/field'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { OptionSelect } from '@/ui/picker/option-select'

interface ChoiceFilterProps {
  label: string
  /** The entry that filters nothing. */
  any: string
  value?: string
  options: { value: string; label: string }[]
  onChange: (value?: string) => void
}

const ANY = 'all'

/** Narrows a list to one of some values. Without a choice it is undefined, and stays out of the request. */
export const ChoiceFilter = ({ label, any, value = ANY, options, onChange }: ChoiceFilterProps) => (
  <Field label={label}>
    <OptionSelect
      options={[{ value: ANY, label: any }, ...options]}
      value={value}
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
