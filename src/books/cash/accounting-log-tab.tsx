/*
 * Lists incomes and expenses grouped by date, and lets the reader search, filter, view, edit and
 * delete them. The tab owns the filters: the search box and the filter panel send partial changes
 * through set, and the merged object feeds the query. Row actions take another path, in which the
 * columns get show to pick an entry and a panel, and the two sheets and the dialog at the end
 * share that one entry.
 */
import { ArrowDownLeft, BookOpen } from 'lucide-react'
import { useMemo, useState } from 'react'
import {
  type AccountingEntry,
  type AccountingLogEntry,
  type AccountingLogFilters,
  useAccountingLog,
} from '@/data/books/entries'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { useDebouncedValue } from '@/ui/debounced-value'
import { useIsMobile } from '@/ui/media-query'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter } from '@/ui/table/filters'
import { DeleteEntryDialog } from '../entries/delete-entry-dialog'
import { EntrySheet } from '../entries/entry-sheet'
import { KINDS } from '../kinds'
import { BookFilterPanel, isNarrowed } from './book-filters'
import { EntryDetailSheet } from './entry-detail-sheet'
import { type LogPanel, logColumns } from './log-columns'
import { LogDayHeader } from './log-day-header'

const STATUSES: { value: AccountingEntry['status']; label: string }[] = [
  { value: 'paid', label: 'Paid' },
  { value: 'partial', label: 'Partial' },
  { value: 'pending', label: 'Pending' },
]

/** Incomes and expenses are numbered apart. */
const rowIdOf = ({ type, id }: AccountingLogEntry) => `${type} ${id}`

interface AccountingLogTabProps {
  /** Opens the form of the first entry, from an empty list. */
  onCashIn: () => void
}

/** Both kinds of entries, day by day. */
export function AccountingLogTab({ onCashIn }: AccountingLogTabProps) {
  const isNarrow = useIsMobile()
  // An undefined field means no filter, which is how an emptied search box is taken back. Clearing
  // the panel replaces the whole object and carries just the search over.
  const [filters, setFilters] = useState<AccountingLogFilters>({})
  // Spreads the filters of the current render, so changes that belong together have to come in one
  // call; of two calls in the same event, the later would drop what the earlier set.
  const set = (changes: AccountingLogFilters) => setFilters({ ...filters, ...changes })
  // It comes whole, however long it is: nobody needs it at every key.
  const search = useDebouncedValue(filters.search)
  // The delayed search is written after the spread and so replaces the live one, while the other
  // filters take effect at once. The search box keeps reading filters.search and shows each key
  // without delay.
  const list = useAccountingLog({ ...filters, search })
  // While no entry is picked, the edit sheet falls back to 'income' and the delete dialog gets no
  // entry.
  const { row: entry, show, panel } = useOpenRecord<AccountingLogEntry, LogPanel>()
  // Typing in the search box renders the tab again; the memo keeps the same columns through that,
  // as long as show keeps its identity.
  const columns = useMemo(() => logColumns({ isNarrow, show }), [isNarrow, show])
  return (
    <>
      <DataTable
        columns={columns}
        data={list.data?.data}
        read={list}
        what="Entries"
        getRowId={rowIdOf}
        searchPlaceholder="Search notes/reference…"
        searchValue={filters.search ?? ''}
        onSearchChange={(search) => set({ search: search || undefined })}
        filterActive={isNarrowed(filters)}
        filterPanel={
          <BookFilterPanel
            filters={filters}
            onChange={set}
            onClear={() => setFilters({ search: filters.search })}
            before={
              <>
                <ChoiceFilter
                  label="Type"
                  any="All"
                  value={filters.type}
                  options={KINDS}
                  onChange={(type) => set({ type })}
                />
                <ChoiceFilter
                  label="Status"
                  any="All"
                  value={filters.status}
                  options={STATUSES}
                  onChange={(status) => set({ status })}
                />
              </>
            }
          />
        }
        groupBy={({ date }) => date}
        renderGroupHeader={(day, entries) => <LogDayHeader day={day} entries={entries} />}
        emptyState={
          <EmptyState
            icon={BookOpen}
            title="No entries yet"
            description="Incomes and expenses are listed here, day by day."
            action={
              <Button variant="outline" onClick={onCashIn}>
                <ArrowDownLeft aria-hidden />
                Cash in
              </Button>
            }
          />
        }
        exportName="accounting-log"
      />
      <EntryDetailSheet {...panel('view')} entry={entry} />
      <EntrySheet kind={entry?.type ?? 'income'} {...panel('edit')} entry={entry} />
      <DeleteEntryDialog {...panel('delete')} entry={entry && { type: entry.type, id: entry.id }} />
    </>
  )
}
