import type { Order } from '@/data/orders/orders'
import { Alert } from '@/ui/base/alert'
import { TextLink } from '@/ui/base/text-link'

/** Says why an order stays in the shop until somebody decides. */
export function WaitingAlert({
  order: { is_held, dispatch_error },
}: {
  order: Pick<Order, 'is_held' | 'dispatch_error'>
}) {
  if (!is_held && !dispatch_error) return null
  return (
    <Alert variant="warning">
      {is_held ? (
        <>
          Held until its buyer is verified. Nothing is reserved or sent before it is released under{' '}
          <TextLink href="/dashboard/fraud/pending">Pending</TextLink>.
        </>
      ) : (
        `No courier was booked: ${dispatch_error}`
      )}
    </Alert>
  )
}
