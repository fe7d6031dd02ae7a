import { Hourglass } from 'lucide-react'
import { unverifiedOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

/** Stands where money is asked for, as long as somebody has paid a part that nobody has verified yet. */
export function UnverifiedNote({ payments }: Pick<Order, 'payments'>) {
  const can = useCan()
  const amount = unverifiedOf({ payments })
  if (amount === 0) return null
  return (
    <Alert variant="warning">
      <Hourglass aria-hidden />
      <AlertDescription>
        {formatExactCurrency(amount)} awaits verification.{' '}
        {can('accounting.payments.update') && (
          <Link href="/dashboard/accounting/manual-claims" className="font-semibold underline underline-offset-[3px]">
            Approvals
          </Link>
        )}
      </AlertDescription>
    </Alert>
  )
}
