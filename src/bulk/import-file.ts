import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { toast } from '@/lib/toast'
import { countOf } from '@/ui/format'
import { isWorkbook, readText, readWorkbook } from '@/ui/import/table-file'
import type { BulkKind } from './bulk-row'
import { type ImportedRow, type ImportedTable, parseDelimitedText, parseRows, unreadText } from './read-table'
import { rowsFromJson } from './row-json'

/** The rows of a workbook, or of a text with commas, semicolons or tabs. */
const readSpreadsheetFile = async (file: File, columns: BulkColumn[]) =>
  (await isWorkbook(file))
    ? parseRows((await readWorkbook(file)) ?? [], columns)
    : parseDelimitedText(await readText(file), columns)

async function readTable(file: File, kind: BulkKind): Promise<ImportedTable | undefined> {
  if (!/\.json$/i.test(file.name)) return readSpreadsheetFile(file, kind.columns)
  const rows = rowsFromJson(await readText(file), kind)
  return rows && { rows: rows.map((row) => row.cells), unread: [] }
}

/** The rows of a chosen file. Says what came of it; answers nothing when there is nothing to import. */
export async function importFile(file: File, kind: BulkKind): Promise<ImportedRow[] | undefined> {
  try {
    const table = await readTable(file, kind)
    if (!table) {
      toast.error('Invalid JSON — expected an array of row objects. See the Import Guideline for the format.')
    } else if (table.rows.length === 0) {
      toast.error('No rows found in that file — is it empty?')
    } else {
      const text = `${countOf(table.rows.length, 'row')} imported — review the issues flagged below before creating.`
      toast.success(text, { description: unreadText(table) })
      return table.rows
    }
  } catch {
    toast.error(`Could not read ${file.name}. Use a .xlsx, .csv or .json file, or download an example below.`)
  }
}
