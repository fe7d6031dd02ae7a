import { useProductOrders } from '@/data/catalogue/products'
import { orderAddress } from '@/orders/order-facts'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { StatRow } from '@/ui/figures/stat-row'
import { formatDate } from '@/ui/format'
import { TableCard } from './table-card'

export function ProductOrdersTab({ id }: { id: number }) {
  const read = useProductOrders(id)
  const history = read.data
  return (
    <>
      <StatRow
        isLoading={read.isPending}
        stats={[
          { label: 'Units Sold', value: history?.totals.total_sold_qty },
          { label: 'Revenue', value: history && <Money value={history.totals.total_revenue} /> },
        ]}
      />
      <TableCard
        title="Order Lines"
        rows={history?.orders}
        read={read}
        columns={[
          {
            header: 'Order',
            cell: ({ order_id, reference }) => (
              <RowLink href={orderAddress(order_id)}>{reference || `ORD-${order_id}`}</RowLink>
            ),
          },
          { header: 'Customer', cell: ({ customer }) => customer || '—' },
          { header: 'Qty', align: 'right', cell: ({ quantity }) => quantity },
          { header: 'Unit Price', align: 'right', cell: ({ unit_price }) => <Money value={unit_price} /> },
          { header: 'Total', align: 'right', cell: ({ total }) => <Money value={total} /> },
          { header: 'Date', className: 'whitespace-nowrap', cell: ({ created_at }) => formatDate(created_at) },
        ]}
        empty={{
          title: 'No order lines yet',
          description: history?.note ?? 'Orders containing this product will appear here.',
        }}
      />
    </>
  )
}
