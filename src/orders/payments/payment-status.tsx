import { Badge, type BadgeVariant } from '@/ui/base/badge'

interface PaymentStatusProps {
  status: string
  /** The tone of a payment that somebody still has to check. */
  pending?: BadgeVariant
}

export function PaymentStatus({ status, pending = 'warning' }: PaymentStatusProps) {
  if (status === 'pending') return <Badge variant={pending}>Awaiting verification</Badge>
  return <Badge variant={status === 'completed' || status === 'paid' ? 'success' : 'secondary'}>{status}</Badge>
}
