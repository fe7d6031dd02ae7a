import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

interface SwitchProps extends Omit<ComponentPropsWithRef<'button'>, 'onChange'> {
  checked: boolean
  onCheckedChange?: (checked: boolean) => void
}

export const Switch = ({ checked, onCheckedChange, className, ...props }: SwitchProps) => (
  <button
    {...props}
    type="button"
    role="switch"
    aria-checked={checked}
    onClick={(event) => {
      props.onClick?.(event)
      onCheckedChange?.(!checked)
    }}
    className={cn(
      'relative h-6 w-11 shrink-0 rounded-full transition-colors duration-(--time-press)',
      'before:absolute before:inset-x-0 before:-inset-y-2',
      'disabled:cursor-not-allowed disabled:bg-border-strong disabled:[&>span]:bg-muted-text',
      checked ? 'bg-primary' : 'bg-input',
      className,
    )}
  >
    <span
      className={cn(
        'absolute top-0.5 size-5 rounded-full bg-brand-foreground shadow-field transition-[left] duration-(--time-press)',
        checked ? 'left-[22px] dark:bg-primary-foreground' : 'left-0.5',
      )}
    />
  </button>
)
