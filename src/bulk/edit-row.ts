import type { BulkCells, BulkColumn } from '@/data/bulk/bulk-entry'
import type { BulkRow } from './bulk-row'
import { validateCell, validateLines, validateVariants } from './validation'

/** Whether an error belongs to a list that is checked as a whole at every edit. */
const isOfList = (key: string, columns: BulkColumn[]) =>
  /^variants(\.\d+\.(?!sku$).+)?$/.test(key) ||
  columns.some((column) => column.type === 'lines' && key.startsWith(`${column.key}.`))

/**
 * The row with some cells changed. It checks these cells, and those whose rules look at others. What the server said
 * of the rest stays.
 */
export function editRow(row: BulkRow, changes: BulkCells, columns: BulkColumn[]): BulkRow {
  const cells = { ...row.cells, ...changes }
  const errors = Object.fromEntries(
    Object.entries(row.errors).filter(([key]) => !(key in changes) && !isOfList(key, columns)),
  )
  for (const column of columns) {
    const { key, requiredUnless, check } = column
    if (!(key in changes) && !requiredUnless && !check) continue
    const message = validateCell(column, cells[key], cells)
    if (message) errors[key] = message
    else delete errors[key]
  }
  const aiFixed = Object.fromEntries(Object.entries(row.aiFixed ?? {}).filter(([key]) => !(key in changes)))
  return {
    ...row,
    cells,
    aiFixed,
    isSeenByAi: false,
    mayBeTitle: undefined,
    errors: { ...errors, ...validateVariants(cells), ...validateLines(columns, cells) },
  }
}
