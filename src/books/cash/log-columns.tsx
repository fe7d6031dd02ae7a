import { Eye } from 'lucide-react'
import type { AccountingLogEntry } from '@/data/books/entries'
import { toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { AccountingStatusBadge } from '@/ui/figures/accounting-status-badge'
import { categoryLabel, combineDateAndTime, formatExactCurrency } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { actionsColumn, moneyColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RowActions } from '@/ui/table/row-actions'
import { CardHead } from '../card-head'
import { categoryColumn, closeTogether, dueColumn, IN_HEAD, noteColumn, partyColumn, signedColumn } from '../columns'
import { ChangeEntryActions } from '../entries/change-entry-actions'
import { kindLabel } from '../kinds'
import { ManualBadge } from './manual-badge'

export type LogPanel = 'view' | 'edit' | 'delete'

interface LogColumnsProps {
  isNarrow: boolean
  show: (panel: LogPanel, entry: AccountingLogEntry) => void
}

export const KindBadge = ({ type }: Pick<AccountingLogEntry, 'type'>) => (
  <Badge variant={type === 'income' ? 'success' : 'destructive'}>{kindLabel(type)}</Badge>
)

export const EntryTime = ({ date, created_at }: Pick<AccountingLogEntry, 'date' | 'created_at'>) => (
  <SmartTimestamp date={combineDateAndTime(date, created_at)} style="table" />
)

export const logColumns = (props: LogColumnsProps) => closeTogether(columns(props))

const columns = ({ isNarrow, show }: LogColumnsProps): Column<AccountingLogEntry>[] => [
  {
    accessorKey: 'date',
    header: 'Date',
    cell: (entry) =>
      isNarrow ? <EntryHead entry={entry} onOpen={() => show('view', entry)} /> : <EntryTime {...entry} />,
    className: 'min-w-[4.75rem] text-balance whitespace-normal',
  },
  {
    accessorKey: 'type',
    header: 'Type',
    cell: (entry) => (
      <span className="grid w-max justify-items-start gap-1">
        <KindBadge {...entry} />
        <ManualBadge reference={entry.reference_number} />
      </span>
    ),
    meta: IN_HEAD,
  },
  { ...categoryColumn(), meta: IN_HEAD },
  partyColumn(),
  { ...signedColumn('total', 'Total', ({ type }) => type === 'income'), meta: IN_HEAD },
  moneyColumn('paid', 'Paid'),
  dueColumn(),
  { accessorKey: 'status', header: 'Status', cell: ({ status }) => <AccountingStatusBadge status={status} /> },
  noteColumn(),
  actionsColumn((entry) => (
    <RowActions>
      {isNarrow ? (
        <Button variant="ghost" size="icon-sm" aria-label="View detail" onClick={() => show('view', entry)}>
          <Eye aria-hidden />
        </Button>
      ) : (
        <Button variant="outline" size="sm" className="px-2" onClick={() => show('view', entry)}>
          View
        </Button>
      )}
      <ChangeEntryActions entry={entry} onEdit={() => show('edit', entry)} onDelete={() => show('delete', entry)} />
    </RowActions>
  )),
]

const EntryHead = ({ entry, onOpen }: { entry: AccountingLogEntry; onOpen: () => void }) => (
  <CardHead
    onOpen={onOpen}
    amount={entry.total}
    isIn={entry.type === 'income'}
    facts={[
      <EntryTime key="time" {...entry} />,
      entry.category && categoryLabel(entry.category.name),
      toNumber(entry.due) > 0 && (
        <span key="due" className="text-destructive">
          {formatExactCurrency(entry.due)} due
        </span>
      ),
    ]}
  >
    <KindBadge {...entry} />
    <ManualBadge reference={entry.reference_number} />
  </CardHead>
)
