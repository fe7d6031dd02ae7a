import { PackageCheck, ShoppingCart } from 'lucide-react'
import type { InventoryDashboard } from '@/data/inventory/inventory'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { useIsMobile } from '@/ui/media-query'
import { onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RowHead } from '@/ui/table/row-head'
import { coverMark } from './figures'

type Row = InventoryDashboard['reorder'][number]

const NEW_ORDER = '/dashboard/purchase-orders/new'

function CoverBadge({ row }: { row: Row }) {
  const { text, badge } = coverMark(row)
  return badge ? <Badge variant={badge}>{text}</Badge> : <span className="text-muted-text">{text}</span>
}

const CardHead = ({ row }: { row: Row }) => (
  <RowHead title={row.name} mark={<CoverBadge row={row} />}>
    {row.on_hand} in stock · {row.daily_velocity}/day
    {row.reorder_suggested > 0 && ` · order ${row.reorder_suggested}`}
  </RowHead>
)

const columns = (isNarrow: boolean, mayOrder: boolean): Column<Row>[] => [
  {
    accessorKey: 'name',
    header: 'Product',
    cell: (row) => (isNarrow ? <CardHead row={row} /> : <span className="font-medium text-heading">{row.name}</span>),
    className: 'w-full max-w-0 truncate',
  },
  { accessorKey: 'days_of_cover', header: 'Cover', cell: (row) => <CoverBadge row={row} />, ...onlyWide },
  { accessorKey: 'on_hand', header: 'In stock', align: 'right', ...onlyWide },
  { accessorKey: 'daily_velocity', header: 'Per day', align: 'right', ...onlyWide },
  {
    accessorKey: 'reorder_suggested',
    header: 'Suggested',
    align: 'right',
    cell: (row) => <span className="font-semibold text-heading">{row.reorder_suggested}</span>,
    ...onlyWide,
  },
  {
    id: 'actions',
    cell: () =>
      mayOrder && (
        <Button asChild variant="outline" size={isNarrow ? 'icon' : 'sm'}>
          <Link href={NEW_ORDER} aria-label={isNarrow ? 'Create purchase order' : undefined}>
            {isNarrow ? <ShoppingCart aria-hidden /> : 'Reorder'}
          </Link>
        </Button>
      ),
  },
]

/** What runs out first at the pace at which it sells. */
export function ReorderList({ rows }: { rows: Row[] | undefined }) {
  const mayOrder = useCan()('purchasing.purchase_orders.create')
  return (
    <DataTable
      heading={
        <ListHeading
          title="Reorder next"
          description="Lowest days of cover first — the order you would actually restock in."
          link={mayOrder ? { label: 'New PO', href: NEW_ORDER } : undefined}
        />
      }
      columns={columns(useIsMobile(), mayOrder)}
      data={rows}
      isLoading={!rows}
      getRowId={(row) => `${row.product_id}/${row.product_variant_id ?? ''}`}
      selectable={false}
      searchPlaceholder="Search products…"
      exportName="reorder-list"
      exportTitle="Reorder next"
      emptyState={
        <EmptyState
          icon={PackageCheck}
          title="Nothing to reorder"
          description="No product with a sales rate is running low in this range."
        />
      }
    />
  )
}
