import { PackageCheck } from 'lucide-react'
import { useLowStockReport } from '@/data/insights/reports'
import { useCan } from '@/lib/me'
import { Badge } from '@/ui/base/badge'
import { HomeCard } from './home-card'
import { RowBones } from './row-bones'

export function LowStockCard() {
  const can = useCan()
  const read = useLowStockReport({ limit: 5 })
  const rows = read.data ?? []
  return (
    <HomeCard
      title="Low Stock Alert"
      // Who keeps the stock may see this card, but not always the reports.
      href={can('reports.view') ? '/dashboard/reports/view?slug=inventory-low-stock' : undefined}
      read={read}
      skeleton={<RowBones count={3} />}
      empty={rows.length === 0 && { icon: PackageCheck, text: 'All stock levels healthy' }}
    >
      <ul className="mx-4 mb-2 divide-y border-t text-table">
        {rows.map(({ name, sku, status, available }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: goods may come once for each warehouse with a limit of its own
          <li key={index} className="flex min-h-12.5 items-center justify-between gap-3">
            <div className="min-w-0">
              <p className="truncate font-medium text-heading">{name || 'Product'}</p>
              <p className="truncate text-small text-muted-text">{sku || '—'}</p>
            </div>
            {status === 'out_of_stock' ? (
              <Badge variant="destructive">Out</Badge>
            ) : (
              <Badge variant="warning" className="shrink-0">{`${available} left`}</Badge>
            )}
          </li>
        ))}
      </ul>
    </HomeCard>
  )
}
