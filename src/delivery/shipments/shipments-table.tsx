import { useMemo, useState } from 'react'
import {
  type Consignment,
  useConsignments,
  useDeleteConsignment,
  useRestoreConsignment,
} from '@/data/delivery/consignments'
import { CONSIGNMENT_STATUS_LABEL } from '@/data/orders/order-wording'
import { SendToDeliveryButton } from '@/orders/dispatch/send-to-delivery-button'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter, SwitchFilter } from '@/ui/table/filters'
import { useTablePagination } from '@/ui/table/pagination'
import { CancelConsignmentDialog } from './cancel-consignment'
import { GiveUpDialog } from './give-up'
import { shipmentColumns } from './shipment-columns'
import type { ShipmentTask } from './shipment-row-actions'

const loadQuickView = () => import('./shipment-quick-view-sheet')
const loadReturn = () => import('./return-received-dialog')

/** A failed attempt is something that happens on the way, not where a parcel stands. */
const STATUSES = Object.entries(CONSIGNMENT_STATUS_LABEL)
  .filter(([value]) => value !== 'dispatch_error')
  .map(([value, label]) => ({ value, label }))

/** Deleting what came back and was not received books it as good, though some of it may be damaged or lost. */
function unreceivedWarning(shipments: Consignment[]) {
  const count = shipments.filter((one) => one.status === 'returned' && !one.return_confirmed_at).length
  if (count === 0) return
  const which = shipments.length === 1 ? 'It came back and is' : `${count} of them came back and are`
  return `${which} not received: all goods go into your stock as good, and the buyer no longer owes for them. If any are damaged or lost, choose "Confirm return received" first.`
}

interface Filters {
  status?: string
  archived?: true
}

export function ShipmentsTable() {
  const isNarrow = useIsMobile()
  const [filters, setFilters] = useState<Filters>({})
  const { apiPage: page, pageSize: perPage, setPage, manual } = useTablePagination()
  const list = useConsignments(undefined, { page, perPage, ...filters })
  const { row: shipment, show, close, panel } = useOpenRecord<Consignment, ShipmentTask>()
  const remove = useDeleteConsignment()
  const { mutate, isResting } = useRestoreConsignment()

  const archived = filters.archived ?? false
  const shipments = list.data?.data
  const columns = useMemo(
    () => shipmentColumns({ isNarrow, archived, restore: { mutate, isResting }, onTask: show }),
    [isNarrow, archived, mutate, isResting, show],
  )
  const filter = (changes: Filters) => {
    setFilters({ ...filters, ...changes })
    setPage(0)
  }
  /** The orders of those selected shipments that never reached their courier. */
  const unsentOrders = (ids: number[]) =>
    (shipments ?? []).flatMap(({ id, status, order_id }) =>
      status === 'dispatch_failed' && ids.includes(id) ? order_id : [],
    )

  return (
    <>
      <DataTable
        columns={columns}
        data={shipments}
        read={list}
        what="Shipments"
        manualPagination={manual(list.data?.meta)}
        filterPanel={
          <div className="grid gap-4">
            <ChoiceFilter
              label="Status"
              any="All statuses"
              value={filters.status}
              options={STATUSES}
              onChange={(status) => filter({ status })}
            />
            <SwitchFilter label="Show archived only" checked={archived} onChange={(archived) => filter({ archived })} />
          </div>
        }
        filterActive={archived || filters.status !== undefined}
        bulkActions={({ ids, busy }) => {
          const orders = unsentOrders(ids)
          return orders.length > 0 && <SendToDeliveryButton ids={orders} busy={busy} />
        }}
        deleteWarning={unreceivedWarning}
        onBulkDelete={
          archived
            ? undefined
            : (ids, attempt) =>
                remove.each(ids, {
                  attempt,
                  done: (count) => `${count} shipment(s) deleted`,
                  failed: 'Bulk delete failed',
                })
        }
      />
      {shipment && (
        <>
          <OnDemand load={loadQuickView} {...panel('view')} shipmentId={shipment.id} />
          <OnDemand load={loadReturn} {...panel('return')} consignment={shipment} />
          <GiveUpDialog {...panel('give-up')} consignmentId={shipment.id} orderNumber={shipment.order_number} />
          <CancelConsignmentDialog {...panel('cancel')} consignment={shipment} />
          <ConfirmDialog
            {...panel('delete')}
            title="Delete this shipment?"
            description={`${unreceivedWarning([shipment]) ?? 'If this shipment still has a live courier booking, it will be cancelled first.'} This cannot be undone.`}
            confirmLabel="Delete"
            loading={remove.isPending}
            onConfirm={() => remove.mutate(shipment.id, { onSuccess: close })}
          />
        </>
      )}
    </>
  )
}
