/*
 * Draws the provider dropdown as a controlled field: the parent supplies the options, the current
 * value and the lock, and hears of each change.
 */
import { Field } from '@/ui/base/field'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import type { ProviderChoice } from './provider-choice'

interface ProviderSelectProps {
  /**
   * The select reports a plain string, and the cast back to ProviderChoice holds because each item
   * takes its value from here.
   */
  options: readonly { value: ProviderChoice; label: string }[]
  isFixed: boolean
  /**
   * The hint about handing over parcels yourself appears for 'manual' only.
   */
  value: ProviderChoice
  onChange: (value: ProviderChoice) => void
}

/** The shop's own rider, or the service behind a courier. */
export const ProviderSelect = ({ options, isFixed, value, onChange }: ProviderSelectProps) => (
  <Field
    label="Provider"
    hint={
      value === 'manual' &&
      'A local courier you hand parcels to yourself. No API keys, no automatic dispatch or tracking.'
    }
  >
    <Select value={value} disabled={isFixed} onValueChange={(next) => onChange(next as ProviderChoice)}>
      <SelectTrigger>
        <SelectValue placeholder="Select a provider…" />
      </SelectTrigger>
      <SelectContent>
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value}>
            {option.label}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  </Field>
)
