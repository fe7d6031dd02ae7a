import { ShoppingCart } from 'lucide-react'
import { ORDER_STATUSES } from '@/data/orders/order-status'
import { titleize } from '@/data/orders/order-wording'
import { type StaffOrder, useStaffOrders } from '@/data/staff/staff'
import { orderAddress } from '@/orders/order-facts'
import { EmptyState } from '@/ui/base/empty-state'
import { RowLink } from '@/ui/base/row-link'
import { StatCard } from '@/ui/figures/stat-card'
import { formatCurrency } from '@/ui/format'
import { OrderStatusBadge } from '@/ui/status/status-badges'
import { dateColumn, moneyColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { useTablePagination } from '@/ui/table/pagination'
import { Figures } from './figures'

const COLUMNS: Column<StaffOrder>[] = [
  textColumn('order_number', 'Order', {
    cell: (order) => (
      <>
        <div className="flex items-start justify-between gap-2">
          <RowLink href={orderAddress(order.id)}>{order.order_number}</RowLink>
          <span className="md:hidden">
            <OrderStatusBadge status={order.status} />
          </span>
        </div>
        <p className="flex justify-between gap-2 text-small font-normal text-muted-text md:hidden">
          <span className="min-w-0">{order.customer?.name ?? '—'}</span>
          <span className="tabular-nums">{formatCurrency(order.total)}</span>
        </p>
      </>
    ),
  }),
  {
    id: 'customer',
    header: 'Customer',
    accessorFn: ({ customer }) => customer?.name ?? '',
    cell: ({ customer }) => customer?.name ?? '—',
    ...onlyWide,
  },
  moneyColumn('total', 'Total', onlyWide),
  textColumn('status', 'Status', { cell: ({ status }) => <OrderStatusBadge status={status} />, ...onlyWide }),
  dateColumn('created_at', 'Date'),
]

/** The orders that a member gets the credit for. */
export function StaffOrdersTab({ memberId }: { memberId: number }) {
  const { apiPage, pageSize, manual } = useTablePagination(25)
  const read = useStaffOrders(memberId, apiPage, pageSize)
  const stats = read.data?.meta.stats
  const statuses = ORDER_STATUSES.filter((status) => (stats?.by_status[status] ?? 0) > 0)
  return (
    <>
      <Figures>
        <StatCard label="Total orders" value={stats && countText(stats.total_orders)} isLoading={read.isPending} />
        <StatCard label="Total value" value={stats && formatCurrency(stats.total_value)} isLoading={read.isPending} />
        {statuses.map((status) => (
          <StatCard key={status} label={titleize(status)} value={countText(stats?.by_status[status] ?? 0)} />
        ))}
      </Figures>
      <DataTable
        columns={COLUMNS}
        data={read.data?.data}
        read={read}
        what="The orders"
        manualPagination={manual(read.data?.meta)}
        searchable={false}
        selectable={false}
        exportName="employee-orders"
        exportTitle="Employee orders"
        emptyState={
          <EmptyState
            icon={ShoppingCart}
            title="No orders yet"
            description="Nothing this person has sold has been recorded in this store."
          />
        }
      />
    </>
  )
}
