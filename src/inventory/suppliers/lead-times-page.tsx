import { Clock } from 'lucide-react'
import { type SupplierLeadTime, useSupplierLeadTimes } from '@/data/inventory/suppliers'
import { NewPurchaseOrder } from '@/inventory/purchases/new-purchase-order'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { Absent, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'

/** The share of deliveries on time, in percent, that a reliable supplier reaches. */
const RELIABLE = 80

const OnTime = ({ on_time_pct: share }: SupplierLeadTime) =>
  share === null ? <Absent /> : <Badge variant={share >= RELIABLE ? 'default' : 'destructive'}>{`${share}%`}</Badge>

const columns = (isNarrow: boolean): Column<SupplierLeadTime>[] => [
  {
    accessorKey: 'supplier',
    header: 'Supplier',
    cell: (row) => (
      <div>
        <span className="font-medium text-heading">{row.supplier ?? `#${row.supplier_id}`}</span>
        {isNarrow && (
          <p className="text-table font-normal text-muted-text tabular-nums">
            {row.received_pos} received POs
            {row.avg_lead_days !== null && ` · ${row.avg_lead_days} days avg lead`}
          </p>
        )}
      </div>
    ),
  },
  textColumn('received_pos', 'Received POs', { align: 'right', meta: { hideInMobileCard: true } }),
  textColumn('avg_lead_days', 'Avg lead (days)', { align: 'right', meta: { hideInMobileCard: true } }),
  { accessorKey: 'on_time_pct', header: 'On-time', cell: OnTime },
  textColumn('late_pct', 'Late', { cell: ({ late_pct }) => (late_pct === null ? <Absent /> : `${late_pct}%`) }),
  textColumn('last_received_at', 'Last received', { cell: (row) => formatDate(row.last_received_at) }),
]

/** How suppliers have kept their word, as the platform reckons it from the orders that came in whole. */
export default function SupplierLeadTimesPage() {
  const read = useSupplierLeadTimes()
  return (
    <>
      <PageHeader
        title="Supplier lead times"
        description="Delivery performance from received purchase orders — average lead time and on-time rate."
        breadcrumbs={[{ label: 'Suppliers', href: '/dashboard/suppliers' }, { label: 'Lead times' }]}
      />
      <DataTable
        columns={columns(useIsMobile())}
        data={read.data?.data}
        read={read}
        what="Lead times"
        getRowId={(row) => row.supplier_id}
        selectable={false}
        searchPlaceholder="Search suppliers…"
        exportName="supplier-lead-times"
        emptyState={
          <EmptyState
            icon={Clock}
            title="No lead times yet"
            description="How fast each supplier delivers will show here, once purchase orders have been received."
            action={<NewPurchaseOrder variant="outline" />}
          />
        }
      />
    </>
  )
}
