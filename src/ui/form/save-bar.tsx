import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

interface SaveBarProps {
  /** The page holds changes that are not stored yet. */
  changed: boolean
  /** The buttons; the one that saves comes last. */
  children: ReactNode
  className?: string
}

/**
 * The end of a page's form. It stays at the bottom of the page while the rest scrolls; on phones it lies on the bottom
 * bar and leaves room for the round button that rises out of it.
 */
export const SaveBar = ({ changed, children, className }: SaveBarProps) => (
  <div
    className={cn(
      'sticky bottom-[calc(3.6875rem+env(safe-area-inset-bottom))] z-20 -mx-3 mt-6 -mb-[3.0625rem] flex items-center gap-2 border-t border-border-strong bg-card px-3 pt-2 pb-6',
      'md:bottom-0 md:-mx-6 md:-mb-6 md:px-6 md:py-3',
      className,
    )}
  >
    <p
      role="status"
      className="mr-auto flex min-w-0 items-center gap-2 font-medium text-warning-strong max-md:max-w-16 max-md:text-small"
    >
      {changed && (
        <>
          <span aria-hidden className="size-2 shrink-0 rounded-full bg-warning max-md:hidden" />
          Unsaved changes
        </>
      )}
    </p>
    {children}
  </div>
)
