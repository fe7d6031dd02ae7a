import { type BulkCells, type BulkColumn, useRepairRows } from '@/data/bulk/bulk-entry'
import { errorText } from '@/lib/api'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { type BulkRow, hasErrors } from './bulk-row'
import { saysTaken } from './duplicates'
import { readValue } from './import-rows'
import { mergeCells } from './merge-row'
import type { RowStore } from './row-store'
import { SHORTENED, validateRow } from './validation'

const MOST_ROWS = 50

const canRepair = ({ type = 'text', internalOnly }: BulkColumn) =>
  !internalOnly && !['location', 'hidden', 'lines'].includes(type)

/** Free codes and lost digits are nothing that the AI could know. */
const isMendable = (message?: string) => message !== undefined && message !== SHORTENED && !saysTaken(message)

/** Whether the AI could mend the row: something is wrong in a cell that it is shown, and it hasn't tried yet. */
export const isRepairable = ({ errors, isSeenByAi, mayBeTitle }: BulkRow, columns: BulkColumn[]) =>
  !isSeenByAi && !mayBeTitle && columns.some((column) => canRepair(column) && isMendable(errors[column.key]))

const describe = ({ key, label, type = 'text', required = false, options }: BulkColumn) => ({
  key,
  label,
  type,
  required,
  options: options?.map(({ value }) => value),
})

/** The row with the AI's cells, tested afresh. It marks each cell that now holds something else. */
function repairRow(row: BulkRow, sent: BulkRow, answered: BulkCells, columns: BulkColumn[]): BulkRow {
  const read = ([key, value]: [string, unknown]) => {
    const column = columns.find((one) => one.key === key)
    return [key, column ? readValue(column, value) : value]
  }
  const known = Object.entries(answered).filter(([key]) => !(key in sent.errors) || isMendable(sent.errors[key]))
  const cells = mergeCells(row, sent, Object.fromEntries(known.map(read)))
  const changed = Object.keys(answered).filter((key) => String(cells[key] ?? '') !== String(row.cells[key] ?? ''))
  const aiFixed = Object.fromEntries(changed.map((key) => [key, true as const]))
  return { ...row, cells, errors: validateRow(cells, columns), conflicts: {}, aiFixed }
}

/** Sends the rows with faults to the AI, and puts back what it mended for the user to look at. */
export function useAiRepair(store: RowStore) {
  const repair = useRepairRows()
  const { entityLabel, columns } = store.kind

  const repairWithAi = async () => {
    const repairable = columns.filter(canRepair)
    const sent = store
      .read()
      .rows.map((row, index) => ({ row, index }))
      .filter(({ row }) => isRepairable(row, columns))
      .slice(0, MOST_ROWS)
    if (sent.length === 0) return
    try {
      const { rows: answers } = await repair.mutateAsync({
        entity: entityLabel.toLowerCase(),
        columns: repairable.map(describe),
        rows: sent.map(({ row, index }) => ({
          index,
          cells: Object.fromEntries(repairable.map(({ key }) => [key, row.cells[key] ?? ''])),
          errors: row.errors,
        })),
      })
      // The page was left: its rows are a draft by now.
      if (!store.isOpen) return
      const cellsOf = new Map(answers.map(({ index, cells }) => [index, cells]))
      const before = new Map(sent.map(({ row, index }) => [row.id, { row, answered: cellsOf.get(index) }]))
      let fixed = 0
      store.change((rows) =>
        rows.map((row) => {
          const { row: asSent, answered } = before.get(row.id) ?? {}
          if (!asSent) return row
          const seen = { ...row, isSeenByAi: row.cells === asSent.cells }
          if (!answered) return seen
          const repaired = repairRow(seen, asSent, answered, columns)
          if (!hasErrors(repaired)) fixed += 1
          return repaired
        }),
      )
      if (answers.length === 0) {
        return void toast.error('The AI could not repair those rows — fix them by hand.')
      }
      const text = `${fixed} of ${countOf(sent.length, 'row')} fixed — review before creating.`
      toast[fixed > 0 ? 'success' : 'warning'](text)
    } catch (error) {
      toast.error(errorText(error, 'The AI repair failed.'))
    }
  }
  return { repairWithAi, isRepairing: repair.isPending }
}
