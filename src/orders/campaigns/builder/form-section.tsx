import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { Card, CardDescription, CardTitle } from '@/ui/base/card'
import { cn } from '@/ui/cn'

interface FormSectionProps {
  icon: LucideIcon
  title: string
  description: string
  /** Stand in pairs where there is room. */
  children: ReactNode
}

/** A group of the form's fields, under what they are about. */
export const FormSection = ({ icon: Icon, title, description, children }: FormSectionProps) => (
  <Card className="@container">
    <header className="flex gap-2.5 p-3 md:px-4 md:py-3.5">
      <Icon aria-hidden className="mt-0.5 size-4 shrink-0 text-muted-text" />
      <div className="grid gap-0.5">
        <CardTitle>{title}</CardTitle>
        <CardDescription>{description}</CardDescription>
      </div>
    </header>
    <div className="grid grid-cols-1 items-start gap-4 px-3 pb-3 md:px-4 md:pb-4 @lg:grid-cols-2">{children}</div>
  </Card>
)

interface FieldGroupProps {
  label: string
  hint?: ReactNode
  children: ReactNode
  className?: string
}

/** Several controls under one label. */
export function FieldGroup({ label, hint, children, className }: FieldGroupProps) {
  const id = useId()
  return (
    <div
      role="group"
      aria-labelledby={id}
      aria-describedby={hint ? `${id}-hint` : undefined}
      className={cn('grid grid-cols-1 content-start gap-1.5', className)}
    >
      <p id={id} className="text-table font-medium text-heading">
        {label}
      </p>
      {children}
      {hint && (
        <p id={`${id}-hint`} className="text-small text-pretty text-muted-text">
          {hint}
        </p>
      )}
    </div>
  )
}
