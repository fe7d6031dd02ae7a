import { useDeferredValue, useMemo, useState } from 'react'
import { columnId } from './columns'
import { useKeys } from './keys'
import { LABELS } from './labels'
import { usePages } from './pages'
import { createSearch, type DateRanges, sortItems, toItems, withinRanges } from './rows'
import { useSelection } from './selection'
import type { DataTableProps } from './table-props'

const NO_ROWS: never[] = []

/** One export at a time: a second one is ignored while the first runs. */
function useExporting() {
  const [isRunning, setRunning] = useState(false)
  const run = async (work: () => Promise<unknown>) => {
    if (isRunning) return
    setRunning(true)
    await work().finally(() => setRunning(false))
  }
  return { isRunning, run }
}

/** Everything that a table knows while it is on screen. Nothing of it is remembered afterwards. */
export function useTableState<Row>(props: DataTableProps<Row>) {
  const { columns, read, getRowId, manualPagination, filterActive } = props
  const data: Row[] = props.data ?? NO_ROWS
  const labels = useMemo(() => ({ ...LABELS, ...props.labels }), [props.labels])
  const isLoading = props.isLoading ?? read?.isPending ?? props.data === undefined
  const hasFailed = !isLoading && data.length === 0 && read?.isLoadingError === true

  const [ownSearch, setSearch] = useState('')
  const [ranges, setRanges] = useState<DateRanges>({})
  const [ownSort, setSort] = useState<string | null>(null)
  const hidden = useKeys()
  const visible = useMemo(() => columns.filter((column) => !hidden.keys.has(columnId(column))), [columns, hidden.keys])
  const expanded = useKeys()
  const detailed = useKeys()
  const exporting = useExporting()

  // The search box answers every keystroke; the rows follow as soon as there is time.
  const wanted = useDeferredValue(ownSearch)
  const items = useMemo(() => toItems(data, getRowId), [data, getRowId])
  const find = useMemo(() => createSearch(items, columns), [items, columns])
  const found = useMemo(() => withinRanges(find(wanted), ranges), [find, wanted, ranges])
  const isServer = manualPagination !== undefined
  const sorted = useMemo(
    () => (isServer ? found : sortItems(found, columns, ownSort)),
    [isServer, found, columns, ownSort],
  )

  const selection = useSelection(props, items, labels)
  const isWaiting = isLoading || hasFailed || props.data === undefined
  const isBehind = read?.isPlaceholderData === true
  const pages = usePages(props, { items, sorted, isWaiting, isBehind }, selection.clear)

  return {
    props,
    labels,
    isServer,
    isLoading: isLoading || pages.isPastEnd,
    hasFailed,
    /** The rows are still those of the page or filter before. */
    isBehind,
    /** What to say when nothing is there at all, as opposed to nothing that fits the search and the filters. */
    emptyState:
      !isWaiting && data.length === 0 && !filterActive && !ownSearch && !props.searchValue && !props.searchedFor
        ? props.emptyState
        : undefined,
    /** The table has searched or narrowed by itself, though the server holds more pages. */
    searchesPage: isServer && pages.count > 1 && data.length > 0 && found !== items,
    /** The columns on screen. */
    columns: visible,
    found,
    pages,
    selection,
    hidden,
    expanded,
    /** Phone cards that show all of their fields. */
    detailed,
    exporting,

    search: props.onSearchChange ? (props.searchValue ?? '') : ownSearch,
    searchFor(text: string) {
      if (props.onSearchChange) return props.onSearchChange(text)
      setSearch(text)
      pages.toFirst()
    },

    ranges,
    narrow(next: DateRanges) {
      setRanges(next)
      pages.toFirst()
    },

    /** The table's own sort, which the headings show. */
    ownSort,
    sortBy(key: string | null) {
      setSort(key)
      pages.toFirst()
    },
  }
}

export type TableState<Row> = ReturnType<typeof useTableState<Row>>
