import type { BulkCells, BulkCreateResult } from '@/data/bulk/bulk-entry'
import type { Call } from './call'
import { checkPhones } from './phone'
import { invalid, Refusal } from './refusal'
import { whole } from './whole'

/**
 * Makes a record of each row. A refused row says what is wrong with it, and leaves nothing behind but the other rows.
 * A row that comes again with its `request_key` counts as created, unless it has been changed since.
 */
export function makeEach({ shop, body }: Call, make: (row: BulkCells) => unknown): BulkCreateResult {
  const made = shop.value('made-rows', () => new Map<unknown, string>())
  const rows: BulkCells[] = body.rows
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

  // In a large shop, to be able to take a row back costs more than to make it. Mostly none is refused.
  try {
    whole(shop.world, () => rows.forEach(makeOnce))
    return { created: rows.map((_, row_index) => ({ row_index })), errors: [] }
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
  const result: BulkCreateResult = { created: [], errors: [] }
  for (const [row_index, row] of rows.entries()) {
    try {
      whole(shop.world, () => makeOnce(row))
      result.created.push({ row_index })
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      for (const [field, [message]] of Object.entries(error.errors ?? { general: [error.message] })) {
        result.errors.push({ row_index, field, message })
      }
    }
  }
  return result
}
