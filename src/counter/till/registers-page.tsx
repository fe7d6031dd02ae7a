import { Eye, Monitor, Pencil, Plus, Trash2 } from 'lucide-react'
import { type Register, useDeleteRegister, useRegisters } from '@/data/counter/registers'
import { useWarehouse } from '@/data/inventory/warehouses'
import { useSettings } from '@/data/settings/settings'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { formatDateTime } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn, activeColumn, textColumn } from '@/ui/table/column-kinds'
import { DataTable } from '@/ui/table/data-table'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'

const loadForm = () => import('./register-sheet')

/** The counters of the shop. */
export default function RegistersPage() {
  const registers = useRegisters()
  const remove = useDeleteRegister()
  const settings = useSettings().data?.data
  const { row: register, show, close, panel } = useOpenRecord<Register, 'view' | 'edit' | 'delete'>()
  const newRegister = (
    <Can ability="pos.operate">
      <Button onClick={() => show('edit')}>
        <Plus aria-hidden />
        New register
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader title="Registers" description="Counters your cashiers open to ring up sales." actions={newRegister} />
      <DataTable
        data={registers.data?.data}
        read={registers}
        what="Registers"
        searchPlaceholder="Search registers…"
        exportName="registers"
        selectable={false}
        emptyState={
          <EmptyState
            icon={Monitor}
            title="No registers yet"
            description="Each counter of your shop will show here, ready for a cashier to open it."
            action={newRegister}
          />
        }
        columns={[
          textColumn<Register>('name', 'Name', {
            cell: (row) => <RowLink onClick={() => show('view', row)}>{row.name}</RowLink>,
          }),
          textColumn<Register>('code', 'Code'),
          activeColumn<Register>(),
          actionsColumn<Register>((row) => (
            <RowActions>
              <RowAction icon={Eye} label="View details" name={row.name} onPress={() => show('view', row)} />
              <Can ability="pos.operate">
                <RowAction icon={Pencil} label="Edit" name={row.name} onPress={() => show('edit', row)} />
                <MoreActions name={row.name}>
                  <DropdownMenuItem variant="destructive" onClick={() => show('delete', row)}>
                    <Trash2 aria-hidden />
                    Remove
                  </DropdownMenuItem>
                </MoreActions>
              </Can>
            </RowActions>
          )),
        ]}
      />
      {settings?.pos_require_open_register === false && (
        <Can ability="settings.view">
          <p className="mt-4 text-muted-text">
            So far the counter sells without an open register, and counts no drawer. Turn on “Require an open register”
            in{' '}
            <Link href="/dashboard/settings/orders" className="text-primary hover:underline">
              the settings of orders
            </Link>{' '}
            to change that.
          </p>
        </Can>
      )}
      <OnDemand load={loadForm} {...panel('edit')} register={register} />
      <DetailSheet {...panel('view')} title={register?.name}>
        {register && <Details register={register} />}
      </DetailSheet>
      <ConfirmDialog
        {...panel('delete')}
        title="Remove this register?"
        description="A register with an open session can’t be removed. Historical sessions are kept."
        confirmLabel="Remove"
        loading={remove.isPending}
        onConfirm={() => register && remove.mutate(register.id, { onSuccess: close })}
      />
    </>
  )
}

function Details({ register }: { register: Register }) {
  const { code, warehouse_id, is_active, has_open_session, created_at } = register
  const warehouse = useWarehouse(warehouse_id ?? Number.NaN).data?.data.name
  return (
    <>
      <DetailRow label="Code" value={code} />
      <DetailRow label="Warehouse" value={warehouse ?? warehouse_id} />
      <DetailRow label="Status" value={is_active ? 'Active' : 'Inactive'} />
      <DetailRow label="Open session" value={has_open_session ? 'Yes' : 'No'} />
      <DetailRow label="Created" value={formatDateTime(created_at)} />
    </>
  )
}
