import type { BulkCells, BulkColumn } from '@/data/bulk-entry'
import { filledRows, readCells } from '@/ui/import/cells'

/** The columns that the first row names, if it is a head and not data: then every caption is a column's. */
function readHead(row: string[], columns: BulkColumn[]) {
  const names = new Map(columns.flatMap(({ key, label }) => [key, label].map((name) => [name.toLowerCase(), key])))
  const captions = row.filter((caption) => caption !== '')
  if (!captions.every((caption) => names.has(caption.toLowerCase()))) return undefined
  return row.map((caption) => names.get(caption.toLowerCase()))
}

/** Reads a table by the captions of its first row or, where it has none, by the order of the columns. */
export function parseRows(table: string[][], columns: BulkColumn[]): BulkCells[] {
  const rows = filledRows(table)
  if (rows.length === 0) return []
  const head = readHead(rows[0], columns)
  const keys = head ?? columns.map(({ key }) => key)
  return rows
    .slice(head ? 1 : 0)
    .map((row) => Object.fromEntries(keys.flatMap((key, at) => (key ? [[key, row[at] ?? '']] : []))))
}

export const parseDelimitedText = (text: string, columns: BulkColumn[]) => parseRows(readCells(text), columns)
