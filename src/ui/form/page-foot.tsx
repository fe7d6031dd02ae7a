import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'

/**
 * The last line of a page. It stays at the bottom while the rest scrolls; on phones it lies on the bottom bar and
 * leaves room for the round button that rises out of it.
 */
export const PageFoot = ({ className, ...props }: ComponentPropsWithRef<'div'>) => (
  <>
    {/* For the assistant's launcher, which stands above the bar. */}
    <div aria-hidden className="hidden h-14 in-data-[launcher=above-foot]:block" />
    <div
      data-bottom-bar="page"
      {...props}
      className={cn(
        'sticky bottom-(--bottom-bar) flat:bottom-auto z-20 -mx-3 -mb-[3.0625rem] flex flex-wrap items-center gap-2 border-t border-border-strong bg-card px-3 pt-2 pb-6',
        'md:bottom-0 md:-mx-6 md:-mb-6 md:px-6 md:py-3',
        className,
      )}
    />
  </>
)
