import { useCallback, useState } from 'react'
import type { Consignment } from '@/data/delivery/consignments'
import type { OrderRow } from '@/data/orders/orders'
import { OnDemand } from '@/ui/overlay/on-demand'

/** What the list can open for one order. */
export type OrderTask = 'payment' | 'invoice' | 'refund' | 'cancel' | 'delete' | 'report'

/** One set of dialogs serves every row; each is fetched when it first opens. */
export function useOrderTasks(consignments: Map<number, Consignment>) {
  const [{ task, order }, setWork] = useState<{ task?: OrderTask; order?: OrderRow }>({})
  const start = useCallback((next: OrderTask, of: OrderRow) => setWork({ task: next, order: of }), [])
  const dialog = (name: OrderTask) => ({
    open: task === name,
    onOpenChange: (open: boolean) => !open && setWork({ order }),
  })

  const dialogs = order && (
    <>
      <OnDemand load={loadPayment} {...dialog('payment')} orderId={order.id} due={order.due} />
      <OnDemand load={loadInvoice} {...dialog('invoice')} orderId={order.id} />
      <OnDemand
        load={loadRefund}
        {...dialog('refund')}
        orderId={order.id}
        paid={order.paid}
        parcel={consignments.get(order.id)}
      />
      <OnDemand load={loadCancel} {...dialog('cancel')} orderId={order.id} />
      <OnDemand load={loadDelete} {...dialog('delete')} orderId={order.id} />
      <OnDemand load={loadReport} {...dialog('report')} order={order} />
    </>
  )
  return { start, dialogs }
}

const loadPayment = () => import('@/orders/dialogs/add-payment-modal')
const loadInvoice = () => import('@/printing/orders/order-invoice-dialog')
const loadRefund = () => import('@/orders/dialogs/refund-order-dialog')
const loadCancel = () => import('@/orders/dialogs/cancel-order-dialog')
const loadDelete = () => import('@/orders/dialogs/delete-order-dialog')
const loadReport = () => import('@/orders/fraud/fraud-report-dialog')
