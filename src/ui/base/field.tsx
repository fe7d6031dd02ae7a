import { Slot } from 'radix-ui'
import { type ReactElement, type ReactNode, useId } from 'react'
import { cn } from '@/ui/cn'
import { Label } from './label'

/** What a field gives to its control. */
export interface FieldAttributes {
  id?: string
  'aria-label'?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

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
    <div className={cn('relative grid min-w-0 grid-cols-1 content-start gap-1.5', className)}>
      <Label htmlFor={id} required={required}>
        {label}
      </Label>
      <Slot.Root id={id} aria-invalid={error ? true : undefined} aria-describedby={note ? `${id}-note` : undefined}>
        {children}
      </Slot.Root>
      {/* Beside the label for the eye, behind the control for the Tab key. */}
      {aside && <div className="absolute top-0 right-0 flex h-5 items-center @max-[13rem]:static">{aside}</div>}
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
