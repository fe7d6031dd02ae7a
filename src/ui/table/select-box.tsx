import { Checkbox } from '@/ui/base/checkbox'

interface SelectBoxProps {
  id?: string
  label: string
  checked: boolean | 'indeterminate'
  disabled?: boolean
  onToggle: () => void
}

/** A check box in a square touch area. Its click selects and does nothing else. */
export const SelectBox = ({ id, label, checked, disabled, onToggle }: SelectBoxProps) => (
  <span className="grid size-control-small shrink-0 place-items-center">
    <Checkbox
      id={id}
      aria-label={label}
      checked={checked}
      disabled={disabled}
      onCheckedChange={onToggle}
      onClick={(event) => event.stopPropagation()}
      className="before:-inset-3.25 md:before:-inset-2"
    />
  </span>
)
