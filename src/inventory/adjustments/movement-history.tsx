import { History } from 'lucide-react'
import { type StockMovementType, useStockMovements } from '@/data/inventory/inventory'
import { useLedgerList } from '@/inventory/ledger/ledger-list'
import { movementColumns } from '@/inventory/ledger/movement-columns'
import { EmptyState } from '@/ui/base/empty-state'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'

interface MovementHistoryProps {
  type: StockMovementType
  title: string
  exportName: string
}

/** What was changed by hand in one way, the latest first. */
export function MovementHistory({ type, title, exportName }: MovementHistoryProps) {
  const { asked, table } = useLedgerList({ variant: true, dates: true })
  const list = useStockMovements({ ...asked, type })
  const {
    type: kind,
    reference: _,
    ...columns
  } = movementColumns({
    isNarrow: useIsMobile(),
    directionOf: ({ quantity }) => (quantity >= 0 ? 'in' : 'out'),
  })
  return (
    <section>
      <h2 className="mb-2 text-table font-medium text-muted-text">{title}</h2>
      <DataTable
        {...table(list)}
        columns={[
          columns.when,
          columns.product,
          columns.warehouse,
          { ...kind, meta: { hideInMobileCard: true } },
          columns.quantity,
          columns.reason,
        ]}
        what={title}
        searchPlaceholder="Search history…"
        exportName={exportName}
        emptyState={
          <EmptyState
            icon={History}
            title="Nothing here yet"
            description="Each change of this kind will show here, with its reason."
          />
        }
      />
    </section>
  )
}
