import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'

interface ReasonFieldProps {
  label?: string
  value: string
  onChange: (reason: string) => void
  placeholder: string
}

/** Why an order changes: shown in its timeline. */
export const ReasonField = ({ label = 'Reason', value, onChange, placeholder }: ReasonFieldProps) => (
  <Field label={label}>
    <Textarea value={value} onChange={(event) => onChange(event.target.value)} placeholder={placeholder} />
  </Field>
)
