import type { Subscription } from '@/data/billing/billing'
import { now } from '@/lib/clock'
import { DAY } from '@/lib/time'

/** Where a subscription stands in the time that was paid for; null for what its dates don't tell. */
export function billingCycle(
  { started_at, ends_at }: Pick<Subscription, 'started_at' | 'ends_at'>,
  at = now().getTime(),
) {
  if (!ends_at) return { daysLeft: null, elapsed: null }
  const end = Date.parse(ends_at)
  const start = started_at ? Date.parse(started_at) : end
  return {
    daysLeft: Math.max(0, Math.ceil((end - at) / DAY)),
    elapsed: end > start ? Math.min(100, Math.max(0, ((at - start) / (end - start)) * 100)) : null,
  }
}
