import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import type { Consignment } from '@/data/delivery/consignments'
import type { Order } from '@/data/orders/orders'
import { CashAlert } from '@/delivery/shipments/cash-alert'
import { Link } from '@/lib/navigation'
import { FraudRiskPanel } from '@/orders/cards/fraud-risk-panel'
import { OrderTimeline } from '@/orders/cards/order-timeline'
import { OrderCustomerCard } from '@/orders/customer/order-customer-card'
import { DeletedAlert } from '@/orders/deleted-alert'
import { DuplicateAlert } from '@/orders/duplicate-alert'
import { OrderItemsEditor } from '@/orders/items/order-items-editor'
import { isClosed, orderAddress } from '@/orders/order-facts'
import { OrderPaymentsCard } from '@/orders/payments/order-payments-card'
import { PlacedBy } from '@/orders/placed-by'
import { WaitingAlert } from '@/orders/waiting-alert'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { SheetFooter } from '@/ui/overlay/sheet'
import {
  FulfillmentStatusBadge,
  FulfillmentTypeBadge,
  OrderStatusBadge,
  PaymentStatusBadge,
  SourceBadge,
} from '@/ui/status/status-badges'

interface OrderQuickViewProps {
  order: Order
  due: string
  paid: string
  /** The shipment that counts. */
  parcel: Consignment | undefined
  onCancel: () => void
}

/** All that is known about an order, to be read at a glance. */
export const OrderQuickView = ({ order, due, paid, parcel, onCancel }: OrderQuickViewProps) => (
  <>
    <Summary order={order} />
    <DeletedAlert order={order} />
    <WaitingAlert order={order} />
    <DuplicateAlert order={order} />
    <CashAlert parcel={parcel} order={{ ...order, due }} />
    <FraudRiskPanel order={order} />
    <OrderCustomerCard order={order} />
    <OrderItemsEditor order={order} readOnly />
    <OrderPaymentsCard order={order} due={due} paid={paid} readOnly />
    <OrderTimeline order={order} />
    <SheetFooter>
      <Button asChild variant="secondary">
        <Link href={orderAddress(order.id)}>Manage details</Link>
      </Button>
      {!isClosed(order) && (
        <Can ability="sales.orders.update">
          <Button variant="outline" className="text-destructive" onClick={onCancel}>
            <Trash2 aria-hidden />
            Delete
          </Button>
        </Can>
      )}
    </SheetFooter>
  </>
)

const Summary = ({ order }: { order: Order }) => (
  <section className="grid gap-3">
    <dl className="grid grid-cols-3 gap-2">
      <State label="Order">
        <OrderStatusBadge status={order.status} />
      </State>
      <State label="Payment">
        <PaymentStatusBadge status={order.payment_status} />
      </State>
      <State label="Fulfillment">
        <FulfillmentStatusBadge status={order.fulfillment_status} type={order.fulfillment_type} />
      </State>
    </dl>
    <div className="flex flex-wrap items-center gap-2 text-table">
      <FulfillmentTypeBadge type={order.fulfillment_type} />
      {order.source && <SourceBadge source={order.source} />}
      <span className="ml-auto flex min-w-0 items-center gap-1.5 text-muted-text">
        Placed by <PlacedBy order={order} className="text-heading" />
      </span>
    </div>
  </section>
)

const State = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <dt className="mb-1 text-small text-muted-text">{label}</dt>
    <dd>{children}</dd>
  </div>
)
