import { type QueryKey, useQuery } from '@tanstack/react-query'
import { get } from '@/lib/api'
import { type Paged, queryString } from './query'

/**
 * A row as it is stored by now. A change that sends the whole row reads it anew before that: an older copy would bring
 * back what somebody has changed meanwhile. Where the list comes in pages, they are gone through until the row turns up.
 */
export async function latest<Row extends { id: number }>(path: string, row: Row, filters: object = {}) {
  for (let page = 1, pages = 1; page <= pages; page++) {
    const query = queryString({ ...filters, page: page > 1 && page })
    const { data, meta } = await get<Pick<Paged<Row>, 'data'> & Partial<Paged<Row>>>(`${path}${query}`)
    const found = data.find(({ id }) => id === row.id)
    if (found) return found
    pages = meta?.last_page ?? 1
  }
  return row
}

/**
 * The same as a query, for a form over a row of a paged or searched list: the row may have gone from the page on screen.
 * It reads when it is asked to.
 */
export const useLatest = <Row extends { id: number }>(
  list: QueryKey,
  row: Row | undefined,
  read: (row: Row) => Promise<Row>,
) =>
  useQuery({
    queryKey: [...list, 'latest', row?.id],
    queryFn: async () => ({ data: row ? [await read(row)] : [] }),
    enabled: false,
    gcTime: 0,
  })
