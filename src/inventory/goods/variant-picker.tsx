import type { FieldAttributes } from '@/ui/base/field'
import { Combobox } from '@/ui/picker/combobox'

export interface VariantChoice {
  id: number
  name: string
}

interface VariantPickerProps extends FieldAttributes {
  variants: VariantChoice[]
  /** The id as text; empty while none is chosen. */
  value: string
  onChange: (id: string) => void
  placeholder?: string
}

export const VariantPicker = ({ variants, placeholder = 'Select a variant', ...picker }: VariantPickerProps) => (
  <Combobox
    {...picker}
    options={variants.map(({ id, name }) => ({ value: String(id), label: name }))}
    placeholder={placeholder}
  />
)
