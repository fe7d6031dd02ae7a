import { type BulkCells, type BulkColumn, generateSku } from '@/data/bulk/bulk-entry'
import { plainDigits, plainFigure } from '@/lib/digits'
import { fold } from '@/lib/fold'
import { storedPhone } from '@/ui/input/phone-number'
import { type BulkKind, type BulkRow, CODES, emptyCell, hasData, isFilled, makeRow } from './bulk-row'
import type { ImportedRow } from './read-table'
import { validateRow } from './validation'

const FIGURE =
  /^(?:৳|tk\.?|taka|bdt|টাকা)?\s*(-?(?:\d{1,3}(?:,\d{2,3})*,\d{3}|\d+)(?:\.\d+)?)\s*(?:৳|tk\.?|taka|bdt|টাকা)?(?:\s*\/[-=])?$/i

/** Reads an amount as people write it: "৳1,250.00" or "Tk. 80/-". What is none stays as it came. */
function readNumber(text: string) {
  const plain = plainFigure(text)
  return FIGURE.exec(plain.trim())?.[1].replaceAll(',', '') ?? plain
}

/** "14 pcs" are 14. Another unit may be another one than the product's. */
const withoutPieces = (text: string) => text.replace(/(?<=\d)\s*(pcs?|pieces?|পিস|টি|টা)\.?\s*$/i, '')

/** Takes a value that came from outside into its cell. A file without the column leaves it as in a new row. */
export function readValue({ key, type, counts, options, default: start }: BulkColumn, value: unknown): unknown {
  const empty = emptyCell(key)
  if (value === undefined || value === null) return (value === undefined && start) || empty
  if (typeof value !== 'string') return value
  if (CODES.includes(key)) return plainDigits(value)
  if (type === 'phone') return storedPhone(value)
  if (options) {
    const isMeant = (text: string) => fold(text) === fold(value)
    return options.find((option) => isMeant(option.value) || isMeant(option.label))?.value ?? value
  }
  if (type === 'number') return readNumber(counts ? withoutPieces(plainDigits(value)) : value)
  if (Array.isArray(empty) && /^\s*[[{]/.test(value)) {
    try {
      return JSON.parse(value)
    } catch {
      return value
    }
  }
  return value
}

/** A tested row of cells that came from outside. A product with variants is a variable one unless it says otherwise. */
export function readRow(cells: BulkCells, { columns }: BulkKind) {
  const isVariable = Array.isArray(cells.variants) && isFilled(cells.variants) && !isFilled(cells.product_type)
  const read = isVariable ? { ...cells, product_type: 'variable' } : cells
  return makeRow(read, validateRow(read, columns))
}

const has = (columns: BulkColumn[], key: string) => columns.some((column) => column.key === key)

function importRow({ mayBeTitle, ...values }: ImportedRow, kind: BulkKind): BulkRow {
  const { columns } = kind
  const cells: BulkCells = Object.fromEntries(
    columns.map((column) => [column.key, readValue(column, values[column.key])]),
  )
  const isText = (value: unknown) => typeof value === 'string' && isFilled(value)
  if (has(columns, 'sku') && !isText(cells.sku)) cells.sku = generateSku()
  if (has(columns, 'barcode') && !isText(cells.barcode)) cells.barcode = cells.sku ?? ''
  return { ...readRow(cells, kind), mayBeTitle }
}

/** The grid with imported rows at its end. Rows that nobody has touched make room for them. */
export const appendImportedRows = (rows: BulkRow[], imported: ImportedRow[], kind: BulkKind) => [
  ...rows.filter((row) => hasData(row, kind)),
  ...imported.map((values) => importRow(values, kind)),
]
