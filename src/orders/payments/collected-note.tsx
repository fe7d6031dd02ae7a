import { TriangleAlert } from 'lucide-react'
import { useConsignments } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import type { OrderId } from '@/data/orders/orders'
import { sumMoney, toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

/** Stands where a payment is recorded, as long as a courier has collected the same money, or still will. */
export function CollectedNote({ orders }: { orders: { id: OrderId; due: string }[] }) {
  const owing = orders.filter(({ due }) => toNumber(due) > 0)
  const parcels = useConsignments(owing.map(({ id }) => Number(id))).data?.data
  const sums = owing.map(({ id, due }) => {
    const parcel = parcels?.find((one) => one.order_id === Number(id))
    // What the shop's own rider has is with the shop, and he collects what the order owes by then.
    if (!parcel?.provider) return { collected: 0, coming: 0 }
    const [collected, cash] = [toNumber(parcel.collected_amount), toNumber(parcel.cod_amount)]
    // Once a payout was settled, less is due.
    if (collected > 0 && toNumber(due) >= collected) return { collected, coming: 0 }
    return { collected: 0, coming: isUnderway(parcel.status) ? cash : 0 }
  })
  const collected = sumMoney(sums.map((one) => one.collected))
  const coming = sumMoney(sums.map((one) => one.coming))
  if (!collected && !coming) return null
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        {collected > 0 && (
          <p>
            The courier has collected {formatExactCurrency(collected)}. Settle it under{' '}
            <Link
              href="/dashboard/accounting/courier-cod"
              className="font-semibold whitespace-nowrap underline underline-offset-[3px]"
            >
              Courier COD
            </Link>{' '}
            once it has reached you: recorded here, it would count twice.
          </p>
        )}
        {coming > 0 && (
          <p>
            The courier will still collect {formatExactCurrency(coming)} at the door. Tell the courier what you have
            been paid, or the buyer pays it twice.
          </p>
        )}
      </AlertDescription>
    </Alert>
  )
}
