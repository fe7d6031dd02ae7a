import { Eye, Hash, Layers, PackageCheck, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import {
  SERIAL_STATUSES,
  type SerialNumber,
  type SerialStatus,
  useDeleteSerialNumber,
  useSerialNumbers,
} from '@/data/inventory/serials'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { KpiStrip } from '@/ui/figures/kpi-strip'
import { formatDateTime } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, actionsColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter } from '@/ui/table/filters'
import { useListState } from '@/ui/table/list-state'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { SerialStatusBadge, serialStatus } from './serial-status-badge'

type Panel = 'view' | 'edit' | 'delete'

const loadForm = () => import('./serial-number-form')

const KPIS = [
  { key: 'total', label: 'Total units', icon: Hash },
  { key: 'in_stock', label: 'In stock', icon: PackageCheck },
  { key: 'sold', label: 'Sold', icon: Layers },
]

const columns = (isNarrow: boolean, show: (panel: Panel, serial: SerialNumber) => void): Column<SerialNumber>[] => [
  {
    accessorKey: 'serial',
    header: 'Serial / IMEI',
    cell: (row) => {
      const link = (
        <RowLink onClick={() => show('view', row)} className="font-mono wrap-anywhere">
          {row.serial}
        </RowLink>
      )
      if (!isNarrow) return link
      return (
        <div className="grid gap-0.5">
          <div className="flex items-start justify-between gap-3">
            {link}
            <SerialStatusBadge status={row.status} />
          </div>
          <p className="text-table font-normal text-muted-text">
            {row.product?.name ?? '—'}
            {row.warehouse && ` · ${row.warehouse.name}`}
          </p>
        </div>
      )
    },
  },
  {
    id: 'product',
    accessorFn: ({ product }) => product?.name,
    header: 'Product',
    cell: ({ product }) =>
      product ? (
        <>
          <span className="font-medium text-heading">{product.name}</span>
          <p className="text-small text-muted-text">{product.sku}</p>
        </>
      ) : (
        <Absent />
      ),
    className: 'min-w-48 whitespace-normal',
    ...onlyWide,
  },
  warehouseColumn(onlyWide),
  {
    id: 'status',
    accessorFn: ({ status }) => serialStatus(status)?.label,
    header: 'Status',
    cell: ({ status }) => <SerialStatusBadge status={status} />,
    ...onlyWide,
  },
  textColumn('warranty_until', 'Warranty until'),
  actionsColumn((row) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={row.serial} onPress={() => show('view', row)} />
      <Can ability="inventory.update">
        <RowAction icon={Pencil} label="Edit" name={row.serial} onPress={() => show('edit', row)} />
        <MoreActions name={row.serial}>
          <DropdownMenuItem variant="destructive" onClick={() => show('delete', row)}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </MoreActions>
      </Can>
    </RowActions>
  )),
]

/** Every single unit of the goods that have a serial number. */
export default function SerialsPage() {
  const { asked, toFirstPage, table } = useListState()
  const [status, setStatus] = useState<SerialStatus>()
  const list = useSerialNumbers({ ...asked, status })
  const { row: serial, show, close, panel } = useOpenRecord<SerialNumber, Panel>()
  const remove = useDeleteSerialNumber()
  const newSerial = (
    <Can ability="inventory.update">
      <Button onClick={() => show('edit')}>
        <Plus aria-hidden />
        New serial
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader
        title="Serial / IMEI Register"
        description="Track each physical unit's serial number, status, and warranty. Selling doesn't change this list. Set what has gone to “Sold”."
        actions={newSerial}
      />
      <KpiStrip kpis={KPIS} values={list.data?.meta.kpi} />
      <DataTable
        {...table(list)}
        columns={columns(useIsMobile(), show)}
        what="Serial numbers"
        searchPlaceholder="Search serial / IMEI…"
        exportName="serial-numbers"
        emptyState={
          <EmptyState
            icon={Hash}
            title="No serial numbers yet"
            description="Every unit with a serial or IMEI number will show here, with its warranty."
            action={newSerial}
          />
        }
        filterActive={status !== undefined}
        filterPanel={
          <ChoiceFilter
            label="Status"
            any="All statuses"
            value={status}
            options={[...SERIAL_STATUSES]}
            onChange={(next) => {
              setStatus(next)
              toFirstPage()
            }}
          />
        }
        onBulkDelete={(ids, attempt) =>
          remove.each(ids, { attempt, done: (count) => `${count} serial(s) deleted`, failed: 'Bulk delete failed' })
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} serial={serial} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete serial number?"
        description={`Serial "${serial?.serial}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => serial && remove.mutate(serial.id, { onSuccess: close })}
      />
      <DetailSheet {...panel('view')} title={serial?.serial}>
        <DetailRow label="Product" value={serial?.product?.name} />
        <DetailRow label="Variant" value={serial?.variant?.name} />
        <DetailRow label="Warehouse" value={serial?.warehouse?.name} />
        <DetailRow label="Status" value={serial && serialStatus(serial.status)?.label} />
        <DetailRow label="Warranty until" value={serial?.warranty_until} />
        <DetailRow label="Notes" value={serial?.notes} />
        <DetailRow label="Created" value={formatDateTime(serial?.created_at)} />
      </DetailSheet>
    </>
  )
}
