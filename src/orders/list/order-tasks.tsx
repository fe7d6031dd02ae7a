import type { Consignment } from '@/data/delivery/consignments'
import type { OrderRow } from '@/data/orders/orders'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'

/** What the list can open for one order. */
export type OrderTask = 'payment' | 'invoice' | 'refund' | 'cancel' | 'delete' | 'report'

/** One set of dialogs serves every row; each is fetched when it first opens. */
export function useOrderTasks(consignments: Map<number, Consignment>) {
  const { row: order, show, panel } = useOpenRecord<OrderRow, OrderTask>()
  const dialogs = order && (
    <>
      <OnDemand load={loadPayment} {...panel('payment')} orderId={order.id} due={order.due} payments={order.payments} />
      <OnDemand load={loadInvoice} {...panel('invoice')} orderId={order.id} />
      <OnDemand load={loadRefund} {...panel('refund')} order={order} parcel={consignments.get(order.id)} />
      <OnDemand load={loadCancel} {...panel('cancel')} order={order} />
      <OnDemand load={loadDelete} {...panel('delete')} order={order} />
      <OnDemand load={loadReport} {...panel('report')} order={order} />
    </>
  )
  return { start: show, dialogs }
}

const loadPayment = () => import('@/orders/dialogs/add-payment-modal')
const loadInvoice = () => import('@/printing/orders/order-invoice-dialog')
const loadRefund = () => import('@/orders/dialogs/refund-order-dialog')
const loadCancel = () => import('@/orders/dialogs/cancel-order-dialog')
const loadDelete = () => import('@/orders/dialogs/delete-order-dialog')
const loadReport = () => import('@/orders/fraud/fraud-report-dialog')
