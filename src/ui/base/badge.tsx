import { cva, type VariantProps } from 'class-variance-authority'
import { Slot } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

const badgeClass = cva(
  [
    'inline-flex max-w-full min-w-0 items-center gap-1 overflow-hidden rounded-full border border-transparent px-2 align-middle',
    'h-5 text-small leading-[1.125rem] font-semibold whitespace-nowrap text-ellipsis',
    '[&_svg]:pointer-events-none [&_svg]:size-3 [&_svg]:shrink-0 [&_svg]:stroke-[2.25]',
  ],
  {
    variants: {
      variant: {
        default: 'bg-primary text-primary-foreground',
        secondary: 'border-border bg-muted text-text',
        destructive: 'bg-destructive-soft text-destructive-strong',
        outline: 'border-border-strong text-text',
        success: 'bg-success-soft text-success-strong',
        warning: 'bg-warning-soft text-warning-strong',
        info: 'bg-info-soft text-info-strong',
      },
    },
    defaultVariants: { variant: 'default' },
  },
)

export type BadgeVariant = NonNullable<VariantProps<typeof badgeClass>['variant']>

export interface BadgeProps extends ComponentPropsWithRef<'span'> {
  variant?: BadgeVariant
  asChild?: boolean
}

export function Badge({ variant, asChild = false, className, children, ...props }: BadgeProps) {
  const shared = { ...props, 'data-slot': 'badge', className: cn(badgeClass({ variant }), className) }
  if (asChild) return <Slot.Root {...shared}>{children}</Slot.Root>
  return (
    <span {...shared}>{typeof children === 'string' ? <span className="truncate">{children}</span> : children}</span>
  )
}
