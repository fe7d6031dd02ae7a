import { movementDirection, useStockMovements } from '@/data/inventory/inventory'
import { productNameOf } from '@/inventory/goods/goods-names'
import { MovedUnits } from '@/inventory/ledger/moved-units'
import { formatDateTime, useFormatConfig } from '@/ui/format'
import { InsightCard } from './insight-card'
import { RowShapes } from './insight-rows'

const SHOWN = 8

export function RecentMovementsCard() {
  useFormatConfig()
  const list = useStockMovements()
  const movements = list.data?.data.slice(0, SHOWN) ?? []
  return (
    <InsightCard
      title="Recent movements"
      href="/dashboard/inventory/movements"
      read={list}
      empty={movements.length === 0 && 'No movements yet.'}
      skeleton={<RowShapes />}
    >
      <ul className="text-table">
        {movements.map((movement) => (
          <li key={movement.id} className="flex items-center justify-between gap-3 border-t py-2 last:pb-0">
            <span className="min-w-0">
              <span className="block truncate font-medium text-heading">{productNameOf(movement)}</span>
              <span className="block truncate text-small text-muted-text">
                {movement.warehouse?.name ?? '—'} · {formatDateTime(movement.created_at)}
              </span>
            </span>
            <MovedUnits quantity={movement.quantity} direction={movementDirection(movement.type)} />
          </li>
        ))}
      </ul>
    </InsightCard>
  )
}
