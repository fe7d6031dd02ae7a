import { type ReactNode, useId } from 'react'
import { cn } from '@/ui/cn'
import { Label } from './label'
import { Switch } from './switch'

interface SwitchFieldProps {
  label: ReactNode
  hint?: ReactNode
  /** As a form's `value()` gives them. */
  value: boolean
  onChange: (on: boolean) => void
  disabled?: boolean
  className?: string
}

/** A choice between on and off: what it means at the left, its switch at the right. Several of them stand as ruled rows. */
export function SwitchField({ label, hint, value, onChange, disabled, className }: SwitchFieldProps) {
  const id = useId()
  return (
    <div className={cn('flex items-center justify-between gap-4', className)}>
      <div className="grid min-w-0 gap-0.5">
        <Label htmlFor={id}>{label}</Label>
        {hint && (
          <div id={`${id}-hint`} className="text-small text-muted-text">
            {hint}
          </div>
        )}
      </div>
      <Switch
        id={id}
        aria-describedby={hint ? `${id}-hint` : undefined}
        checked={value}
        disabled={disabled}
        onCheckedChange={onChange}
      />
    </div>
  )
}
