import { TriangleAlert } from 'lucide-react'
import { useConsignments } from '@/data/delivery/consignments'
import type { OrderId } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

/** Stands where a payment is recorded, as long as the money may still lie with the courier who has collected it. */
export function CollectedNote({ orderId, due }: { orderId: OrderId; due: string }) {
  const parcel = useConsignments([Number(orderId)]).data?.data[0]
  const collected = toNumber(parcel?.collected_amount)
  // What the shop's own rider has is with the shop. Once a payout was settled, less is due.
  if (!parcel?.provider || collected <= 0 || toNumber(due) < collected) return null
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        The courier has collected {formatExactCurrency(collected)}. Settle it under{' '}
        <Link
          href="/dashboard/accounting/courier-cod"
          className="font-semibold whitespace-nowrap underline underline-offset-[3px]"
        >
          Courier COD
        </Link>{' '}
        once it has reached you: recorded here, it would count twice.
      </AlertDescription>
    </Alert>
  )
}
