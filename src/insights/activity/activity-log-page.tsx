import { History, X } from 'lucide-react'
import { useState } from 'react'
import { type ActivityEntry, type ActivityFilters, useActivityLog } from '@/data/insights/activity'
import { recordName } from '@/data/insights/activity-wording'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { activityColumns } from './activity-columns'
import { ActivityFilterPanel, isFiltered, NO_FILTERS } from './activity-filters'
import { ActivitySheet } from './activity-sheet'

const UNFILTERED: ActivityFilters = { search: '', ...NO_FILTERS }

/** Every change made in the shop: by whom, when, and what the value was before. */
export default function ActivityLogPage() {
  const [filters, setFilters] = useState(UNFILTERED)
  /** An entry whose record is the only one shown, and the filters by which it was found. */
  const [focused, setFocused] = useState<ActivityEntry & { foundBy: ActivityFilters }>()
  const { apiPage, pageSize, setPage, manual } = useTablePagination(25)
  const { search, user_id, event, from, to } = filters
  const log = useActivityLog(apiPage, pageSize, {
    search,
    user_id,
    event,
    subject_type: focused?.subject_type ?? filters.subject_type,
    subject_id: focused && String(focused.subject_id),
    from,
    to,
  })
  const { row: entry, show, close, panel } = useOpenRecord<ActivityEntry, 'change'>()

  const narrow = (changes: Partial<ActivityFilters>) => {
    setFilters((now) => ({ ...now, ...changes }))
    setPage(0)
  }
  /** A record's history is shown whole. */
  const focus = (on: ActivityEntry) => {
    setFocused({ ...on, foundBy: focused?.foundBy ?? filters })
    narrow(UNFILTERED)
    close()
  }
  const endFocus = () => {
    setFocused(undefined)
    narrow({ ...focused?.foundBy })
  }
  return (
    <>
      <PageHeader
        title="Activity log"
        description="Every change made in this store — who made it, when, and what the value was before."
        breadcrumbs={[{ label: 'Activity Log' }]}
      />
      {focused && (
        <div className="mb-4 flex flex-wrap items-center gap-x-3 gap-y-1 rounded-card border bg-card py-2 pr-2 pl-4">
          <History aria-hidden className="size-4 shrink-0 text-muted-text" />
          <p className="min-w-0 flex-1 wrap-anywhere">
            History of <span className="font-semibold text-heading">{recordName(focused)}</span> ·{' '}
            {focused.subject_type_label}
          </p>
          <Button variant="ghost" size="sm" onClick={endFocus}>
            <X aria-hidden />
            Show all activity
          </Button>
        </div>
      )}
      <DataTable
        columns={activityColumns(useIsMobile(), (row) => show('change', row))}
        data={log.data?.data}
        read={log}
        what="The activity log"
        selectable={false}
        searchPlaceholder="Search record or staff name…"
        searchValue={search}
        onSearchChange={(text) => narrow({ search: text })}
        exportName="activity-log"
        exportTitle="Activity log"
        manualPagination={{ ...manual(log.data?.meta), pageSizeOptions: [10, 25, 50, 100] }}
        filterActive={isFiltered(filters)}
        filterPanel={<ActivityFilterPanel filters={filters} onChange={narrow} hasOneType={focused !== undefined} />}
      />
      <ActivitySheet {...panel('change')} entry={entry} onHistory={focus} />
    </>
  )
}
