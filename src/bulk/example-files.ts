/*
 * Turns an import configuration into example files to download, as Excel, CSV or JSON. The
 * workbook and the CSV are built from one shared table of columns and string values, so both show
 * the same columns in the same order. The JSON text comes from the guideline module instead, which
 * lets it hold nested values that a flat table cannot.
 */
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { toast } from '@/lib/toast'
import { triggerDownload } from '@/ui/export/download'
import { buildWorkbook } from '@/ui/export/workbook'
import { exampleJson } from './guideline'
import { filedColumns } from './row-json'

/** The captions and rows that an example file shows: what the grid shows, and what else its example rows hold. */
function exampleTable({ columns, exampleRows }: BulkConfig) {
  const filed = filedColumns(columns)
  const rows = exampleRows?.spreadsheet
  // A hidden column counts as used once one example row holds something other than null, undefined
  // or an empty string, so 0 and false count too. Without example rows the answer is undefined,
  // and hidden columns drop out.
  const isUsed = (key: string) => rows?.some((row) => (row[key] ?? '') !== '')
  const shown = [
    ...filed.filter(({ type }) => type !== 'hidden'),
    ...filed.filter(({ type, key }) => type === 'hidden' && isUsed(key)),
  ]
  // Without example rows, one row is made of the columns' own examples. An empty list of rows is
  // kept as it is and leaves the header alone.
  const values = rows?.map((row) => shown.map(({ key }) => String(row[key] ?? ''))) ?? [
    shown.map(({ example = '' }) => example),
  ]
  return { columns: shown, values }
}

/**
 * An entity label "Stock Item" with the ending "csv" gives "stock-item-import-example.csv".
 */
const fileName = ({ entityLabel }: BulkConfig, ending: string) =>
  `${entityLabel.toLowerCase().replace(/\s+/g, '-')}-import-example.${ending}`

function buildExampleWorkbook(config: BulkConfig) {
  const { columns, values } = exampleTable(config)
  const style = { bold: true, fill: 'FFEFF2F7' }
  const head = columns.map(({ label, required }) => ({ value: label, style, note: required ? 'Required' : undefined }))
  return buildWorkbook({
    name: config.entityLabel,
    creator: 'Marquelo',
    frozen: 1,
    widths: columns.map(({ label }) => Math.max(14, label.length + 4)),
    rows: [{ cells: head }, ...values.map((row) => ({ cells: row.map((value) => ({ value })) }))],
  })
}

export async function downloadExcelExample(config: BulkConfig) {
  try {
    // Both awaits stand inside the try, so a failed build and a rejected download end in the same
    // toast.
    await triggerDownload(await buildExampleWorkbook(config), fileName(config, 'xlsx'))
  } catch {
    toast.error('Could not build the Excel example.')
  }
}

/**
 * Quotes a field only where a comma, quote or line feed would break the row, and doubles the
 * quotes inside: 5" pipe becomes "5"" pipe".
 */
const csvField = (text: string) => (/[",\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

function exampleCsv(config: BulkConfig) {
  const { columns, values } = exampleTable(config)
  const lines = [columns.map(({ label }) => label), ...values]
  // Spreadsheet programs read Bengali only behind a byte-order mark.
  return `\uFEFF${lines.map((line) => line.map(csvField).join(',')).join('\r\n')}`
}

export const downloadCsvExample = (config: BulkConfig) =>
  triggerDownload(new Blob([exampleCsv(config)], { type: 'text/csv;charset=utf-8' }), fileName(config, 'csv'))

export const downloadJsonExample = (config: BulkConfig) =>
  triggerDownload(new Blob([exampleJson(config)], { type: 'application/json;charset=utf-8' }), fileName(config, 'json'))
