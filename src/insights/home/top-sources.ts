import type { HomeDashboard } from '@/data/insights/home'
import { CHANNEL_LABELS } from '@/data/orders/order-wording'

const LABELS: Partial<Record<string, string>> = { ...CHANNEL_LABELS, pos: 'POS' }

/** Where orders come from, each source once, with its share of all in percent. */
export function topSources(sources: HomeDashboard['top_sources']) {
  const orders = new Map<string, number>()
  for (const one of sources) orders.set(one.source, (orders.get(one.source) ?? 0) + one.orders)
  const total = [...orders.values()].reduce((sum, count) => sum + count, 0) || 1
  return [...orders].map(([source, count]) => ({
    source,
    label: LABELS[source] ?? source,
    orders: count,
    share: Math.round((count / total) * 100),
  }))
}
