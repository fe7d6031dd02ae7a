import { Users } from 'lucide-react'
import { customerPage } from '@/customers/customer-page-address'
import { type StaffCustomer, useStaffCustomers } from '@/data/staff/staff'
import { EmptyState } from '@/ui/base/empty-state'
import { RowLink } from '@/ui/base/row-link'
import { StatCard } from '@/ui/figures/stat-card'
import { formatCurrency, formatPhone } from '@/ui/format'
import { dateColumn, moneyColumn, numberColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { useTablePagination } from '@/ui/table/pagination'
import { Figures } from './figures'

const COLUMNS: Column<StaffCustomer>[] = [
  textColumn('name', 'Customer', {
    cell: (customer) => (
      <>
        <div className="flex items-start justify-between gap-2">
          <RowLink href={customerPage(customer.id)}>{customer.name}</RowLink>
          <span className="tabular-nums md:hidden">{formatCurrency(customer.total_value)}</span>
        </div>
        <p className="text-small font-normal text-muted-text md:hidden">
          {customer.phone ? formatPhone(customer.phone) : 'No phone'} · {countText(customer.orders_count)} orders
        </p>
      </>
    ),
  }),
  textColumn('phone', 'Phone', {
    cell: ({ phone }) => (phone ? formatPhone(phone) : '—'),
    ...onlyWide,
  }),
  numberColumn('orders_count', 'Orders', onlyWide),
  moneyColumn('total_value', 'Total value', onlyWide),
  dateColumn('last_order_at', 'Last order'),
]

/** Whom a member has served. */
export function StaffCustomersTab({ memberId }: { memberId: number }) {
  const { apiPage, pageSize, manual } = useTablePagination(25)
  const read = useStaffCustomers(memberId, apiPage, pageSize)
  const stats = read.data?.meta.stats
  const isLoading = read.isPending
  return (
    <>
      <Figures>
        <StatCard label="Customers" value={stats && countText(stats.total_customers)} isLoading={isLoading} />
        <StatCard label="Orders with a customer" value={stats && countText(stats.total_orders)} isLoading={isLoading} />
        <StatCard label="Total value" value={stats && formatCurrency(stats.total_value)} isLoading={isLoading} />
      </Figures>
      <p className="mb-3 text-table text-muted-text">
        Excludes walk-in sales with no customer attached, and cancelled or refunded orders.
      </p>
      <DataTable
        columns={COLUMNS}
        data={read.data?.data}
        read={read}
        what="The customers"
        manualPagination={manual(read.data?.meta)}
        searchable={false}
        selectable={false}
        exportName="employee-customers"
        exportTitle="Employee customers"
        emptyState={
          <EmptyState
            icon={Users}
            title="No customers yet"
            description="Nobody this person has served has been recorded in this store."
          />
        }
      />
    </>
  )
}
