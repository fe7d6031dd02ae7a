import type { LucideIcon } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'

const TONES = {
  brand: 'bg-brand-soft text-brand-strong',
  emerald: 'bg-success-soft text-success-strong',
  blue: 'bg-primary-soft text-primary-strong',
  amber: 'bg-warning-soft text-warning-strong',
  neutral: 'bg-secondary text-text',
}

export interface HomeTileProps {
  title: string
  value: string | number
  /** Stands small below the value, in its own lines. */
  second?: string
  icon: LucideIcon
  tone?: keyof typeof TONES
  /** The page that the whole tile opens. */
  href: string
  isLoading: boolean
  isLarge?: boolean
  className?: string
}

export const HomeStatTile = ({
  title,
  value,
  second,
  icon: Icon,
  tone = 'neutral',
  href,
  isLoading,
  isLarge = false,
  className,
}: HomeTileProps) => (
  // The card cuts off the rules at its edge.
  <Link
    href={href}
    className={cn(
      '-mr-px -mb-px grid grid-cols-[1fr_auto] content-start items-center gap-x-2 gap-y-0.5 border-r border-b',
      'px-3 py-2.5 outline-offset-[-3px] transition-colors duration-(--time-press) hover:bg-muted md:px-4 md:py-3',
      className,
    )}
  >
    <span className="col-span-full text-label font-semibold tracking-[0.04em] text-muted-text uppercase lg:w-0 lg:min-w-full lg:truncate">
      {title}
    </span>
    {isLoading ? (
      <Skeleton className="my-1.5 h-5 w-24 max-w-full" />
    ) : (
      <span
        className={cn(
          'text-title leading-8! font-semibold tracking-[-0.018em] whitespace-nowrap text-heading tabular-nums',
          isLarge && 'md:text-title-large',
        )}
      >
        {value}
      </span>
    )}
    <span className={cn('grid size-8 place-items-center rounded-control', TONES[tone])}>
      <Icon aria-hidden className="size-4" />
    </span>
    {second && (
      <span className="col-span-full min-h-4.5 text-small whitespace-pre-line text-muted-text tabular-nums">
        {!isLoading && second}
      </span>
    )}
  </Link>
)
