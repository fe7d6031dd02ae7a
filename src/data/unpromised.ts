import type { List, One } from './query'

/** What a change answers where the server may say no more than that it was carried out. */
export type Unpromised<Row> = Partial<One<Row>> | null

/**
 * The record that was just made: as answered, else the newest in its list that is like it. Null where that can't be read,
 * which is no failure, since the record was made all the same.
 */
export async function findMade<Row extends { id: number }>(
  answer: Unpromised<Row>,
  readList: () => Promise<List<Row>>,
  isLike: (row: Row) => boolean,
) {
  if (answer?.data?.id) return answer.data
  const rows = await readList().then(
    ({ data }) => data.filter(isLike),
    () => [],
  )
  return rows.reduce<Row | null>((newest, row) => (newest && newest.id > row.id ? newest : row), null)
}
