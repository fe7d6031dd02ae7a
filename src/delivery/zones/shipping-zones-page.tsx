/*
 * Lists the shipping zones in a table and opens the panels to view, edit, add or delete one. A
 * single open record holds both the zone and the panel, and the cells and buttons set it through
 * one function. The form is loaded when it is needed; the detail sheet and the delete dialog are
 * part of the page. Long lists of locations are shortened in the table but written out in exports
 * and details.
 */
import { Eye, Pencil, Plus, Trash2 } from 'lucide-react'
import { type ShippingZone, useDeleteZone, useShippingZones } from '@/data/delivery/zones'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { formatCurrency } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, ActiveBadge, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { listPlaces } from './zone-places'

/**
 * The dynamic import lets a bundler keep the form out of the page's own chunk. Defined outside the
 * component, the function stays the same from one render to the next.
 */
const loadForm = () => import('./shipping-zone-form')

/**
 * "edit" also serves for adding: shown without a zone, the form starts blank.
 */
type Panel = 'view' | 'edit' | 'delete'

/**
 * Gives an empty string for a zone without locations, which the detail sheet turns into undefined.
 */
const allPlaces = (zone: ShippingZone) => zone.locations.map(({ path }) => path).join(', ')
/**
 * Shared by the badges and the export, so that both write a charge in the same way.
 */
const chargeText = ({ name, cost }: ShippingZone['methods'][number]) => `${name} ${formatCurrency(cost)}`

/**
 * A function, because the cells need the page's handler to open a panel for their row.
 */
const columns = (show: (panel: Panel, zone: ShippingZone) => void): Column<ShippingZone>[] => [
  {
    accessorKey: 'name',
    header: 'Zone',
    cell: (zone) => <RowLink onClick={() => show('view', zone)}>{zone.name}</RowLink>,
  },
  {
    id: 'locations',
    header: 'Locations',
    className: 'min-w-48 whitespace-normal',
    // Names the first three: five locations show as three paths and "+2 more". The export writes
    // out all paths instead, as a file has no details to open.
    cell: ({ locations }) => (locations.length > 0 ? listPlaces(locations) : <Absent />),
    meta: { exportValue: allPlaces },
  },
  {
    id: 'courier',
    header: 'Default courier',
    // A missing name shows the marker for absent values here, but is exported as an empty string,
    // since the export needs text and not an element.
    cell: (zone) => zone.courier_name ?? <Absent />,
    meta: { exportValue: (zone) => zone.courier_name ?? '' },
  },
  {
    id: 'charges',
    header: 'Delivery charges',
    // Inactive charges are listed too and differ by the colour of their badge. The exported text
    // gives name and cost without that difference.
    cell: ({ methods }) =>
      methods.length > 0 ? (
        <div className="flex max-w-64 flex-wrap gap-1">
          {methods.map((method) => (
            <Badge key={method.id} variant={method.is_active ? 'default' : 'secondary'}>
              {chargeText(method)}
            </Badge>
          ))}
        </div>
      ) : (
        <Absent />
      ),
    meta: { exportValue: ({ methods }) => methods.map(chargeText).join(', ') },
  },
  { accessorKey: 'is_active', header: 'Status', cell: (zone) => <ActiveBadge active={zone.is_active} /> },
  actionsColumn((zone) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={zone.name} onPress={() => show('view', zone)} />
      <Can ability="delivery.zones.update">
        <RowAction icon={Pencil} label="Edit" name={zone.name} onPress={() => show('edit', zone)} />
      </Can>
      <MoreActions name={zone.name}>
        <DropdownMenuItem variant="destructive" onClick={() => show('delete', zone)}>
          <Trash2 aria-hidden />
          Delete
        </DropdownMenuItem>
      </MoreActions>
    </RowActions>
  )),
]

export default function ShippingZonesPage() {
  const read = useShippingZones()
  // One record for the three panels, so two of them can't be open for different zones. The row is
  // undefined while a new zone is being added, hence the optional access further down.
  const { row: zone, show, close, panel } = useOpenRecord<ShippingZone, Panel>()
  // The delete dialog closes once the request has settled, whether it succeeded or failed. Until
  // then the dialog shows as loading.
  const remove = useDeleteZone()
  return (
    <>
      <PageHeader
        title="Shipping Zones"
        description="Group locations into zones and set zone-wise delivery charges (Bangladesh)."
      />
      <DataTable
        columns={columns(show)}
        data={read.data?.data}
        read={read}
        what="Shipping zones"
        searchPlaceholder="Search zones…"
        toolbar={
          <Can ability="delivery.zones.create">
            <Button size="sm" onClick={() => show('edit')}>
              <Plus aria-hidden />
              Add Zone
            </Button>
          </Can>
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} zone={zone} />
      <DetailSheet {...panel('view')} title={zone?.name}>
        <DetailRow label="Area" value={zone?.area || undefined} />
        <DetailRow label="Locations" value={(zone && allPlaces(zone)) || undefined} />
        <DetailRow label="Default courier" value={zone?.courier_name ?? undefined} />
        <DetailRow label="Delivery methods" value={zone?.methods.length} />
        <DetailRow label="Status" value={zone?.is_active ? 'Active' : 'Inactive'} />
      </DetailSheet>
      <ConfirmDialog
        {...panel('delete')}
        title="Delete zone?"
        description="This action cannot be undone. Orders already placed keep their saved shipping charge."
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => zone && remove.mutate(zone.id, { onSettled: close })}
      />
    </>
  )
}
