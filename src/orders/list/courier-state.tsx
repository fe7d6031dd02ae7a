import { Store, TriangleAlert, Truck } from 'lucide-react'
import type { Consignment } from '@/data/delivery/consignments'
import type { OrderRow } from '@/data/orders/orders'
import { Badge } from '@/ui/base/badge'
import { ConsignmentStatusBadge } from '@/ui/status/status-badges'

interface CourierStateProps {
  order: OrderRow
  /** The order's latest shipment. */
  consignment?: Consignment
}

const plain = 'inline-flex items-center gap-1.5 text-muted-text [&_svg]:size-3.5'

/** How far the parcel is, or what keeps it from leaving. */
export function CourierState({ order, consignment }: CourierStateProps) {
  if (order.fulfillment_type === 'pickup') {
    return (
      <span className={plain}>
        <Store aria-hidden />
        Pickup
      </span>
    )
  }
  if (consignment) return <ConsignmentStatusBadge status={consignment.status} />
  if (order.location_id === null || order.shipping_address_needs_review) {
    return (
      <Badge variant="warning">
        <TriangleAlert aria-hidden />
        Needs location
      </Badge>
    )
  }
  return (
    <span className={plain}>
      <Truck aria-hidden />
      Delivery
    </span>
  )
}
