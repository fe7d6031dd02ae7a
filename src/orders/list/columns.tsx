import type { Consignment } from '@/data/delivery/consignments'
import type { OrderRow } from '@/data/orders/orders'
import {
  deliveryAddress,
  displayName,
  displayPhone,
  joinKnown,
  recipientName,
  recipientPhone,
} from '@/data/orders/recipient'
import { toNumber } from '@/lib/money'
import { PlacedBy } from '@/orders/placed-by'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { formatCurrency, formatDateTime } from '@/ui/format'
import { FulfillmentStatusBadge, OrderStatusBadge, PaymentStatusBadge, SourceBadge } from '@/ui/status/status-badges'
import { Absent } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import type { Restoring } from '@/ui/table/restore-button'
import { Balance } from './balance'
import { CourierState } from './courier-state'
import { OrderCustomerCell } from './customer-cell'
import { OrderCardHead, OrderNumber } from './order-head'
import { OrderRowActions } from './order-row-actions'
import type { OrderTask } from './order-tasks'

interface ColumnContext {
  isNarrow: boolean
  archived: boolean
  restore: Restoring
  /** Each order's latest shipment. */
  consignments: Map<number, Consignment>
  onView: (id: number) => void
  /** Opens one of the dialogs that change or explain an order. */
  onTask: (task: OrderTask, order: OrderRow) => void
}

const Discount = ({ order }: { order: OrderRow }) => (
  <SignedAmount value={order.discount} positive={false} className="font-normal" />
)

// With less room than all columns need, the discount stands under the total, so that the fulfilment comes into view.
const DISCOUNT_COLUMN = 'order-discount @max-[88rem]:hidden'
/** Follows the column's own switch: without that column there is no discount here either. */
const UNDER_TOTAL = 'hidden @max-[88rem]:[tr:has(.order-discount)_&]:block'

function PaidDue({ order, parcel, isNarrow }: { order: OrderRow; parcel?: Consignment; isNarrow: boolean }) {
  if (isNarrow) return <Balance order={order} parcel={parcel} settled="text-success-strong" />
  return (
    <div className="grid">
      <span className="text-success-strong">{formatCurrency(order.paid)}</span>
      <Balance order={order} parcel={parcel} />
    </div>
  )
}

export const orderColumns = ({
  isNarrow,
  archived,
  restore,
  consignments,
  onView,
  onTask,
}: ColumnContext): Column<OrderRow>[] => [
  {
    accessorKey: 'order_number',
    header: 'Order #',
    cell: (order) =>
      isNarrow ? (
        <OrderCardHead order={order} parcel={consignments.get(order.id)} onView={() => onView(order.id)} />
      ) : (
        <OrderNumber order={order} onOpenReport={() => onTask('report', order)} />
      ),
  },
  {
    id: 'customer',
    header: 'Customer',
    cell: (order) => <OrderCustomerCell order={order} />,
    meta: { exportValue: displayName },
  },
  {
    accessorKey: 'total',
    header: 'Total',
    align: 'right',
    isAmount: true,
    cell: (order) => (
      <>
        <span className="font-semibold text-heading">{formatCurrency(order.total)}</span>
        {toNumber(order.discount) > 0 && (
          <div className={UNDER_TOTAL}>
            <Discount order={order} />
          </div>
        )}
      </>
    ),
  },
  {
    accessorKey: 'discount',
    header: 'Discount',
    align: 'right',
    isAmount: true,
    className: DISCOUNT_COLUMN,
    cell: (order) => (toNumber(order.discount) > 0 ? <Discount order={order} /> : <Absent />),
  },
  {
    id: 'paid_due',
    header: 'Paid / Due',
    align: 'right',
    cell: (order) => <PaidDue order={order} parcel={consignments.get(order.id)} isNarrow={isNarrow} />,
    meta: { exportValue: (order) => `${order.paid} / ${order.due}` },
  },
  {
    id: 'status',
    header: 'Status',
    cell: (order) => (
      <div className="flex flex-col items-start gap-1 max-md:flex-row">
        <OrderStatusBadge status={order.status} />
        <PaymentStatusBadge status={order.payment_status} />
      </div>
    ),
    meta: { exportValue: (order) => `${order.status} ${order.payment_status}` },
  },
  {
    id: 'fulfillment',
    header: 'Fulfillment',
    cell: (order) => (
      <dl className="grid grid-cols-[auto_auto] items-center justify-start gap-x-2 gap-y-1 @max-[88rem]:grid-cols-[auto]">
        <dt className="text-small text-muted-text @max-[88rem]:sr-only">Status</dt>
        <dd title={order.dispatch_error ?? undefined}>
          <FulfillmentStatusBadge status={order.fulfillment_status} type={order.fulfillment_type} />
        </dd>
        <dt className="text-small text-muted-text @max-[88rem]:sr-only">Courier</dt>
        <dd>
          <CourierState order={order} consignment={consignments.get(order.id)} />
        </dd>
      </dl>
    ),
    meta: { exportValue: (order) => `${order.fulfillment_status ?? ''} ${order.fulfillment_type}` },
  },
  {
    accessorKey: 'source',
    header: 'Source',
    cell: (order) => <SourceBadge source={order.source} />,
  },
  {
    id: 'placed_by',
    header: 'Placed by',
    cell: (order) => (
      <div className="grid max-w-40 justify-items-start gap-px">
        {!isNarrow && <PlacedBy order={order} />}
        <span className="text-small text-muted-text max-md:text-table">{formatDateTime(order.created_at)}</span>
      </div>
    ),
    meta: {
      mobileLabel: 'Time',
      exportValue: (order) => [order.placed_by?.name, formatDateTime(order.created_at)].filter(Boolean).join(' · '),
    },
  },
  {
    id: 'actions',
    header: () => <span className="sr-only">Actions</span>,
    enableHiding: false,
    cell: (order) => (
      <OrderRowActions
        order={order}
        archived={archived}
        restore={restore}
        isNarrow={isNarrow}
        onView={() => onView(order.id)}
        onTask={(task) => onTask(task, order)}
      />
    ),
  },
]

/** Where the parcel goes: with who takes it, if that isn't the customer whose name stands beside it. */
function parcelAddress(order: OrderRow) {
  if (order.fulfillment_type !== 'delivery') return ''
  const { line1, line2, area, district, postal_code } = deliveryAddress(order)
  const name = recipientName(order) !== displayName(order) && recipientName(order)
  const phone = recipientPhone(order) !== displayPhone(order) && recipientPhone(order)
  return joinKnown([name, phone, line1, line2, area, district, postal_code])
}

/** Columns that only exported files have. */
export const orderExportFields = (consignments: Map<number, Consignment>) => [
  { header: 'Phone', value: (order: OrderRow) => displayPhone(order) ?? '' },
  { header: 'Address', value: parcelAddress },
  { header: 'Tracking #', value: (order: OrderRow) => order.tracking_number ?? '' },
  { header: 'Courier status', value: (order: OrderRow) => consignments.get(order.id)?.status ?? '' },
  { header: 'Order link', value: (order: OrderRow) => order.order_link_url ?? '' },
]
