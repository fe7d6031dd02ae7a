import { TriangleAlert } from 'lucide-react'
import type { Consignment } from '@/data/delivery/consignments'
import type { OrderRow } from '@/data/orders/orders'
import { orderAddress } from '@/orders/order-facts'
import { PlacedBy } from '@/orders/placed-by'
import { RowLink } from '@/ui/base/row-link'
import { formatCurrency } from '@/ui/format'
import { FulfillmentStatusBadge, OrderStatusBadge, PaymentStatusBadge } from '@/ui/status/status-badges'
import { Balance } from './balance'
import { OrderFraudCell } from './fraud-cell'

/** Warns that the same customer may have ordered the same thing twice. */
function DuplicateMark({ order }: { order: OrderRow }) {
  if (!order.is_possible_duplicate) return null
  const text = `Possible duplicate of ${order.duplicate_of?.order_number ?? 'an earlier order'}`
  return (
    <span role="img" aria-label={text} title={text}>
      <TriangleAlert aria-hidden className="size-3.5 text-warning" />
    </span>
  )
}

interface OrderNumberProps {
  order: OrderRow
  onOpenReport: () => void
}

/** The first column of the wide table. */
export const OrderNumber = ({ order, onOpenReport }: OrderNumberProps) => (
  <div className="flex flex-col items-start gap-1">
    <span className="flex items-center gap-1.5">
      <RowLink href={orderAddress(order.id)} className="font-semibold">
        {order.order_number}
      </RowLink>
      <DuplicateMark order={order} />
    </span>
    <OrderFraudCell order={order} onOpenReport={onOpenReport} />
  </div>
)

interface OrderCardHeadProps {
  order: OrderRow
  parcel?: Consignment
  onView: () => void
}

/** The head of a phone card; pressing it opens the order. */
export const OrderCardHead = ({ order, parcel, onView }: OrderCardHeadProps) => (
  <button type="button" onClick={onView} className="grid w-full gap-1 text-start font-normal text-text">
    <span className="flex items-center gap-1.5">
      <span className="font-semibold text-primary">{order.order_number}</span>
      <DuplicateMark order={order} />
      <span className="ml-auto text-title font-semibold text-heading tabular-nums">{formatCurrency(order.total)}</span>
    </span>
    <span className="flex gap-3 text-table tabular-nums">
      <span className="text-success-strong">{formatCurrency(order.paid)} paid</span>
      <Balance order={order} parcel={parcel} />
    </span>
    <span className="mt-1 flex flex-wrap items-center gap-1.5 text-small">
      <OrderStatusBadge status={order.status} />
      <PaymentStatusBadge status={order.payment_status} />
      <FulfillmentStatusBadge status={order.fulfillment_status} type={order.fulfillment_type} />
      <span className="flex min-w-0 flex-1 basis-22 justify-end">
        <PlacedBy order={order} />
      </span>
    </span>
  </button>
)
