/*
 * Reads the order named by the route and its shipments side by side, and puts the order's cards
 * behind both reads. OrderDetail holds the flags for unsaved work: the items editor and the
 * customer card set them, and lossOf turns them into the sentence that the header hands to its
 * questions. Saving items runs through useSaveItems, which reads the order afresh, builds the
 * changes on that answer, sends them and then reloads the order, in that order.
 */
import { type ComponentProps, useState } from 'react'
import { type Consignment, useConsignments } from '@/data/delivery/consignments'
import { getOrderDetail, type Order, useOrder, useReloadOrder, useUpdateOrder } from '@/data/orders/orders'
import { CashAlert } from '@/delivery/shipments/cash-alert'
import { useCan } from '@/lib/me'
import { useRouteId } from '@/lib/navigation'
import { CustomerHistoryCard } from '@/orders/cards/customer-history-card'
import { FraudRiskPanel } from '@/orders/cards/fraud-risk-panel'
import { OrderTimeline } from '@/orders/cards/order-timeline'
import { OrderCustomerCard } from '@/orders/customer/order-customer-card'
import { DeletedAlert } from '@/orders/deleted-alert'
import { DeliveryTimelineCard } from '@/orders/dispatch/delivery-timeline-card'
import { OrderDeliveryCard } from '@/orders/dispatch/order-delivery-card'
import { DuplicateAlert } from '@/orders/duplicate-alert'
import type { AppliedCoupon } from '@/orders/items/order-draft'
import { OrderItemsEditor } from '@/orders/items/order-items-editor'
import { isClosed } from '@/orders/order-facts'
import { OrderPaymentsCard } from '@/orders/payments/order-payments-card'
import { WaitingAlert } from '@/orders/waiting-alert'
import { Awaited } from '@/ui/base/awaited'
import { Outdated } from '@/ui/base/outdated'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { OrderHeader } from './order-header'
import { lossOf } from './unsaved-note'

export default function OrderDetailPage() {
  const id = useRouteId()
  const read = useOrder(id)
  // Read together with the order: whether a courier has it decides how high its head is.
  const shipments = useConsignments(id ? [id] : [])
  // The key on Awaited is the order's id, so moving to another order mounts a new OrderDetail and
  // its unsaved flags start at false again. Paid and due come from meta first, then from the
  // order, then as '0'.
  return (
    <RecordPage
      id={id}
      read={read}
      what="The order"
      missing={{
        title: 'Order not found',
        description: "This order may have been removed or you don't have access to it.",
        list: { label: 'Orders', href: '/dashboard/orders' },
      }}
      skeleton={<PageSkeleton />}
    >
      {({ data: order, meta }) => (
        <Awaited key={order.id} read={shipments} skeleton={<PageSkeleton />}>
          <Outdated read={read} />
          <OrderDetail
            order={order}
            paid={meta?.paid ?? order.paid ?? '0'}
            due={meta?.due ?? order.due ?? '0'}
            coupon={meta?.coupon ?? null}
            parcel={shipments.data?.data[0]}
          />
        </Awaited>
      )}
    </RecordPage>
  )
}

interface OrderDetailProps {
  order: Order
  paid: string
  due: string
  coupon: AppliedCoupon | null
  /** The shipment that counts. */
  parcel: Consignment | undefined
}

function OrderDetail({ order, paid, due, coupon, parcel }: OrderDetailProps) {
  const { save, isSaving } = useSaveItems(order.id)
  const mayChange = useCan()('sales.orders.update')
  // Locks the items and the customer card. The payments card goes by archived_at alone, so a
  // closed order that isn't archived doesn't have its payments locked here.
  const isFixed = isClosed(order) || !mayChange
  const [changedItems, setChangedItems] = useState(false)
  // Turns true when the customer form opens, while changedCustomer waits for the card to report a
  // change. With the form open and nothing changed, the delivery card is already told of unsaved
  // work, but lossOf still answers undefined.
  const [editingCustomer, setEditingCustomer] = useState(false)
  const [changedCustomer, setChangedCustomer] = useState(false)
  return (
    <>
      <OrderHeader
        order={order}
        paid={paid}
        parcel={parcel}
        loss={lossOf({ items: changedItems, customer: changedCustomer })}
      />
      <DeletedAlert order={order} />
      <WaitingAlert order={order} />
      <DuplicateAlert order={order} />
      <CashAlert parcel={parcel} order={{ ...order, due }} />
      <FraudRiskPanel order={order} />
      <div className="@container">
        <div className="grid grid-cols-1 items-start gap-4 @4xl:grid-cols-3">
          <div className="grid min-w-0 gap-4 @4xl:col-span-2">
            <OrderItemsEditor
              order={order}
              coupon={coupon}
              onSave={save}
              isSaving={isSaving}
              readOnly={isFixed}
              onUnsaved={setChangedItems}
            />
            <OrderPaymentsCard order={order} due={due} paid={paid} readOnly={Boolean(order.archived_at)} />
          </div>
          <div className="grid min-w-0 gap-4">
            <OrderCustomerCard
              order={order}
              editing={editingCustomer}
              setEditing={isFixed ? undefined : setEditingCustomer}
              onUnsaved={setChangedCustomer}
            />
            <OrderDeliveryCard order={order} unsaved={!isFixed && (changedItems || editingCustomer)} />
            <CustomerHistoryCard order={order} />
            <OrderTimeline order={order} />
            <DeliveryTimelineCard orderId={order.id} />
          </div>
        </div>
      </div>
    </>
  )
}

/** Answers true once the page holds the order as it was saved; until then the editor keeps its changes. */
function useSaveItems(orderId: number) {
  // Spans the read, the update and the reload, so the editor counts as saving until the last of
  // them has ended.
  const [isSaving, setSaving] = useState(false)
  const update = useUpdateOrder(orderId, { done: 'Order updated', failed: 'Failed to update order' })
  const reload = useReloadOrder(orderId)
  const save: ComponentProps<typeof OrderItemsEditor>['onSave'] = async (changesTo) => {
    setSaving(true)
    try {
      // A failed read doesn't stop the save: it becomes undefined, and changesTo has to work
      // without a fresh order.
      const now = await getOrderDetail(orderId).catch(() => undefined)
      // The coupon argument has three states: undefined when the read failed, null when the order
      // was read and has no coupon, otherwise the coupon itself.
      await update.mutateAsync(changesTo(now?.data, now && (now.meta?.coupon ?? null)))
      // The await matters: without it a rejected reload would slip past the catch, and finally
      // would clear isSaving while the reload still runs.
      return await reload()
    } catch {
      return false
    } finally {
      setSaving(false)
    }
  }
  return { save, isSaving }
}

/**
 * Stands in for both waits, first for the order and then for its shipments. It splits into columns
 * at the same container width as the page, so the cards appear about where their placeholders
 * were.
 */
const PageSkeleton = () => (
  <div className="@container grid gap-4">
    <Skeleton className="h-9 w-80 max-w-full" />
    <div className="grid gap-4 @4xl:grid-cols-3">
      <div className="grid gap-4 @4xl:col-span-2">
        <Skeleton className="h-96" />
        <Skeleton className="h-64" />
      </div>
      <div className="grid content-start gap-4">
        <Skeleton className="h-64" />
        <Skeleton className="h-64" />
      </div>
    </div>
  </div>
)
