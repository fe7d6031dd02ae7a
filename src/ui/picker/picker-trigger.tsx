import { ChevronsUpDown } from 'lucide-react'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

interface PickerTriggerProps extends ComponentPropsWithRef<'button'> {
  /** What is chosen; without it the placeholder shows. */
  chosen?: ReactNode
  placeholder: ReactNode
  /** Leaves room for a clear button beside the chevron. */
  roomToClear?: boolean
}

export const PickerTrigger = ({ chosen, placeholder, roomToClear, className, ...props }: PickerTriggerProps) => (
  <button
    type="button"
    // biome-ignore lint/a11y/useAriaPropsForRole: its picker says whether it is open
    role="combobox"
    {...props}
    className={cn(fieldClass, 'flex h-control items-center justify-between gap-2 text-start', className)}
  >
    <span className={cn('min-w-0 flex-1 truncate', !chosen && 'text-muted-text', roomToClear && 'pr-10 md:pr-6')}>
      {chosen || placeholder}
    </span>
    <ChevronsUpDown aria-hidden className="size-4 shrink-0 text-muted-text" />
  </button>
)
