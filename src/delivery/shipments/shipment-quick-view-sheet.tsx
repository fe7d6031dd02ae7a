import { ExternalLink } from 'lucide-react'
import { useConsignment } from '@/data/delivery/consignments'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { joinKnown } from '@/data/orders/recipient'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Outdated } from '@/ui/base/outdated'
import { Skeleton } from '@/ui/base/skeleton'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { shipmentAddress } from './shipment-address'
import { ShipmentAddressCard } from './shipment-address-card'
import { ShipmentEventLog } from './shipment-event-log'
import { ShipmentSummaryCard } from './shipment-summary-card'

/** One shipment beside the list. */
const ShipmentQuickViewSheet = ({ shipmentId, ...sheet }: OverlayProps & { shipmentId: number }) => (
  <Sheet {...sheet}>
    <SheetContent>
      <QuickView id={shipmentId} />
    </SheetContent>
  </Sheet>
)

export default ShipmentQuickViewSheet

function QuickView({ id }: { id: number }) {
  const read = useConsignment(id)
  const parcel = read.data?.data
  return (
    <>
      <SheetHeader>
        <SheetTitle>{parcel?.order_number ? `#${parcel.order_number}` : 'Shipment'}</SheetTitle>
        <SheetDescription>
          {parcel
            ? joinKnown(
                [parcel.provider && providerLabel(parcel.provider), parcel.tracking_code ?? 'no tracking code yet'],
                ' · ',
              )
            : 'Shipment summary and log.'}
        </SheetDescription>
      </SheetHeader>
      <Outdated read={read} />
      {read.isLoadingError && <LoadFailed what="The shipment" read={read} />}
      {read.isPending && (
        <>
          <Skeleton className="h-80" />
          <Skeleton className="h-52" />
        </>
      )}
      {parcel && (
        <>
          <ShipmentSummaryCard data={parcel} />
          <ShipmentAddressCard consignment={parcel} />
          <ShipmentEventLog consignment={parcel} />
          <SheetFooter>
            <Button asChild variant="outline">
              <Link href={shipmentAddress(parcel.id)}>
                <ExternalLink aria-hidden />
                Open full page
              </Link>
            </Button>
          </SheetFooter>
        </>
      )}
    </>
  )
}
