import { ArrowLeftRight } from 'lucide-react'
import { useMemo } from 'react'
import { editableFromCashEvent } from '@/data/books/accounting-rules'
import { type CashbookFilters, type CashEvent, useCashbook } from '@/data/books/cashbook'
import { sumMoney, toNumber } from '@/lib/money'
import { EmptyState } from '@/ui/base/empty-state'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useIsMobile } from '@/ui/media-query'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter } from '@/ui/table/filters'
import { DeleteEntryDialog } from '../entries/delete-entry-dialog'
import { EntrySheet } from '../entries/entry-sheet'
import { TransactionDetailSheet } from '../transaction-detail-sheet'
import { BookFilterPanel, isNarrowed } from './book-filters'
import { CashEventSwipeAction } from './cash-event'
import { type CashFlowPanel, cashFlowColumns } from './cash-flow-columns'
import { DayHeader } from './day-header'
import { JumpToDate } from './jump-to-date'

interface CashFlowTabProps {
  filters: CashbookFilters
  onFiltersChange: (filters: CashbookFilters) => void
}

const DIRECTIONS = [
  { value: 'in' as const, label: 'Money in' },
  { value: 'out' as const, label: 'Money out' },
]

const netOf = (events: CashEvent[]) =>
  sumMoney(events.map(({ amount, direction }) => (direction === 'in' ? 1 : -1) * toNumber(amount)))

/** Every single movement of money, day by day. */
export function CashFlowTab({ filters, onFiltersChange }: CashFlowTabProps) {
  const isNarrow = useIsMobile()
  const set = (changes: CashbookFilters) => onFiltersChange({ ...filters, ...changes })
  const read = useCashbook(filters)
  const { row: event, show, close, panel } = useOpenRecord<CashEvent, CashFlowPanel>()
  const entry = event?.entry ?? undefined
  const columns = useMemo(() => cashFlowColumns({ isNarrow, show }), [isNarrow, show])
  return (
    <>
      <DataTable
        columns={columns}
        data={read.data?.ledger}
        read={read}
        what="Movements"
        searchPlaceholder="Search notes/reference…"
        searchValue={filters.search ?? ''}
        onSearchChange={(search) => set({ search: search || undefined })}
        toolbar={
          <div className="max-sm:w-full">
            <JumpToDate
              shown={{ from: filters.date_from, to: filters.date_to }}
              onJump={(day) => set({ date_from: day, date_to: day })}
            />
          </div>
        }
        filterActive={isNarrowed(filters)}
        filterPanel={
          <BookFilterPanel
            filters={filters}
            onChange={set}
            onClear={() => onFiltersChange({ search: filters.search })}
            before={
              <ChoiceFilter
                label="Direction"
                any="All"
                value={filters.direction}
                options={DIRECTIONS}
                onChange={(direction) => set({ direction })}
              />
            }
            after={
              <Field label="Method">
                <Input
                  placeholder="e.g. cash, bkash, bank…"
                  value={filters.method ?? ''}
                  onChange={({ target }) => set({ method: target.value || undefined })}
                />
              </Field>
            }
          />
        }
        emptyState={
          <EmptyState
            icon={ArrowLeftRight}
            title="No money has moved yet"
            description="Whatever comes in or goes out is listed here, day by day."
          />
        }
        groupBy={({ date }) => date}
        renderGroupHeader={(day, events) => <DayHeader day={day} net={netOf(events)} />}
        renderRowSwipeActions={(row) => <CashEventSwipeAction event={row} onReverse={() => show('delete', row)} />}
      />
      <TransactionDetailSheet transactionId={panel('view').open && event ? event.id : null} onOpenChange={close} />
      <EntrySheet
        kind={entry?.type ?? 'income'}
        {...panel('edit')}
        entry={(event && editableFromCashEvent(event)) ?? undefined}
      />
      <DeleteEntryDialog {...panel('delete')} entry={entry} />
    </>
  )
}
