import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { isWorkbook, readText, readWorkbook } from '@/ui/import/table-file'
import type { BulkKind } from './bulk-row'
import { type ImportedRow, type ImportedTable, parseDelimitedText, parseRows, unreadNote } from './read-table'
import { rowsFromJson } from './row-json'

/** The rows of a workbook's first sheet, or of a text with commas, semicolons or tabs. */
async function readSpreadsheetFile(file: File, columns: BulkColumn[]): Promise<ImportedTable> {
  if (!(await isWorkbook(file))) return parseDelimitedText(await readText(file), columns)
  const { rows = [], others = [] } = (await readWorkbook(file)) ?? {}
  const table = parseRows(rows, columns)
  return { ...table, unread: [...table.unread, ...others.map((name) => `sheet “${name}”`)] }
}

async function readTable(file: File, kind: BulkKind): Promise<ImportedTable | undefined> {
  if (!/\.json$/i.test(file.name)) return readSpreadsheetFile(file, kind.columns)
  const rows = rowsFromJson(await readText(file), kind)
  return rows && { rows: rows.map((row) => row.cells), unread: [], hasCaptions: true }
}

/** The rows of a chosen file. Says what came of it; answers nothing when there is nothing to import. */
export async function importFile(file: File, kind: BulkKind): Promise<ImportedRow[] | undefined> {
  try {
    const table = await readTable(file, kind)
    if (!table) {
      toast.error('Invalid JSON — expected an array of row objects. See the Import Guideline for the format.')
    } else if (table.rows.length === 0) {
      toast.error('No rows found in that file — is it empty?', unreadNote(table))
    } else {
      const text = `${countOf(table.rows.length, 'row')} imported — review the issues flagged below before creating.`
      toast.success(text, unreadNote(table))
      return table.rows
    }
  } catch {
    toast.error(`Could not read ${file.name}. Use a .xlsx, .csv or .json file, or download an example below.`)
  }
}
