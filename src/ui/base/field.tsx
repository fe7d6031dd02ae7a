import { Slot } from 'radix-ui'
import { type ReactElement, type ReactNode, useId } from 'react'
import { cn } from '@/ui/cn'
import { Label } from './label'

interface FieldProps {
  label: ReactNode
  /** The one control; it receives the id, the error state and the description. */
  children: ReactElement<{ id?: string }>
  required?: boolean
  hint?: ReactNode
  error?: ReactNode
  /** Stands at the right end of the label's line. */
  aside?: ReactNode
  className?: string
}

/** A labelled control with its hint or its error below. */
export function Field({ label, children, required, hint, error, aside, className }: FieldProps) {
  const ownId = useId()
  const id = children.props.id ?? ownId
  const note = error || hint
  return (
    <div className={cn('grid min-w-0 grid-cols-1 content-start gap-1.5', className)}>
      <div className="flex items-baseline justify-between gap-3">
        <Label htmlFor={id} required={required}>
          {label}
        </Label>
        {aside}
      </div>
      <Slot.Root id={id} aria-invalid={error ? true : undefined} aria-describedby={note ? `${id}-note` : undefined}>
        {children}
      </Slot.Root>
      {note && (
        <p
          id={`${id}-note`}
          role={error ? 'alert' : undefined}
          className={cn('text-small', error ? 'text-destructive' : 'text-muted-text')}
        >
          {note}
        </p>
      )}
    </div>
  )
}
