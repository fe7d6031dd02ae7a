import { ArrowLeftRight } from 'lucide-react'
import { movementDirection, useStockMovements } from '@/data/inventory/inventory'
import { useLedgerList } from '@/inventory/ledger/ledger-list'
import { movementColumns } from '@/inventory/ledger/movement-columns'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'

/** Every change of stock there ever was. */
export default function StockMovementsPage() {
  const { asked, table } = useLedgerList({ variant: true, type: true, dates: true })
  const list = useStockMovements(asked)
  const columns = movementColumns({
    isNarrow: useIsMobile(),
    directionOf: ({ type }) => movementDirection(type),
    withSku: true,
  })
  return (
    <>
      <PageHeader
        title="Stock movements"
        description="The append-only ledger of every inventory quantity change."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Movements' }]}
      />
      <DataTable
        {...table(list)}
        columns={Object.values(columns)}
        what="Stock movements"
        searchPlaceholder="Search movements…"
        exportName="stock-movements"
        emptyState={
          <EmptyState
            icon={ArrowLeftRight}
            title="No movements yet"
            description="Whatever comes in, goes out or moves will show here, with its reason."
            action={<QuickReceive variant="outline" />}
          />
        }
      />
    </>
  )
}
