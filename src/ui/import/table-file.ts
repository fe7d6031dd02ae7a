import { loadSpreadsheetReader } from '@/ui/loaders'

/** Spreadsheets keep times without a zone, which the reader gives as if they were UTC. */
const cellText = (value: unknown) => (value instanceof Date ? value.toISOString().slice(0, 10) : String(value ?? ''))

/** The cells of a workbook's first sheet, if it has one. Formulas stand for their results. */
export async function readWorkbook(file: File) {
  const { read, utils } = await loadSpreadsheetReader()
  // A sheet that was coloured to its edge claims a million rows: only its cells tell how large it is.
  const { SheetNames, Sheets } = read(await file.arrayBuffer(), { cellDates: true, UTC: true, nodim: true })
  if (SheetNames.length === 0) return undefined
  const rows = utils.sheet_to_json<unknown[]>(Sheets[SheetNames[0]], { header: 1, blankrows: false, UTC: true })
  return rows.map((row) => Array.from(row, cellText))
}

/**
 * Spreadsheet programs write their text files with Bengali letters in two bytes each, and say so at the start. Their
 * plain CSV files have the letters of Windows: "Cox’s Bazar" is no UTF-8 there.
 */
export async function readText(file: File) {
  const bytes = new Uint8Array(await file.arrayBuffer())
  if (bytes[0] === 0xff && bytes[1] === 0xfe) return new TextDecoder('utf-16le').decode(bytes)
  if (bytes.includes(0)) throw new Error('This is no text, whatever its name says.')
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return new TextDecoder('windows-1252').decode(bytes)
  }
}
