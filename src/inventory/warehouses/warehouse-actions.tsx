import { Eye, Pencil, SquareArrowOutUpRight, Star, Trash2 } from 'lucide-react'
import { useDeleteWarehouse, useSetDefaultWarehouse, type Warehouse } from '@/data/inventory/warehouses'
import { useCan } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { formatPhone } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'

const loadForm = () => import('./warehouse-form')

export const warehouseAddress = (id: number) => `/dashboard/inventory/warehouses/detail?id=${id}`

interface WarehouseActionsProps {
  warehouse: Warehouse
  onDeleted?: () => void
  /** False on the page that shows everything already. */
  showView?: boolean
}

/** What can be done with a warehouse, and the panels and questions that belong to it. */
export function WarehouseActions({ warehouse, onDeleted, showView = true }: WarehouseActionsProps) {
  const { id, name, is_default, is_active } = warehouse
  const { show, close, panel } = useOpenRecord<Warehouse, 'view' | 'edit' | 'default' | 'delete'>()
  const makeDefault = useSetDefaultWarehouse()
  const remove = useDeleteWarehouse()
  const can = useCan()
  const mayDefault = !is_default && can('inventory.warehouses.update')
  const mayDelete = can('inventory.warehouses.delete')
  return (
    <>
      <RowActions>
        {showView && <RowAction icon={Eye} label="View details" name={name} onPress={() => show('view')} />}
        <Can ability="inventory.warehouses.update">
          <RowAction icon={Pencil} label="Edit warehouse" name={name} onPress={() => show('edit')} />
        </Can>
        {(showView || mayDefault || mayDelete) && (
          <MoreActions name={name}>
            {showView && (
              <DropdownMenuItem onClick={() => navigate(warehouseAddress(id))}>
                <SquareArrowOutUpRight aria-hidden />
                Full details
              </DropdownMenuItem>
            )}
            {mayDefault && (
              <>
                {showView && <DropdownMenuSeparator />}
                <DropdownMenuItem onClick={() => show('default')}>
                  <Star aria-hidden />
                  Set as default
                </DropdownMenuItem>
              </>
            )}
            {mayDelete && (
              <>
                {(showView || mayDefault) && <DropdownMenuSeparator />}
                <DropdownMenuItem variant="destructive" onClick={() => show('delete')}>
                  <Trash2 aria-hidden />
                  Delete
                </DropdownMenuItem>
              </>
            )}
          </MoreActions>
        )}
      </RowActions>
      <OnDemand load={loadForm} {...panel('edit')} warehouse={warehouse} />
      <DetailSheet {...panel('view')} title={name}>
        <DetailRow label="Code" value={warehouse.code} />
        <DetailRow label="Address" value={warehouse.address} />
        <DetailRow label="Phone" value={warehouse.phone && formatPhone(warehouse.phone)} />
        <DetailRow label="Manager" value={warehouse.manager_name} />
        <DetailRow label="Default" value={is_default ? 'Yes' : 'No'} />
        <DetailRow label="Status" value={is_active ? 'Active' : 'Inactive'} />
        <Button
          variant="outline"
          className="mt-2"
          onClick={() => {
            close()
            navigate(warehouseAddress(id))
          }}
        >
          View full details
        </Button>
      </DetailSheet>
      <ConfirmDialog
        {...panel('default')}
        title="Set as default warehouse?"
        description={`${name} will become the store's default warehouse for new stock operations.`}
        confirmLabel="Set default"
        variant="default"
        loading={makeDefault.isPending}
        onConfirm={() => makeDefault.mutate(warehouse, { onSuccess: close })}
      />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete warehouse?"
        description={`This will delete ${name}. This action cannot be undone.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() =>
          remove.mutate(id, {
            onSuccess: () => {
              close()
              onDeleted?.()
            },
          })
        }
      />
    </>
  )
}
