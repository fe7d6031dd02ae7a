import type { BulkColumn } from '@/data/bulk-entry'
import type { BulkKind, BulkRow } from './bulk-row'
import { readRow, readValue } from './import-rows'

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

/** The rows of a JSON list; nothing when the text is none. */
export function rowsFromJson(text: string, kind: BulkKind): BulkRow[] | undefined {
  let list: unknown
  try {
    list = JSON.parse(text)
  } catch {
    return undefined
  }
  if (!Array.isArray(list)) return undefined
  return list.map((entry) => {
    const cells = kind.columns.map((column) => [
      column.key,
      column.internalOnly ? '' : readValue(column, asCell(entry?.[jsonName(column)])),
    ])
    return readRow(Object.fromEntries(cells), kind)
  })
}

/** Gives rows that read as before their ids back, by which the server knows what it has created already. */
export function keepIds(read: BulkRow[], before: BulkRow[], columns: BulkColumn[]): BulkRow[] {
  const known = new Map(before.map((row) => [rowsToJson([row], columns), row]))
  return read.map((row) => {
    const text = rowsToJson([row], columns)
    const same = known.get(text)
    known.delete(text)
    return same ? { ...row, id: same.id, isSent: same.isSent } : row
  })
}
