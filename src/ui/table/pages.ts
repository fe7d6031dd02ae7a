import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type Item, isSameList } from './rows'
import type { DataTableProps } from './table-props'

const FIRST_SIZE = 20

interface Rows<Row> {
  /** Every given row, in the order given. */
  items: Item<Row>[]
  /** The rows to page through. */
  sorted: Item<Row>[]
  /** No answer is there to count from. */
  isWaiting: boolean
  /** The rows are still those of the page or filter before. */
  isBehind: boolean
}

/** The open page, and how to turn it: by the table itself, or by the server with `manualPagination`. */
export function usePages<Row>(
  { manualPagination: server }: DataTableProps<Row>,
  { items, sorted, isWaiting, isBehind }: Rows<Row>,
  onTurn: () => void,
) {
  const [place, setPlace] = useState({ index: 0, size: FIRST_SIZE })
  const counts = useServerCounts(server, isWaiting)

  const size = server?.pageSize ?? place.size
  const count = Math.max(1, server ? counts.pageCount : Math.ceil(sorted.length / size))
  const index = server?.pageIndex ?? Math.min(place.index, count - 1)
  const rows = server ? sorted : sorted.slice(index * size, (index + 1) * size)
  const total = server ? counts.totalCount : sorted.length
  const before = useRowsBefore(index * size, server !== undefined && isBehind)
  const end = before + (server && !isWaiting ? items.length : size)

  const toFirst = () => setPlace((now) => (now.index ? { ...now, index: 0 } : now))
  useNewList(items, rows, toFirst)

  // The last page may have lost its rows: they were deleted, or moved on to another status.
  const isPastEnd = server !== undefined && !isWaiting && index > 0 && index >= count
  useEffect(() => {
    if (isPastEnd) server?.onPageChange(count - 1)
  }, [isPastEnd, server, count])

  return {
    index,
    size,
    count,
    total,
    /** How many rows come before the first on the page. */
    before,
    /** The number of the last row on the page. */
    last: Math.min(total, end),
    rows,
    /** The rows of all pages, as far as they are here. */
    all: sorted,
    isPastEnd,
    toFirst,
    turnTo(next: number) {
      if (next === index) return
      if (!server) return setPlace({ index: next, size })
      onTurn()
      server.onPageChange(next)
    },
    resize(next: number) {
      // The first row in view stays in view.
      if (!server) return setPlace({ index: Math.floor((index * size) / next), size: next })
      onTurn()
      server.onPageSizeChange?.(next)
    },
  }
}

/** The server's counts. While another page loads the last ones stay, so that the page navigation stands still. */
function useServerCounts(server: DataTableProps<never>['manualPagination'], isWaiting: boolean) {
  const [known, setKnown] = useState({ pageCount: 1, totalCount: 0 })
  if (!server || isWaiting) return known
  const { pageCount, totalCount } = server
  if (pageCount !== known.pageCount || totalCount !== known.totalCount) setKnown({ pageCount, totalCount })
  return server
}

/** Rows keep their numbers until those of another page have come. */
function useRowsBefore(count: number, isBehind: boolean) {
  const [known, setKnown] = useState(count)
  if (isBehind) return known
  if (count !== known) setKnown(count)
  return count
}

/** Tells when the rows are no longer the list that the user is paging through. */
function useNewList<Row>(items: Item<Row>[], open: Item<Row>[], onNewList: () => void) {
  const last = useRef({ items, open })
  useLayoutEffect(() => {
    const { items: before, open: inView } = last.current
    last.current = { items, open }
    if (before !== items && !isSameList(before, items, inView)) onNewList()
  })
}
