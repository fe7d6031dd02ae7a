import { MessageSquareWarning } from 'lucide-react'
import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { type FraudFacts, reportsFiled, toVerdictKey, verdictReason } from './verdict'
import { VERDICT_LOOKS } from './verdict-look'

interface FraudVerdictBannerProps {
  verdictKey: string
  facts: FraudFacts
  className?: string
  /** The host's own controls. */
  children?: ReactNode
}

/** The verdict with its reason, on the order itself. */
export function FraudVerdictBanner({ verdictKey, facts, className, children }: FraudVerdictBannerProps) {
  const key = toVerdictKey(verdictKey)
  const { icon: Icon, title, tone } = VERDICT_LOOKS[key]
  return (
    <div className={cn('flex flex-wrap items-center gap-x-3 gap-y-2 rounded-card py-2.5 pr-2.5 pl-4', tone, className)}>
      <Icon aria-hidden className="size-5 shrink-0" />
      <div className="min-w-0 flex-1 basis-56">
        <p className="font-semibold">{title}</p>
        <p className="text-table">{verdictReason(key, facts)}</p>
      </div>
      {children && <div className="ml-auto flex flex-wrap items-center justify-end gap-2">{children}</div>}
      {facts.reports > 0 && (
        <p className="flex basis-full items-center gap-2 rounded-control bg-destructive px-2.5 py-1.5 text-table font-medium text-destructive-foreground">
          <MessageSquareWarning aria-hidden className="size-4 shrink-0" />
          {reportsFiled(facts)}
        </p>
      )}
    </div>
  )
}
