import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/** The shape of what is still loading. The caller gives its size. */
export const Skeleton = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <div {...props} className={cn('animate-breathe rounded-[4px] bg-secondary', className)} />
)
