import { Eye } from 'lucide-react'
import type { CashEvent } from '@/data/books/cashbook'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { categoryLabel } from '@/ui/format'
import { actionsColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RowActions } from '@/ui/table/row-actions'
import { CardHead } from '../card-head'
import { categoryColumn, IN_HEAD, noteColumn, partyColumn, signedColumn } from '../columns'
import { ChangeEntryActions } from '../entries/change-entry-actions'
import { reasonOf } from './cash-event'
import { EntryTime } from './log-columns'
import { ManualBadge } from './manual-badge'

export type CashFlowPanel = 'view' | 'edit' | 'delete'

/** Only entries that can be changed stand behind a movement. */
const CHANGEABLE = { can_edit: true, can_delete: true }

interface CashFlowColumnsProps {
  isNarrow: boolean
  show: (panel: CashFlowPanel, event: CashEvent) => void
}

export const cashFlowColumns = ({ isNarrow, show }: CashFlowColumnsProps): Column<CashEvent>[] => [
  {
    accessorKey: 'date',
    header: 'Date',
    cell: (event) =>
      isNarrow ? (
        <EventHead event={event} onOpen={() => show('view', event)} />
      ) : (
        <RowLink onClick={() => show('view', event)}>
          <EntryTime {...event} />
        </RowLink>
      ),
    className: 'min-w-20 text-balance whitespace-normal',
  },
  {
    accessorKey: 'direction',
    header: 'Direction',
    cell: ({ direction }) => (
      <Badge variant={direction === 'in' ? 'success' : 'destructive'}>{direction === 'in' ? 'In' : 'Out'}</Badge>
    ),
    meta: IN_HEAD,
  },
  { ...signedColumn('amount', 'Amount', ({ direction }) => direction === 'in'), meta: IN_HEAD },
  {
    accessorKey: 'event',
    header: 'Reason',
    cell: (event) => (
      <span className="grid w-max justify-items-start gap-1">
        {reasonOf(event) ?? '—'}
        <ManualBadge reference={event.reference_number} />
      </span>
    ),
    meta: IN_HEAD,
  },
  { ...categoryColumn(), meta: IN_HEAD },
  partyColumn(),
  textColumn('method', 'Method', { className: 'min-w-20 whitespace-normal' }),
  noteColumn(),
  actionsColumn((event) => (
    <RowActions>
      <Button variant="outline" size="icon-sm" aria-label="View ledger detail" onClick={() => show('view', event)}>
        <Eye aria-hidden />
      </Button>
      {event.entry && (
        <ChangeEntryActions
          entry={CHANGEABLE}
          onEdit={() => show('edit', event)}
          onDelete={() => show('delete', event)}
        />
      )}
    </RowActions>
  )),
]

const EventHead = ({ event, onOpen }: { event: CashEvent; onOpen: () => void }) => (
  <CardHead
    onOpen={onOpen}
    amount={event.amount}
    isIn={event.direction === 'in'}
    facts={[<EntryTime key="time" {...event} />, event.category && categoryLabel(event.category.name)]}
  >
    {reasonOf(event) ?? '—'}
    <ManualBadge reference={event.reference_number} />
  </CardHead>
)
