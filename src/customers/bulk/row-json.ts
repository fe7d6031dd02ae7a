import type { BulkCells, BulkColumn } from '@/data/bulk-entry'
import type { BulkRow } from './bulk-row'
import { readValue } from './import-rows'

export const jsonName = ({ key, jsonKey = key }: BulkColumn) => jsonKey

/** The columns that stand in files, in the JSON view and in the guideline. */
export const filedColumns = (columns: BulkColumn[]) => columns.filter((column) => !column.internalOnly)

export const toJson = (value: unknown) => JSON.stringify(value, null, 2)

export const rowsToJson = (rows: BulkRow[], columns: BulkColumn[]) =>
  toJson(
    rows.map(({ cells }) =>
      Object.fromEntries(filedColumns(columns).map((column) => [jsonName(column), cells[column.key] ?? ''])),
    ),
  )

/** Numbers stay texts in the grid, as they are typed. */
const asCell = (value: unknown) => (typeof value === 'number' ? String(value) : value)

/** The cells of a JSON list of rows; nothing when the text is none. */
export function readJson(text: string, columns: BulkColumn[]): BulkCells[] | undefined {
  let list: unknown
  try {
    list = JSON.parse(text)
  } catch {
    return undefined
  }
  if (!Array.isArray(list)) return undefined
  return list.map((entry) =>
    Object.fromEntries(
      columns.map((column) => [
        column.key,
        column.internalOnly ? '' : readValue(column, asCell(entry?.[jsonName(column)])),
      ]),
    ),
  )
}
