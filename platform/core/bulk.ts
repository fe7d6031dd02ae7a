import * as z from 'zod/mini'
import type { BulkCells, BulkCreateResult } from '@/data/bulk/bulk-entry'
import type { Call } from './call'
import { checkPhones } from './phone'
import { invalid, Refusal, wrongField } from './refusal'
import * as s from './shape'
import { whole } from './whole'

const rowsBody = s.body<{ rows: BulkCells[] }>({ rows: s.list(z.record(z.string(), z.unknown(), 'Send rows.')) })

/**
 * Makes a record of each row. A refused row says what is wrong with it, and leaves nothing behind but the other rows.
 * A row that comes again with its `request_key` counts as created, unless it has been changed since.
 */
export function makeEach(call: Call, make: (row: BulkCells) => unknown, most = Infinity): BulkCreateResult {
  const { shop } = call
  const { rows } = call.read(rowsBody)
  if (rows.length > most) throw wrongField('rows', `Send at most ${most} rows at once.`)
  const made = shop.value('made-rows', () => new Map<unknown, string>())
  const makeOnce = ({ request_key: key, ...row }: BulkCells) => {
    const text = JSON.stringify(row)
    if (!made.has(key)) {
      checkPhones(row)
      make(row)
    } else if (made.get(key) !== text) {
      throw invalid('This was created before you changed it. Make the change there, and remove this row.')
    }
    if (key) made.set(key, text)
  }

  const result: BulkCreateResult = { created: [], errors: [] }
  // In a large shop, to be able to take rows back costs more than to make them. So they are made together up to one that
  // is refused, then once more without it.
  for (let start = 0, at = 0; start < rows.length; start = at) {
    const makeFrom = (end: number) => {
      for (at = start; at < end; at += 1) makeOnce(rows[at])
    }
    let refusal: Refusal | undefined
    try {
      whole(shop.world, () => makeFrom(rows.length))
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      refusal = error
      makeFrom(at)
    }
    for (let row_index = start; row_index < at; row_index += 1) result.created.push({ row_index })
    if (!refusal) break
    for (const [field, [message]] of Object.entries(refusal.errors ?? { general: [refusal.message] })) {
      result.errors.push({ row_index: at, field, message })
    }
    at += 1
  }
  return result
}
