import { TriangleAlert } from 'lucide-react'
import type { Order } from '@/data/orders/orders'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'

/** Says why an order stays in the shop until somebody decides. */
export function WaitingAlert({
  order: { is_held, dispatch_error },
}: {
  order: Pick<Order, 'is_held' | 'dispatch_error'>
}) {
  if (!is_held && !dispatch_error) return null
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        {is_held ? (
          <>
            Held until its buyer is verified. Nothing is reserved or sent before it is released under{' '}
            <Link href="/dashboard/fraud/pending" className="font-semibold underline underline-offset-[3px]">
              Pending
            </Link>
            .
          </>
        ) : (
          `No courier was booked: ${dispatch_error}`
        )}
      </AlertDescription>
    </Alert>
  )
}
