import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { toast } from '@/lib/toast'
import { readCells } from '@/ui/import/cells'
import { isWorkbook, readText, readWorkbook } from '@/ui/import/table-file'
import { type BroughtList, isInOwnWords } from './brought-list'
import type { BulkKind } from './bulk-row'
import { type ImportedTable, readRecords, readTable } from './read-table'
import { rowsFromJson } from './row-json'

/** The rows of a workbook's first sheet, or of a text with commas, semicolons or tabs. */
async function readSpreadsheetFile(file: File, columns: BulkColumn[]): Promise<ImportedTable | BroughtList> {
  const { rows = [], others = [] } = (await isWorkbook(file))
    ? ((await readWorkbook(file)) ?? {})
    : { rows: readCells(await readText(file)) }
  const list = readTable(
    rows,
    columns,
    others.map((name) => `sheet “${name}”`),
  )
  return isInOwnWords(list, columns) ? readRecords(list, columns) : list
}

async function readJsonFile(file: File, kind: BulkKind): Promise<ImportedTable | undefined> {
  const rows = rowsFromJson(await readText(file), kind)
  return rows && { rows: rows.map((row) => row.cells), unread: [] }
}

/** The rows of a chosen file, or a list whose columns somebody has to name. Says why when there is nothing to import. */
export async function importFile(file: File, kind: BulkKind): Promise<ImportedTable | BroughtList | undefined> {
  try {
    const brought = /\.json$/i.test(file.name)
      ? await readJsonFile(file, kind)
      : await readSpreadsheetFile(file, kind.columns)
    if (!brought) {
      toast.error('Invalid JSON — expected an array of row objects. See the Import Guideline for the format.')
    } else if (('rows' in brought ? brought.rows : brought.columns).length === 0) {
      toast.error('No rows found in that file — is it empty?')
    } else {
      return brought
    }
  } catch {
    toast.error(`Could not read ${file.name}. Use a .xlsx, .csv or .json file, or download an example below.`)
  }
}
