import { Plus } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import type { EntryKind } from '@/data/books/accounting'
import type { AccountingEntry } from '@/data/books/entries'
import { IncomeCollectedNote } from '@/orders/payments/collected-note'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState, type EmptyStateProps } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { AccountingStatusBadge } from '@/ui/figures/accounting-status-badge'
import { FiguresFailed } from '@/ui/figures/figures-failed'
import { Money } from '@/ui/figures/money'
import { StatCard } from '@/ui/figures/stat-card'
import { categoryLabel } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import type { DataTableProps } from '@/ui/table/table-props'
import { AwaitedPaymentNote, AwaitsApproval } from './awaits-approval'
import { DeleteEntryDialog } from './delete-entry-dialog'
import { dateOf, type EntryPanel, entryColumns } from './entry-columns'
import { EntrySheet } from './entry-sheet'
import { RefusedPayment } from './refused-payment'

interface EntriesPageProps {
  kind: EntryKind
  title: string
  description: string
  /** Over all entries, not only those of this page. Absent values are not known yet. */
  figures: { label: string; value: string | number | undefined }[]
  summary: PartRead
  notice?: ReactNode
  /** Whether there is a notice isn't known yet. The list comes with it, so that it is never pushed down. */
  isAwaited?: boolean
  /** What `DataTable` takes, from the list's read. */
  table: Omit<DataTableProps<AccountingEntry>, 'columns' | 'emptyState'>
  /** What a new shop reads in place of the rows, above the button that adds the first one. */
  empty: Pick<EmptyStateProps, 'icon' | 'title' | 'description'>
}

const loadPayment = () => import('./payment-dialog')
const loadLink = () => import('@/payments/payment-link-dialog')

/** One kind of entries: what they come to, what of it is open, and all that can be done with them. */
export function EntriesPage({
  kind,
  title,
  description,
  figures,
  summary,
  notice,
  isAwaited = false,
  table,
  empty,
}: EntriesPageProps) {
  const isNarrow = useIsMobile()
  const { row: entry, show, panel } = useOpenRecord<AccountingEntry, EntryPanel | 'new'>()
  const columns = useMemo(() => entryColumns({ kind, isNarrow, show }), [kind, isNarrow, show])
  const name = kind === 'income' ? 'Income' : 'Expense'
  const addButton = (size?: 'sm') => (
    <Can ability="accounting.create">
      <Button size={size} onClick={() => show('new')}>
        <Plus aria-hidden />
        Add {name}
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader title={title} description={description} />
      <div className="@container mb-4 grid gap-4 empty:hidden">
        {summary.isLoadingError ? (
          <FiguresFailed what="Totals" read={summary} />
        ) : (
          <div className="grid gap-3 @min-[18rem]:grid-cols-2 @min-[44rem]:grid-cols-4">
            {figures.map((figure) => (
              <StatCard key={figure.label} {...figure} />
            ))}
          </div>
        )}
        {notice}
      </div>
      {isAwaited ? (
        <Skeleton className="h-120 rounded-card" />
      ) : (
        <DataTable
          {...table}
          columns={columns}
          what={title}
          emptyState={<EmptyState {...empty} action={addButton()} />}
          toolbar={addButton('sm')}
        />
      )}
      <EntrySheet kind={kind} {...panel('new')} />
      <EntrySheet kind={kind} {...panel('edit')} entry={entry && { ...entry, date: dateOf(entry) }} />
      <DeleteEntryDialog {...panel('delete')} entry={entry && { type: kind, id: entry.id }} />
      {entry && (
        <>
          <OnDemand load={loadPayment} {...panel('pay')} kind={kind} entry={entry} />
          <OnDemand
            load={loadLink}
            {...panel('remind')}
            title="Send payment reminder"
            payableType="income"
            payableId={entry.id}
            due={entry.due}
            amount={entry.awaits_approval ? '' : undefined}
            note={
              <>
                {entry.awaits_approval && <AwaitedPaymentNote />}
                <IncomeCollectedNote number={entry.reference_number} />
              </>
            }
          />
        </>
      )}
      <DetailSheet
        {...panel('view')}
        title={`${name} detail`}
        description={`Reference ${entry?.reference_number ?? '—'}`}
      >
        {entry && (
          <>
            <DetailRow label="Category" value={categoryLabel(entry.category?.name)} />
            <DetailRow label="Party" value={entry.party?.name} />
            <DetailRow label="Total" value={<Money value={entry.total} />} />
            <DetailRow label="Paid" value={<Money value={entry.paid} />} />
            <DetailRow label="Due" value={<Money value={entry.due} />} />
            <DetailRow label="Status" value={<AccountingStatusBadge status={entry.status} />} />
            {entry.awaits_approval && <AwaitsApproval className="border-b pb-2" />}
            <RefusedPayment entry={entry} className="border-b pb-2" />
            <DetailRow label={kind === 'income' ? 'Received on' : 'Paid on'} value={dateOf(entry)} />
            <DetailRow label="Note" value={entry.note || undefined} />
          </>
        )}
      </DetailSheet>
    </>
  )
}
