import { OwnTillNote } from '@/books/entries/till-note'
import { refundsOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { sumMoney } from '@/lib/money'
import { TextLink } from '@/ui/base/text-link'
import { formatExactCurrency, paymentMethodLabel } from '@/ui/format'

/** What a refund of orders gives back, a line for each way by which it was paid. */
export function RefundWays({ orders }: { orders: Pick<Order, 'payments'>[] }) {
  const all = usePaymentMethods('pos').data?.data
  const [cash, cod] = ['cash', 'cod'].map((type) => all?.find((one) => one.type === type)?.label)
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
            {method === cod
              ? 'out of what couriers have paid you, not out of the till'
              : `by ${paymentMethodLabel(method)}`}
          </li>
        ))}
      </ul>
      {methods.some((method) => method === cash) && <OwnTillNote kind="expense" />}
      <p className="text-table text-muted-text">
        Only a part, or another way? <TextLink href="/dashboard/help?topic=orders.back">This is how</TextLink>.
      </p>
    </div>
  )
}
