import type { Order } from '@/data/orders/orders'
import { Alert } from '@/ui/base/alert'
import { TextLink } from '@/ui/base/text-link'
import { orderAddress } from './order-facts'

/** Warns before the same parcel is packed twice. */
export function DuplicateAlert({ order }: { order: Pick<Order, 'is_possible_duplicate' | 'duplicate_of'> }) {
  if (!order.is_possible_duplicate) return null
  const earlier = order.duplicate_of
  return (
    <Alert variant="warning">
      Possible duplicate of{' '}
      {earlier ? (
        <TextLink href={orderAddress(earlier.id)}>{earlier.order_number}</TextLink>
      ) : (
        'an earlier order from this customer'
      )}
      .
    </Alert>
  )
}
