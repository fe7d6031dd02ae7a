/*
 * Draws the part of the orders dashboard that describes today, whatever range of days is chosen.
 * The headline counts the orders that need a decision; one panel below it splits the open money by
 * stage, the other splits the decisions by cause. All three read the same `book` object, and its
 * rows link to the lists where the orders can be handled. While the book is undefined, the
 * headline gets no figure and the panels stay empty, so missing data never looks like a count of
 * zero.
 */
import { Copy, MapPinOff, PackageCheck, PackageX, ShieldAlert, TriangleAlert, Truck, Warehouse } from 'lucide-react'
import type { OrdersDashboard } from '@/data/orders/order-dashboard'
import { plural } from '@/lib/count-of'
import { FigureRow, type FigureRowProps } from '@/ui/figures/figure-row'
import { HeadlineCard, HeadlinePanel } from '@/ui/figures/headline-card'
import { Money } from '@/ui/figures/money'
import { SectionLabel } from '@/ui/figures/section-label'
import { waitingColor } from './figures'

/**
 * Taken from the dashboard's own type, so a change to the shape of the data shows up here as a
 * type error.
 */
type Book = OrdersDashboard['book']

/** What is open today: how much waits for a decision, and where the money is. */
export const OrderBook = ({ book }: { book: Book | undefined }) => (
  <section>
    <SectionLabel hint="as of today — the date filter does not change these">The order book</SectionLabel>
    <HeadlineCard
      label="Waiting on you"
      help="Live orders that cannot move until a person decides something — held for verification, flagged high risk, a bad address, a failed dispatch, or a suspected duplicate. An order can be more than one of these; it is counted once."
      figure={book && waiting(book)}
    >
      <HeadlinePanel title="Money on the road">{book && <Road book={book} />}</HeadlinePanel>
      <HeadlinePanel title="Needs a decision">{book && <Decisions attention={book.attention} />}</HeadlinePanel>
    </HeadlineCard>
  </section>
)

/**
 * Makes the headline from two different totals: the big number and its colour come from
 * `attention.total`, the note counts all open orders. With 4 waiting among 120 open, it reads 4 in
 * the warning colour, above "120 open orders in total". At zero the note is replaced by the good
 * news.
 */
const waiting = ({ attention, total }: Book) => ({
  text: attention.total.toLocaleString(),
  color: waitingColor(attention.total),
  note:
    attention.total === 0
      ? 'Nothing is stuck. Every live order can move on its own.'
      : `${total.count.toLocaleString()} ${plural(total.count, 'open order')} in total · these cannot move without you`,
})

/**
 * Shows the three stages even when they are empty, so the way from shelf to settled money stays
 * readable. Lateness is no fourth stage but a figure of its own, and its row appears only when
 * something is overdue.
 */
function Road({ book: { stages, overdue } }: { book: Book }) {
  // Makes the two props that differ from row to row, the money and the count below it. The stages
  // fit the type of `overdue` because they carry a `value` and a `count` as well.
  const figures = (of: Book['overdue']) => ({
    value: <Money value={of.value} />,
    note: `${of.count.toLocaleString()} ${plural(of.count, 'order')}`,
  })
  return (
    <ul>
      <FigureRow
        label="Awaiting dispatch"
        icon={Warehouse}
        tone={stages.not_shipped.count > 0 ? 'warning' : 'default'}
        href="/dashboard/orders?status=pending,processing,completed&fulfillment_status=unfulfilled,processing"
        help="Accepted orders where nothing has left the building yet. The only leg of the pipeline you fully control."
        {...figures(stages.not_shipped)}
      />
      <FigureRow
        label="In transit"
        icon={Truck}
        href="/dashboard/shipments"
        help="Out with a courier, not yet delivered. Orders on hold count — the parcel is out there, just stalled."
        {...figures(stages.in_transit)}
      />
      <FigureRow
        label="Delivered, unsettled"
        icon={PackageCheck}
        href="/dashboard/accounting/courier-cod"
        help="Handed to the customer and still not fully paid — COD awaiting remittance, or a credit sale. This is the slice most likely to quietly go missing."
        {...figures(stages.delivered)}
      />
      {overdue.count > 0 && (
        <FigureRow
          label="Past due date"
          icon={TriangleAlert}
          tone="danger"
          href="/dashboard/orders"
          help="Open orders past the due date recorded on them. Unlike order age, this is genuinely late — an order carries a real due date."
          {...figures(overdue)}
        />
      )}
    </ul>
  )
}

/**
 * Its keys are the causes plus `total`, which the headline and Decisions read directly.
 */
type Attention = Book['attention']

/**
 * The fixed part of each row; the number is left out of the type because Decisions fills it in
 * from the data. The rows appear in the order of this list, not by size. `key` must be a key of
 * the attention counts, which is why it says `duplicates` here, while the reason of a single order
 * is called `duplicate`.
 */
const DECISIONS: (Omit<FigureRowProps, 'value'> & { key: keyof Attention })[] = [
  {
    key: 'held',
    label: 'Held for verification',
    icon: ShieldAlert,
    tone: 'warning',
    href: '/dashboard/fraud/pending',
    note: 'release or reject',
    help: 'The customer could not finish phone verification at checkout, so the order was held for you rather than refused. Release it or cancel it — until you do, nothing is reserved and nothing ships.',
  },
  {
    key: 'high_risk',
    label: 'Flagged high risk',
    icon: ShieldAlert,
    tone: 'danger',
    href: '/dashboard/fraud',
    note: 'confirm before dispatch',
    help: 'The courier fraud check scored this customer as high risk. Dispatching anyway is a decision, not an accident — call first, or take partial payment up front.',
  },
  {
    key: 'dispatch_failed',
    label: 'Dispatch failed',
    icon: PackageX,
    tone: 'danger',
    href: '/dashboard/orders?status=pending,processing&fulfillment_status=dispatch_failed',
    note: 'retry or switch courier',
    help: 'The courier rejected the consignment, or automation could not book one. These orders are sitting still and the customer has not been told.',
  },
  {
    key: 'address_review',
    label: 'Address needs review',
    icon: MapPinOff,
    tone: 'warning',
    href: '/dashboard/orders',
    note: 'fix before dispatch',
    help: 'The delivery address could not be matched to a courier area. Fix it before dispatch or the parcel comes back at your cost.',
  },
  {
    key: 'duplicates',
    label: 'Possible duplicates',
    icon: Copy,
    href: '/dashboard/orders?possible_duplicate=1',
    note: 'confirm or cancel',
    help: 'Flagged as looking like an earlier order from the same customer. Usually a double-tap at checkout — confirm before you ship two.',
  },
]

function Decisions({ attention }: { attention: Attention }) {
  // Without this check a book with nothing to decide would leave an empty list under the panel's
  // title.
  if (attention.total === 0) {
    return (
      <p className="px-4 py-3 text-table text-muted-text">
        Nothing to review. No order is held, flagged, misaddressed or failed to dispatch.
      </p>
    )
  }
  // Causes with a count of zero are dropped. One order can have several causes, so the rows may
  // add up to more than the headline: an order that is both held and high risk counts in two rows
  // and once in the total. `key` is taken out of the row because React wants it given by itself
  // and not within spread props.
  return (
    <ul>
      {DECISIONS.filter(({ key }) => attention[key] > 0).map(({ key, ...row }) => (
        <FigureRow key={key} {...row} value={attention[key].toLocaleString()} />
      ))}
    </ul>
  )
}
