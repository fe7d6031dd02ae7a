import { get } from '@/lib/api'
import type { List } from './query'

/**
 * A row as it is stored by now. A change that sends the whole row reads it anew before that: an older copy would bring
 * back what somebody has changed meanwhile.
 */
export const latest = async <Row extends { id: number }>(path: string, row: Row) =>
  (await get<List<Row>>(path)).data.find(({ id }) => id === row.id) ?? row
