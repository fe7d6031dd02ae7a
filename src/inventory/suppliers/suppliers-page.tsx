import { Clock, Eye, Pencil, Plus, Trash2 } from 'lucide-react'
import { type Supplier, useDeleteSupplier, useSuppliers, useToggleSupplier } from '@/data/suppliers'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { Switch } from '@/ui/base/switch'
import { Money } from '@/ui/figures/money'
import { StatRow } from '@/ui/figures/stat-row'
import { formatPhone } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, ActiveBadge, actionsColumn, moneyColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useListState } from '@/ui/table/list-state'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'

type Panel = 'view' | 'edit' | 'status' | 'delete'
const loadForm = () => import('./supplier-form')

const supplierColumns = (show: (panel: Panel, supplier: Supplier) => void): Column<Supplier>[] => [
  textColumn('name', 'Name', {
    cell: (supplier) => (
      <div className="grid justify-items-start">
        <RowLink onClick={() => show('view', supplier)}>{supplier.name}</RowLink>
        {supplier.contact_person && <span className="text-small text-muted-text">{supplier.contact_person}</span>}
      </div>
    ),
  }),
  textColumn('phone', 'Phone', { cell: ({ phone }) => (phone ? formatPhone(phone) : <Absent />) }),
  textColumn('email', 'Email'),
  moneyColumn('opening_balance', 'Opening balance'),
  {
    accessorKey: 'is_active',
    header: 'Status',
    cell: (supplier) => (
      <div className="flex items-center gap-2">
        <Switch
          aria-label="Toggle active"
          checked={supplier.is_active}
          onCheckedChange={() => show('status', supplier)}
        />
        <ActiveBadge active={supplier.is_active} />
      </div>
    ),
  },
  actionsColumn((supplier) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={supplier.name} onPress={() => show('view', supplier)} />
      <RowAction icon={Pencil} label="Edit" name={supplier.name} onPress={() => show('edit', supplier)} />
      <MoreActions name={supplier.name}>
        <DropdownMenuItem variant="destructive" onClick={() => show('delete', supplier)}>
          <Trash2 aria-hidden />
          Delete
        </DropdownMenuItem>
      </MoreActions>
    </RowActions>
  )),
]

export default function SuppliersPage() {
  const { asked, table } = useListState()
  const list = useSuppliers(asked)
  const { row: supplier, show, close, panel } = useOpenRecord<Supplier, Panel>()
  const toggle = useToggleSupplier()
  const remove = useDeleteSupplier()
  const { total = 0, active = 0, inactive = 0 } = list.data?.meta.kpi ?? {}
  const change = supplier?.is_active ? 'Deactivate' : 'Activate'

  /** The server turns the flag over, so only those that stand the other way are sent. */
  const turnAll = async (ids: number[], on: boolean) => {
    const turned = list.data?.data.filter((one) => ids.includes(one.id) && one.is_active !== on) ?? []
    if (turned.length === 0) return
    return toggle.each(turned, {
      done: (count) => `${count} supplier(s) ${on ? 'activated' : 'deactivated'}`,
      failed: 'Bulk status update failed',
    })
  }
  return (
    <>
      <PageHeader
        title="Suppliers"
        description="Manage the vendors you purchase stock from."
        actions={
          <>
            <Button asChild variant="outline">
              <Link href="/dashboard/suppliers/lead-times">
                <Clock aria-hidden />
                Lead times
              </Link>
            </Button>
            <Button onClick={() => show('edit')}>
              <Plus aria-hidden />
              New supplier
            </Button>
          </>
        }
      />
      {!list.isError && (
        <StatRow
          isLoading={list.isPending}
          stats={[
            { label: 'Total suppliers', value: total },
            { label: 'Active', value: active },
            { label: 'Inactive', value: inactive },
          ]}
        />
      )}
      <DataTable
        {...table(list)}
        columns={supplierColumns(show)}
        what="Suppliers"
        searchPlaceholder="Search suppliers…"
        exportName="suppliers"
        onBulkStatus={turnAll}
        onBulkDelete={(ids) =>
          remove.each(ids, { done: (count) => `${count} supplier(s) deleted`, failed: 'Bulk delete failed' })
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} supplier={supplier} list={list} />
      <DetailSheet {...panel('view')} title={supplier?.name}>
        <DetailRow label="Contact person" value={supplier?.contact_person} />
        <DetailRow label="Phone" value={supplier?.phone && formatPhone(supplier.phone)} />
        <DetailRow label="Email" value={supplier?.email} />
        <DetailRow label="Address" value={supplier?.address} />
        <DetailRow label="Tax number" value={supplier?.tax_number} />
        <DetailRow
          label="Opening balance"
          value={supplier?.opening_balance && <Money value={supplier.opening_balance} />}
        />
        <DetailRow label="Status" value={supplier?.is_active ? 'Active' : 'Inactive'} />
        <DetailRow label="Notes" value={supplier?.notes} />
      </DetailSheet>
      <ConfirmDialog
        {...panel('status')}
        title={`${change} "${supplier?.name}"?`}
        description={
          supplier?.is_active
            ? 'It will no longer be available to select on purchase orders.'
            : 'It will become available to select on purchase orders again.'
        }
        confirmLabel={change}
        variant="default"
        loading={toggle.isPending}
        onConfirm={() => supplier && toggle.mutate(supplier, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete supplier?"
        description={`"${supplier?.name}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => supplier && remove.mutate(supplier.id, { onSuccess: close })}
      />
    </>
  )
}
