import { PO_STATUS_META, type PurchaseOrder } from '@/data/purchase-orders'
import { Badge } from '@/ui/base/badge'

const PAYMENTS = {
  paid: { label: 'Paid', variant: 'success' },
  partial: { label: 'Partial', variant: 'warning' },
  unpaid: { label: 'Unpaid', variant: 'outline' },
} as const

export const PurchaseOrderStatusBadge = ({ status }: Pick<PurchaseOrder, 'status'>) => (
  <Badge variant={PO_STATUS_META[status].variant}>{PO_STATUS_META[status].label}</Badge>
)

export const PurchaseOrderPaymentBadge = ({ status }: { status: PurchaseOrder['payment_status'] }) => (
  <Badge variant={PAYMENTS[status].variant}>{PAYMENTS[status].label}</Badge>
)
