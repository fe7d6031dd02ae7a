/*
 * Shows what the order is and opens the dialogs that act on it. One useOpenRecord keeps track of
 * the invoice, receipt, refund and cancel dialogs: a button calls show with a name, and the panel
 * of that name passes the open state to its OnDemand. Credit stands apart with an open flag of its
 * own, and StatusSelects below handles the status changes.
 */
import { Ban, ChevronLeft, FileText, Pencil, ReceiptText, Undo2 } from 'lucide-react'
import { useState } from 'react'
import type { Consignment } from '@/data/delivery/consignments'
import type { Order } from '@/data/orders/orders'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { isClosed, isRefundable } from '@/orders/order-facts'
import { PlacedBy } from '@/orders/placed-by'
import { Button } from '@/ui/base/button'
import { formatDate } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { OrderStatusBadge } from '@/ui/status/status-badges'
import { StatusSelects } from './status-selects'

/**
 * Dynamic imports let the bundler keep the dialogs out of the page's own chunk. At module level
 * these functions stay the same from one render to the next.
 */
const loadInvoice = () => import('@/printing/orders/order-invoice-dialog')
const loadReceipt = () => import('@/printing/orders/order-receipt-dialog')
const loadRefund = () => import('@/orders/dialogs/refund-order-dialog')
const loadCancel = () => import('@/orders/dialogs/cancel-order-dialog')

/**
 * The loss goes to the status selects and to the refund and cancel dialogs; the invoice and the
 * receipt get just the order's id.
 */
interface OrderHeaderProps {
  order: Order
  paid: string
  parcel?: Consignment
  /** What closing the order would drop. */
  loss?: string
}

/** What the order is, what may be done with it, and how far it has come. */
export function OrderHeader({ order, paid, parcel, loss }: OrderHeaderProps) {
  // The record type is never because the dialogs take the order from the props, so a name is
  // enough to open one.
  const { show, panel } = useOpenRecord<never, 'invoice' | 'receipt' | 'refund' | 'cancel'>()
  // This right gates refund and cancel, each with a further test of the order's state. The invoice
  // is offered regardless, and the receipt depends on the order's source alone.
  const mayChange = useCan()('sales.orders.update')
  return (
    <header className="grid grid-cols-1 gap-4">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
        <Button asChild variant="outline" size="sm">
          <Link href="/dashboard/orders">
            <ChevronLeft aria-hidden />
            Orders
          </Link>
        </Button>
        <h1 className="text-title-large font-semibold tracking-[-0.018em] text-heading">{order.order_number}</h1>
        <OrderStatusBadge status={order.status} />
        <span className="text-muted-text">{formatDate(order.created_at)}</span>
        <Credit order={order} />
        <div className="ml-auto flex flex-wrap gap-2">
          <Button variant="outline" size="sm" onClick={() => show('invoice')}>
            <FileText aria-hidden />
            Invoice
          </Button>
          {order.source === 'pos' && (
            <Button variant="outline" size="sm" onClick={() => show('receipt')}>
              <ReceiptText aria-hidden />
              Receipt
            </Button>
          )}
          {mayChange && isRefundable(order) && (
            <Button variant="outline" size="sm" className="text-destructive" onClick={() => show('refund')}>
              <Undo2 aria-hidden />
              Refund
            </Button>
          )}
          {mayChange && !isClosed(order) && (
            <Button variant="outline" size="sm" className="text-destructive" onClick={() => show('cancel')}>
              <Ban aria-hidden />
              Cancel order
            </Button>
          )}
        </div>
      </div>
      <StatusSelects order={order} loss={loss} />
      <OnDemand load={loadInvoice} {...panel('invoice')} orderId={order.id} />
      <OnDemand load={loadReceipt} {...panel('receipt')} orderId={order.id} />
      <OnDemand load={loadRefund} {...panel('refund')} order={{ ...order, paid }} parcel={parcel} loss={loss} />
      <OnDemand load={loadCancel} {...panel('cancel')} order={{ ...order, paid }} loss={loss} />
    </header>
  )
}

/**
 * Loaded apart from the four above, since Credit opens it without going through useOpenRecord.
 */
const loadCredit = () => import('./placed-by-dialog')

/** Who gets the credit for the sale, and the way to change it for those who may. */
function Credit({ order }: { order: Order }) {
  const [changing, setChanging] = useState(false)
  const can = useCan()
  // The right to change the credit is separate from the right to update orders, and only archiving
  // rules it out here: a closed order that isn't archived can still be credited to somebody else.
  // The hooks stand above this return because they must run in every render.
  if (order.archived_at || !can('sales.orders.placed_by')) return <PlacedBy order={order} className="text-muted-text" />
  // The dialog is a sibling of the button, not its child. React events bubble along the component
  // tree even out of a portal, so a click inside a nested dialog would reach the button's onClick.
  return (
    <>
      <button
        type="button"
        title="Change who this order is credited to"
        onClick={() => setChanging(true)}
        className="inline-flex min-h-control-small max-w-full items-center gap-1.5 text-muted-text hover:text-heading"
      >
        <PlacedBy order={order} />
        <Pencil aria-hidden className="size-3.5" />
        <span className="sr-only">Change who this order is credited to</span>
      </button>
      <OnDemand load={loadCredit} open={changing} onOpenChange={setChanging} order={order} />
    </>
  )
}
