import { cashAtDoor, isPaidTwice, unverifiedOf } from '@/data/orders/order-figures'
import type { OrderRow } from '@/data/orders/orders'
import { formatDeliveryAddress, joinKnown, recipientName, recipientPhone } from '@/data/orders/recipient'
import { toNumber } from '@/lib/money'
import { orderAddress } from '@/orders/order-facts'
import { PrintButton } from '@/printing/print/print-button'
import { RowLink } from '@/ui/base/row-link'
import { formatDate, formatExactCurrency, formatPhone } from '@/ui/format'
import { FulfillmentStatusBadge } from '@/ui/status/status-badges'
import { actionsColumn, moneyColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

/** What the rider collects, as the label says it. */
function collected(order: OrderRow) {
  const cash = cashAtDoor(order)
  if (toNumber(cash) > 0) return formatExactCurrency(cash)
  return toNumber(order.due) > 0 ? 'On credit' : 'Prepaid'
}

const OrderCell = ({ order, isNarrow }: { order: OrderRow; isNarrow: boolean }) => (
  <div className="grid justify-items-start">
    <RowLink href={orderAddress(order.id)} className="font-semibold">
      {order.order_number}
    </RowLink>
    <span className="text-small font-normal text-muted-text">
      {isNarrow ? `${recipientName(order)} · ${collected(order)}` : formatDate(order.created_at)}
    </span>
  </div>
)

function RecipientCell({ order }: { order: OrderRow }) {
  const phone = recipientPhone(order)
  const address = formatDeliveryAddress(order)
  return (
    <div className="grid">
      <span className="font-medium text-heading">{recipientName(order)}</span>
      {phone && <span className="tabular-nums">{formatPhone(phone)}</span>}
      {address ? (
        <span className="line-clamp-2 text-small text-muted-text">{address}</span>
      ) : (
        <span className="text-small text-warning">No delivery address</span>
      )}
    </div>
  )
}

/** A rider would ask for money that its buyer says to have paid. */
const Unverified = ({ order }: { order: OrderRow }) =>
  isPaidTwice(order) && (
    <span className="block text-small text-warning-strong">
      {formatExactCurrency(unverifiedOf(order))} awaits verification
    </span>
  )

const Muted = ({ children }: { children: string }) => <span className="text-muted-text">{children}</span>

/** While labels are `unready`, their QR codes would be missing. */
export const parcelColumns = (
  isNarrow: boolean,
  unready: boolean,
  print: (orderId: number) => Promise<void>,
): Column<OrderRow>[] => [
  textColumn('order_number', 'Order', { cell: (order) => <OrderCell order={order} isNarrow={isNarrow} /> }),
  {
    id: 'recipient',
    header: 'Deliver to',
    className: 'min-w-60 whitespace-normal',
    cell: (order) => <RecipientCell order={order} />,
    meta: {
      hideInMobileCard: true,
      exportValue: (order) => joinKnown([recipientName(order), recipientPhone(order), formatDeliveryAddress(order)]),
    },
  },
  moneyColumn('due', 'Collect on delivery', {
    cell: (order) =>
      toNumber(cashAtDoor(order)) > 0 ? (
        <>
          <span className="font-semibold text-heading">{collected(order)}</span>
          <Unverified order={order} />
        </>
      ) : (
        <Muted>{collected(order)}</Muted>
      ),
    meta: { exportValue: (order) => cashAtDoor(order) },
  }),
  textColumn('tracking_number', 'Tracking', {
    cell: (order) => order.tracking_number || <Muted>Not dispatched</Muted>,
    meta: { hideInMobileCard: true },
  }),
  textColumn('fulfillment_status', 'Fulfillment', {
    cell: (order) => <FulfillmentStatusBadge status={order.fulfillment_status} type={order.fulfillment_type} />,
    meta: { hideInMobileCard: true },
  }),
  actionsColumn((order) => {
    const button = { variant: 'outline', disabled: unready, print: () => print(order.id) } as const
    return isNarrow ? (
      <PrintButton {...button} size="icon-sm" aria-label="Print shipping label" title="Print label">
        {null}
      </PrintButton>
    ) : (
      <PrintButton {...button}>Print label</PrintButton>
    )
  }),
]
