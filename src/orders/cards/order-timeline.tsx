import { Ban, CreditCard, History, type LucideIcon, PackagePlus, Pencil, RefreshCw, Truck, UserCog } from 'lucide-react'
import { type Order, type OrderTimelineEvent, useOrderTimeline } from '@/data/orders'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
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
  if (!events && timeline.isError) {
    return <LoadFailed form="notice" what="The timeline" onRetry={timeline.refetch} retrying={timeline.isFetching} />
  }
  if (!events) return <EventSkeletons />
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
    <li className="relative flex gap-3 pb-4 not-last:before:absolute not-last:before:top-8 not-last:before:bottom-1 not-last:before:left-3.5 not-last:before:w-px not-last:before:bg-border-strong last:pb-0">
      <span className="grid size-7 shrink-0 place-items-center rounded-full bg-muted text-muted-text">
        <Icon aria-hidden className="size-3.5" strokeWidth={1.75} />
      </span>
      <div className="min-w-0">
        <p className="text-table break-words text-heading">{event.description}</p>
        <p className="text-small text-muted-text">
          {event.actor_name || 'System'} · {formatDateTime(event.created_at)}
        </p>
      </div>
    </li>
  )
}

const EventSkeletons = () => (
  <div className="grid gap-4">
    {[1, 2, 3, 4].map((row) => (
      <div key={row} className="flex gap-3">
        <Skeleton className="size-7 rounded-full" />
        <div className="grid flex-1 gap-1.5">
          <Skeleton className="h-4" />
          <Skeleton className="h-3 w-1/2" />
        </div>
      </div>
    ))}
  </div>
)
