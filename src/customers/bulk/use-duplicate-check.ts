/*
 * Compares the filled rows after each render with the list checked last, cell object by cell
 * object, and has a changed list checked after a pause. The list in the ref also tells whether an
 * answer is still wanted.
 */
import { useEffect, useRef } from 'react'
import type { BulkCells, BulkConfig } from '@/data/bulk-entry'
import { type BulkRow, isFilledRow } from './bulk-row'
import { markDuplicates } from './duplicates'
import type { RowStore } from './row-store'

const DELAY = 500

const isSameList = (one: unknown[], other: unknown[]) =>
  one.length === other.length && one.every((item, at) => item === other[at])

/** Half a second after the last change, marks the values that stand in the grid twice or are taken on the server. */
export function useDuplicateCheck(store: RowStore, rows: BulkRow[], bulkCheck: BulkConfig['bulkCheck']) {
  const checked = useRef<BulkCells[]>([])
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const check = async (cells: BulkCells[]) => {
    // A failed or absent server check gives undefined, and the rows are marked all the same.
    const answer = await bulkCheck?.(cells).catch(() => undefined)
    // An answer to an older list is dropped.
    if (checked.current === cells) store.change((latest) => markDuplicates(latest, store.kind, answer))
  }

  useEffect(() => {
    const cells = rows.filter((row) => isFilledRow(row, store.kind)).map((row) => row.cells)
    if (isSameList(cells, checked.current)) return
    checked.current = cells
    clearTimeout(timer.current)
    if (cells.length > 0) timer.current = setTimeout(check, DELAY, cells)
  })

  useEffect(
    () => () => {
      clearTimeout(timer.current)
      // Also makes a pending answer miss its list.
      checked.current = []
    },
    [],
  )
}
