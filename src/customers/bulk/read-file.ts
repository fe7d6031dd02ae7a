import { toast } from 'sonner'
import type { BulkCells, BulkColumn } from '@/data/bulk-entry'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { readCells, readTable } from './read-table'
import { readJson } from './row-json'

/** Spreadsheets keep times without a zone, which the reader gives as if they were UTC. */
const cellText = (value: unknown) => (value instanceof Date ? value.toISOString().slice(0, 10) : String(value ?? ''))

/** The cells of a workbook's first sheet. Formulas stand for their results. */
async function readWorkbook(file: File) {
  const { read, utils } = await loadSpreadsheetReader()
  const { SheetNames, Sheets } = read(await file.arrayBuffer(), { cellDates: true, UTC: true })
  if (SheetNames.length === 0) return []
  const rows = utils.sheet_to_json<unknown[]>(Sheets[SheetNames[0]], { header: 1, blankrows: false, UTC: true })
  return rows.map((row) => Array.from(row, cellText))
}

/** Spreadsheet programs write their text files with Bengali letters in two bytes each, and say so at the start. */
async function readText(file: File) {
  const bytes = new Uint8Array(await file.arrayBuffer())
  const isWide = bytes[0] === 0xff && bytes[1] === 0xfe
  return new TextDecoder(isWide ? 'utf-16le' : 'utf-8').decode(bytes)
}

async function readRows(file: File, columns: BulkColumn[]) {
  if (/\.xlsx?$/i.test(file.name)) return readTable(await readWorkbook(file), columns)
  const text = await readText(file)
  return /\.json$/i.test(file.name) ? readJson(text, columns) : readTable(readCells(text), columns)
}

/** The rows of a chosen file. Says what came of it; answers nothing when there is nothing to import. */
export async function readFile(file: File, columns: BulkColumn[]): Promise<BulkCells[] | undefined> {
  try {
    const rows = await readRows(file, columns)
    if (!rows) {
      toast.error('Invalid JSON — expected an array of row objects. See the Import Guideline for the format.')
    } else if (rows.length === 0) {
      toast.error('No rows found in that file — is it empty?')
    } else {
      const plural = rows.length === 1 ? '' : 's'
      toast.success(`${rows.length} row${plural} imported — review the issues flagged below before creating.`)
      return rows
    }
  } catch {
    toast.error(`Could not read ${file.name}. Use a .xlsx, .csv or .json file, or download an example below.`)
  }
}
