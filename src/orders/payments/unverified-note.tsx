import { Hourglass } from 'lucide-react'
import { unverifiedOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { useCan } from '@/lib/me'
import { Alert } from '@/ui/base/alert'
import { TextLink } from '@/ui/base/text-link'
import { formatExactCurrency } from '@/ui/format'

interface UnverifiedNoteProps extends Pick<Order, 'payments'> {
  /** The order is about to end, and takes no money any more. */
  isEnding?: boolean
}

/** Stands where money is asked for, or an order ends, as long as somebody has paid a part that nobody has verified yet. */
export function UnverifiedNote({ payments, isEnding }: UnverifiedNoteProps) {
  const can = useCan()
  const amount = unverifiedOf({ payments })
  if (amount === 0) return null
  return (
    <Alert variant="warning" icon={Hourglass}>
      {formatExactCurrency(amount)} awaits verification.{' '}
      {isEnding && 'If it has arrived, send it back. Then reject it. '}
      {can('accounting.payments.update') && <TextLink href="/dashboard/accounting/manual-claims">Approvals</TextLink>}
    </Alert>
  )
}
