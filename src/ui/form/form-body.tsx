import type { ReactNode } from 'react'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { FormFields } from './form-fields'
import type { Sendable } from './record-form'

interface FormBodyProps<Result> {
  form: Sendable<Result>
  /** A promise keeps the form busy. One that fails, or an answer of false, leaves it open with all that was typed. */
  onSubmit: (values: Result) => unknown
  onSent?: () => void
  /** What the form is about, as in "The supplier could not be loaded". */
  what?: string
  children: ReactNode
  /** The buttons. */
  footer: ReactNode
  className?: string
}

/** The form element: its fields while they can be changed, else why not. */
export const FormBody = <Result,>({
  form,
  onSubmit,
  onSent,
  what = 'This record',
  children,
  footer,
  className,
}: FormBodyProps<Result>) => (
  <form
    noValidate
    className={cn('flex flex-1 flex-col gap-4', className)}
    onSubmit={async (event) => {
      if (await form.submit(event, (values) => onSubmit(values))) onSent?.()
    }}
  >
    {form.state === 'ready' && <FormFields disabled={form.isSending}>{children}</FormFields>}
    {form.state === 'waiting' && <FieldShapes />}
    {form.state === 'failed' && <LoadFailed what={what} read={{ error: form.readError, refetch: form.retry }} />}
    {footer}
  </form>
)

const FieldShapes = () => (
  <div aria-busy className="grid gap-4">
    {['name', 'kind', 'amount'].map((field) => (
      <div key={field} className="grid gap-1.5">
        <Skeleton className="h-4 w-24" />
        <Skeleton className="h-control" />
      </div>
    ))}
  </div>
)
