import type { BulkCells, BulkCreateResult } from '@/data/bulk-entry'
import { Refusal } from '../core/refusal'

/** Makes a record of each row. A refused row says what is wrong with it, and leaves the others alone. */
export function makeEach(rows: BulkCells[], make: (row: BulkCells) => unknown): BulkCreateResult {
  const result: BulkCreateResult = { created: [], errors: [] }
  for (const [row_index, row] of rows.entries()) {
    try {
      make(row)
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
