import type { FraudOverview } from '@/data/fraud/fraud'
import { trustBands } from '@/fraud/score/trust-bands'
import { useTrustThreshold } from '@/fraud/score/trust-score-badge'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'

/** How the scores spread over the shop's own bands. */
export function TrustDistributionCard({ overview }: { overview: FraudOverview | undefined }) {
  const bands = trustBands(useTrustThreshold())
  return (
    <Card>
      <CardHeader>
        <CardTitle>Trust score distribution</CardTitle>
      </CardHeader>
      <CardContent className="grid gap-4">
        {bands.map(({ key, label, min, max, bar }) => {
          if (!overview) return <Skeleton key={key} className="h-8" />
          const count = overview.distribution[key] ?? 0
          const share = overview.total ? Math.round((count / overview.total) * 100) : 0
          return (
            <div key={key}>
              <p className="mb-1.5 flex items-baseline gap-2">
                <span className="font-medium text-heading">{label}</span>
                <span className="text-small text-muted-text tabular-nums">
                  {min}–{max}
                </span>
                <span className="ml-auto tabular-nums">
                  <b className="font-semibold text-heading">{countText(count)}</b> · {share}%
                </span>
              </p>
              <div aria-hidden className="h-2 overflow-hidden rounded-full bg-secondary">
                <div className={cn('h-full rounded-full', bar)} style={{ width: `${share}%` }} />
              </div>
            </div>
          )
        })}
      </CardContent>
    </Card>
  )
}
