import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

export function Label({
  required,
  className,
  children,
  ...props
}: ComponentPropsWithRef<'label'> & { required?: boolean }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the caller ties it to its control
    <label {...props} className={cn('block text-table font-medium text-heading', className)}>
      {children}
      {required && (
        <span aria-hidden className="text-destructive">
          {' *'}
        </span>
      )}
    </label>
  )
}
