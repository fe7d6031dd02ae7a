import { cva, type VariantProps } from 'class-variance-authority'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

const alertClass = cva(
  [
    'grid content-start gap-x-2.5 rounded-control border p-3',
    // An icon given first has a narrow column of its own.
    '[&:has(>svg:first-child)]:grid-cols-[auto_minmax(0,1fr)]',
    '[&>svg]:row-span-3 [&>svg]:mt-0.5 [&>svg]:size-4',
  ],
  {
    variants: {
      variant: {
        default: 'bg-card',
        destructive: 'border-destructive-strong/22 bg-destructive-soft text-destructive-strong',
        success: 'border-success-strong/22 bg-success-soft text-success-strong',
        warning: 'border-warning-strong/22 bg-warning-soft text-warning-strong',
        info: 'border-info-strong/22 bg-info-soft text-info-strong',
      },
    },
    defaultVariants: { variant: 'default' },
  },
)

export const Alert = ({
  variant,
  className,
  ...props
}: ComponentPropsWithRef<'div'> & VariantProps<typeof alertClass>) => (
  <div role="alert" {...props} className={cn(alertClass({ variant }), className)} />
)

export const AlertTitle = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('truncate font-semibold', className)} />
)

export const AlertDescription = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('break-words', className)} />
)
