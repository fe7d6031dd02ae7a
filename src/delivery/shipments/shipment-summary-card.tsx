import { Loader2 } from 'lucide-react'
import type { Consignment } from '@/data/delivery/consignments'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { canCancelConsignment } from '@/data/delivery/delivery-rules'
import { orderAddress } from '@/orders/order-facts'
import { Alert } from '@/ui/base/alert'
import { Card, CardContent, CardFooter, CardHeader, CardTitle } from '@/ui/base/card'
import { RowLink } from '@/ui/base/row-link'
import { formatDateTime, formatTaka } from '@/ui/format'
import { ConsignmentStatusBadge } from '@/ui/status/status-badges'
import { CancelConsignmentButton } from './cancel-consignment'
import { Fact, Facts } from './facts'
import { GiveUpButton } from './give-up'

/** Couriers reckon in taka, whatever the shop's currency. */
const taka = (amount: string | null) => amount && formatTaka(amount)

/** How a parcel stands, and what its courier says of it. */
export function ShipmentSummaryCard({ data: parcel }: { data: Consignment }) {
  const isBooked = parcel.status !== 'claimed' && parcel.status !== 'dispatch_failed'
  return (
    <>
      <HandOverAlert parcel={parcel} />
      <Card>
        <CardHeader>
          <CardTitle>Shipment</CardTitle>
        </CardHeader>
        <CardContent>
          <Facts>
            <Fact label="Status">
              <ConsignmentStatusBadge status={parcel.status} />
            </Fact>
            <Fact label="Order">
              <RowLink href={orderAddress(parcel.order_id)}>#{parcel.order_number ?? parcel.order_id}</RowLink>
            </Fact>
            <Fact label="Courier">{parcel.provider && providerLabel(parcel.provider)}</Fact>
            <Fact label="Consignment ID">{isBooked && parcel.consignment_id}</Fact>
            <Fact label="Tracking code">{parcel.tracking_code}</Fact>
            <Fact label="Courier status">{parcel.courier_status}</Fact>
          </Facts>
          <Facts>
            <Fact label="COD amount">{taka(parcel.cod_amount)}</Fact>
            <Fact label="Collected">{taka(parcel.collected_amount)}</Fact>
            <Fact label="Delivery fee">{taka(parcel.delivery_fee)}</Fact>
          </Facts>
          <Facts>
            <Fact label="Dispatched">{formatDateTime(parcel.dispatched_at)}</Fact>
            <Fact label="Delivered">{formatDateTime(parcel.delivered_at)}</Fact>
            {parcel.return_confirmed_at && (
              <Fact label="Return received">{formatDateTime(parcel.return_confirmed_at)}</Fact>
            )}
            <Fact label="Last synced">{formatDateTime(parcel.last_synced_at)}</Fact>
          </Facts>
        </CardContent>
        {canCancelConsignment(parcel.status) && (
          <CardFooter>
            <CancelConsignmentButton consignment={parcel} />
          </CardFooter>
        )}
      </Card>
    </>
  )
}

/** Tells of a hand-over to the courier that still goes on, or has failed. */
function HandOverAlert({ parcel: { id, status, dispatch_error: error, order_number } }: { parcel: Consignment }) {
  if (status === 'claimed') {
    return (
      <Alert
        role="status"
        icon={Loader2}
        title="Handing this parcel to the courier…"
        action={<GiveUpButton consignmentId={id} orderNumber={order_number} />}
        className="[&_svg]:animate-spin"
      >
        {error
          ? `The last attempt failed ("${error}") and is being retried automatically.`
          : 'Waiting for the courier to accept it.'}
      </Alert>
    )
  }
  if (status !== 'dispatch_failed' || !error) return null
  return (
    <Alert variant="destructive" title="The courier rejected this parcel">
      {error}
      <br />
      Fix the cause and dispatch the order again — this shipment is closed and won't retry.
    </Alert>
  )
}
