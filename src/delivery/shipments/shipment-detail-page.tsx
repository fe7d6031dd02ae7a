import { Truck } from 'lucide-react'
import { useConsignment } from '@/data/delivery/consignments'
import { useRouteId } from '@/lib/navigation'
import { Outdated } from '@/ui/base/outdated'
import { PageHeader } from '@/ui/base/page-header'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { ShipmentAddressCard } from './shipment-address-card'
import { ShipmentEventLog } from './shipment-event-log'
import { ShipmentSummaryCard } from './shipment-summary-card'

export default function ShipmentDetailPage() {
  const id = useRouteId()
  const read = useConsignment(id || null)
  const number = read.data?.data.order_number
  return (
    <>
      <PageHeader
        title={number ? `Shipment — #${number}` : 'Shipment'}
        description="Dispatch attempts and courier updates for this parcel."
        breadcrumbs={[
          { label: 'Home', href: '/dashboard' },
          { label: 'Shipments', href: '/dashboard/shipments' },
          { label: number ? `#${number}` : 'Shipment' },
        ]}
      />
      <RecordPage
        id={id}
        read={read}
        what="The shipment"
        missing={{
          icon: Truck,
          title: 'Shipment not found',
          description: 'It may have been cancelled and removed.',
          list: { label: 'Shipments', href: '/dashboard/shipments' },
        }}
        skeleton={<Skeleton className="h-96" />}
      >
        {({ data: parcel }) => (
          <div key={parcel.id} className="@container">
            <div className="grid grid-cols-1 items-start gap-4 @4xl:grid-cols-2">
              <div className="grid min-w-0 gap-4">
                <Outdated read={read} />
                <ShipmentSummaryCard data={parcel} />
                <ShipmentAddressCard consignment={parcel} />
              </div>
              <ShipmentEventLog consignment={parcel} />
            </div>
          </div>
        )}
      </RecordPage>
    </>
  )
}
