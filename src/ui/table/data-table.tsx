import { useIsMobile } from '@/ui/media-query'
import { useBeginAtTop } from './begin-at-top'
import { BulkBar } from './bulk-bar'
import { Cards } from './cards'
import { Footer } from './footer'
import { useKeepInPlace } from './keep-in-place'
import type { DataTableProps } from './table-props'
import { useTableState } from './table-state'
import { Toolbar } from './toolbar'
import { WideTable } from './wide-table'

/**
 * The one list of the dashboard. A screen says what its columns are and what may be done; searching, sorting, paging,
 * selecting, exporting and the cards of narrow screens come with it.
 */
export function DataTable<Row>(props: DataTableProps<Row>) {
  const table = useTableState(props)
  const isNarrow = useIsMobile()
  const hasSelection = table.selection.rows.length > 0
  const bar = useKeepInPlace(hasSelection)
  const list = useBeginAtTop(table.pages.index, table.isLoading)
  return (
    <div ref={list} className="min-w-0 scroll-mt-2">
      {/* What was opened from it stays open though a colleague has moved the selected rows out of this list. */}
      {table.selection.keys.size > 0 && (
        <div ref={bar} hidden={!hasSelection} className="sticky top-0 z-20 pb-2">
          <BulkBar table={table} />
        </div>
      )}
      <div aria-busy={table.isLoading || table.isBehind} className="min-w-0 md:rounded-card md:border md:bg-card">
        {props.heading}
        <Toolbar table={table} />
        {isNarrow ? <Cards table={table} /> : <WideTable table={table} />}
        {!table.emptyState && <Footer table={table} />}
      </div>
    </div>
  )
}
