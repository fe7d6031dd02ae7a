import { Layers } from 'lucide-react'
import { type Lot, useLots } from '@/data/inventory/inventory'
import { GoodsNames, goodsText, productNameOf } from '@/inventory/goods/goods-names'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { useLedgerList } from '@/inventory/ledger/ledger-list'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { Absent, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { daysUntil, lotName } from './lot-names'

/** From so many days before its end on, a lot needs an eye. */
const SOON = 30

function ExpiryBadge({ expiry_date }: Lot) {
  if (!expiry_date) return <Absent />
  const date = formatDate(expiry_date)
  const days = daysUntil(expiry_date)
  if (days < 0) return <Badge variant="destructive">{`${date} · expired`}</Badge>
  return days <= SOON ? <Badge variant="warning">{`${date} · ${days}d`}</Badge> : date
}

const columns = (isNarrow: boolean): Column<Lot>[] => [
  {
    id: 'lot_number',
    accessorFn: lotName,
    header: 'Lot',
    enableSorting: false,
    cell: (lot) =>
      isNarrow ? (
        <span className="grid gap-0.5">
          <span className="flex justify-between gap-3">
            {lotName(lot)}
            <span className="tabular-nums">{lot.quantity}</span>
          </span>
          <span className="text-table font-normal text-muted-text">
            {[productNameOf(lot), lot.variant?.name].filter(Boolean).join(' · ')}
          </span>
          <span className="text-table font-normal">
            <ExpiryBadge {...lot} />
          </span>
        </span>
      ) : (
        <span className="font-medium text-heading">{lotName(lot)}</span>
      ),
  },
  {
    id: 'product',
    accessorFn: goodsText,
    header: 'Product',
    cell: (lot) => <GoodsNames row={lot} />,
    className: 'min-w-48 whitespace-normal',
    ...onlyWide,
  },
  warehouseColumn(),
  { accessorKey: 'quantity', header: 'On hand', align: 'right', ...onlyWide },
  {
    accessorKey: 'received_at',
    header: 'Received',
    cell: (lot) => formatDate(lot.received_at),
    meta: { exportValue: (lot) => formatDate(lot.received_at) },
  },
  { accessorKey: 'expiry_date', header: 'Expires', cell: ExpiryBadge, ...onlyWide },
]

/** Every batch, the one that expires first in front. */
export default function LotsPage() {
  const { asked, table } = useLedgerList({ variant: true, dates: true })
  const { date_from, date_to, ...filters } = asked
  const list = useLots({ ...filters, expiring_after: date_from, expiring_before: date_to })
  return (
    <>
      <PageHeader
        title="Lots (FEFO)"
        description="A read-only index of batches, ordered first-expired-first-out. Lots are created automatically when you receive stock — via a purchase order or Quick Receive — for a product that tracks expiry."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Lots' }]}
      />
      <DataTable
        {...table(list)}
        columns={columns(useIsMobile())}
        what="Lots"
        searchPlaceholder="Search lots…"
        exportName="inventory-lots"
        emptyState={
          <EmptyState
            icon={Layers}
            title="No lots yet"
            description="Goods that expire will show here by batch, from the day they are received."
            action={<QuickReceive variant="outline" />}
          />
        }
      />
    </>
  )
}
