import { Button } from '@/ui/base/button'
import { ColorField } from '@/ui/editor/color-field'
import { Swatch } from '@/ui/editor/swatch'

interface OverrideColorProps {
  label: string
  hint?: string
  /** Empty while the setting follows the theme. */
  value: string
  /** The theme's colour that it follows. */
  fallback: string
  onChange: (color: string) => void
}

/** A colour that follows one of the theme until the merchant chooses another. */
export const OverrideColor = ({ label, hint, value, fallback, onChange }: OverrideColorProps) =>
  value ? (
    <div className="grid gap-1">
      <ColorField label={label} hint={hint} value={value} onChange={onChange} />
      <Button variant="link" size="sm" className="justify-self-end" onClick={() => onChange('')}>
        Use theme colour
      </Button>
    </div>
  ) : (
    <div className="flex items-center justify-between gap-3">
      <div className="min-w-0">
        <p className="text-table font-medium text-heading">{label}</p>
        <p className="text-small text-pretty text-muted-text">{hint} Following your theme colours.</p>
      </div>
      <Button
        variant="outline"
        size="sm"
        aria-label={`Override ${label.toLowerCase()}`}
        onClick={() => onChange(fallback)}
      >
        <Swatch color={fallback} className="size-4 rounded-full" />
        Override
      </Button>
    </div>
  )
