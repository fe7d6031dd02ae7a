import { type ReactNode, useId } from 'react'
import { Card, CardTitle } from '@/ui/base/card'
import { cn } from '@/ui/cn'

interface FormSectionProps {
  title: string
  description?: string
  /** Stands at the right end of the title's line. */
  aside?: ReactNode
  children?: ReactNode
  className?: string
}

/** One part of a long form, between its neighbours on the page. */
export function FormSection({ title, description, aside, children, className }: FormSectionProps) {
  const id = useId()
  return (
    <Card role="region" aria-labelledby={id} className={cn('@container', className)}>
      <div className="flex min-h-13 flex-wrap items-center justify-between gap-x-6 gap-y-3 px-3 py-3 md:px-4">
        <div className="min-w-0">
          <CardTitle id={id}>{title}</CardTitle>
          {description && <p className="mt-0.5 text-small text-muted-text">{description}</p>}
        </div>
        {aside}
      </div>
      {children}
    </Card>
  )
}

/** The fields of a section: one, two or four to a row, as there is room. */
export const FieldGrid = ({ children }: { children: ReactNode }) => (
  <div className="grid items-start gap-4 px-3 pt-1 pb-5 @md:grid-cols-2 @4xl:grid-cols-4 md:px-4">{children}</div>
)
