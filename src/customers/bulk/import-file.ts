import { toast } from 'sonner'
import type { BulkCells, BulkColumn } from '@/data/bulk-entry'
import { countOf } from '@/ui/format'
import { loadSpreadsheetReader } from '@/ui/loaders'
import type { BulkKind } from './bulk-row'
import { parseDelimitedText, parseRows } from './read-table'
import { rowsFromJson } from './row-json'

/** Spreadsheets keep times without a zone, which the reader gives as if they were UTC. */
const cellText = (value: unknown) => (value instanceof Date ? value.toISOString().slice(0, 10) : String(value ?? ''))

/** The cells of a workbook's first sheet. Formulas stand for their results. */
async function readWorkbook(file: File) {
  const { read, utils } = await loadSpreadsheetReader()
  // A sheet that was coloured to its edge claims a million rows: only its cells tell how large it is.
  const { SheetNames, Sheets } = read(await file.arrayBuffer(), { cellDates: true, UTC: true, nodim: true })
  if (SheetNames.length === 0) return []
  const rows = utils.sheet_to_json<unknown[]>(Sheets[SheetNames[0]], { header: 1, blankrows: false, UTC: true })
  return rows.map((row) => Array.from(row, cellText))
}

/**
 * Spreadsheet programs write their text files with Bengali letters in two bytes each, and say so at the start. Their
 * plain CSV files have the letters of Windows: "Cox’s Bazar" is no UTF-8 there.
 */
async function readText(file: File) {
  const bytes = new Uint8Array(await file.arrayBuffer())
  if (bytes[0] === 0xff && bytes[1] === 0xfe) return new TextDecoder('utf-16le').decode(bytes)
  if (bytes.includes(0)) throw new Error('This is no text, whatever its name says.')
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return new TextDecoder('windows-1252').decode(bytes)
  }
}

/** The rows of a workbook, or of a text with commas or tabs. */
export const readSpreadsheetFile = async (file: File, columns: BulkColumn[]) =>
  /\.xlsx?$/i.test(file.name)
    ? parseRows(await readWorkbook(file), columns)
    : parseDelimitedText(await readText(file), columns)

const readRows = async (file: File, kind: BulkKind) =>
  /\.json$/i.test(file.name)
    ? rowsFromJson(await readText(file), kind)?.map((row) => row.cells)
    : readSpreadsheetFile(file, kind.columns)

/** The rows of a chosen file. Says what came of it; answers nothing when there is nothing to import. */
export async function importFile(file: File, kind: BulkKind): Promise<BulkCells[] | undefined> {
  try {
    const rows = await readRows(file, kind)
    if (!rows) {
      toast.error('Invalid JSON — expected an array of row objects. See the Import Guideline for the format.')
    } else if (rows.length === 0) {
      toast.error('No rows found in that file — is it empty?')
    } else {
      toast.success(`${countOf(rows.length, 'row')} imported — review the issues flagged below before creating.`)
      return rows
    }
  } catch {
    toast.error(`Could not read ${file.name}. Use a .xlsx, .csv or .json file, or download an example below.`)
  }
}
