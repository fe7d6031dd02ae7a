import type { BulkCells, BulkColumn } from '@/data/bulk-entry'

/** Stands for a line break inside a cell until the lines are told apart. */
const BREAK = '\u2028'
/** A cell in quotes, from one cell's edge to another's. It may run over several lines, and doubles its own quotes. */
const QUOTED_CELL = /(^|[\t,\n])("[^"]*(?:""[^"]*)*")(?=[\t,\n]|$)/g

function readCsvLine(line: string) {
  const cells = ['']
  let quoted = false
  for (let at = 0; at < line.length; at += 1) {
    const sign = line[at]
    if (quoted && sign === '"' && line[at + 1] === '"') at += 1
    else if (sign === '"') {
      quoted = !quoted
      continue
    } else if (sign === ',' && !quoted) {
      cells.push('')
      continue
    }
    cells[cells.length - 1] += sign
  }
  return cells
}

/** Spreadsheets quote a cell between tabs only for what it holds: several lines or, in files, commas and quotes. */
const NEEDS_QUOTES = /^"(?=.*([,\u2028]|""))([^"]|"")*"$/s

const readTabLine = (line: string) =>
  line.split('\t').map((cell) => (NEEDS_QUOTES.test(cell) ? cell.slice(1, -1).replaceAll('""', '"') : cell))

/** The cells of a text that was copied from a spreadsheet, or comes from a file with commas. */
function readCells(text: string): string[][] {
  const lines = text
    .replace(/\r\n?/g, '\n')
    .replace(QUOTED_CELL, (_, edge: string, cell: string) => edge + cell.replaceAll('\n', BREAK))
    .split('\n')
  return lines.map((line) => (line.includes('\t') ? readTabLine(line) : readCsvLine(line)))
}

// Cells to values

const onOneLine = (text: string) => text.trim().replace(/\s*[\n\r\u2028]\s*/g, ' ')

/** The columns that the first row names, if it is a head and not data: then every caption is a column's. */
function readHead(row: string[], columns: BulkColumn[]) {
  const names = new Map(columns.flatMap(({ key, label }) => [key, label].map((name) => [name.toLowerCase(), key])))
  const captions = row.filter((caption) => caption !== '')
  if (!captions.every((caption) => names.has(caption.toLowerCase()))) return undefined
  return row.map((caption) => names.get(caption.toLowerCase()))
}

/** Reads a table by the captions of its first row or, where it has none, by the order of the columns. */
export function parseRows(table: string[][], columns: BulkColumn[]): BulkCells[] {
  const rows = table.map((row) => row.map(onOneLine)).filter((row) => row.some((cell) => cell !== ''))
  if (rows.length === 0) return []
  const head = readHead(rows[0], columns)
  const keys = head ?? columns.map(({ key }) => key)
  return rows
    .slice(head ? 1 : 0)
    .map((row) => Object.fromEntries(keys.flatMap((key, at) => (key ? [[key, row[at] ?? '']] : []))))
}

export const parseDelimitedText = (text: string, columns: BulkColumn[]) => parseRows(readCells(text), columns)
