import type { ReactNode } from 'react'
import { Label } from '@/ui/base/label'
import { cn } from '@/ui/cn'

/** What the control of a cell takes. */
export interface LedgerFieldAttributes {
  id: string
  className: string
  'aria-invalid'?: true
  'aria-describedby'?: string
}

interface LedgerCellProps {
  id: string
  label: string
  required?: boolean
  error?: string
  /** The error stands on a line of its own, below all cells of the row. */
  errorBelow?: boolean
  className?: string
  children: (field: LedgerFieldAttributes) => ReactNode
}

const inputClass = cn(
  '@4xl:h-auto @4xl:min-h-10 @4xl:flex-1 @4xl:rounded-none @4xl:border-0 @4xl:bg-transparent @4xl:px-2 @4xl:text-table @4xl:shadow-none',
  '@4xl:focus:ring-2 @4xl:focus:ring-primary @4xl:focus:ring-inset @4xl:aria-invalid:ring-2 @4xl:aria-invalid:ring-destructive @4xl:aria-invalid:ring-inset',
)

/**
 * A field that shares its lines with its neighbours, in a grid inside a container: a ledger where there is room for one
 * (56 rem), labelled fields on cards where there isn't.
 */
export function LedgerCell({ id, label, required, error, errorBelow, className, children }: LedgerCellProps) {
  const message = error && (
    <p
      id={`${id}-error`}
      role="alert"
      className={cn(
        'pt-1 text-small text-destructive @4xl:px-2 @4xl:pb-1',
        errorBelow
          ? 'col-span-full -mt-3 @4xl:order-1 @4xl:mt-0 @4xl:border-l @4xl:border-border-strong'
          : '@4xl:text-right',
      )}
    >
      {error}
    </p>
  )
  return (
    <>
      <div
        className={cn(
          'flex min-w-0 flex-col @4xl:border-b @4xl:border-l @4xl:border-border-strong @4xl:bg-card @4xl:hover:bg-muted',
          className,
        )}
      >
        <Label htmlFor={id} required={required} className="mb-1.5 @4xl:sr-only">
          {label}
        </Label>
        {children({
          id,
          className: inputClass,
          ...(error && { 'aria-invalid': true, 'aria-describedby': `${id}-error` }),
        })}
        {!errorBelow && message}
      </div>
      {errorBelow && message}
    </>
  )
}
