import { FileText, Trash2 } from 'lucide-react'
import type { PurchaseOrder } from '@/data/inventory/purchase-orders'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { actionsColumn, dateColumn, moneyColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { PurchaseOrderPaymentBadge, PurchaseOrderStatusBadge } from './purchase-order-badges'

interface RowHandlers {
  onView: (order: PurchaseOrder) => void
  onDelete: (order: PurchaseOrder) => void
}

export const purchaseOrderColumns = (isNarrow: boolean, { onView, onDelete }: RowHandlers): Column<PurchaseOrder>[] => [
  {
    accessorKey: 'reference_number',
    header: 'Reference',
    className: 'min-w-20',
    cell: (order) =>
      isNarrow ? (
        <button type="button" onClick={() => onView(order)} className="grid w-full gap-0.5 text-start">
          <span className="flex justify-between gap-3 font-semibold">
            <span className="text-primary">{order.reference_number}</span>
            <Money value={order.total} />
          </span>
          <span className="text-table font-normal text-muted-text">
            {order.supplier_name || '—'}
            {order.warehouse_name && ` · ${order.warehouse_name}`}
          </span>
        </button>
      ) : (
        <RowLink onClick={() => onView(order)}>{order.reference_number}</RowLink>
      ),
  },
  textColumn('supplier_name', 'Supplier', {
    className: 'min-w-32 whitespace-normal',
    meta: { hideInMobileCard: true },
  }),
  textColumn('warehouse_name', 'Warehouse', { className: 'max-w-28 truncate', meta: { hideInMobileCard: true } }),
  dateColumn('order_date', 'Order date'),
  {
    accessorKey: 'status',
    header: 'Status',
    cell: (order) => <PurchaseOrderStatusBadge status={order.status} />,
  },
  {
    accessorKey: 'payment_status',
    header: 'Payment',
    cell: (order) => <PurchaseOrderPaymentBadge status={order.payment_status} />,
  },
  moneyColumn('total', 'Total'),
  moneyColumn('due', 'Due'),
  actionsColumn((order) => (
    <RowActions>
      <RowAction icon={FileText} label="View" name={order.reference_number} onPress={() => onView(order)} />
      {order.status === 'draft' && (
        <MoreActions name={order.reference_number}>
          <DropdownMenuItem variant="destructive" onClick={() => onDelete(order)}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </MoreActions>
      )}
    </RowActions>
  )),
]
