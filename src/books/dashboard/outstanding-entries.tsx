import { CircleCheck, Wallet } from 'lucide-react'
import type { ReactNode } from 'react'
import { AwaitsApprovalButton } from '@/books/entries/awaits-approval'
import type { EntryKind } from '@/data/books/accounting'
import type { OutstandingEntry } from '@/data/books/accounting-dashboard'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { TextLink } from '@/ui/base/text-link'
import { AccountingStatusBadge } from '@/ui/figures/accounting-status-badge'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { categoryLabel } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn, moneyColumn, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RowActions } from '@/ui/table/row-actions'
import { ageColor } from './figures'

const loadPayment = () => import('@/books/entries/payment-dialog')

type Direction = 'receivable' | 'payable'

interface Wording {
  payment: EntryKind
  title: string
  description: ReactNode
  link: { label: string; href: string }
  party: string
  empty: string
}

const WORDING: Record<Direction, Wording> = {
  receivable: {
    payment: 'income',
    title: 'Pending receivable',
    description: 'Money owed to you, oldest first — the ones worth a phone call today.',
    link: { label: 'All income', href: '/dashboard/accounting/income' },
    party: 'Customer',
    empty: 'Every income record is fully collected.',
  },
  payable: {
    payment: 'expense',
    title: 'Pending payable',
    description: (
      <>
        Money you owe, oldest first — bills recorded but not yet settled. What customers get back stands under{' '}
        <TextLink href="/dashboard/accounting/parties">Parties</TextLink>.
      </>
    ),
    link: { label: 'All expenses', href: '/dashboard/accounting/expenses' },
    party: 'Supplier',
    empty: 'Every expense record is fully paid.',
  },
}

interface OutstandingEntriesProps {
  kind: Direction
  entries: OutstandingEntry[] | undefined
}

/** What one side still owes the other, with a way to record that it was paid. */
export function OutstandingEntries({ kind, entries }: OutstandingEntriesProps) {
  const { payment, title, description, link, party, empty } = WORDING[kind]
  const { row: entry, show, panel } = useOpenRecord<OutstandingEntry, 'payment'>()
  const isNarrow = useIsMobile()
  return (
    <div className="min-w-0">
      <DataTable
        heading={<ListHeading title={title} description={description} link={link} />}
        columns={outstandingColumns({ kind, party, isNarrow, onPay: (row) => show('payment', row) })}
        data={entries}
        isLoading={!entries}
        searchPlaceholder={`Search ${title.toLowerCase()}…`}
        exportName={`${kind}-outstanding`}
        exportTitle={title}
        emptyState={
          <EmptyState icon={CircleCheck} title="Nothing outstanding" description={empty} className="border-none" />
        }
      />
      {entry && <OnDemand load={loadPayment} {...panel('payment')} kind={payment} entry={entry} />}
    </div>
  )
}

/** What the entry is called: the order or bill behind it, else what somebody wrote. */
const nameOf = ({ reference_number, note, category }: OutstandingEntry) =>
  reference_number || note || categoryLabel(category)

const Age = ({ days }: { days: number }) => <span className={ageColor(days)}>{days}d</span>

interface OutstandingColumnsOptions {
  kind: Direction
  party: string
  isNarrow: boolean
  onPay: (entry: OutstandingEntry) => void
}

function outstandingColumns({ kind, party, isNarrow, onPay }: OutstandingColumnsOptions): Column<OutstandingEntry>[] {
  const due = (entry: OutstandingEntry) => <SignedAmount value={entry.due} positive={kind === 'receivable'} />
  const card = (entry: OutstandingEntry) => (
    <div className="grid gap-1">
      <div className="flex justify-between gap-2">
        <span className="min-w-0">{nameOf(entry)}</span>
        {due(entry)}
      </div>
      <div className="flex flex-wrap items-center gap-x-1 text-small font-normal text-muted-text">
        {entry.date} · <Age days={entry.days_outstanding} /> old
        {entry.party && ` · ${entry.party.name}`}
        <span className="ml-auto">
          <AccountingStatusBadge status={entry.status} />
        </span>
      </div>
    </div>
  )
  return [
    {
      accessorKey: 'date',
      header: 'Date',
      cell: (entry) => (isNarrow ? card(entry) : entry.date),
      className: 'min-w-24 whitespace-nowrap tabular-nums',
    },
    {
      id: 'reference',
      header: 'Reference',
      accessorFn: nameOf,
      className: 'min-w-32 whitespace-normal font-medium text-heading',
      ...onlyWide,
    },
    {
      id: 'party',
      header: party,
      accessorFn: (entry) => entry.party?.name,
      cell: (entry) => entry.party?.name ?? '—',
      className: 'min-w-32 whitespace-normal',
      ...onlyWide,
    },
    {
      accessorKey: 'days_outstanding',
      header: 'Age',
      align: 'right',
      cell: (entry) => <Age days={entry.days_outstanding} />,
      ...onlyWide,
    },
    moneyColumn('total', 'Total', onlyWide),
    { accessorKey: 'due', header: 'Due', align: 'right', isAmount: true, cell: due, ...onlyWide },
    {
      accessorKey: 'status',
      header: 'Status',
      cell: ({ status }) => <AccountingStatusBadge status={status} />,
      ...onlyWide,
    },
    actionsColumn((entry) => (
      <RowActions>
        <Button
          variant="outline"
          size={isNarrow ? 'icon' : 'sm'}
          aria-label={isNarrow ? 'Record payment' : undefined}
          onClick={() => onPay(entry)}
        >
          {isNarrow ? <Wallet aria-hidden /> : 'Record payment'}
        </Button>
        {entry.awaits_approval && <AwaitsApprovalButton />}
      </RowActions>
    )),
  ]
}
