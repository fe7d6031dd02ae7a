import { Check, Minus } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

interface CheckboxProps extends Omit<ComponentPropsWithRef<'button'>, 'onChange'> {
  /** "indeterminate": some, but not all. */
  checked: boolean | 'indeterminate'
  onCheckedChange?: (checked: boolean) => void
}

/** The pressable area is larger than the box. A plain button, since long lists draw hundreds of them. */
export const Checkbox = ({ checked, onCheckedChange, className, ...props }: CheckboxProps) => (
  <button
    {...props}
    type="button"
    role="checkbox"
    aria-checked={checked === 'indeterminate' ? 'mixed' : checked}
    onKeyDown={(event) => {
      props.onKeyDown?.(event)
      // Check boxes answer to the space bar alone.
      if (event.key === 'Enter') event.preventDefault()
    }}
    onClick={(event) => {
      props.onClick?.(event)
      onCheckedChange?.(checked !== true)
    }}
    className={cn(
      'relative inline-grid size-4 shrink-0 place-items-center rounded-[4px] border text-primary-foreground',
      'before:absolute before:-inset-3.25 md:before:-inset-2.5 disabled:cursor-not-allowed disabled:opacity-50',
      checked ? 'border-primary bg-primary' : 'border-input bg-card',
      className,
    )}
  >
    {checked === 'indeterminate' && <Minus aria-hidden className="size-3" strokeWidth={3} />}
    {checked === true && <Check aria-hidden className="size-3" strokeWidth={3} />}
  </button>
)
