import { CircleCheck } from 'lucide-react'
import type { InventoryDashboard } from '@/data/inventory/inventory'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { Money } from '@/ui/figures/money'
import { shopDay } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { Absent, moneyColumn, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RowHead } from '@/ui/table/row-head'

type Row = InventoryDashboard['dead_stock'][number]

const CardHead = ({ row }: { row: Row }) => (
  <RowHead title={row.name} mark={row.value !== undefined && <Money value={row.value} />}>
    {row.on_hand} sitting · {row.last_out_at ? `last sold ${shopDay(row.last_out_at)}` : 'never sold'}
  </RowHead>
)

const columns = (isNarrow: boolean): Column<Row>[] => [
  {
    accessorKey: 'name',
    header: 'Product',
    cell: (row) => (isNarrow ? <CardHead row={row} /> : <span className="font-medium text-heading">{row.name}</span>),
    className: 'w-full max-w-0 truncate',
  },
  { accessorKey: 'on_hand', header: 'Sitting', align: 'right', ...onlyWide },
  {
    id: 'last_out_at',
    accessorFn: ({ last_out_at }) => last_out_at && shopDay(last_out_at),
    header: 'Last sold',
    cell: ({ last_out_at }) => (last_out_at ? shopDay(last_out_at) : <Badge variant="outline">Never</Badge>),
    ...onlyWide,
  },
  moneyColumn('value', 'Value', {
    cell: ({ value }) =>
      value === undefined ? <Absent /> : <Money value={value} className="font-semibold text-heading" />,
    ...onlyWide,
  }),
]

/** Money on the shelf. */
export const DeadStockList = ({ rows }: { rows: Row[] | undefined }) => (
  <DataTable
    heading={
      <ListHeading
        title="Not moving"
        description="Stock with no sale in the selected range — money on a shelf, largest holding first."
        link={{ label: 'Movements', href: '/dashboard/inventory/movements' }}
      />
    }
    columns={columns(useIsMobile())}
    data={rows}
    isLoading={!rows}
    getRowId={(row) => row.product_id}
    selectable={false}
    searchPlaceholder="Search products…"
    exportName="dead-stock"
    exportTitle="Not moving"
    emptyState={
      <EmptyState
        icon={CircleCheck}
        title="Everything moved"
        description="Every product with stock sold at least once in this range."
      />
    }
  />
)
