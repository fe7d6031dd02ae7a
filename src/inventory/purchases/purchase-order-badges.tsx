import { PO_STATUS_META, type PurchaseOrder } from '@/data/inventory/purchase-orders'
import { Badge } from '@/ui/base/badge'

const PAYMENTS = {
  paid: { label: 'Paid', variant: 'success' },
  partial: { label: 'Partial', variant: 'warning' },
  unpaid: { label: 'Unpaid', variant: 'outline' },
} as const

// The platform may come to know states that are new here.
export const PurchaseOrderStatusBadge = ({ status }: Pick<PurchaseOrder, 'status'>) => (
  <Badge variant={PO_STATUS_META[status]?.variant ?? 'outline'}>{PO_STATUS_META[status]?.label ?? status}</Badge>
)

export const PurchaseOrderPaymentBadge = ({ status }: { status: PurchaseOrder['payment_status'] }) => (
  <Badge variant={PAYMENTS[status]?.variant ?? 'outline'}>{PAYMENTS[status]?.label ?? status}</Badge>
)
