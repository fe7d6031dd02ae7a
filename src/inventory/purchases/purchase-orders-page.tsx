import { Banknote, ClipboardList, FilePen, PackageOpen } from 'lucide-react'
import { useState } from 'react'
import {
  PO_STATUS_META,
  type PurchaseOrder,
  type PurchaseOrderStatus,
  useDeletePurchaseOrder,
  usePurchaseOrders,
} from '@/data/inventory/purchase-orders'
import { navigate, useRouteId } from '@/lib/navigation'
import { EmptyState } from '@/ui/base/empty-state'
import { FilterTabs } from '@/ui/base/filter-tabs'
import { PageHeader } from '@/ui/base/page-header'
import { type Kpi, KpiStrip } from '@/ui/figures/kpi-strip'
import { formatCurrency } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useListState } from '@/ui/table/list-state'
import { NewPurchaseOrder } from './new-purchase-order'
import { purchaseOrderColumns } from './purchase-order-columns'
import { PurchaseOrderDetailSheet } from './purchase-order-detail-sheet'

const ADDRESS = '/dashboard/purchase-orders'

const KPIS: Kpi<string>[] = [
  { key: 'total', label: 'Total orders', icon: ClipboardList },
  { key: 'draft', label: 'Draft', icon: FilePen },
  { key: 'pending_receipt', label: 'Pending receipt', icon: PackageOpen },
  { key: 'total_value', label: 'Total value', icon: Banknote },
]

const TABS = [
  { value: 'all' as const, label: 'All' },
  ...Object.entries(PO_STATUS_META).map(([status, { label }]) => ({ value: status as PurchaseOrderStatus, label })),
]

export default function PurchaseOrdersPage() {
  const { asked, toFirstPage, table } = useListState()
  const [status, setStatus] = useState<PurchaseOrderStatus | 'all'>('all')
  const list = usePurchaseOrders({ ...asked, status })
  const kpi = list.data?.meta.kpi
  const { row: draft, show, close, panel } = useOpenRecord<PurchaseOrder, 'delete'>()
  const remove = useDeletePurchaseOrder()
  // The address alone says which order is open, so that every link to one opens it.
  const id = useRouteId()
  const view = (order?: PurchaseOrder) => navigate(order ? `${ADDRESS}?id=${order.id}` : ADDRESS, { replace: true })
  return (
    <>
      <PageHeader
        title="Purchase orders"
        description="Raise orders to suppliers, track approvals and receive stock."
        actions={<NewPurchaseOrder />}
      />
      <KpiStrip kpis={KPIS} values={kpi && { ...kpi, total_value: formatCurrency(kpi.total_value) }} />
      <div className="mb-3 flex">
        <FilterTabs
          label="Order status"
          options={TABS}
          chosen={[status]}
          onChoose={(next) => {
            setStatus(next)
            toFirstPage()
          }}
        />
      </div>
      <DataTable
        {...table(list)}
        columns={purchaseOrderColumns(useIsMobile(), { onView: view, onDelete: (order) => show('delete', order) })}
        what="Purchase orders"
        selectable={false}
        searchPlaceholder="Search by reference or supplier…"
        exportName="purchase-orders"
        emptyState={
          status === 'all' && (
            <EmptyState
              icon={ClipboardList}
              title="No purchase orders yet"
              description="What you order from suppliers will show here until it is received and paid."
              action={<NewPurchaseOrder />}
            />
          )
        }
      />
      <PurchaseOrderDetailSheet purchaseOrderId={id === 0 ? null : id} onOpenChange={(open) => !open && view()} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete purchase order?"
        description={`"${draft?.reference_number}" will be permanently removed. Only draft orders can be deleted.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => draft && remove.mutate(draft.id, { onSuccess: close })}
      />
    </>
  )
}
