import { TriangleAlert } from 'lucide-react'
import { useConsignments } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import type { OrderId } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

/** Stands where a payment is recorded, as long as a courier has collected the same money, or still will. */
export function CollectedNote({ orderId, due }: { orderId: OrderId; due: string }) {
  const parcel = useConsignments([Number(orderId)]).data?.data[0]
  // What the shop's own rider has is with the shop, and he collects what the order owes by then.
  if (!parcel?.provider) return null
  const [collected, cash] = [toNumber(parcel.collected_amount), toNumber(parcel.cod_amount)]
  // Once a payout was settled, less is due.
  const hasCollected = collected > 0 && toNumber(due) >= collected
  if (!hasCollected && !(isUnderway(parcel.status) && cash > 0)) return null
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        {hasCollected ? (
          <>
            The courier has collected {formatExactCurrency(collected)}. Settle it under{' '}
            <Link
              href="/dashboard/accounting/courier-cod"
              className="font-semibold whitespace-nowrap underline underline-offset-[3px]"
            >
              Courier COD
            </Link>{' '}
            once it has reached you: recorded here, it would count twice.
          </>
        ) : (
          <>
            The courier will still collect {formatExactCurrency(cash)} at the door. Tell the courier what you have been
            paid, or the buyer pays it twice.
          </>
        )}
      </AlertDescription>
    </Alert>
  )
}
