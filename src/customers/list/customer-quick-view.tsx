import { Tag } from 'lucide-react'
import { customerPage } from '@/customers/customer-page-address'
import { CustomerLabelChips } from '@/customers/labels/customer-label-chips'
import { CustomerNotesCard } from '@/customers/notes/customer-notes'
import { creditLimitText, Owed } from '@/customers/owed'
import { type Customer, useCustomer, useCustomerOrderHistory } from '@/data/customers/customers'
import { Link } from '@/lib/navigation'
import { orderAddress } from '@/orders/order-facts'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatCurrency, formatDate, formatPhone } from '@/ui/format'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OrderStatusBadge } from '@/ui/status/status-badges'

interface CustomerQuickViewProps extends OverlayProps {
  /** As the list shows it; the rest is read when the panel opens. */
  customer: Customer
  onEditLabels: () => void
}

/** One customer beside the list: credit, labels, notes and the last orders. */
export default function CustomerQuickView({ customer, onEditLabels, ...sheet }: CustomerQuickViewProps) {
  const read = useCustomer(sheet.open ? customer.id : null).data
  return (
    <DetailSheet {...sheet} title={customer.name || 'Customer'}>
      <DetailRow label="Email" value={customer.email} />
      <DetailRow label="Phone" value={customer.phone && formatPhone(customer.phone)} />
      <DetailRow label="Total orders" value={customer.total_orders ?? 0} />
      <DetailRow label="Outstanding balance" value={read && <Owed value={read.meta.outstanding_balance} />} />
      <DetailRow label="Credit limit" value={creditLimitText((read?.meta ?? customer).effective_credit_limit)} />
      <section className="grid gap-1.5 py-2">
        <div className="flex items-center justify-between">
          <h3 className="font-semibold text-heading">Labels</h3>
          <Button variant="ghost" size="sm" onClick={onEditLabels}>
            <Tag aria-hidden />
            Edit labels
          </Button>
        </div>
        <CustomerLabelChips labels={read?.data.labels ?? customer.labels} />
      </section>
      <CustomerNotesCard customerId={customer.id} />
      <RecentOrders customerId={sheet.open ? customer.id : null} />
      <Button asChild variant="outline" className="w-full">
        <Link href={customerPage(customer.id)}>Open full page</Link>
      </Button>
    </DetailSheet>
  )
}

const MOST = 5

function RecentOrders({ customerId }: { customerId: number | null }) {
  const history = useCustomerOrderHistory(customerId)
  return (
    <section className="grid gap-1.5 py-2">
      <h3 className="font-semibold text-heading">Recent orders</h3>
      {history.isPending && ['a', 'b', 'c'].map((bar) => <Skeleton key={bar} className="h-10" />)}
      {history.isLoadingError && <LoadFailed form="notice" what="The orders" read={history} />}
      {history.data?.data.length === 0 && <p className="text-muted-text">No orders yet.</p>}
      <ul className="divide-y">
        {history.data?.data.slice(0, MOST).map((order) => (
          <li key={order.id}>
            <Link href={orderAddress(order.id)} className="flex items-center gap-3 py-2 text-table hover:bg-hover">
              <span className="grid min-w-0 flex-1">
                <span className="font-medium text-primary">{order.order_number}</span>
                <span className="text-small text-muted-text">{formatDate(order.created_at)}</span>
              </span>
              <span className="font-medium text-heading tabular-nums">{formatCurrency(order.total)}</span>
              <OrderStatusBadge status={order.status} />
            </Link>
          </li>
        ))}
      </ul>
    </section>
  )
}
