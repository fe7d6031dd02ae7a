import { Truck } from 'lucide-react'
import type { ReactNode } from 'react'
import { useConsignmentEvents, useConsignments } from '@/data/delivery/consignments'
import { ParcelEvent } from '@/delivery/shipments/parcel-event'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { TimelineSkeleton } from '@/ui/base/timeline'

/** What the courier has reported of an order's latest parcel. */
export function DeliveryTimelineCard({ orderId }: { orderId: number }) {
  const parcels = useConsignments([orderId])
  const parcel = parcels.data?.data[0]
  const events = useConsignmentEvents(parcel)
  if (parcels.data && !parcel) return null
  const failed = [parcels, events].find((read) => read.isLoadingError)
  if (failed) {
    return (
      <Frame>
        <LoadFailed form="notice" what="The delivery timeline" read={failed} />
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
            <ParcelEvent key={event.id} event={event} number={list.length - index} />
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
