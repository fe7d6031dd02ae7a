import { RangeSlider } from '@/ui/editor/range-slider'

interface OpacitySliderProps {
  label: string
  hint?: string
  /** In percent. */
  value: number
  onChange: (value: number) => void
}

/** A share from nothing to all of it. */
export const OpacitySlider = ({ label, hint, value, onChange }: OpacitySliderProps) => (
  <div className="grid gap-1">
    <p className="text-table font-medium text-heading">{label}</p>
    <RangeSlider label={label} value={value} onChange={onChange} />
    {hint && <p className="text-small text-muted-text">{hint}</p>}
  </div>
)
