/*
 * Builds the columns of the courier settlement table from the width of the screen, a handler that
 * settles one parcel, and whether a settlement is under way. Without the handler there is no
 * action column. What a cell shows and what the table works with can differ: the order column
 * carries the consignment number in its value, but exports the order's name alone.
 */
import { HandCoins } from 'lucide-react'
import type { CourierSettlementRow } from '@/data/delivery/settlements'
import { toNumber } from '@/lib/money'
import { orderAddress } from '@/orders/order-facts'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { formatDate } from '@/ui/format'
import { Absent, actionsColumn, moneyColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

interface SettlementColumnsOptions {
  /**
   * Repeats the net and collected amounts below the order and shrinks the settle button to its
   * icon.
   */
  isNarrow: boolean
  /** Absent while the parcels already paid out are shown. */
  onSettle?: (parcel: CourierSettlementRow) => void
  /**
   * Disables the button of each row, not just that of the parcel being settled.
   */
  isSettling: boolean
}

/**
 * An empty order number falls back to the id as well: order 57 without a number is "#57".
 */
const orderName = ({ order_number, order_id }: CourierSettlementRow) => order_number || `#${order_id}`

/** Only screens show the amounts: what a courier paid out is exported from the books. */
const amountColumn = (key: 'gross' | 'fee' | 'net', header: string) =>
  moneyColumn<CourierSettlementRow>(key, header, { header: () => header, meta: { mobileLabel: header } })

/**
 * The order of this array is the order on screen, with the action column last.
 */
export const settlementColumns = ({
  isNarrow,
  onSettle,
  isSettling,
}: SettlementColumnsOptions): Column<CourierSettlementRow>[] => [
  {
    id: 'order',
    header: 'Order',
    // Joins both numbers, so that the order can be found by either. A parcel without a consignment
    // adds an empty text here, not the word "null".
    accessorFn: (parcel) => `${orderName(parcel)} ${parcel.consignment_id ?? ''}`,
    cell: (parcel) => (
      <div className="grid justify-items-start">
        <RowLink href={orderAddress(parcel.order_id)}>{orderName(parcel)}</RowLink>
        <span className="text-small font-normal text-muted-text">{parcel.consignment_id}</span>
        {isNarrow && (
          <span className="text-table font-normal text-muted-text">
            <Money value={parcel.net} className="font-semibold text-heading" /> due · <Money value={parcel.gross} />{' '}
            collected
          </span>
        )}
      </div>
    ),
    meta: { exportValue: orderName },
  },
  { ...textColumn('courier_name', 'Courier'), className: 'px-2' },
  {
    accessorKey: 'status',
    header: 'Delivery',
    className: 'px-2',
    // Partial is the one status told apart; any other value in the row reads as Delivered.
    cell: ({ status }) =>
      status === 'partial_delivered' ? (
        <Badge variant="warning">Partial</Badge>
      ) : (
        <Badge variant="success">Delivered</Badge>
      ),
  },
  {
    accessorKey: 'delivered_at',
    header: 'Delivered',
    className: 'px-2',
    cell: (parcel) => (
      <span className="flex flex-wrap items-center gap-2">
        {formatDate(parcel.delivered_at)}
        <Age parcel={parcel} />
      </span>
    ),
  },
  { ...amountColumn('gross', 'Collected'), className: 'px-2' },
  {
    ...amountColumn('fee', 'Courier fee'),
    // Stands after the spread, so it replaces a cell that the shared money column may bring. The
    // minus is written outside the figure: a fee of 60 stays 60 in the data and shows as −60,
    // while a fee of zero shows as absent.
    cell: ({ fee }) =>
      toNumber(fee) > 0 ? (
        <>
          −<Money value={fee} />
        </>
      ) : (
        <Absent />
      ),
  },
  {
    ...amountColumn('net', 'You receive'),
    // Also stands after the spread, and gives the amount the same weight as in the narrow layout's
    // order cell.
    cell: ({ net }) => <Money value={net} className="font-semibold text-heading" />,
  },
  ...(onSettle
    ? [
        actionsColumn<CourierSettlementRow>((parcel) => (
          <Button
            variant="outline"
            size={isNarrow ? 'icon' : 'sm'}
            aria-label={`Settle ${parcel.order_number || parcel.consignment_id}`}
            disabled={isSettling}
            onClick={() => onSettle(parcel)}
          >
            <HandCoins aria-hidden />
            {!isNarrow && 'Settle'}
          </Button>
        )),
      ]
    : []),
]

/** Says for how long the courier has kept the money, once that is a week. */
function Age({ parcel: { settled_at, days_outstanding } }: { parcel: CourierSettlementRow }) {
  // A settled parcel has no age to warn of, and an unknown age is not taken for zero. Six days
  // show nothing, seven show the first badge.
  if (settled_at !== null || days_outstanding === null || days_outstanding < 7) return null
  // Day 13 is still a warning; from day 14 the badge turns destructive.
  return <Badge variant={days_outstanding >= 14 ? 'destructive' : 'warning'}>{days_outstanding}d unsettled</Badge>
}
