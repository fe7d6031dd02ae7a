import { ChevronRight, Truck } from 'lucide-react'
import { type Consignment, type ConsignmentEvent, useConsignmentEvents } from '@/data/delivery/consignments'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { TimelineSkeleton } from '@/ui/base/timeline'
import { ParcelEvent } from './parcel-event'

/** Every attempt to hand a parcel over, and all that its courier has reported since. */
export function ShipmentEventLog({ consignment }: { consignment: Consignment }) {
  const read = useConsignmentEvents(consignment)
  const events = read.data?.data
  return (
    <Card>
      <CardHeader>
        <CardTitle>Log</CardTitle>
      </CardHeader>
      <CardContent>
        {read.isPending && <TimelineSkeleton />}
        {read.isLoadingError && <LoadFailed form="notice" what="The log" read={read} />}
        {events?.length === 0 && (
          <EmptyState
            icon={Truck}
            title="Nothing logged yet"
            description="Dispatch attempts and courier updates will appear here."
            className="border-0 py-4"
          />
        )}
        <ol>
          {events?.map((event, index) => (
            <ParcelEvent key={event.id} event={event} number={events.length - index}>
              {event.error && <p className="mt-1 text-table wrap-anywhere text-destructive">{event.error}</p>}
              {event.request && <RequestSent request={event.request} />}
            </ParcelEvent>
          ))}
        </ol>
      </CardContent>
    </Card>
  )
}

const RequestSent = ({ request }: { request: NonNullable<ConsignmentEvent['request']> }) => (
  <details className="group mt-1 text-table">
    <summary className="flex cursor-pointer list-none items-center gap-1.5 font-medium text-heading max-md:min-h-control">
      <ChevronRight aria-hidden className="size-4 group-open:rotate-90" />
      Request sent
    </summary>
    <pre className="my-1.5 overflow-x-auto rounded-control bg-muted p-3 text-small">
      {JSON.stringify(request, null, 2)}
    </pre>
  </details>
)
