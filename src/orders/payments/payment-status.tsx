import type { OrderPayment } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { formatExactCurrency } from '@/ui/format'

interface PaymentStatusProps {
  status: string
  /** The tone of a payment that somebody still has to check. */
  pending?: BadgeVariant
}

export function PaymentStatus({ status, pending = 'warning' }: PaymentStatusProps) {
  if (status === 'pending') return <Badge variant={pending}>Awaiting verification</Badge>
  return <Badge variant={status === 'completed' || status === 'paid' ? 'success' : 'secondary'}>{status}</Badge>
}

/** What was paid or, below zero, given back: "-৳1,000.00", as what came back is written. */
export const paidText = ({ amount }: Pick<OrderPayment, 'amount'>) =>
  (toNumber(amount) < 0 ? '-' : '') + formatExactCurrency(Math.abs(toNumber(amount)))
