import { ScrollText } from 'lucide-react'
import type { ActivityEntry } from '@/data/insights/activity'
import { actorName, changeSummary, recordName } from '@/data/insights/activity-wording'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { actionsColumn, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RowHead } from '@/ui/table/row-head'
import { EventBadge } from './event-badge'

export const activityColumns = (isNarrow: boolean, open: (entry: ActivityEntry) => void): Column<ActivityEntry>[] => [
  {
    accessorKey: 'created_at',
    header: 'When',
    cell: (row) =>
      isNarrow ? (
        <RowHead title={actorName(row)} mark={<EventBadge {...row} />}>
          {row.subject_type_label} · {recordName(row)} · <SmartTimestamp date={row.created_at} />
        </RowHead>
      ) : (
        <RowLink onClick={() => open(row)}>
          <SmartTimestamp date={row.created_at} className="cursor-pointer" />
        </RowLink>
      ),
    className: 'min-w-44',
  },
  { id: 'who', accessorFn: actorName, header: 'Who', ...onlyWide },
  { accessorKey: 'event', header: 'Action', cell: (row) => <EventBadge {...row} />, ...onlyWide },
  {
    id: 'record',
    accessorFn: (row) => `${row.subject_type_label}: ${recordName(row)}`,
    header: 'Record',
    cell: (row) => (
      <>
        <span className="line-clamp-2 wrap-anywhere text-heading">{recordName(row)}</span>
        <span className="text-small text-muted-text">{row.subject_type_label}</span>
      </>
    ),
    className: 'min-w-44 whitespace-normal',
    ...onlyWide,
  },
  {
    id: 'changed',
    accessorFn: changeSummary,
    header: 'Changed',
    cell: (row) => <span className="line-clamp-2">{changeSummary(row) || '—'}</span>,
    className: 'min-w-36 whitespace-normal',
  },
  actionsColumn((row) => (
    <Button
      variant="outline"
      size={isNarrow ? 'icon-sm' : 'sm'}
      aria-label={isNarrow ? 'View change' : undefined}
      onClick={() => open(row)}
    >
      <ScrollText aria-hidden />
      {!isNarrow && 'Details'}
    </Button>
  )),
]
