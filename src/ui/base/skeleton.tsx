import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/** The shape of what is still loading. The caller gives its size. */
export const Skeleton = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('animate-breathe rounded-[4px] bg-secondary', className)} />
)

/** A word or figure still to come. Its line is as high as it will be. */
export const SkeletonText = ({ className }: { className?: string }) => (
  <span
    className={cn(
      'inline-block h-[0.9em] max-w-full animate-breathe rounded-[4px] bg-secondary align-middle',
      className,
    )}
  />
)
