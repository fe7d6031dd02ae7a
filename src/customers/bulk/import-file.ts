import { toast } from 'sonner'
import type { BulkCells, BulkColumn } from '@/data/bulk-entry'
import { countOf } from '@/ui/format'
import { readText, readWorkbook } from '@/ui/import/table-file'
import type { BulkKind } from './bulk-row'
import { parseDelimitedText, parseRows } from './read-table'
import { rowsFromJson } from './row-json'

/** The rows of a workbook, or of a text with commas or tabs. */
export const readSpreadsheetFile = async (file: File, columns: BulkColumn[]) =>
  /\.xlsx?$/i.test(file.name)
    ? parseRows((await readWorkbook(file)) ?? [], columns)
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
