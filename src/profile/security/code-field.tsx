import { CodeInput } from '@/auth/one-time-code'
import { Field } from '@/ui/base/field'

interface CodeFieldProps {
  label: string
  value: string
  onChange: (code: string) => void
  error?: string
  /** "digits" takes six of them, "text" six of any characters, "any" also longer recovery codes. */
  takes: 'digits' | 'text' | 'any'
}

const clean = {
  digits: (text: string) => text.replace(/\D/g, '').slice(0, 6),
  text: (text: string) => text.slice(0, 6),
  any: (text: string) => text,
}

export const CodeField = ({ label, value, onChange, error, takes }: CodeFieldProps) => (
  <Field label={label} error={error}>
    <CodeInput
      autoFocus
      autoComplete="one-time-code"
      inputMode={takes === 'any' ? 'text' : 'numeric'}
      value={value}
      onChange={(code) => onChange(clean[takes](code))}
    />
  </Field>
)
