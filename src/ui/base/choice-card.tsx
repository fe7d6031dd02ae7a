import { Check } from 'lucide-react'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { cn } from '@/ui/cn'

interface ChoiceCardProps extends Omit<ComponentPropsWithRef<'button'>, 'title'> {
  chosen: boolean
  title: ReactNode
  hint?: ReactNode
  /** Stands at the right end of the title's line. */
  aside?: ReactNode
  /** Shows above the title what the choice looks like. */
  picture?: ReactNode
}

/** One of a few choices that need a word of explanation. */
export const ChoiceCard = ({ chosen, title, hint, aside, picture, className, children, ...props }: ChoiceCardProps) => (
  <button
    type="button"
    aria-pressed={chosen}
    {...props}
    className={cn(
      'flex min-w-0 flex-col items-stretch gap-0.5 rounded-control border border-border-strong bg-card px-3 py-2.5 text-left',
      'transition-colors duration-(--time-press)',
      chosen ? 'border-primary bg-selected ring-1 ring-primary ring-inset' : 'hover:bg-muted',
      className,
    )}
  >
    {picture}
    <span className="flex items-center justify-between gap-2">
      <span
        className={cn(
          'flex min-w-0 items-center gap-1.5 text-table font-medium',
          chosen ? 'text-primary-strong' : 'text-heading',
        )}
      >
        <span className="truncate">{title}</span>
        {chosen && <Check aria-hidden className="size-4 shrink-0" />}
      </span>
      {aside}
    </span>
    {hint && <span className="text-small text-pretty text-muted-text">{hint}</span>}
    {children}
  </button>
)
