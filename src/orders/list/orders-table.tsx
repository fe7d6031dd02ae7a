import { type ReactNode, useMemo } from 'react'
import { type Consignment, useConsignments } from '@/data/delivery/consignments'
import { type OrderRow, useRestoreOrder } from '@/data/orders/orders'
import { SendToDeliveryButton } from '@/orders/dispatch/send-to-delivery-button'
import { BulkInvoicePrint } from '@/printing/orders/bulk-invoice-print'
import { Can } from '@/ui/base/can'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import type { ManualPagination } from '@/ui/table/pagination'
import type { DataTableProps } from '@/ui/table/table-props'
import { BulkDelete } from './bulk-delete'
import { BulkFraudRecheck } from './bulk-fraud-recheck'
import { BulkStatusChange } from './bulk-status-change'
import { orderColumns, orderExportFields } from './columns'
import { useOrderTasks } from './order-tasks'

interface OrdersTableProps {
  data?: OrderRow[]
  read: DataTableProps<OrderRow>['read']
  searchValue: string
  onSearchChange: (text: string) => void
  filterPanel: ReactNode
  emptyState: ReactNode
  filterActive: boolean
  manualPagination: ManualPagination
  /** Opens an order beside the list. */
  onView: (id: number) => void
  archived: boolean
}

/** Each order's latest shipment is the one with the highest id. */
function useLatestConsignments(orders: OrderRow[] = []) {
  const found = useConsignments(orders.map((order) => order.id)).data?.data
  return useMemo(() => {
    const latest = new Map<number, Consignment>()
    for (const one of found ?? []) {
      if (one.id > (latest.get(one.order_id)?.id ?? 0)) latest.set(one.order_id, one)
    }
    return latest
  }, [found])
}

export function OrdersTable({ data, archived, onView, ...list }: OrdersTableProps) {
  const isNarrow = useIsMobile()
  const consignments = useLatestConsignments(data)
  const { start, dialogs } = useOrderTasks(consignments)
  const { mutate, isResting } = useRestoreOrder()
  const columns = useMemo(
    () => orderColumns({ isNarrow, archived, restore: { mutate, isResting }, consignments, onView, onTask: start }),
    [isNarrow, archived, mutate, isResting, consignments, onView, start],
  )
  return (
    <>
      <DataTable
        {...list}
        columns={columns}
        data={data}
        what="Orders"
        searchPlaceholder="Order # or customer name…"
        exportName="orders"
        exportTitle="Orders"
        exportFields={orderExportFields(consignments)}
        mobileHeaderMode="custom"
        bulkActions={(bulk) => {
          const orders = data?.filter(({ id }) => bulk.ids.includes(id)) ?? []
          return (
            <>
              <BulkInvoicePrint orders={orders} busy={bulk.busy} />
              <Can ability="sales.orders.update">
                <BulkStatusChange {...bulk} orders={orders} />
                <BulkFraudRecheck {...bulk} />
              </Can>
              <SendToDeliveryButton {...bulk} />
              <Can ability="sales.orders.delete">
                <BulkDelete {...bulk} orders={orders} />
              </Can>
            </>
          )
        }}
      />
      {dialogs}
    </>
  )
}
