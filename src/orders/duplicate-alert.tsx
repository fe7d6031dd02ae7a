import { TriangleAlert } from 'lucide-react'
import type { Order } from '@/data/orders/orders'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { orderAddress } from './order-facts'

/** Warns before the same parcel is packed twice. */
export function DuplicateAlert({ order }: { order: Pick<Order, 'is_possible_duplicate' | 'duplicate_of'> }) {
  if (!order.is_possible_duplicate) return null
  const earlier = order.duplicate_of
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        Possible duplicate of{' '}
        {earlier ? (
          <Link href={orderAddress(earlier.id)} className="font-semibold underline underline-offset-[3px]">
            {earlier.order_number}
          </Link>
        ) : (
          'an earlier order from this customer'
        )}
        .
      </AlertDescription>
    </Alert>
  )
}
