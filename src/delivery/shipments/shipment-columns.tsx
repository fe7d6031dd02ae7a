import type { Consignment } from '@/data/delivery/consignments'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { changedCash } from '@/data/delivery/delivery-rules'
import { CONSIGNMENT_STATUS_LABEL } from '@/data/orders/order-wording'
import { useOrder } from '@/data/orders/orders'
import { OrderCustomerCell } from '@/orders/list/customer-cell'
import { RowLink } from '@/ui/base/row-link'
import { Skeleton } from '@/ui/base/skeleton'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { formatDateTime, formatExactCurrency } from '@/ui/format'
import { useOnScreen } from '@/ui/on-screen'
import { ConsignmentStatusBadge } from '@/ui/status/status-badges'
import { Absent, actionsColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RestoreButton, type Restoring } from '@/ui/table/restore-button'
import { shipmentAddress } from './shipment-address'
import { ShipmentRowActions, type ShipmentTask } from './shipment-row-actions'

interface ColumnContext {
  isNarrow: boolean
  archived: boolean
  restore: Restoring
  onTask: (task: ShipmentTask, shipment: Consignment) => void
}

export const shipmentColumns = ({ isNarrow, archived, restore, onTask }: ColumnContext): Column<Consignment>[] => [
  {
    accessorKey: 'order_number',
    header: 'Order',
    className: 'min-w-26',
    cell: (shipment) => (
      <>
        <RowLink href={shipmentAddress(shipment.id)} className="font-semibold">
          #{shipment.order_number ?? '—'}
        </RowLink>
        {isNarrow && (
          <div className="mt-1 text-table font-normal text-muted-text">
            {shipment.provider && `${providerLabel(shipment.provider)} · `}
            <ShipmentStatus {...shipment} />
            <ChangedCash shipment={shipment} label="COD amount now" />
          </div>
        )}
      </>
    ),
  },
  {
    id: 'customer',
    // Read row by row as they come into view, names are missing in files.
    header: () => 'Customer',
    cell: (shipment) => <ShipmentCustomerCell orderId={shipment.order_id} />,
    meta: { mobileLabel: 'Customer' },
  },
  {
    id: 'provider',
    accessorFn: ({ provider }) => provider && providerLabel(provider),
    header: 'Courier',
    cell: ({ provider }) => (provider ? providerLabel(provider) : <Absent />),
    meta: { hideInMobileCard: true, exportValue: ({ provider }) => provider },
  },
  textColumn('tracking_code', 'Tracking code'),
  {
    id: 'status',
    // The search finds what people read, and exports keep the key.
    accessorFn: ({ status }) => CONSIGNMENT_STATUS_LABEL[status] ?? status,
    header: 'Status',
    cell: ShipmentStatus,
    meta: { hideInMobileCard: true, exportValue: ({ status }) => status },
  },
  {
    id: 'cod_amount',
    accessorFn: ({ collected_amount, cod_amount }) => collected_amount ?? cod_amount,
    header: 'COD amount',
    align: 'right',
    isAmount: true,
    cell: (shipment) => (
      <>
        <SignedAmount value={shipment.collected_amount ?? shipment.cod_amount} positive />
        <ChangedCash shipment={shipment} label="now" />
      </>
    ),
  },
  {
    accessorKey: 'last_synced_at',
    header: 'Last update',
    className: 'min-w-26 whitespace-normal tabular-nums',
    cell: ({ last_synced_at: at }) => (at ? formatDateTime(at) : <Absent />),
  },
  actionsColumn((shipment) =>
    archived ? (
      <RestoreButton label="Restore shipment" id={shipment.id} restore={restore} isNarrow={isNarrow} />
    ) : (
      <ShipmentRowActions shipment={shipment} onTask={(task) => onTask(task, shipment)} />
    ),
  ),
]

/** How far a shipment is, and whether the shop has taken back what returned. */
const ShipmentStatus = ({ status, return_confirmed_at }: Pick<Consignment, 'status' | 'return_confirmed_at'>) => (
  <>
    <ConsignmentStatusBadge status={status} />
    {return_confirmed_at && <span className="block text-small text-muted-text">Return received</span>}
  </>
)

/** What a parcel should collect by now, if that has changed. Its order is read with the buyer's name. */
function ChangedCash({ shipment, label }: { shipment: Consignment; label: string }) {
  const order = useOrder(shipment.order_id, { enabled: false }).data?.data
  const cash = order && changedCash(shipment, order)
  return (
    cash && (
      <span className="block text-small text-warning-strong">
        {label} {formatExactCurrency(cash)}
      </span>
    )
  )
}

/** Shipments don't name the buyer; their orders do. Each is read by itself, so only for rows that can be seen. */
function ShipmentCustomerCell({ orderId }: { orderId: number }) {
  const [ref, enabled] = useOnScreen()
  const { data, isPending } = useOrder(orderId, { enabled })
  return (
    <div ref={ref} className="min-h-14">
      {data && <OrderCustomerCell order={data.data} />}
      {!data && (isPending ? <Skeleton className="h-4 w-28" /> : <Absent />)}
    </div>
  )
}
