import { Calendar } from 'lucide-react'
import { type ComponentPropsWithRef, useId } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

export interface DateTriggerProps extends Omit<ComponentPropsWithRef<'button'>, 'value' | 'onChange'> {
  placeholder?: string
}

/** The field that shows the chosen dates and opens their picker. */
export const DateTrigger = ({ placeholder, className, children, ...props }: DateTriggerProps) => {
  const chosenId = useId()
  return (
    <button
      type="button"
      {...props}
      // The field's label hides what is chosen.
      aria-describedby={cn(props['aria-describedby'], chosenId)}
      className={cn(fieldClass, 'flex h-control items-center gap-2 text-start', className)}
    >
      <Calendar aria-hidden className="size-4 shrink-0 text-muted-text" />
      <span id={chosenId} className={cn('min-w-0 flex-1 truncate tabular-nums', !children && 'text-muted-text')}>
        {children ?? placeholder}
      </span>
    </button>
  )
}
