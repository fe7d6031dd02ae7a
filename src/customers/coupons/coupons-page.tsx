/*
 * Lists the coupons and opens one of three panels over the list: details, a blank form or an edit
 * form. The list state gives page, size and search to the query, and the query's result goes back
 * through it into the table. Row buttons and the title link all call the same show function, which
 * sets both the panel and its coupon.
 */
import { Eye, Pencil, Plus } from 'lucide-react'
import { type Coupon, useCoupons } from '@/data/customers/coupons'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { couponValueLabel } from '@/ui/coupon-value'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn, numberColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useListState } from '@/ui/table/list-state'
import { RowAction, RowActions } from '@/ui/table/row-actions'

type Panel = 'view' | 'new' | 'edit'
/**
 * Loads the form's code apart from the page. Both form panels share this loader.
 */
const loadForm = () => import('./coupon-form')

/**
 * Takes undefined too, since the detail sheet is also drawn while no coupon is chosen; that reads
 * as default.
 */
const typeLabel = (coupon?: Coupon) => (coupon?.coupon_type === 'free_shipping' ? 'Free shipping' : 'Default')

/**
 * A function rather than a constant, because the cells need the page's show to open a panel.
 */
const couponColumns = (show: (panel: Panel, coupon: Coupon) => void): Column<Coupon>[] => [
  textColumn('title', 'Title', {
    cell: (coupon) => <RowLink onClick={() => show('view', coupon)}>{coupon.title}</RowLink>,
  }),
  textColumn('code', 'Code'),
  textColumn('coupon_type', 'Type', { cell: (coupon) => typeLabel(coupon) }),
  textColumn('value', 'Discount', { cell: (coupon) => couponValueLabel(coupon) }),
  numberColumn('used_count', 'Used'),
  actionsColumn((coupon) => (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={coupon.title} onPress={() => show('view', coupon)} />
      <Can ability="sales.coupons.update">
        <RowAction icon={Pencil} label="Edit" name={coupon.title} onPress={() => show('edit', coupon)} />
      </Can>
    </RowActions>
  )),
]

export default function CouponsPage() {
  const { asked, table } = useListState()
  const list = useCoupons(asked.page, asked.per_page, asked.search)
  // There is one record for all panels, and it is undefined until a row is opened.
  const { row: coupon, show, panel } = useOpenRecord<Coupon, Panel>()
  // The panel for a new coupon is given no record, by which the form knows that it creates. The
  // edit panel gets the chosen one. The ability to create guards the button above, the ability to
  // update the pencil in each row.
  return (
    <>
      <PageHeader
        title="Coupons"
        actions={
          <Can ability="sales.coupons.create">
            <Button onClick={() => show('new')}>
              <Plus aria-hidden />
              New coupon
            </Button>
          </Can>
        }
      />
      <DataTable {...table(list)} columns={couponColumns(show)} what="Coupons" searchPlaceholder="Search coupons…" />
      <OnDemand load={loadForm} {...panel('new')} />
      <OnDemand load={loadForm} {...panel('edit')} coupon={coupon} />
      <DetailSheet {...panel('view')} title={coupon?.title || 'Coupon'}>
        <DetailRow label="Code" value={coupon?.code} />
        <DetailRow label="Type" value={typeLabel(coupon)} />
        <DetailRow label="Discount" value={coupon && couponValueLabel(coupon)} />
        <DetailRow label="Min purchase" value={coupon?.min_order} />
        <DetailRow label="Limit for same user" value={coupon?.per_customer_limit} />
        <DetailRow label="Used" value={coupon?.used_count} />
      </DetailSheet>
    </>
  )
}
