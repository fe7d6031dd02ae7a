import { Store, Truck } from 'lucide-react'
import {
  CONSIGNMENT_STATUS_LABEL,
  fulfillmentStatusLabel,
  orderSourceLabel,
  titleize,
} from '@/data/orders/order-wording'
import { Badge, type BadgeVariant } from '@/ui/base/badge'

type Tones = Record<string, BadgeVariant>

const ORDER_TONES: Tones = {
  draft: 'outline',
  pending: 'warning',
  processing: 'secondary',
  completed: 'success',
  cancelled: 'destructive',
  refunded: 'destructive',
}

const PAYMENT_TONES: Tones = {
  unpaid: 'destructive',
  partial: 'warning',
  paid: 'success',
  refunded: 'outline',
}

const FULFILLMENT_TONES: Tones = {
  unfulfilled: 'outline',
  processing: 'secondary',
  shipped: 'warning',
  on_hold: 'warning',
  partial_delivered: 'warning',
  delivered: 'success',
  returned: 'destructive',
  cancelled: 'destructive',
  dispatch_failed: 'destructive',
}

const CONSIGNMENT_TONES: Tones = {
  claimed: 'secondary',
  pending: 'secondary',
  picked_up: 'secondary',
  in_transit: 'warning',
  out_for_delivery: 'warning',
  on_hold: 'warning',
  delivered: 'success',
  partial_delivered: 'warning',
  returned: 'destructive',
  cancelled: 'destructive',
  dispatch_failed: 'destructive',
  dispatch_error: 'destructive',
}

export const OrderStatusBadge = ({ status }: { status: string }) => (
  <Badge variant={ORDER_TONES[status] ?? 'secondary'}>{titleize(status)}</Badge>
)

export const PaymentStatusBadge = ({ status }: { status: string }) => (
  <Badge variant={PAYMENT_TONES[status] ?? 'secondary'}>{titleize(status)}</Badge>
)

interface FulfillmentStatusBadgeProps {
  status?: string | null
  type?: string | null
}

export const FulfillmentStatusBadge = ({ status, type }: FulfillmentStatusBadgeProps) => (
  <Badge variant={FULFILLMENT_TONES[status || 'unfulfilled'] ?? 'secondary'}>
    {fulfillmentStatusLabel(status, type)}
  </Badge>
)

export const FulfillmentTypeBadge = ({ type }: { type?: string | null }) =>
  type === 'pickup' ? (
    <Badge variant="outline">
      <Store /> Store
    </Badge>
  ) : (
    <Badge variant="secondary">
      <Truck /> Delivery
    </Badge>
  )

export const SourceBadge = ({ source }: { source?: string | null }) =>
  source ? <Badge variant="outline">{orderSourceLabel(source)}</Badge> : <span className="text-muted-text">—</span>

export const ConsignmentStatusBadge = ({ status }: { status: string }) => (
  <Badge variant={CONSIGNMENT_TONES[status] ?? 'outline'}>
    {(CONSIGNMENT_STATUS_LABEL as Record<string, string>)[status] ?? status}
  </Badge>
)
