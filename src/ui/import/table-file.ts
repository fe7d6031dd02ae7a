import type { WorkSheet } from '@e965/xlsx'
import { loadSpreadsheetReader } from '@/ui/loaders'
import { isFigure } from './figures'

type Utils = typeof import('@e965/xlsx')['utils']

/** Long numbers that a program once showed as 8.80172E+12 are stored with these digits and zeros. */
const isShortened = (value: number) => value >= 1e11 && Number(value.toPrecision(6)) === value

/** Spreadsheets keep times without a zone, which the reader gives as if they were UTC. */
function cellText(value: unknown) {
  if (value instanceof Date) return value.toISOString().slice(0, 10)
  if (typeof value !== 'number') return String(value ?? '')
  // Beyond 15 digits spreadsheets reckon inexactly, and show it to nobody: 1.1 × 100 is 110.00000000000001.
  return isShortened(value) ? value.toExponential().toUpperCase() : String(Number(value.toPrecision(15)))
}

/**
 * A text that was merged over several rows holds for each of them; only the first one has it in the file. A figure is
 * one figure: a stock of 14 over three sizes is no stock of 42.
 */
function fillMerged(sheet: WorkSheet, { decode_range, encode_cell }: Utils) {
  const last = sheet['!ref'] ? decode_range(sheet['!ref']).e.r : 0
  for (const { s: first, e: end } of sheet['!merges'] ?? []) {
    const cell = sheet[encode_cell(first)]
    if (!cell || isFigure(cellText(cell.v))) continue
    for (let r = first.r + 1; r <= Math.min(end.r, last); r += 1) sheet[encode_cell({ r, c: first.c })] = cell
  }
}

/** Lets rows begin with column A, so that a column without a caption can be named by its letter. */
function startAtFirstColumn(sheet: WorkSheet, { decode_range, encode_range }: Utils) {
  if (sheet['!ref']) sheet['!ref'] = encode_range({ r: 0, c: 0 }, decode_range(sheet['!ref']).e)
}

/** The cells of a workbook's first sheet, if it has one, and what the others are called. Formulas stand for their results. */
export async function readWorkbook(file: Blob) {
  const { read, utils } = await loadSpreadsheetReader()
  // A sheet that was coloured to its edge claims a million rows: only its cells tell how large it is. What is a page
  // inside keeps its texts as they stand there.
  const options = { cellDates: true, UTC: true, nodim: true, raw: true }
  const { SheetNames, Sheets } = read(await file.arrayBuffer(), options)
  if (SheetNames.length === 0) return undefined
  const sheet = Sheets[SheetNames[0]]
  fillMerged(sheet, utils)
  startAtFirstColumn(sheet, utils)
  const rows = utils.sheet_to_json<unknown[]>(sheet, { header: 1, blankrows: true, UTC: true })
  const others = SheetNames.slice(1).filter((name) => Sheets[name]['!ref'])
  return { rows: rows.map((row) => Array.from(row, cellText)), others }
}

const startsWith = (bytes: Uint8Array, ...start: number[]) => start.every((byte, at) => bytes[at] === byte)

/**
 * Whether a file is for the workbook reader. Its content says so, not its name: shops rename files, and many programs
 * write their ".xls" as a web page, or as plain text.
 */
export async function isWorkbook(file: File) {
  const bytes = new Uint8Array(await file.slice(0, 1000).arrayBuffer())
  const isPage = /^\s*</.test(new TextDecoder().decode(bytes)) && /\.xlsx?$/i.test(file.name)
  return isPage || startsWith(bytes, 0x50, 0x4b, 3, 4) || startsWith(bytes, 0xd0, 0xcf, 0x11, 0xe0)
}

/**
 * Spreadsheet programs write their text files with Bengali letters in two bytes each, and say so at the start. Their
 * plain CSV files have the letters of Windows: "Cox’s Bazar" is no UTF-8 there.
 */
export async function readText(file: File) {
  const bytes = new Uint8Array(await file.arrayBuffer())
  if (startsWith(bytes, 0xff, 0xfe)) return new TextDecoder('utf-16le').decode(bytes)
  if (startsWith(bytes, 0xfe, 0xff)) return new TextDecoder('utf-16be').decode(bytes)
  if (bytes.includes(0)) throw new Error('This is no text, whatever its name says.')
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return new TextDecoder('windows-1252').decode(bytes)
  }
}
