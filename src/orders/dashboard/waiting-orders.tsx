/*
 * Lists the single orders behind the count of those that need a decision, with the reason, the
 * wait and a way to open each. Like the courier scorecard, it builds its columns for the width of
 * the screen: a narrow one gets a summary in the first cell, a wide one a column per fact. Labels
 * and limits come from the shared figures, and the orders come from the parent.
 */
import { CircleCheck, Eye } from 'lucide-react'
import type { WaitingOrder } from '@/data/orders/order-dashboard'
import { Link } from '@/lib/navigation'
import { orderAddress } from '@/orders/order-facts'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { useIsMobile } from '@/ui/media-query'
import { onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RowHead } from '@/ui/table/row-head'
import { REASONS, waitingTone } from './figures'

/**
 * Uses `||` and not `??`, so that an empty order number falls back to the id as well: an order
 * with id 57 then reads "#57".
 */
const numberOf = (order: WaitingOrder) => order.order_number || `#${order.id}`

function Reason({ order: { reason, dispatch_error: error } }: { order: WaitingOrder }) {
  // The data comes from a server, which may send a reason this table doesn't know. Such a reason
  // is shown as it was sent, in an outlined badge; without the fallback, taking undefined apart
  // would throw and break the table.
  const [label, variant] = REASONS[reason] ?? [reason, 'outline']
  return (
    <div className="grid justify-items-start gap-1">
      <Badge variant={variant}>{label}</Badge>
      {error && <span className="text-small text-muted-text">{error}</span>}
    </div>
  )
}

/**
 * The badge appears once `waitingTone` gives a tone, from 3 days on. Below that the days stay
 * quiet grey text, so that the badges stand out.
 */
function Waiting({ days }: { days: number }) {
  const tone = waitingTone(days)
  return tone ? <Badge variant={tone}>{days}d waiting</Badge> : <span className="text-muted-text">{days}d</span>
}

/**
 * Gathers for a phone what the `onlyWide` columns show elsewhere. The days are plain text here,
 * since the mark already holds the badge of the reason.
 */
const CardHead = ({ order }: { order: WaitingOrder }) => (
  <RowHead title={<RowLink href={orderAddress(order.id)}>{numberOf(order)}</RowLink>} mark={<Reason order={order} />}>
    {order.customer ?? 'No customer'} · <Money value={order.total} /> · {order.age_days}d waiting
  </RowHead>
)

const columns = (isNarrow: boolean): Column<WaitingOrder>[] => [
  {
    accessorKey: 'order_number',
    header: 'Order',
    // The number links to the order in both layouts; on a phone the link sits inside the summary.
    cell: (order) =>
      isNarrow ? <CardHead order={order} /> : <RowLink href={orderAddress(order.id)}>{numberOf(order)}</RowLink>,
  },
  {
    accessorKey: 'customer',
    header: 'Customer',
    cell: (order) => order.customer ?? '—',
    className: 'w-full max-w-0 min-w-32 truncate font-medium text-heading',
    ...onlyWide,
  },
  { accessorKey: 'reason', header: 'Why', cell: (order) => <Reason order={order} />, ...onlyWide },
  { accessorKey: 'age_days', header: 'Waiting', cell: (order) => <Waiting days={order.age_days} />, ...onlyWide },
  {
    accessorKey: 'total',
    header: 'Value',
    align: 'right',
    isAmount: true,
    cell: (order) => <Money value={order.total} className="font-semibold text-heading" />,
    ...onlyWide,
  },
  {
    id: 'actions',
    // This column is not marked `onlyWide`, so it has to fit a phone too. There the button shrinks
    // to an icon hidden from screen readers, and the `aria-label` gives the link its name. On a
    // wide screen the visible "Open" does that, so no label is set.
    cell: (order) => (
      <Button asChild variant={isNarrow ? 'ghost' : 'outline'} size={isNarrow ? 'icon' : 'sm'}>
        <Link href={orderAddress(order.id)} aria-label={isNarrow ? 'Open order' : undefined}>
          {isNarrow ? <Eye aria-hidden /> : 'Open'}
        </Link>
      </Button>
    ),
  },
]

/** The orders that can't move until somebody decides something. */
export function WaitingOrders({ orders }: { orders: WaitingOrder[] | undefined }) {
  // No orders yet means loading; an empty list means that nothing is stuck. Confusing the two
  // would report good news before anything was read.
  return (
    <DataTable
      heading={
        <ListHeading
          title="Waiting on you"
          description="Live orders blocked on a decision — oldest first, because that one has kept a customer waiting longest."
          link={{ label: 'All orders', href: '/dashboard/orders' }}
        />
      }
      columns={columns(useIsMobile())}
      data={orders}
      isLoading={!orders}
      selectable={false}
      mobileHeaderMode="custom"
      searchPlaceholder="Search orders…"
      exportName="orders-needing-attention"
      exportTitle="Waiting on you"
      emptyState={
        <EmptyState
          icon={CircleCheck}
          title="Nothing is stuck"
          description="No order is held, flagged, misaddressed or failed to dispatch."
          className="border-none"
        />
      }
    />
  )
}
