import { Eye, Link2, type LucideIcon, Pencil, Trash2, Wallet } from 'lucide-react'
import type { EntryKind } from '@/data/books/accounting'
import { hasDue, refusedOf } from '@/data/books/accounting-rules'
import type { AccountingEntry } from '@/data/books/entries'
import { toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { RowLink } from '@/ui/base/row-link'
import { AccountingStatusBadge } from '@/ui/figures/accounting-status-badge'
import { categoryLabel, formatExactCurrency } from '@/ui/format'
import { actionsColumn, moneyColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { CardHead } from '../card-head'
import { categoryColumn, closeTogether, dueColumn, IN_HEAD, partyColumn, signedColumn } from '../columns'
import { AwaitsApprovalButton } from './awaits-approval'
import { RefusedPayment, refusedText } from './refused-payment'

export type EntryPanel = 'view' | 'pay' | 'remind' | 'edit' | 'delete'

interface ColumnProps {
  kind: EntryKind
  isNarrow: boolean
  show: (panel: EntryPanel, entry: AccountingEntry) => void
}

export const dateOf = ({ received_on, paid_on }: AccountingEntry) => received_on ?? paid_on ?? ''

const descriptionOf = ({ note, category }: AccountingEntry) => note || categoryLabel(category?.name)

export const entryColumns = (props: ColumnProps) => closeTogether(columns(props))

const columns = ({ kind, isNarrow, show }: ColumnProps): Column<AccountingEntry>[] => [
  {
    id: 'date',
    header: 'Date',
    accessorFn: dateOf,
    cell: (entry) =>
      isNarrow ? (
        <EntryHead kind={kind} entry={entry} onOpen={() => show('view', entry)} />
      ) : (
        <RowLink onClick={() => show('view', entry)}>{dateOf(entry)}</RowLink>
      ),
    className: 'min-w-0 whitespace-nowrap',
  },
  {
    id: 'description',
    header: 'Description',
    accessorFn: descriptionOf,
    cell: (entry) => (
      <>
        <span className="line-clamp-2">{descriptionOf(entry)}</span>
        <RefusedPayment entry={entry} />
      </>
    ),
    className: 'min-w-24 whitespace-normal',
    meta: IN_HEAD,
  },
  { ...categoryColumn('Type'), meta: IN_HEAD },
  { ...partyColumn(), meta: IN_HEAD },
  { ...signedColumn('total', 'Total', () => kind === 'income'), meta: IN_HEAD },
  moneyColumn('paid', 'Paid'),
  { ...dueColumn(), meta: IN_HEAD },
  {
    accessorKey: 'status',
    header: 'Status',
    cell: ({ status }) => <AccountingStatusBadge status={status} />,
    meta: IN_HEAD,
  },
  actionsColumn((entry) => <EntryActions {...{ kind, show, entry }} />),
]

interface EntryHeadProps {
  kind: EntryKind
  entry: AccountingEntry
  onOpen: () => void
}

const EntryHead = ({ kind, entry, onOpen }: EntryHeadProps) => (
  <CardHead
    onOpen={onOpen}
    amount={entry.total}
    isIn={kind === 'income'}
    facts={[
      dateOf(entry),
      entry.note && entry.category && categoryLabel(entry.category.name),
      entry.party?.name,
      <AccountingStatusBadge key="status" status={entry.status} />,
      toNumber(entry.due) > 0 && `${formatExactCurrency(entry.due)} due`,
      refusedOf(entry) > 0 && (
        <span key="refused" className="text-warning-strong">
          {refusedText(refusedOf(entry))}
        </span>
      ),
    ]}
  >
    {descriptionOf(entry)}
  </CardHead>
)

function EntryActions({ kind, show, entry }: Omit<ColumnProps, 'isNarrow'> & { entry: AccountingEntry }) {
  const isOpen = hasDue(entry)
  return (
    // Ten columns beside an open menu: the buttons are slim until there is room.
    <RowActions className="md:max-[96rem]:gap-0.5 md:max-[96rem]:*:w-7">
      <RowAction icon={Eye} label="View details" onPress={() => show('view', entry)} />
      {isOpen && <PaymentAction icon={Wallet} label="Record payment" onPress={() => show('pay', entry)} />}
      {isOpen && kind === 'income' && (
        <PaymentAction icon={Link2} label="Send reminder" onPress={() => show('remind', entry)} />
      )}
      {entry.awaits_approval && <AwaitsApprovalButton />}
      {(entry.can_edit || entry.can_delete) && (
        <MoreActions name={descriptionOf(entry)}>
          {entry.can_edit && (
            <DropdownMenuItem onClick={() => show('edit', entry)}>
              <Pencil aria-hidden />
              Edit
            </DropdownMenuItem>
          )}
          {entry.can_delete && (
            <DropdownMenuItem variant="destructive" onClick={() => show('delete', entry)}>
              <Trash2 aria-hidden />
              Delete
            </DropdownMenuItem>
          )}
        </MoreActions>
      )}
    </RowActions>
  )
}

interface PaymentActionProps {
  icon: LucideIcon
  label: string
  onPress: () => void
}

/** In words where there is room for them. */
const PaymentAction = ({ icon: Icon, label, onPress }: PaymentActionProps) => (
  <Button
    variant="outline"
    size="sm"
    title={label}
    onClick={onPress}
    className="max-[96rem]:px-0 max-md:mr-0! max-md:border-transparent max-md:bg-transparent"
  >
    <Icon aria-hidden className="min-[96rem]:hidden" />
    <span className="max-[96rem]:sr-only">{label}</span>
  </Button>
)
