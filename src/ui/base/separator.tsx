import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

interface SeparatorProps extends ComponentPropsWithRef<'div'> {
  orientation?: 'horizontal' | 'vertical'
  decorative?: boolean
}

export const Separator = ({ orientation = 'horizontal', decorative = true, className, ...props }: SeparatorProps) => (
  // biome-ignore lint/a11y/useAriaPropsSupportedByRole: the orientation comes with the role that has one
  <div
    {...props}
    role={decorative ? 'none' : 'separator'}
    aria-orientation={decorative ? undefined : orientation}
    className={cn('shrink-0 bg-border', orientation === 'vertical' ? 'h-full w-px' : 'h-px w-full', className)}
  />
)
