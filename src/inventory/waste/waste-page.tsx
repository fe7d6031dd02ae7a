/*
 * Shows the waste log under its totals and opens the sheets for viewing an entry, recording waste
 * and restocking. The filters from the list hook feed the totals, while its query feeds the table.
 * One shared state says which panel is open and for which entry: buttons and row actions set it
 * through show, and each sheet reads its own part through panel. A change to that state therefore
 * touches the header, the columns and all three sheets.
 */
import { Eye, PackageMinus, RotateCcw, Undo2 } from 'lucide-react'
import { useWaste, type WasteEntry } from '@/data/inventory/inventory'
import { productNameOf } from '@/inventory/goods/goods-names'
import { useLedgerList } from '@/inventory/ledger/ledger-list'
import { movementColumns } from '@/inventory/ledger/movement-columns'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { formatDateTime } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { RowAction, RowActions } from '@/ui/table/row-actions'
import { WasteFigures } from './waste-figures'

/**
 * These imports keep both forms out of the page's own bundle until one is asked for. They stand
 * outside the component so that each render passes the same function.
 */
const loadWaste = () => import('@/inventory/adjustments/stock-adjustment-form')
const loadRestock = () => import('./restock-waste-sheet')

/**
 * Each name links a show call to the sheet that takes the panel of that name.
 */
type Panel = 'view' | 'waste' | 'restock'

/** What was written off, and what of it came back. */
export default function WastePage() {
  const { filters, asked, table } = useLedgerList({ variant: true, dates: true })
  const list = useWaste(asked)
  // The header calls show without a row, so entry is empty then; this is what makes the restock
  // sheet ask for the goods instead of showing an entry's.
  const { row: entry, show, panel } = useOpenRecord<WasteEntry, Panel>()
  // Used twice, in the header and in the empty table. The permission check is part of it, so
  // neither place offers the button to a user who may not change stock.
  const record = (
    <Can ability="inventory.update">
      <Button onClick={() => show('waste')}>
        <PackageMinus aria-hidden />
        Record waste
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader
        title="Waste & damage"
        description="Write off damaged or lost stock, and restock anything recovered."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Waste' }]}
        actions={
          <>
            <Can ability="inventory.update">
              <Button variant="outline" onClick={() => show('restock')}>
                <RotateCcw aria-hidden />
                Restock
              </Button>
            </Can>
            {record}
          </>
        }
      />
      <WasteFigures filters={filters} />
      <DataTable
        {...table(list)}
        columns={wasteColumns(useIsMobile(), show)}
        what="The waste log"
        searchPlaceholder="Search waste log…"
        exportName="waste-log"
        emptyState={
          <EmptyState
            icon={PackageMinus}
            title="No waste yet"
            description="What was damaged or lost will show here, and what of it came back."
            action={record}
          />
        }
      />
      <DetailSheet {...panel('view')} title="Waste entry detail">
        <DetailRow label="Product" value={entry?.product?.name} />
        <DetailRow label="Variant" value={entry?.variant?.name} />
        <DetailRow label="Warehouse" value={entry?.warehouse?.name} />
        <DetailRow label="Type" value={entry?.type} />
        <DetailRow label="Quantity" value={entry && Math.abs(entry.quantity)} />
        <DetailRow label="Reason" value={entry?.reason} />
        <DetailRow label="Created" value={formatDateTime(entry?.created_at)} />
      </DetailSheet>
      <OnDemand load={loadWaste} {...panel('waste')} mode="waste" />
      <OnDemand load={loadRestock} {...panel('restock')} wasteEntry={entry} />
    </>
  )
}

/**
 * Decides the direction, the badge and whether a row offers a restock, so that these three agree.
 */
const isRestock = ({ type }: WasteEntry) => type === 'restock'

/**
 * Takes the shared movement columns and adapts them to the waste log. Only entries that are not
 * themselves restocks offer the restock action, and only to users who may update inventory. On a
 * narrow screen it is a row action with an icon, otherwise a button with its label; both open the
 * same panel with the row's entry.
 */
function wasteColumns(isNarrow: boolean, show: (panel: Panel, entry: WasteEntry) => void): Column<WasteEntry>[] {
  const columns = movementColumns({
    isNarrow,
    // Any type other than 'restock' counts as going out.
    directionOf: (entry) => (isRestock(entry) ? 'in' : 'out'),
    when: (entry, text) => <RowLink onClick={() => show('view', entry)}>{text}</RowLink>,
  })
  return [
    columns.when,
    columns.product,
    columns.warehouse,
    {
      ...columns.type,
      // The spread keeps the rest of the shared column, but the meta below replaces the shared one
      // as a whole rather than adding to it.
      cell: (entry) =>
        isRestock(entry) ? <Badge variant="success">Restock</Badge> : <Badge variant="destructive">Waste</Badge>,
      meta: { hideInMobileCard: true },
    },
    columns.quantity,
    columns.reason,
    actionsColumn((entry) => (
      <RowActions>
        <RowAction icon={Eye} label="View details" name={productNameOf(entry)} onPress={() => show('view', entry)} />
        {!isRestock(entry) && (
          <Can ability="inventory.update">
            {isNarrow ? (
              <RowAction
                icon={Undo2}
                label="Restock"
                name={productNameOf(entry)}
                onPress={() => show('restock', entry)}
              />
            ) : (
              <Button variant="outline" size="sm" onClick={() => show('restock', entry)}>
                <Undo2 aria-hidden />
                Restock
              </Button>
            )}
          </Can>
        )}
      </RowActions>
    )),
  ]
}
