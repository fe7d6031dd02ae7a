import { refundsOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { sumMoney } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { formatExactCurrency, paymentMethodLabel } from '@/ui/format'

/** What a refund of orders gives back, a line for each way by which it was paid. */
export function RefundWays({ orders }: { orders: Pick<Order, 'payments'>[] }) {
  const refunds = orders.flatMap(({ payments }) => refundsOf(payments))
  if (refunds.length === 0) return null
  const methods = [...new Set(refunds.map(({ payment }) => payment.method))]
  return (
    <div className="grid gap-1">
      <ul className="font-medium text-heading">
        {methods.map((method) => (
          <li key={method}>
            Give back{' '}
            {formatExactCurrency(sumMoney(refunds.flatMap((one) => (one.payment.method === method ? one.amount : []))))}{' '}
            by {paymentMethodLabel(method)}
          </li>
        ))}
      </ul>
      <p className="text-table text-muted-text">
        Another way, or did a courier collect it?{' '}
        <Link href="/dashboard/help?topic=orders.back" className="font-semibold underline underline-offset-[3px]">
          This is how
        </Link>
        .
      </p>
    </div>
  )
}
