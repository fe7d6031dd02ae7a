import { Truck } from 'lucide-react'
import type { ReactNode } from 'react'
import { type ConsignmentEvent, useConsignmentEvents, useConsignments } from '@/data/delivery'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { TimelineEntry, TimelineSkeleton } from '@/ui/base/timeline'
import { formatDateTime } from '@/ui/format'
import { ConsignmentStatusBadge } from '@/ui/status/status-badges'

/** What the courier has reported of an order's latest parcel. */
export function DeliveryTimelineCard({ orderId }: { orderId: number }) {
  const parcels = useConsignments([orderId])
  const parcel = parcels.data?.data[0]
  const events = useConsignmentEvents(parcel?.id ?? null)
  if (parcels.data && !parcel) return null
  const failed = [parcels, events].find((read) => read.isError && !read.data)
  if (failed) {
    return (
      <Frame>
        <LoadFailed form="notice" what="The delivery timeline" onRetry={failed.refetch} retrying={failed.isFetching} />
      </Frame>
    )
  }
  const list = events.data?.data
  if (!list) {
    return (
      <Frame>
        <TimelineSkeleton />
      </Frame>
    )
  }
  return (
    <Frame>
      {list.length === 0 ? (
        <EmptyState
          icon={Truck}
          title="No status updates yet"
          description="Waiting for the courier's first update."
          className="border-0 py-4"
        />
      ) : (
        <ol>
          {list.map((event, index) => (
            <Event key={event.id} event={event} number={list.length - index} />
          ))}
        </ol>
      )}
    </Frame>
  )
}

const Frame = ({ children }: { children: ReactNode }) => (
  <Card>
    <CardHeader>
      <CardTitle>Delivery timeline</CardTitle>
    </CardHeader>
    <CardContent>{children}</CardContent>
  </Card>
)

const Event = ({ event, number }: { event: ConsignmentEvent; number: number }) => (
  <TimelineEntry mark={number}>
    <p className="flex flex-wrap items-center gap-x-2">
      <ConsignmentStatusBadge status={event.status} />
      {event.courier_status && event.courier_status !== event.status && (
        <span className="text-small text-muted-text">courier: "{event.courier_status}"</span>
      )}
    </p>
    <p className="mt-0.5 text-small text-muted-text">{formatDateTime(event.occurred_at)}</p>
  </TimelineEntry>
)
