import type { Consignment } from '@/data/delivery/consignments'
import { type Order, useOrder } from '@/data/orders/orders'
import { deliveryAddress, hasRecipient, joinKnown, recipientName, recipientPhone } from '@/data/orders/recipient'
import { Badge } from '@/ui/base/badge'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatPhone } from '@/ui/format'
import { CashAlert } from './cash-alert'
import { Fact, Facts } from './facts'

/** Where a parcel goes: as its order says it, and as the courier has understood it. */
export function ShipmentAddressCard({ consignment }: { consignment: Consignment }) {
  const read = useOrder(consignment.order_id)
  const order = read.data?.data
  return (
    <>
      {order && <CashAlert parcel={consignment} order={order} />}
      <Card>
        <CardHeader>
          <CardTitle>Delivery address</CardTitle>
        </CardHeader>
        <CardContent>
          {order && <Address order={order} area={consignment.resolved_courier_location} />}
          {read.isLoadingError && <LoadFailed form="notice" what="The address" read={read} />}
          {read.isPending && (
            <div className="grid gap-2.5">
              {['recipient', 'address', 'city', 'district', 'area'].map((row) => (
                <Skeleton key={row} className="h-4" />
              ))}
            </div>
          )}
        </CardContent>
      </Card>
    </>
  )
}

const NotResolved = () => <span className="text-muted-text">Not resolved</span>

function Address({ order, area }: { order: Order; area: Consignment['resolved_courier_location'] }) {
  const { line1, line2, area: quarter, city, district, postal_code } = deliveryAddress(order)
  const phone = recipientPhone(order)
  return (
    <>
      <Facts>
        <Fact label="Recipient">
          {hasRecipient(order) ? recipientName(order) : '—'}
          {phone && (
            <>
              {' · '}
              <span className="whitespace-nowrap">{formatPhone(phone)}</span>
            </>
          )}
        </Fact>
        <Fact label="Address">{joinKnown([line1, line2])}</Fact>
        <Fact label="City / Area">{joinKnown([city, quarter], ' / ')}</Fact>
        <Fact label="District">{district}</Fact>
        <Fact label="Postal code">{postal_code}</Fact>
      </Facts>
      <Facts>
        <Fact label="Mapped location">
          {order.location?.path ?? (
            <>
              {order.shipping_address_needs_review && <Badge variant="destructive">Needs review</Badge>} <NotResolved />
            </>
          )}
        </Fact>
        <Fact label="Courier area">
          {area ? (
            <>
              {area.path}{' '}
              <Badge variant="outline" className="capitalize">
                {area.source}
              </Badge>
            </>
          ) : (
            <NotResolved />
          )}
        </Fact>
      </Facts>
    </>
  )
}
