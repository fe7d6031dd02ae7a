import { History } from 'lucide-react'
import { type ActivityEntry, useActivityLog } from '@/data/insights/activity'
import { changeSummary, recordName } from '@/data/insights/activity-wording'
import { EventBadge } from '@/insights/activity/event-badge'
import { EmptyState } from '@/ui/base/empty-state'
import { useIsMobile } from '@/ui/media-query'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { Absent, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'

function WhenCell({ entry }: { entry: ActivityEntry }) {
  if (!useIsMobile()) return <SmartTimestamp date={entry.created_at} />
  return (
    <>
      <div className="flex items-start justify-between gap-2">
        <span className="min-w-0">{recordName(entry)}</span>
        <EventBadge event={entry.event} />
      </div>
      <p className="text-small font-normal text-muted-text">
        {entry.subject_type_label} · <SmartTimestamp date={entry.created_at} />
      </p>
    </>
  )
}

const COLUMNS: Column<ActivityEntry>[] = [
  textColumn('created_at', 'When', { cell: (entry) => <WhenCell entry={entry} /> }),
  textColumn('event', 'Action', { cell: (entry) => <EventBadge event={entry.event} />, ...onlyWide }),
  textColumn('subject_type_label', 'Type', onlyWide),
  { id: 'record', header: 'Record', accessorFn: recordName, className: 'min-w-40 whitespace-normal', ...onlyWide },
  {
    id: 'changed',
    header: 'Changed',
    accessorFn: changeSummary,
    cell: (entry) => <span className="line-clamp-2">{changeSummary(entry) || <Absent />}</span>,
    enableSorting: false,
    className: 'min-w-52 whitespace-normal',
  },
]

/** What a member has changed in the store. */
export function StaffActivityTab({ userId }: { userId: number }) {
  const { apiPage, pageSize, manual } = useTablePagination(25)
  const read = useActivityLog(apiPage, pageSize, { user_id: String(userId) })
  return (
    <DataTable
      columns={COLUMNS}
      data={read.data?.data}
      read={read}
      what="The activity"
      manualPagination={manual(read.data?.meta)}
      searchable={false}
      selectable={false}
      exportName="employee-activity"
      exportTitle="Employee activity"
      emptyState={
        <EmptyState
          icon={History}
          title="No activity yet"
          description="Nothing this person changed has been recorded in this store's log."
        />
      }
    />
  )
}
