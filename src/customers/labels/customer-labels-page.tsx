import { Pencil, Plus, Trash2 } from 'lucide-react'
import { type CustomerLabel, useCustomerLabels, useDeleteCustomerLabel } from '@/data/customers/customer-labels'
import { describeLabelDiscount } from '@/data/customers/customer-labels-discount'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, ActiveBadge, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { RowAction, RowActions } from '@/ui/table/row-actions'
import { CustomerLabelChip } from './customer-label-chips'

const loadForm = () => import('./customer-label-form')

/** The days as the shop wrote them, whatever this device's zone. */
function windowText({ starts_at, expires_at }: CustomerLabel) {
  if (!starts_at && !expires_at) return 'Always'
  const day = (moment: string | null, open: string) => (moment ? formatDate(moment.slice(0, 10)) : open)
  return `${day(starts_at, 'Now')} → ${day(expires_at, 'No end')}`
}

type Panel = 'edit' | 'delete'

const labelColumns = (
  isNarrow: boolean,
  show: (panel: Panel, label: CustomerLabel) => void,
): Column<CustomerLabel>[] => [
  {
    accessorKey: 'name',
    header: 'Label',
    cell: (label) => (
      <div className="grid justify-items-start gap-1">
        <CustomerLabelChip label={label} />
        {isNarrow && (
          <span className="text-small font-normal text-muted-text">
            {describeLabelDiscount(label) ?? 'No discount'} · {label.customers_count ?? 0} customers
          </span>
        )}
      </div>
    ),
  },
  {
    id: 'discount',
    header: 'Discount',
    cell: (label) => describeLabelDiscount(label) ?? <Absent />,
    meta: { hideInMobileCard: true, exportValue: (label) => describeLabelDiscount(label) ?? '—' },
  },
  {
    id: 'window',
    header: 'Active window',
    cell: (label) => (
      <span className={windowText(label) === 'Always' ? 'text-muted-text' : ''}>{windowText(label)}</span>
    ),
    meta: { hideInMobileCard: true, exportValue: windowText },
  },
  {
    id: 'customers',
    header: 'Customers',
    align: 'right',
    cell: (label) => String(label.customers_count ?? 0),
    meta: { hideInMobileCard: true, exportValue: (label) => label.customers_count ?? 0 },
  },
  {
    id: 'status',
    header: 'Status',
    cell: (label) => <ActiveBadge active={label.is_active} />,
    meta: { exportValue: (label) => label.is_active },
  },
  actionsColumn((label) => (
    <RowActions>
      <Can ability="customers.update">
        <Button
          variant="outline"
          size={isNarrow ? 'icon-sm' : 'sm'}
          aria-label={isNarrow ? 'Edit' : undefined}
          onClick={() => show('edit', label)}
        >
          <Pencil aria-hidden />
          {!isNarrow && 'Edit'}
        </Button>
      </Can>
      <Can ability="customers.delete">
        <RowAction icon={Trash2} label="Delete" name={label.name} onPress={() => show('delete', label)} />
      </Can>
    </RowActions>
  )),
]

export default function CustomerLabelsPage() {
  const list = useCustomerLabels()
  const isNarrow = useIsMobile()
  const { row: label, show, close, panel } = useOpenRecord<CustomerLabel, Panel>()
  const remove = useDeleteCustomerLabel()
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Customers', href: '/dashboard/customers' }, { label: 'Labels' }]}
        title="Customer labels"
        description="Group customers (Wholesale, VIP…) and give each group a discount that applies automatically at checkout."
        actions={
          <Can ability="customers.create">
            <Button onClick={() => show('edit')}>
              <Plus aria-hidden />
              New label
            </Button>
          </Can>
        }
      />
      <DataTable
        data={list.data?.data}
        read={list}
        columns={labelColumns(isNarrow, show)}
        what="Customer labels"
        searchPlaceholder="Search labels…"
        exportName="customer-labels"
      />
      <OnDemand load={loadForm} {...panel('edit')} label={label} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete label?"
        description={`"${label?.name}" will be removed from ${label?.customers_count ?? 0} customer(s). Their records and past orders are not affected.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => label && remove.mutate(label.id, { onSuccess: close })}
      />
    </>
  )
}
