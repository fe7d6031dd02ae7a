import { Plus } from 'lucide-react'
import { useState } from 'react'
import { type CycleCount, useCycleCounts } from '@/data/inventory/cycle-counts'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import type { DateRange } from '@/ui/date/days'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { DayFilter } from '@/ui/table/filters'
import { useTablePagination } from '@/ui/table/pagination'
import { countAddress } from './count-address'
import { CycleCountStatusBadge } from './cycle-count-status-badge'

const loadNewCount = () => import('./new-count-sheet')

const columns = (isNarrow: boolean): Column<CycleCount>[] => [
  {
    accessorKey: 'reference_number',
    header: 'Reference',
    enableSorting: false,
    cell: (count) =>
      isNarrow ? (
        <Link href={countAddress(count.id)} className="grid gap-0.5">
          <span className="flex justify-between gap-3 font-semibold text-primary">
            {count.reference_number}
            <CycleCountStatusBadge status={count.status} />
          </span>
          <span className="text-table font-normal text-muted-text">
            {count.warehouse?.name ?? '—'} · {count.items_count ?? 0} items
          </span>
        </Link>
      ) : (
        <RowLink href={countAddress(count.id)}>{count.reference_number}</RowLink>
      ),
  },
  warehouseColumn(onlyWide),
  {
    accessorKey: 'status',
    header: 'Status',
    cell: ({ status }) => <CycleCountStatusBadge status={status} />,
    ...onlyWide,
  },
  textColumn('items_count', 'Items', { align: 'right', ...onlyWide }),
  { accessorKey: 'created_at', header: 'Created', cell: ({ created_at }) => formatDate(created_at) },
  { accessorKey: 'completed_at', header: 'Completed', cell: ({ completed_at }) => formatDate(completed_at) },
]

export default function CycleCountsPage() {
  const [created, setCreated] = useState<DateRange>({})
  const [isCreating, setCreating] = useState(false)
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const list = useCycleCounts({ date_from: created.from, date_to: created.to, page: apiPage, per_page: pageSize })
  return (
    <>
      <PageHeader
        title="Cycle Counts"
        description="Periodic stock counts to reconcile physical inventory with system on-hand."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Cycle Counts' }]}
        actions={
          <Can ability="inventory.update">
            <Button onClick={() => setCreating(true)}>
              <Plus aria-hidden />
              New count
            </Button>
          </Can>
        }
      />
      <DataTable
        columns={columns(useIsMobile())}
        data={list.data?.data}
        read={list}
        what="Cycle counts"
        selectable={false}
        searchPlaceholder="Search counts…"
        exportName="cycle-counts"
        manualPagination={manual(list.data?.meta)}
        filterActive={Boolean(created.from || created.to)}
        filterPanel={
          <DayFilter
            value={created}
            onChange={(range) => {
              setCreated(range)
              setPage(0)
            }}
          />
        }
      />
      <OnDemand load={loadNewCount} open={isCreating} onOpenChange={setCreating} />
    </>
  )
}
