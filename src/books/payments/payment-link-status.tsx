/*
 * Turns a payment link's status and gateway into words and a badge. The label and the badge share
 * one rule and one table, so exported text matches the screen.
 */
import { PAYMENT_GATEWAYS } from '@/data/payments/payment-gateways'
import type { PaymentLink } from '@/data/payments/payment-links'
import { Badge, type BadgeVariant } from '@/ui/base/badge'

const STATUSES: Record<PaymentLink['status'], [label: string, variant: BadgeVariant]> = {
  pending: ['Pending', 'warning'],
  sent: ['Sent', 'secondary'],
  awaiting_verification: ['Awaiting verification', 'warning'],
  paid: ['Paid', 'success'],
  cancelled: ['Cancelled', 'destructive'],
  expired: ['Expired', 'outline'],
}

type LinkState = Pick<PaymentLink, 'status' | 'is_expired'>

/** An unpaid link whose time is over is expired, whatever else became of it. */
const statusOf = ({ status, is_expired }: LinkState) => (is_expired ? 'expired' : status)

/**
 * A status the table lacks is given back as it came.
 */
export const linkStatusLabel = (link: LinkState) => STATUSES[statusOf(link)]?.[0] ?? link.status

export function LinkStatusBadge({ link }: { link: LinkState }) {
  // For 'sent' with is_expired set this finds 'Expired' and 'outline'.
  const [label, variant] = STATUSES[statusOf(link)] ?? [link.status, 'outline']
  return <Badge variant={variant}>{label}</Badge>
}

/** By what a link can be paid. */
export function linkGatewayLabel(gateway: PaymentLink['gateway']) {
  // No gateway means the link is not tied to one.
  if (!gateway) return 'Any'
  if (gateway === 'manual') return 'Manual'
  return PAYMENT_GATEWAYS.find(({ value }) => value === gateway)?.label ?? gateway
}
