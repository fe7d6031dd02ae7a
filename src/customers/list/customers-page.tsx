import { Eye, Pencil, Plus, Trash2, Upload, Users } from 'lucide-react'
import { CustomerLabelChips } from '@/customers/labels/customer-label-chips'
import { creditLimitText, Owed } from '@/customers/owed'
import { type Customer, useCustomers, useDeleteCustomer } from '@/data/customers/customers'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink, ShortName } from '@/ui/base/row-link'
import { formatPhone } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, actionsColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useListState } from '@/ui/table/list-state'
import { RowAction, RowActions } from '@/ui/table/row-actions'
import { customerPage } from '../customer-page-address'

type Panel = 'view' | 'edit' | 'delete'

const loadForm = () => import('@/customers/customer-form')
const loadQuickView = () => import('./customer-quick-view')

const customerColumns = (show: (panel: Panel, customer: Customer) => void): Column<Customer>[] => [
  textColumn('name', 'Name', {
    cell: (customer) => (
      <>
        <RowLink href={customerPage(customer.id)}>
          <ShortName>{customer.name}</ShortName>
        </RowLink>
        <Contact customer={customer} />
      </>
    ),
  }),
  {
    id: 'labels',
    accessorFn: ({ labels }) => labels.map(({ name }) => name).join(', '),
    header: 'Labels',
    cell: ({ labels }) => <CustomerLabelChips labels={labels} />,
    className: 'max-xl:hidden',
    ...onlyWide,
  },
  textColumn('email', 'Email', { className: 'max-w-44 truncate max-xl:hidden', ...onlyWide }),
  textColumn('phone', 'Phone', {
    cell: ({ phone }) => (phone ? formatPhone(phone) : <Absent />),
    className: 'max-xl:hidden',
    ...onlyWide,
  }),
  {
    id: 'outstanding',
    header: () => 'Outstanding',
    align: 'right',
    cell: (customer) => <Owed value={customer.outstanding_balance} />,
    meta: { mobileLabel: 'Outstanding' },
  },
  {
    id: 'limit',
    header: () => 'Credit limit',
    align: 'right',
    cell: (customer) => <span className="text-muted-text">{creditLimitText(customer.effective_credit_limit)}</span>,
    meta: { mobileLabel: 'Credit limit' },
  },
  actionsColumn((customer) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={customer.name} onPress={() => show('view', customer)} />
      <Can ability="customers.update">
        <RowAction icon={Pencil} label="Edit" name={customer.name} onPress={() => show('edit', customer)} />
      </Can>
      <Can ability="customers.delete">
        <RowAction icon={Trash2} label="Delete" name={customer.name} onPress={() => show('delete', customer)} />
      </Can>
    </RowActions>
  )),
]

/** How to reach a customer, below the name: on smaller screens, what he owes would find no room beside it. */
const Contact = ({ customer: { phone, email, labels } }: { customer: Customer }) => (
  <div className="mt-0.5 flex flex-wrap items-center gap-x-1 gap-y-1.5 text-table xl:hidden font-normal text-muted-text">
    {phone && <span className="whitespace-nowrap text-heading">{formatPhone(phone)}</span>}
    {phone && email && '·'}
    {email && <span className="min-w-0 truncate md:max-w-44">{email}</span>}
    {labels.length > 0 && <CustomerLabelChips labels={labels} />}
  </div>
)

const BulkCreate = () => (
  <Button asChild variant="outline">
    <Link href="/dashboard/customers/bulk">
      <Upload aria-hidden />
      Bulk create
    </Link>
  </Button>
)

export default function CustomersPage() {
  const { asked, table } = useListState()
  const list = useCustomers(asked.page, asked.per_page, asked.search)
  const { row: customer, show, close, panel } = useOpenRecord<Customer, Panel>()
  const remove = useDeleteCustomer()
  return (
    <>
      <PageHeader
        title="Customers"
        actions={
          <Can ability="customers.create">
            <BulkCreate />
            <Button onClick={() => show('edit')}>
              <Plus aria-hidden />
              New customer
            </Button>
          </Can>
        }
      />
      <DataTable
        {...table(list)}
        columns={customerColumns(show)}
        what="Customers"
        searchPlaceholder="Search customers…"
        exportName="customers"
        emptyState={
          <EmptyState
            icon={Users}
            title="No customers yet"
            description="Whoever buys from you will show here. You can also bring in your list from Excel."
            action={
              <Can ability="customers.create">
                <BulkCreate />
              </Can>
            }
          />
        }
        onBulkDelete={(ids, attempt) =>
          remove.each(ids, { attempt, done: (count) => `${count} customer(s) deleted`, failed: 'Bulk delete failed' })
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} customer={customer} />
      {customer && (
        <OnDemand
          load={loadQuickView}
          {...panel('view')}
          customer={customer}
          onEditLabels={() => show('edit', customer)}
        />
      )}
      <ConfirmDialog
        {...panel('delete')}
        title="Delete customer?"
        description={`"${customer?.name}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => customer && remove.mutate(customer.id, { onSuccess: close })}
      />
    </>
  )
}
