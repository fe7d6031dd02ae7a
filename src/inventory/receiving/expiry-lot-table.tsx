import { ArrowLeftRight, CalendarClock, Eye, Percent, Trash2, Undo2 } from 'lucide-react'
import { productAddress, productEditAddress } from '@/catalogue/addresses'
import { type Lot, useReturnLotToSupplier, useWriteOffLot } from '@/data/inventory/inventory'
import { GoodsNames, goodsText, productNameOf } from '@/inventory/goods/goods-names'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { EmptyState } from '@/ui/base/empty-state'
import { RowLink } from '@/ui/base/row-link'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import type { DataTableProps } from '@/ui/table/table-props'
import { lotName } from './lot-names'

const loadTransfer = () => import('./transfer-lot-dialog')

type Panel = 'view' | 'write-off' | 'return' | 'transfer'

interface ExpiryLotTableProps {
  title: string
  /** Said when there are no such lots. */
  none: string
  lots: Lot[] | undefined
  read: DataTableProps<Lot>['read']
  exportName: string
}

/** A week or less is as urgent as too late. */
const URGENT = 7

const DaysLeftBadge = ({ days_left: days }: Pick<Lot, 'days_left'>) =>
  days === null ? (
    <Absent />
  ) : (
    <Badge variant={days <= URGENT ? 'destructive' : 'warning'}>
      {days < 0 ? `${-days}d overdue` : `${days}d left`}
    </Badge>
  )

const columns = (isNarrow: boolean, show: (panel: Panel, lot: Lot) => void): Column<Lot>[] => [
  {
    id: 'product',
    accessorFn: goodsText,
    header: 'Product',
    cell: (lot) => (
      <div className="flex items-start justify-between gap-3">
        <GoodsNames
          row={lot}
          name={
            lot.product_id ? (
              <RowLink href={productAddress(lot.product_id)}>{productNameOf(lot)}</RowLink>
            ) : (
              (lot.product?.name ?? <Absent />)
            )
          }
        />
        {isNarrow && (
          <div className="grid shrink-0 justify-items-end gap-1">
            <DaysLeftBadge days_left={lot.days_left} />
            <span className="text-table font-normal tabular-nums">{lot.quantity} on hand</span>
          </div>
        )}
      </div>
    ),
  },
  { id: 'lot_number', accessorFn: lotName, header: 'Batch / Lot' },
  warehouseColumn(),
  { accessorKey: 'quantity', header: 'On hand', align: 'right', meta: { hideInMobileCard: true } },
  { accessorKey: 'expiry_date', header: 'Expires', cell: (lot) => formatDate(lot.expiry_date) },
  {
    accessorKey: 'days_left',
    header: 'Days left',
    cell: (lot) => <DaysLeftBadge days_left={lot.days_left} />,
    meta: { hideInMobileCard: true },
  },
  actionsColumn((lot) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={lotName(lot)} onPress={() => show('view', lot)} />
      <Can anyOf={['inventory.update', 'catalog.products.update']}>
        <MoreActions name={lotName(lot)}>
          <Can ability="inventory.update">
            <DropdownMenuItem onClick={() => show('write-off', lot)}>
              <Trash2 aria-hidden />
              Write off
            </DropdownMenuItem>
            <DropdownMenuItem onClick={() => show('return', lot)}>
              <Undo2 aria-hidden />
              Return
            </DropdownMenuItem>
            <DropdownMenuItem onClick={() => show('transfer', lot)}>
              <ArrowLeftRight aria-hidden />
              Transfer
            </DropdownMenuItem>
          </Can>
          <Can ability="catalog.products.update">
            <DropdownMenuItem asChild>
              <Link href={productEditAddress(lot.product_id)}>
                <Percent aria-hidden />
                Discount
              </Link>
            </DropdownMenuItem>
          </Can>
        </MoreActions>
      </Can>
    </RowActions>
  )),
]

/** Lots that are equally urgent, each with what can be done about it. */
export function ExpiryLotTable({ title, none, lots, read, exportName }: ExpiryLotTableProps) {
  const { row: lot, show, close, panel } = useOpenRecord<Lot, Panel>()
  const writeOff = useWriteOffLot()
  const giveBack = useReturnLotToSupplier()
  const units = lot && `${lot.quantity} unit(s) of ${lot.product?.name || `product #${lot.product_id}`}`
  return (
    <>
      <DataTable
        columns={columns(useIsMobile(), show)}
        data={lots}
        read={read}
        what="Expiring lots"
        selectable={false}
        searchPlaceholder={`Search ${title.toLowerCase()}…`}
        exportName={exportName}
        emptyState={
          <EmptyState
            icon={CalendarClock}
            title={none}
            description="Goods received with an expiry date will show here when it is time to act."
            action={<QuickReceive variant="outline" />}
          />
        }
      />
      <ConfirmDialog
        {...panel('write-off')}
        title="Write off lot?"
        description={lot && `This wastes ${units} (lot ${lotName(lot)}). This cannot be undone.`}
        confirmLabel="Write off"
        loading={writeOff.isPending}
        onConfirm={() => lot && writeOff.mutate({ lotId: lot.id }, { onSuccess: close })}
      />
      <ConfirmDialog
        {...panel('return')}
        title="Return lot to supplier?"
        description={
          lot &&
          `This removes ${units} (lot ${lotName(lot)}) as a supplier return. What you owe the supplier falls only if the lot came with a purchase order.`
        }
        confirmLabel="Return"
        variant="default"
        loading={giveBack.isPending}
        onConfirm={() => lot && giveBack.mutate({ lotId: lot.id }, { onSuccess: close })}
      />
      {lot && <OnDemand load={loadTransfer} {...panel('transfer')} lot={lot} />}
      <DetailSheet {...panel('view')} title={lot?.lot_number || 'Lot detail'}>
        <DetailRow label="Product" value={lot?.product?.name} />
        <DetailRow label="Variant" value={lot?.variant?.name} />
        <DetailRow label="Warehouse" value={lot?.warehouse?.name} />
        <DetailRow label="Quantity" value={lot?.quantity} />
        <DetailRow label="Expiry date" value={formatDate(lot?.expiry_date)} />
        <DetailRow label="Days left" value={lot?.days_left} />
        <DetailRow label="Bucket" value={lot?.bucket} />
      </DetailSheet>
    </>
  )
}
