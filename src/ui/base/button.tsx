import { cva, type VariantProps } from 'class-variance-authority'
import { LoaderCircle } from 'lucide-react'
import { Slot } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

export const buttonClass = cva(
  [
    'relative touch-target inline-flex shrink-0 items-center justify-center gap-2 rounded-control border border-transparent font-medium whitespace-nowrap',
    'transition-colors duration-(--time-press) select-none',
    'disabled:cursor-not-allowed disabled:opacity-50 disabled:aria-busy:opacity-100 aria-disabled:cursor-not-allowed aria-disabled:opacity-50',
    '[&_svg]:size-4 [&_svg]:shrink-0',
  ],
  {
    variants: {
      variant: {
        default: 'bg-primary text-primary-foreground enabled:hover:bg-primary-hover [a&]:hover:bg-primary-hover',
        outline:
          'border-border-strong bg-card text-heading enabled:hover:border-input enabled:hover:bg-muted [a&]:hover:border-input [a&]:hover:bg-muted aria-pressed:border-transparent aria-pressed:bg-primary-soft aria-pressed:enabled:hover:bg-primary-soft aria-pressed:text-primary-strong',
        ghost:
          'text-text enabled:hover:bg-hover enabled:hover:text-heading [a&]:hover:bg-hover [a&]:hover:text-heading',
        link: 'text-primary underline-offset-[3px] hover:underline',
        destructive:
          'bg-destructive text-destructive-foreground enabled:hover:bg-destructive-hover [a&]:hover:bg-destructive-hover',
        // Money comes in.
        success: 'bg-success text-success-foreground enabled:hover:bg-success/90 [a&]:hover:bg-success/90',
        secondary: 'bg-secondary text-heading enabled:hover:bg-border [a&]:hover:bg-border',
        solid: 'bg-heading text-card enabled:hover:bg-text [a&]:hover:bg-text',
      },
      size: {
        default: 'h-control px-3.5',
        sm: 'h-control-small gap-1.5 px-3 text-table',
        lg: 'h-11 px-5',
        icon: 'size-control',
        'icon-sm': 'size-control-small',
      },
    },
    compoundVariants: [{ variant: 'link', size: ['default', 'sm', 'lg'], class: 'h-auto px-0' }],
    defaultVariants: { variant: 'default', size: 'default' },
  },
)

export interface ButtonProps extends ComponentPropsWithRef<'button'>, VariantProps<typeof buttonClass> {
  /** Shows that work is under way, and makes the button inert meanwhile. */
  loading?: boolean
  /** Gives the look and behaviour to the single child, mostly a link. */
  asChild?: boolean
}

/** Switched off while it works, a button loses the focus: it gets it back afterwards, unless something else has it. */
function keepFocus(sign: SVGSVGElement | null) {
  const button = sign?.closest('button')
  if (!button || document.activeElement !== button) return
  return () =>
    queueMicrotask(() => {
      if (document.activeElement === document.body) button.focus({ preventScroll: true })
    })
}

export function Button({
  variant,
  size,
  loading = false,
  asChild = false,
  className,
  disabled,
  children,
  ...attributes
}: ButtonProps) {
  const classes = cn(buttonClass({ variant, size }), className)
  // An icon alone says what it is for as soon as it is pointed at.
  const props = { title: size?.startsWith('icon') ? attributes['aria-label'] : undefined, ...attributes }
  if (asChild) {
    return (
      <Slot.Root {...props} className={classes} aria-disabled={disabled || loading || undefined}>
        {children}
      </Slot.Root>
    )
  }
  return (
    <button
      type="button"
      {...props}
      className={classes}
      disabled={disabled || loading}
      aria-busy={loading || undefined}
    >
      {loading && <LoaderCircle ref={keepFocus} aria-hidden className="animate-spin" />}
      {children}
    </button>
  )
}
