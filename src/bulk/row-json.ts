import type { BulkColumn } from '@/data/bulk/bulk-entry'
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

/** How many cells two rows share. */
const likeness = (one: BulkRow, other: BulkRow, columns: BulkColumn[]) =>
  filedColumns(columns).filter(({ key }) => toJson(one.cells[key] ?? '') === toJson(other.cells[key] ?? '')).length

/**
 * Puts the rows of an edited text in the place of those before it. Rows that read as before stay the same rows. The
 * others take over the ids that are left, by which the server knows what it has created already: first those of rows
 * that were sent, each for the row that is most like it.
 */
export function keepIds(read: BulkRow[], before: BulkRow[], columns: BulkColumn[]): BulkRow[] {
  const former = [...before].sort((one, other) => Number(other.isSent ?? false) - Number(one.isSent ?? false))
  const byText = new Map<string, BulkRow[]>()
  for (const row of former) {
    const text = rowsToJson([row], columns)
    const alike = byText.get(text)
    if (alike) alike.push(row)
    else byText.set(text, [row])
  }
  const rows = read.map((row) => {
    const same = byText.get(rowsToJson([row], columns))?.shift()
    // A row that failed as a whole can be sent again once somebody has been here.
    return same?.errors.general ? { ...same, errors: row.errors, conflicts: {} } : (same ?? row)
  })
  const kept = new Set(rows.map((row) => row.id))
  const open = rows.flatMap((row, at) => (row === read[at] ? [at] : []))
  for (const row of former) {
    if (kept.has(row.id) || open.length === 0) continue
    const likes = row.isSent ? open.map((at) => likeness(rows[at], row, columns)) : []
    const [at] = open.splice(Math.max(0, likes.indexOf(Math.max(...likes))), 1)
    rows[at] = { ...rows[at], id: row.id, isSent: row.isSent }
  }
  return rows
}
