import { HandCoins, PackageCheck, TriangleAlert, Truck, Warehouse } from 'lucide-react'
import type { ReactNode } from 'react'
import type { AccountingDashboard } from '@/data/books/accounting-dashboard'
import { countOf } from '@/lib/count-of'
import { type Amount, toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { Card } from '@/ui/base/card'
import { Skeleton, SkeletonText } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { chartColor } from '@/ui/figures/chart-points'
import { FigureRow } from '@/ui/figures/figure-row'
import { LabelWithHelp } from '@/ui/figures/label-with-help'
import { Money } from '@/ui/figures/money'
import { SectionLabel } from '@/ui/figures/section-label'
import { formatExactCurrency } from '@/ui/format'

type FutureRevenue = AccountingDashboard['future_revenue']

const STAGES = [
  {
    key: 'not_shipped',
    label: 'Not shipped yet',
    icon: Warehouse,
    href: '/dashboard/orders',
    help: 'Accepted orders still with you — nothing has left the building. The earliest and least certain stage.',
  },
  {
    key: 'in_transit',
    label: 'On the way',
    icon: Truck,
    href: '/dashboard/shipments',
    help: 'Out with a courier and not yet delivered. Stalled (on-hold) parcels count here — the parcel is still out there.',
  },
  {
    key: 'delivered',
    label: 'Delivered, unpaid',
    icon: PackageCheck,
    href: '/dashboard/accounting/courier-cod',
    help: 'Handed to the customer but the money has not settled — COD awaiting remittance, or a credit sale.',
  },
] as const

/** The money that customers have promised, and what of it the books already count. */
export const FutureRevenuePanel = ({ future }: { future: FutureRevenue | undefined }) => (
  <section>
    <SectionLabel hint="as of today — the date filter does not change these">What's still coming</SectionLabel>
    <Card className="@container">
      <div className="grid grid-cols-1 @3xl:grid-cols-[minmax(0,5fr)_minmax(0,3fr)]">
        <OrderBook book={future?.order_book} />
        <Invoiced future={future} />
      </div>
    </Card>
  </section>
)

interface HeadProps {
  title: string
  help: string
  explanation: string
  value?: Amount
  note?: string
  className?: string
}

const Head = ({ title, help, explanation, value, note, className }: HeadProps) => (
  <header className="flex justify-between gap-4 px-4 pt-3.5 pb-3">
    <div className="min-w-0">
      <h3 className="text-title-small font-semibold text-heading">
        <LabelWithHelp label={title} help={help} />
      </h3>
      <p className="text-small text-muted-text">{explanation}</p>
    </div>
    <div className="text-right">
      {value === undefined ? (
        <Skeleton className="my-1 h-5 w-28" />
      ) : (
        <p
          title={formatExactCurrency(value)}
          className={cn('text-title-large font-semibold tracking-[-0.018em] text-heading', className)}
        >
          <Money value={value} />
        </p>
      )}
      {note && <p className="text-small text-muted-text">{note}</p>}
    </div>
  </header>
)

const Figure = ({ value }: { value: Amount }): ReactNode =>
  value === undefined ? (
    <Skeleton className="h-5 w-20" />
  ) : (
    <span title={formatExactCurrency(value)}>
      <Money value={value} />
    </span>
  )

function OrderBook({ book }: { book: FutureRevenue['order_book'] | undefined }) {
  return (
    <div className="min-w-0 pb-2">
      <Head
        title="Order book"
        help="Everything customers have committed to on live orders and not yet paid for. Cancelled, refunded and draft orders are excluded — a draft is a quote, not a sale."
        explanation="Committed by customers, not yet collected"
        value={book?.total.value}
        note={book && `${book.total.count} live orders`}
      />
      {book ? <StageBar book={book} /> : <Skeleton className="mx-4 mb-2 h-2" />}
      <ul>
        {STAGES.map(({ key, ...stage }, position) => {
          const count = book?.stages[key].count
          return (
            <FigureRow
              key={key}
              {...stage}
              hue={chartColor(position)}
              value={<Figure value={book?.stages[key].value} />}
              note={count == null ? <SkeletonText className="w-16" /> : countOf(count, 'order')}
            />
          )
        })}
      </ul>
      {!book && <Skeleton className="mx-4 my-2 h-10" />}
      {book && toNumber(book.overdue.value) > 0 && (
        <Link
          href="/dashboard/orders"
          className="mx-4 my-2 flex min-h-10 items-center gap-3 rounded-control border border-destructive/45 px-2 text-table text-heading hover:bg-destructive-soft"
        >
          <TriangleAlert aria-hidden className="size-4 text-destructive" />
          {countOf(book.overdue.count, 'order')} past their due date
          <Money value={book.overdue.value} className="mr-5 ml-auto font-semibold text-destructive" />
        </Link>
      )}
    </div>
  )
}

/** How the order book is spread over the stages, in the colours of their rows. */
function StageBar({ book: { total, stages } }: { book: FutureRevenue['order_book'] }) {
  if (toNumber(total.value) <= 0) return null
  return (
    <div className="mx-4 mb-2 flex h-2 gap-0.5 overflow-hidden rounded-small bg-secondary">
      {STAGES.map(({ key, label }, position) => {
        const share = (toNumber(stages[key].value) / toNumber(total.value)) * 100
        return (
          share > 0 && (
            <div
              key={key}
              title={`${label} — ${Math.round(share)}%`}
              style={{ width: `${share}%`, background: chartColor(position) }}
            />
          )
        )
      })}
    </div>
  )
}

const NOTES = {
  delivered:
    'This store books income on delivery, so orders that have not been delivered yet are not in the invoiced figure — those two panels barely overlap.',
  placed:
    'This store books income when an order is placed, so most of the order book is already inside the invoiced figure. The two panels describe the same money from different sides — do not add them together.',
}

const Invoiced = ({ future }: { future: FutureRevenue | undefined }) => (
  <div className="min-w-0 border-t @3xl:border-t-0 @3xl:border-l">
    <Head
      title="Invoiced & unpaid"
      help="What your accounts have booked as receivable — the balance you can collect against. This is the ledger's view of the forward book."
      explanation="Booked in your accounts"
      value={future?.invoiced.due}
      className="text-warning"
    />
    <ul>
      <FigureRow
        label="With courier (COD)"
        icon={HandCoins}
        hue={chartColor(3)}
        href="/dashboard/accounting/courier-cod"
        help="Collected from the customer but not yet remitted by the courier — it becomes cash in hand once they settle. Part of the invoiced figure above, not extra to it."
        value={<Figure value={future?.invoiced.with_courier} />}
      />
    </ul>
    {future ? (
      <p className="mx-4 border-t py-3 text-table text-pretty text-muted-text">
        {NOTES[future.recognition_point === 'order_delivered' ? 'delivered' : 'placed']}
      </p>
    ) : (
      <Skeleton className="mx-4 my-3 h-10" />
    )}
  </div>
)
