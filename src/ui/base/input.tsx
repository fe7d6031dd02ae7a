import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/** The look of anything that is typed into or picked from; shared by fields, text areas and picker triggers. */
export const fieldClass = cn(
  'w-full min-w-0 rounded-control border border-input bg-card px-3 text-heading shadow-field outline-none',
  'transition-[border-color,box-shadow] duration-(--time-press)',
  'focus:border-primary focus:ring-[3px] focus:ring-primary/22 focus-visible:outline-none',
  // Still to be read: a value says something, though it can't be changed.
  'disabled:cursor-not-allowed disabled:border-border disabled:bg-muted disabled:text-muted-text disabled:shadow-none',
  'aria-invalid:border-destructive aria-invalid:ring-[3px] aria-invalid:ring-destructive/16',
)

export function Input({ className, ...props }: ComponentPropsWithRef<'input'>) {
  return <input {...props} className={cn(fieldClass, 'h-control', className)} />
}
Input.displayName = 'Input'
