import { useEffect, useRef } from 'react'
import type { BulkCells, BulkConfig } from '@/data/bulk/bulk-entry'
import { isFilledRow } from './bulk-row'
import { markDuplicates } from './duplicates'
import type { RowStore } from './row-store'

const DELAY = 500

const isSameList = (one: unknown[], other: unknown[]) =>
  one.length === other.length && one.every((item, at) => item === other[at])

/** Half a second after the last change, marks the values that stand in the grid twice or are taken on the server. */
export function useDuplicateCheck(store: RowStore, bulkCheck: BulkConfig['bulkCheck']) {
  const ask = useRef(bulkCheck)
  ask.current = bulkCheck

  useEffect(() => {
    let checked: BulkCells[] = []
    let timer: ReturnType<typeof setTimeout>

    const check = async (cells: BulkCells[]) => {
      const answer = await ask.current?.(cells).catch(() => undefined)
      if (checked === cells) store.change((latest) => markDuplicates(latest, store.kind, answer))
    }
    const schedule = () => {
      const { rows, isCreating } = store.read()
      // What is being created would count as taken.
      if (isCreating) return
      const filled = rows.filter((row) => isFilledRow(row, store.kind))
      const cells = filled.map((row) => row.cells)
      if (isSameList(cells, checked)) return
      checked = cells
      clearTimeout(timer)
      if (cells.length > 0) timer = setTimeout(check, DELAY, cells)
    }
    const stop = store.subscribe(schedule)
    return () => {
      stop()
      clearTimeout(timer)
      checked = []
    }
  }, [store])
}
