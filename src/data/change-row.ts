import type { QueryClient, QueryKey } from '@tanstack/react-query'
import type { List } from './query'

/** Writes what was stored into a cached list, so that a switch moves at once, not when the list has come back. */
export const changeRow = <Row>(
  cache: QueryClient,
  list: QueryKey,
  isRow: (row: Row) => boolean,
  changes: Partial<Row>,
) =>
  cache.setQueryData<List<Row>>(
    list,
    (now) => now && { ...now, data: now.data.map((row) => (isRow(row) ? { ...row, ...changes } : row)) },
  )
