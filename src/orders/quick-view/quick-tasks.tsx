import type { Order } from '@/data/orders/orders'
import { OnDemand, type OverlayProps } from '@/ui/overlay/on-demand'

/** What can be done to an order without leaving the list. */
export type QuickTask = 'status' | 'type' | 'payment' | 'invoice' | 'cancel'

interface QuickTasksProps {
  order: Order
  due: string
  /** Which of them is open. */
  panel: (task: QuickTask) => OverlayProps
}

const loadStatus = () => import('@/orders/dialogs/update-order-status-dialog')
const loadType = () => import('@/orders/dialogs/fulfillment-type-dialog')
const loadPayment = () => import('@/orders/dialogs/add-payment-modal')
const loadInvoice = () => import('@/printing/orders/order-invoice-dialog')
const loadCancel = () => import('@/orders/dialogs/cancel-order-dialog')

/** A dialog for each task, of which one is open at most. */
export function QuickTasks({ order, due, panel }: QuickTasksProps) {
  const dialog = (task: QuickTask) => ({ orderId: order.id, ...panel(task) })
  return (
    <>
      <OnDemand
        load={loadStatus}
        {...dialog('status')}
        status={order.status}
        fulfillmentStatus={order.fulfillment_status}
        fulfillmentType={order.fulfillment_type}
        due={due}
        payments={order.payments}
      />
      <OnDemand load={loadType} {...dialog('type')} fulfillmentType={order.fulfillment_type} />
      <OnDemand load={loadPayment} {...dialog('payment')} due={due} payments={order.payments} />
      <OnDemand load={loadInvoice} {...dialog('invoice')} />
      <OnDemand load={loadCancel} {...panel('cancel')} order={order} />
    </>
  )
}
