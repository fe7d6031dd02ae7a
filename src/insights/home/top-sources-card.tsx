import { Megaphone } from 'lucide-react'
import { plural } from '@/lib/count-of'
import { countText } from '@/ui/table/labels'
import { HomeCard } from './home-card'
import type { HomeRead } from './home-read'
import { RowBones } from './row-bones'
import { largestOf, ShareBar } from './share-bar'
import { topSources } from './top-sources'

export function TopSourcesCard({ read }: { read: HomeRead }) {
  const sources = topSources(read.data?.top_sources ?? [])
  const largest = largestOf(sources.map(({ orders }) => orders))
  return (
    <HomeCard
      title="Top Sources"
      href="/dashboard/reports/view?slug=orders-by-channel"
      read={read}
      skeleton={<RowBones count={3} />}
      empty={sources.length === 0 && { icon: Megaphone, text: 'No order sources yet' }}
    >
      <ul className="px-4 pb-2 text-table">
        {sources.map(({ source, label, orders, share }) => (
          <li key={source} className="grid min-h-12.5 content-center gap-1.5">
            <p className="flex justify-between gap-3">
              <span className="truncate font-medium text-heading first-letter:uppercase">{label}</span>
              <span className="shrink-0 text-muted-text tabular-nums">{`${countText(orders)} ${plural(orders, 'order')} · ${share}%`}</span>
            </p>
            <ShareBar value={orders} largest={largest} />
          </li>
        ))}
      </ul>
    </HomeCard>
  )
}
