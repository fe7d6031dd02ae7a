/*
 * Describes how an order with a checkout link becomes a row of the table, from its number to its
 * actions. Which actions appear depends on the order: copying needs a link, resending needs the
 * draft status, and viewing is offered for each row. Resending is a component because it calls a
 * hook, which gives each row a request state of its own.
 */
import { Eye, Send } from 'lucide-react'
import { useSendOrderLink } from '@/data/orders/checkout-links'
import type { OrderRow } from '@/data/orders/orders'
import { Link } from '@/lib/navigation'
import { orderAddress } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { formatCurrency, formatDateTime } from '@/ui/format'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { OrderStatusBadge, PaymentStatusBadge } from '@/ui/status/status-badges'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

/**
 * Takes the customer's name, else the recipient's, else the guest label. Only null and undefined
 * lead on to the next one, so an order without a customer but with a recipient shows the
 * recipient.
 */
const customerOf = (order: OrderRow) => order.customer?.name ?? order.recipient_name ?? 'Guest customer'

/**
 * A plain function, not a hook, so the caller has to find out the width and pass it in. Each call
 * builds a new array.
 */
export const orderLinkColumns = (isNarrow: boolean): Column<OrderRow>[] => [
  {
    accessorKey: 'order_number',
    header: 'Order',
    // On narrow screens the total stands beside the number, because the Total column below is
    // marked as hidden in the mobile card. Change the two together, or the total shows twice or
    // not at all there.
    cell: (order) => (
      <div className="flex items-center justify-between gap-2">
        <RowLink href={orderAddress(order.id)} className="min-w-0 truncate font-semibold">
          {order.order_number}
        </RowLink>
        {isNarrow && <span className="tabular-nums">{formatCurrency(order.total)}</span>}
      </div>
    ),
  },
  { id: 'customer', accessorFn: customerOf, header: 'Customer', className: 'max-w-40 truncate' },
  {
    accessorKey: 'total',
    header: 'Total',
    align: 'right',
    isAmount: true,
    cell: (order) => formatCurrency(order.total),
    meta: { hideInMobileCard: true },
  },
  { accessorKey: 'status', header: 'Progress', cell: (order) => <OrderStatusBadge status={order.status} /> },
  {
    accessorKey: 'payment_status',
    header: 'Payment',
    cell: (order) => <PaymentStatusBadge status={order.payment_status} />,
  },
  {
    accessorKey: 'created_at',
    header: 'Created',
    cell: (order) => formatDateTime(order.created_at),
  },
  actionsColumn((order) => (
    <div className="flex items-center justify-end gap-1">
      {order.order_link_url && <CopyLinkButton value={order.order_link_url} label="Copy" variant="outline" />}
      {order.status === 'draft' && <Resend orderId={order.id} />}
      <Button asChild variant="ghost" size="icon-sm">
        <Link href={orderAddress(order.id)} aria-label="View order" title="View order">
          <Eye aria-hidden />
        </Link>
      </Button>
    </div>
  )),
]

/** It rests until its own request has ended, whatever is sent from other rows. */
function Resend({ orderId }: { orderId: number }) {
  // Only the order's id is sent along. Unlike the form that makes a link, this names no channels.
  const send = useSendOrderLink({ done: 'Order link resent', failed: 'Failed to send link' })
  return (
    <Button variant="outline" size="sm" loading={send.isResting} onClick={() => send.mutate({ orderId })}>
      {!send.isResting && <Send aria-hidden />}
      Resend
    </Button>
  )
}
