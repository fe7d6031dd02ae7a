import { Trophy } from 'lucide-react'
import { formatCurrency } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { HomeCard } from './home-card'
import type { HomeRead } from './home-read'
import { RowBones } from './row-bones'
import { largestOf, ShareBar } from './share-bar'

export function BestsellersCard({ read }: { read: HomeRead }) {
  const products = read.data?.bestsellers ?? []
  const largest = largestOf(products.map((product) => product.units_sold))
  return (
    <HomeCard
      title="Bestsellers"
      href="/dashboard/reports/view?slug=sales-by-product"
      read={read}
      skeleton={<RowBones count={4} />}
      empty={products.length === 0 && { icon: Trophy, text: 'No sales yet' }}
    >
      <ol className="px-4 pb-2 text-table">
        {products.map(({ product_id, name, units_sold, revenue }, index) => (
          <li key={product_id} className="grid min-h-12.5 grid-cols-[1rem_minmax(0,1fr)] items-center gap-2">
            <span className="text-muted-text tabular-nums">{index + 1}</span>
            <div className="grid grid-cols-1 gap-0.5">
              <p className="flex justify-between gap-3">
                <span className="truncate font-medium text-heading">{name}</span>
                <b className="shrink-0 font-semibold text-heading tabular-nums">{formatCurrency(revenue)}</b>
              </p>
              <p className="flex items-center justify-between gap-3">
                <ShareBar value={units_sold} largest={largest} />
                <span className="min-w-14 text-right text-small text-muted-text tabular-nums">{`${countText(units_sold)} sold`}</span>
              </p>
            </div>
          </li>
        ))}
      </ol>
    </HomeCard>
  )
}
