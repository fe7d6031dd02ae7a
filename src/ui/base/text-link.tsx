import type { ComponentProps } from 'react'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'

/** A way on within a sentence. */
export const TextLink = ({ className, ...props }: ComponentProps<typeof Link>) => (
  <Link {...props} className={cn('font-semibold underline underline-offset-[3px]', className)} />
)
