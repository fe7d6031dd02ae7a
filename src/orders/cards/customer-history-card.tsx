import { ShoppingBag } from 'lucide-react'
import { useCustomer } from '@/data/customers/customers'
import { type Order, type OrderRow, useCustomerOrders } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { orderAddress } from '@/orders/order-facts'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatCurrency, formatDate } from '@/ui/format'
import { OrderStatusBadge } from '@/ui/status/status-badges'
import { FigureCell, FigureRow } from './figure-cell'

const RECENT = 5

/** Who the customer of an order is in money terms. */
export function CustomerHistoryCard({ order }: { order: Order }) {
  const { customer, customer_id } = order
  const history = useCustomerOrders(customer_id, customer?.phone)
  const balance = useCustomer(customer_id).data?.meta?.outstanding_balance
  if (!customer) {
    return (
      <Card>
        <CardHeader>
          <CardTitle>Customer insights</CardTitle>
        </CardHeader>
        <EmptyState
          icon={ShoppingBag}
          title="Walk-in order"
          description="Attach a customer to see their order history and lifetime value."
          className="border-0 pt-2 pb-6"
        />
      </Card>
    )
  }
  const { orders = [], orderCount = 0, lifetimeValue = 0, outstanding: unpaid = 0 } = history.data ?? {}
  // He may owe for more than his orders.
  const outstanding = toNumber(balance ?? unpaid)
  const figure = (value: string | number) =>
    history.isLoading ? <Skeleton className="my-0.5 h-5 w-20" /> : history.isLoadingError ? '—' : value
  return (
    <Card>
      <CardHeader>
        <CardTitle className="truncate">{customer.name}</CardTitle>
      </CardHeader>
      <FigureRow>
        <FigureCell label="Lifetime value">{figure(formatCurrency(lifetimeValue))}</FigureCell>
        <FigureCell label="Orders">{figure(orderCount)}</FigureCell>
      </FigureRow>
      <CardContent className="pt-2">
        {outstanding > 0 && (
          <p className="flex justify-between gap-4 py-1.5">
            Total outstanding
            <span className="font-semibold text-destructive tabular-nums">{formatCurrency(outstanding)}</span>
          </p>
        )}
        <h3 className="py-1.5 text-table text-muted-text">Recent orders</h3>
        {history.isLoadingError ? (
          <LoadFailed form="notice" what="Their orders" read={history} />
        ) : (
          <RecentOrders orders={history.isLoading ? undefined : orders.slice(0, RECENT)} />
        )}
      </CardContent>
    </Card>
  )
}

function RecentOrders({ orders }: { orders?: OrderRow[] }) {
  if (!orders) {
    return (
      <div className="grid gap-2">
        <Skeleton className="h-9" />
        <Skeleton className="h-9" />
        <Skeleton className="h-9" />
      </div>
    )
  }
  if (orders.length === 0) return <p className="text-table text-muted-text">No other orders.</p>
  return (
    <ul className="divide-y text-table">
      {orders.map((one) => (
        <li key={one.id}>
          <Link href={orderAddress(one.id)} className="flex items-center gap-3 py-2 hover:text-primary">
            <span className="grid min-w-0 flex-1">
              <span className="truncate font-medium text-heading">{one.order_number}</span>
              <span className="text-small text-muted-text">{formatDate(one.created_at)}</span>
            </span>
            <OrderStatusBadge status={one.status} />
            <span className="font-semibold text-heading tabular-nums">{formatCurrency(one.total)}</span>
          </Link>
        </li>
      ))}
    </ul>
  )
}
