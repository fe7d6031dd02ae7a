import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

export function Card({
  hoverable = false,
  className,
  ...props
}: ComponentPropsWithRef<'div'> & { hoverable?: boolean }) {
  return (
    <div
      {...props}
      className={cn(
        // One that is a grid has a column as wide as itself, not as its longest line.
        'min-w-0 grid-cols-1 rounded-card border bg-card',
        hoverable && 'transition-colors duration-(--time-press) hover:border-border-strong hover:bg-muted',
        className,
      )}
    />
  )
}

/** The card's first line: its title, and actions at the right end. */
export const CardHeader = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('flex min-h-13 items-center justify-between gap-3 px-4 py-2', className)} />
)

export const CardTitle = ({ className, ...props }: ComponentPropsWithRef<'h2'>) => (
  <h2 {...props} className={cn('text-title-small font-semibold text-heading', className)} />
)

export const CardDescription = ({ className, ...props }: ComponentPropsWithRef<'p'>) => (
  <p {...props} className={cn('text-table text-muted-text', className)} />
)

export const CardContent = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('px-4 pb-4', className)} />
)

export const CardFooter = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('flex justify-end gap-2 border-t px-4 py-3', className)} />
)
