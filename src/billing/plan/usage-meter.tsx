import type { LucideIcon } from 'lucide-react'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'
import { UsageBar } from './usage-bar'

interface UsageMeterProps {
  label: string
  icon: LucideIcon
  current: number
  /** Null is none. */
  limit: number | null
}

/** One allowance of the plan, and how much of it is used. */
export function UsageMeter({ label, icon: Icon, current, limit }: UsageMeterProps) {
  const isReached = limit !== null && current >= limit
  const share = limit === null ? 8 : Math.min(100, Math.round((current / Math.max(1, limit)) * 100))
  return (
    <div className="grid flex-1 content-center gap-2 border-t px-4 py-3">
      <div className="flex items-center justify-between gap-3">
        <span className="flex min-w-0 items-center gap-1.5 text-muted-text">
          <Icon aria-hidden className="size-4 shrink-0" />
          {label}
        </span>
        <span className="shrink-0 text-muted-text tabular-nums">
          <b className={cn('text-title font-semibold', isReached ? 'text-destructive' : 'text-heading')}>
            {countText(current)}
          </b>{' '}
          / {limit === null ? '∞' : countText(limit)}
        </span>
      </div>
      <UsageBar pct={share} tone={limit === null ? 'muted' : isReached ? 'destructive' : 'primary'} />
    </div>
  )
}
