import type { Subscription } from '@/data/billing/billing'
import { DAY } from '@/lib/time'

/** Where a subscription stands in the time that was paid for; null for what its dates don't tell. */
export function billingCycle({ started_at, ends_at }: Pick<Subscription, 'started_at' | 'ends_at'>, now = Date.now()) {
  if (!ends_at) return { daysLeft: null, elapsed: null }
  const end = Date.parse(ends_at)
  const start = started_at ? Date.parse(started_at) : end
  return {
    daysLeft: Math.max(0, Math.ceil((end - now) / DAY)),
    elapsed: end > start ? Math.min(100, Math.max(0, ((now - start) / (end - start)) * 100)) : null,
  }
}
