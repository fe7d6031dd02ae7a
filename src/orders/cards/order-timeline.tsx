import { Ban, CreditCard, History, type LucideIcon, PackagePlus, Pencil, RefreshCw, Truck, UserCog } from 'lucide-react'
import { type Order, type OrderTimelineEvent, useOrderTimeline } from '@/data/orders/orders'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { TimelineEntry, TimelineSkeleton } from '@/ui/base/timeline'
import { formatDateTime } from '@/ui/format'

const TIMELINE_ICONS: Partial<Record<string, LucideIcon>> = {
  placed: PackagePlus,
  status_changed: RefreshCw,
  fulfillment_changed: Truck,
  payment_recorded: CreditCard,
  items_updated: Pencil,
  cancelled: Ban,
  placed_by_changed: UserCog,
}

export const OrderTimeline = ({ order }: { order: Pick<Order, 'id'> }) => (
  <Card>
    <CardHeader>
      <CardTitle>Timeline</CardTitle>
    </CardHeader>
    <CardContent>
      <Events orderId={order.id} />
    </CardContent>
  </Card>
)

function Events({ orderId }: { orderId: number }) {
  const timeline = useOrderTimeline(orderId)
  const events = timeline.data?.data
  if (timeline.isLoadingError) {
    return <LoadFailed form="notice" what="The timeline" read={timeline} />
  }
  if (!events) return <TimelineSkeleton />
  if (events.length === 0) {
    return (
      <EmptyState
        icon={History}
        title="No activity yet"
        description="Order activity will appear here as it happens."
        className="border-0 py-4"
      />
    )
  }
  return (
    <ol>
      {events.map((event) => (
        <Event key={event.id} event={event} />
      ))}
    </ol>
  )
}

function Event({ event }: { event: OrderTimelineEvent }) {
  const Icon = TIMELINE_ICONS[event.type] ?? History
  return (
    <TimelineEntry mark={<Icon aria-hidden />}>
      <p className="text-table break-words text-heading">{event.description}</p>
      <p className="text-small text-muted-text">
        {event.actor_name || 'System'} · {formatDateTime(event.created_at)}
      </p>
    </TimelineEntry>
  )
}
