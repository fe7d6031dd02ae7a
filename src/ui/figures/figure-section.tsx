import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { SectionLabel } from './section-label'

interface FigureSectionProps {
  title: ReactNode
  hint?: ReactNode
  /** The read behind the figures. When it fails and there is nothing to show, they say so and offer to try again. */
  read?: PartRead
  /** How many figures share a line, as `tiles-2 @2xl:tiles-4`: they go by the card's width, whatever stands beside it. */
  className: string
  children: ReactNode
}

/** Figures side by side in one card, parted by thin rules. */
export const FigureSection = ({ title, hint, read, className, children }: FigureSectionProps) => (
  <section>
    <SectionLabel hint={hint}>{title}</SectionLabel>
    {read?.isLoadingError ? (
      <LoadFailed form="notice" what="These figures" read={read} />
    ) : (
      <Card className="@container overflow-hidden">
        <div className={className}>{children}</div>
      </Card>
    )}
  </section>
)

interface FigureProps {
  label: ReactNode
  /** The page that the whole figure opens. */
  href?: string
  children: ReactNode
}

export function Figure({ label, href, children }: FigureProps) {
  // The card cuts off the rules at its edge.
  const className = 'grid content-start gap-0.5 -mr-px -mb-px border-r border-b px-4 py-3'
  const content = (
    <>
      <div className={cn('text-table lg:w-0 lg:min-w-full lg:truncate', href ? 'text-primary' : 'text-muted-text')}>
        {label}
      </div>
      {children}
    </>
  )
  return href ? (
    <Link
      href={href}
      className={cn(
        className,
        'transition-colors duration-(--time-press) hover:bg-muted focus-visible:-outline-offset-3',
      )}
    >
      {content}
    </Link>
  ) : (
    <div className={className}>{content}</div>
  )
}

export const figureClass = 'text-title font-semibold tracking-[-0.01em] whitespace-nowrap tabular-nums'
