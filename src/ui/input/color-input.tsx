import type { FieldAttributes } from '@/ui/base/field'
import { Input } from '@/ui/base/input'

interface ColorInputProps extends FieldAttributes {
  /** Empty for none. */
  value: string
  onChange: (color: string) => void
  placeholder?: string
}

/** The browser's picker knows no names of colours and no short forms. */
const isPickable = /^#[\da-f]{6}$/i

/** A colour to pick or to type. Unlike the designer's colour field it can be empty. */
export const ColorInput = ({ value, onChange, placeholder = '#000000', ...field }: ColorInputProps) => (
  <div className="flex gap-1.5">
    <input
      type="color"
      aria-label="Pick color"
      value={isPickable.test(value) ? value : '#000000'}
      onChange={({ target }) => onChange(target.value)}
      className="size-control shrink-0 cursor-pointer rounded-control border border-input bg-card p-1"
    />
    <Input
      {...field}
      placeholder={placeholder}
      spellCheck={false}
      value={value}
      onChange={({ target }) => onChange(target.value)}
      className="font-mono text-table"
    />
  </div>
)
