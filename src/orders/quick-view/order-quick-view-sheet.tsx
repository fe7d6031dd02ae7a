import { ChevronDown, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { type Order, useOrder } from '@/data/orders'
import { Link } from '@/lib/navigation'
import { FraudRiskPanel } from '@/orders/cards/fraud-risk-panel'
import { OrderTimeline } from '@/orders/cards/order-timeline'
import { OrderCustomerCard } from '@/orders/customer/order-customer-card'
import { DuplicateAlert } from '@/orders/duplicate-alert'
import { OrderItemsEditor } from '@/orders/items/order-items-editor'
import { isClosed, orderAddress } from '@/orders/order-facts'
import { OrderPaymentsCard } from '@/orders/payments/order-payments-card'
import { PlacedBy } from '@/orders/placed-by'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatDate } from '@/ui/format'
import { MenuButton, OnDemand, type OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import {
  FulfillmentStatusBadge,
  FulfillmentTypeBadge,
  OrderStatusBadge,
  PaymentStatusBadge,
  SourceBadge,
} from '@/ui/status/status-badges'
import type { QuickTask } from './quick-actions-menu'

const loadActions = () => import('./quick-actions-menu')
const loadStatus = () => import('@/orders/dialogs/update-order-status-dialog')
const loadType = () => import('@/orders/dialogs/fulfillment-type-dialog')
const loadPayment = () => import('@/orders/dialogs/add-payment-modal')
const loadCancel = () => import('@/orders/dialogs/cancel-order-dialog')

/** One order beside the list, with the ways to move it on. */
export default function OrderQuickViewSheet({
  open,
  onOpenChange,
  orderId,
}: OverlayProps & { orderId: number | null }) {
  const [task, setTask] = useState<QuickTask>()
  // The last order stays while the panel slides away.
  const [shownId, setShownId] = useState(orderId)
  if (orderId !== null && orderId !== shownId) setShownId(orderId)

  const read = useOrder(shownId)
  const order = read.data?.data
  const paid = read.data?.meta?.paid ?? order?.paid ?? '0'
  const due = read.data?.meta?.due ?? order?.due ?? '0'
  const dialog = (name: QuickTask) => ({
    open: task === name,
    onOpenChange: (next: boolean) => !next && setTask(undefined),
  })

  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent className="max-w-xl">
        <SheetHeader className="flex-row items-start justify-between gap-3">
          <div className="min-w-0">
            <SheetTitle>{order?.order_number ?? 'Order'}</SheetTitle>
            <SheetDescription>
              {order ? formatDate(order.created_at) : 'Order summary and quick actions.'}
            </SheetDescription>
          </div>
          {order && (
            <MenuButton load={loadActions} order={order} due={due} onTask={setTask}>
              <Button variant="outline" size="sm">
                Actions
                <ChevronDown aria-hidden />
              </Button>
            </MenuButton>
          )}
        </SheetHeader>
        {read.isError && !order && <LoadFailed what="The order" onRetry={read.refetch} retrying={read.isFetching} />}
        {read.isLoading && (
          <>
            <Skeleton className="h-24" />
            <Skeleton className="h-64" />
          </>
        )}
        {order && (
          <>
            <Summary order={order} />
            <DuplicateAlert order={order} />
            <FraudRiskPanel order={order} />
            <OrderCustomerCard order={order} readOnly />
            <OrderItemsEditor order={order} readOnly />
            <OrderPaymentsCard order={order} due={due} paid={paid} readOnly />
            <OrderTimeline order={order} />
            <SheetFooter>
              <Button asChild variant="secondary">
                <Link href={orderAddress(order.id)}>Manage details</Link>
              </Button>
              {!isClosed(order) && (
                <Button variant="outline" className="text-destructive" onClick={() => setTask('cancel')}>
                  <Trash2 aria-hidden />
                  Delete
                </Button>
              )}
            </SheetFooter>
            <OnDemand
              load={loadStatus}
              {...dialog('status')}
              orderId={order.id}
              status={order.status}
              fulfillmentStatus={order.fulfillment_status}
              fulfillmentType={order.fulfillment_type}
              due={due}
            />
            <OnDemand load={loadType} {...dialog('type')} orderId={order.id} fulfillmentType={order.fulfillment_type} />
            <OnDemand load={loadPayment} {...dialog('payment')} orderId={order.id} due={due} />
            <OnDemand load={loadCancel} {...dialog('cancel')} orderId={order.id} />
          </>
        )}
      </SheetContent>
    </Sheet>
  )
}

const Summary = ({ order }: { order: Order }) => (
  <section className="grid gap-3">
    <dl className="grid grid-cols-3 gap-2 [&_dt]:mb-1 [&_dt]:text-small [&_dt]:text-muted-text">
      <div>
        <dt>Order</dt>
        <dd>
          <OrderStatusBadge status={order.status} />
        </dd>
      </div>
      <div>
        <dt>Payment</dt>
        <dd>
          <PaymentStatusBadge status={order.payment_status} />
        </dd>
      </div>
      <div>
        <dt>Fulfillment</dt>
        <dd>
          <FulfillmentStatusBadge status={order.fulfillment_status} type={order.fulfillment_type} />
        </dd>
      </div>
    </dl>
    <div className="flex flex-wrap items-center gap-2 text-table">
      <FulfillmentTypeBadge type={order.fulfillment_type} />
      <SourceBadge source={order.source} />
      <span className="ml-auto flex min-w-0 items-center gap-1.5 text-muted-text">
        Placed by <PlacedBy order={order} className="text-heading" />
      </span>
    </div>
  </section>
)
