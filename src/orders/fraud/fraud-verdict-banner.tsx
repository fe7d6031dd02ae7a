import { MessageSquareWarning } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { type FraudFacts, reportsFiled, toVerdictKey, verdictReason } from './verdict'
import { VERDICT_LOOKS } from './verdict-look'

interface FraudVerdictBannerProps {
  verdictKey: string
  facts: FraudFacts
  className?: string
  /** The host's own controls, below a thin line. */
  children?: ReactNode
}

/** The verdict with its reason, on the order itself. */
export function FraudVerdictBanner({ verdictKey, facts, className, children }: FraudVerdictBannerProps) {
  const key = toVerdictKey(verdictKey)
  const { icon: Icon, title, tone } = VERDICT_LOOKS[key]
  return (
    <div className={cn('grid gap-2 rounded-card px-4 py-3', tone, className)}>
      <div className="flex items-start gap-2.5">
        <Icon aria-hidden className="mt-0.5 size-4 shrink-0" />
        <div className="min-w-0">
          <p className="font-semibold">{title}</p>
          <p className="text-table">{verdictReason(key, facts)}</p>
        </div>
      </div>
      {facts.reports > 0 && (
        <p className="flex items-center gap-2 rounded-control bg-destructive px-2.5 py-1.5 text-table font-medium text-destructive-foreground">
          <MessageSquareWarning aria-hidden className="size-4 shrink-0" />
          {reportsFiled(facts)}
        </p>
      )}
      {children && <div className="border-t border-current/20 pt-2">{children}</div>}
    </div>
  )
}
