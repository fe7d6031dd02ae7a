import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

export interface EmptyStateProps {
  icon?: LucideIcon
  title: ReactNode
  description?: ReactNode
  action?: ReactNode
  /** "failed" colours the icon: something went wrong, as opposed to nothing being here. */
  tone?: 'plain' | 'failed'
  /** It is all that the page shows, so its title is the page's. */
  isPage?: boolean
  className?: string
}

export const EmptyState = ({
  icon: Icon,
  title,
  description,
  action,
  tone = 'plain',
  isPage = false,
  className,
}: EmptyStateProps) => {
  const Title = isPage ? 'h1' : 'h2'
  return (
    <div
      className={cn(
        'flex flex-col items-center justify-center gap-3.5 rounded-card border border-dashed border-border-strong px-4 py-14 text-center',
        className,
      )}
    >
      {Icon && (
        <div
          className={cn(
            'grid size-12 place-items-center rounded-full',
            tone === 'failed' ? 'bg-destructive-soft text-destructive-strong' : 'bg-muted text-muted-text',
          )}
        >
          <Icon aria-hidden className="size-6" />
        </div>
      )}
      <div className="grid max-w-lg gap-1 text-pretty">
        <Title className="font-semibold text-heading">{title}</Title>
        {description && <p className="text-table text-muted-text">{description}</p>}
      </div>
      {action}
    </div>
  )
}
