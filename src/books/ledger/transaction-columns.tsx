/*
 * Builds the columns for a table of ledger transactions, on wide and on narrow screens. On a
 * narrow one the date cell becomes the head of a card, which also carries type, amount and
 * category. Debit and credit come from one builder, which picks the detail lines of its side for
 * the cell as well as for the export. The date cell and the action button both pass the id of the
 * transaction to show, and what opens then is up to the caller.
 */
import { Eye } from 'lucide-react'
import { accountName } from '@/books/account-name'
import { categoryColumn, IN_HEAD, partyColumn } from '@/books/columns'
import { EVENT_LABEL } from '@/data/books/accounting-rules'
import type { LedgerTransaction } from '@/data/books/transactions'
import { sumMoney, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { categoryLabel } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { Absent, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { transactionBadge } from './transaction-types'

/**
 * Names the field of a detail line and is the id of its column too, so both must be spelled alike.
 */
type Side = 'debit' | 'credit'

/** Close enough that a debit and its credit stand beside each other on a small laptop. */
const close = 'px-1.5'
/** Shares what dates, sums and references leave, and is cut rather than broken. */
const short = `${close} w-[12%] min-w-17 max-w-0`

/** One line on a wide screen, whole in its tooltip. */
const Cut = ({ children }: { children: string | undefined }) =>
  children ? (
    <span title={children} className="md:block md:truncate">
      {children}
    </span>
  ) : (
    <Absent />
  )

/**
 * A line belongs to the side on which its amount is above zero: with a debit of 500 and a credit
 * of 0 it stands under debit only.
 */
const linesOn = ({ details }: LedgerTransaction, side: Side) => details.filter((line) => toNumber(line[side]) > 0)

function SideLines({ transaction, side }: { transaction: LedgerTransaction; side: Side }) {
  const lines = linesOn(transaction, side)
  // Without this the cell would hold an empty list and look blank.
  if (lines.length === 0) return '—'
  return (
    <dl className="grid grid-cols-1 gap-0.5">
      {lines.map((line) => (
        <div key={line.id} className="flex items-baseline justify-between gap-2">
          <dt className="min-w-0 text-small text-muted-text">
            <Cut>{accountName(line.account)}</Cut>
          </dt>
          <dd>
            <Money value={line[side]} className="whitespace-nowrap" />
          </dd>
        </div>
      ))}
    </dl>
  )
}

/**
 * The cell shows each line by itself, but an export has room for one value, so the lines are
 * summed: 300 and 200 leave as one 500. A falsy sum is exported as empty text.
 */
const sideColumn = (side: Side, header: string, className: string): Column<LedgerTransaction> => ({
  id: side,
  header,
  isAmount: true,
  cell: (transaction) => <SideLines transaction={transaction} side={side} />,
  className: `${close} w-[20%] min-w-36 max-w-0 ${className}`,
  meta: { exportValue: (transaction) => sumMoney(linesOn(transaction, side).map((line) => line[side])) || '' },
})

/**
 * An event without a label of its own shows its raw name, and only a posting without an event gets
 * the dash.
 */
const eventLabel = ({ event }: LedgerTransaction) => (event ? (EVENT_LABEL[event] ?? event) : '—')

const TypeBadge = ({ type }: { type: string }) => {
  // Also answers for a type it doesn't know, with the raw type as label and the secondary variant.
  const { label, variant } = transactionBadge(type)
  return <Badge variant={variant}>{label}</Badge>
}

/**
 * Where a shared column is spread in, this table's own class, cell and meta must come after the
 * spread, or the shared ones would win. Type and category carry IN_HEAD, and CardHead shows those
 * same two values.
 */
export const transactionColumns = (isNarrow: boolean, show: (id: number) => void): Column<LedgerTransaction>[] => [
  {
    accessorKey: 'occurred_on',
    header: 'Date',
    // On a narrow screen the whole head is one button, on a wide one just the date is a link.
    cell: (transaction) =>
      isNarrow ? (
        <CardHead transaction={transaction} onShow={() => show(transaction.id)} />
      ) : (
        <RowLink onClick={() => show(transaction.id)}>
          <SmartTimestamp date={transaction.occurred_on} style="table" />
        </RowLink>
      ),
    className: `${close} min-w-22`,
  },
  {
    accessorKey: 'type',
    header: 'Type',
    cell: ({ type }) => <TypeBadge type={type} />,
    className: close,
    meta: IN_HEAD,
  },
  { accessorKey: 'event', header: 'Description', cell: (row) => <Cut>{eventLabel(row)}</Cut>, className: short },
  { ...categoryColumn<LedgerTransaction>(), className: `${close} w-[12%] min-w-17 whitespace-normal`, meta: IN_HEAD },
  { ...partyColumn<LedgerTransaction>(), cell: ({ party }) => <Cut>{party?.name}</Cut>, className: short },
  sideColumn('debit', 'Debit', ''),
  sideColumn('credit', 'Credit', 'border-l'),
  {
    accessorKey: 'reference_number',
    header: 'Reference',
    cell: ({ reference_number }) => <span className="font-mono text-small">{reference_number ?? '—'}</span>,
    className: close,
  },
  {
    ...actionsColumn<LedgerTransaction>((transaction) => (
      <Button
        variant={isNarrow ? 'ghost' : 'outline'}
        size={isNarrow ? 'icon' : 'sm'}
        aria-label="View ledger detail"
        onClick={() => show(transaction.id)}
        className="md:px-1.5 md:text-small"
      >
        {isNarrow ? <Eye aria-hidden /> : 'View ledger detail'}
      </Button>
    )),
    className: 'px-1',
  },
]

/**
 * Stands below its use, which works because a cell is drawn only after the module has loaded. The
 * amount is the transaction's own, not a sum of its lines, and the dot is left out along with a
 * missing category.
 */
const CardHead = ({ transaction, onShow }: { transaction: LedgerTransaction; onShow: () => void }) => (
  <button type="button" onClick={onShow} className="grid w-full text-left">
    <span className="flex justify-between gap-2">
      {transactionBadge(transaction.type).label}
      <Money value={transaction.amount} />
    </span>
    <span className="text-small font-normal text-muted-text">
      <SmartTimestamp date={transaction.occurred_on} style="table" />
      {transaction.category && ` · ${categoryLabel(transaction.category.name)}`}
    </span>
  </button>
)
