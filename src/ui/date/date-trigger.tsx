import { Calendar } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

export interface DateTriggerProps extends Omit<ComponentPropsWithRef<'button'>, 'value' | 'onChange'> {
  placeholder?: string
}

/** The field that shows the chosen dates and opens their picker. */
export const DateTrigger = ({ placeholder, className, children, ...props }: DateTriggerProps) => (
  <button
    type="button"
    {...props}
    className={cn(fieldClass, 'flex h-control items-center gap-2 text-start', className)}
  >
    <Calendar aria-hidden className="size-4 shrink-0 text-muted-text" />
    <span className={cn('min-w-0 flex-1 truncate tabular-nums', !children && 'text-muted-text')}>
      {children ?? placeholder}
    </span>
  </button>
)
