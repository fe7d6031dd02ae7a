import { ShoppingBag } from 'lucide-react'
import { useCustomerOrderHistory } from '@/data/customers/customers'
import type { Order } from '@/data/orders/orders'
import { NewSale } from '@/orders/new-sale'
import { orderAddress } from '@/orders/order-facts'
import { EmptyState } from '@/ui/base/empty-state'
import { RowLink } from '@/ui/base/row-link'
import { formatDate } from '@/ui/format'
import { OrderStatusBadge, PaymentStatusBadge } from '@/ui/status/status-badges'
import { moneyColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'

const COLUMNS: Column<Order>[] = [
  textColumn('order_number', 'Order #', {
    cell: (order) => (
      <RowLink href={orderAddress(order.id)} className="font-semibold">
        {order.order_number}
      </RowLink>
    ),
  }),
  textColumn('created_at', 'Date', {
    cell: (order) => <span className="text-muted-text">{formatDate(order.created_at)}</span>,
  }),
  textColumn('status', 'Status', { cell: (order) => <OrderStatusBadge status={order.status} /> }),
  textColumn('payment_status', 'Payment', { cell: (order) => <PaymentStatusBadge status={order.payment_status} /> }),
  moneyColumn('total', 'Total', { className: 'font-semibold' }),
]

/** The customer's latest orders. */
export function PurchaseHistoryTable({ customerId }: { customerId: number }) {
  const history = useCustomerOrderHistory(customerId)
  return (
    <DataTable
      data={history.data?.data}
      read={history}
      columns={COLUMNS}
      selectable={false}
      what="The purchase history"
      searchPlaceholder="Order #…"
      exportName="customer-orders"
      exportTitle="Purchase History"
      emptyState={
        <EmptyState
          icon={ShoppingBag}
          title="No orders yet"
          description="Whatever this customer buys will show here."
          action={<NewSale variant="outline" />}
        />
      }
    />
  )
}
