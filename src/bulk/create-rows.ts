import type { BulkConfig, BulkCreateResult, BulkRowError } from '@/data/bulk/bulk-entry'
import { tellFailure } from '@/data/lost-answer'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { type BulkKind, type BulkRow, hasData, hasErrors, isFilledRow } from './bulk-row'
import { mergeCells, mergeErrors } from './merge-row'
import type { RowStore } from './row-store'
import { validateRow } from './validation'

const errorsOf = (errors: BulkRowError[], index: number) =>
  Object.fromEntries(errors.filter((error) => error.row_index === index).map(({ field, message }) => [field, message]))

/** Lets the configuration work on the rows first. Answers those that can be sent, as they are by then. */
async function prepare(store: RowStore, ready: BulkRow[], { prepareRows }: BulkConfig) {
  const positions = new Map(ready.map((row, index) => [row.id, index]))
  if (prepareRows) {
    const cells = ready.map((row) => row.cells)
    const prepared = await prepareRows(cells, store.tellProgress)
    store.change((rows) =>
      rows.map((row) => {
        const index = positions.get(row.id)
        if (index === undefined) return row
        return {
          ...row,
          cells: mergeCells(row, ready[index], prepared.rows[index] ?? cells[index]),
          errors: mergeErrors(row, ready[index], errorsOf(prepared.errors, index)),
        }
      }),
    )
  }
  return store.read().rows.filter((row) => positions.has(row.id) && !hasErrors(row))
}

/** The rows after the server's answer: without the created ones, and with what is wrong with the others. */
function settle(rows: BulkRow[], sent: BulkRow[], { created, errors }: BulkCreateResult, kind: BulkKind) {
  const isCreated = new Set(created.map((entry) => sent[entry.row_index]?.id))
  const refused = new Map(sent.map((row, index) => [row.id, { row, errors: errorsOf(errors, index) }]))
  return rows
    .filter((row) => !isCreated.has(row.id))
    .map((row) => {
      const answer = refused.get(row.id)
      if (answer) {
        const isSent = 'general' in answer.errors
        return { ...row, isSent, errors: mergeErrors(row, answer.row, answer.errors) }
      }
      // A product with data but no name was never sent, and now says what it lacks.
      const lacksName = hasData(row, kind) && !isFilledRow(row, kind)
      return lacksName ? { ...row, errors: validateRow(row.cells, kind.columns) } : row
    })
}

/**
 * Creates the rows without faults. Created ones leave the grid; the others stay with what the server said of them, and
 * so does whatever was typed, added or removed meanwhile. Answers whether nothing is left to do.
 */
export async function createRows(store: RowStore, config: BulkConfig): Promise<boolean> {
  const { kind } = store
  const { rows } = store.read()
  const filled = rows.filter((row) => isFilledRow(row, kind))
  const ready = filled.filter((row) => !hasErrors(row))
  if (ready.length === 0) {
    const problem = 'Every row still needs fixes — correct at least one before creating.'
    toast.error(filled.length === 0 ? 'Add at least one row' : problem)
    return false
  }
  const label = config.entityLabel.toLowerCase()
  const blank = new Set(rows.filter((row) => !hasData(row, kind)).map((row) => row.id))

  return store.whileCreating(async () => {
    try {
      const sent = await prepare(store, ready, config)
      if (sent.length === 0) {
        toast.error('No row could be prepared for creating — every one still needs a fix.')
        return false
      }
      const ids = new Set(sent.map((row) => row.id))
      store.change((latest) => latest.map((row) => (ids.has(row.id) ? { ...row, isSent: true } : row)))
      // The page may be closed before the answer comes.
      store.writeDraft()
      const result = await config.bulkCreate(sent.map(({ id, cells }) => ({ ...cells, request_key: id })))
      store.change((latest) =>
        settle(latest, sent, result, kind).filter((row) => !blank.has(row.id) || hasData(row, kind)),
      )

      const created = result.created.length
      const left = store.read().rows.filter((row) => hasData(row, kind)).length
      const kept = left > 0 ? ` — ${left} left in the grid to fix` : ''
      const text = `${created} of ${countOf(filled.length, label)} created${kept}`
      toast[created > 0 ? 'success' : 'error'](text, { description: result.note })
      if (left === 0) store.reset()
      return left === 0
    } catch (error) {
      tellFailure(error, `Failed to create ${label}s`)
      return false
    } finally {
      store.writeDraft()
    }
  })
}
