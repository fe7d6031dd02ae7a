import type { ReactNode } from 'react'
import type { ConsignmentEvent } from '@/data/delivery/consignments'
import { TimelineEntry } from '@/ui/base/timeline'
import { formatDateTime } from '@/ui/format'
import { ConsignmentStatusBadge } from '@/ui/status/status-badges'

interface ParcelEventProps {
  event: ConsignmentEvent
  /** The first event is 1, though the latest stands on top. */
  number: number
  /** More about it. */
  children?: ReactNode
}

/** One thing that has happened to a parcel. */
export const ParcelEvent = ({ event, number, children }: ParcelEventProps) => (
  <TimelineEntry mark={number}>
    <p className="flex flex-wrap items-center gap-x-2">
      <ConsignmentStatusBadge status={event.status} />
      {event.courier_status && event.courier_status !== event.status && (
        <span className="text-small text-muted-text">courier: "{event.courier_status}"</span>
      )}
    </p>
    {children}
    <p className="mt-0.5 text-small text-muted-text">{formatDateTime(event.occurred_at)}</p>
  </TimelineEntry>
)
