import { type BulkCells, type BulkConfig, type BulkConflict, generateSku } from '@/data/bulk/bulk-entry'

export interface BulkRow {
  /** No other row has it, in whatever window or visit. By it the server knows a row that it has created already. */
  id: string
  cells: BulkCells
  /** What is wrong, by column key, by the place inside a list ("variants.0.sku"), or "general" for the whole row. */
  errors: Record<string, string>
  /** Who uses a value already, under the same key as its error. Of a name it is only told. */
  conflicts?: Record<string, BulkConflict>
  /** How many rows of the grid share its name, where that is more than one. */
  alike?: number
  /** It was sent, and no answer has come. Its codes and numbers may be taken by what was created of it. */
  isSent?: boolean
  /** What an imported row says in its only cell, until somebody has told whether it is a record or a title above some. */
  mayBeTitle?: string
  /** The cells that the AI changed. */
  aiFixed?: Record<string, true>
  /** The AI has looked at the row as it is. Asked again it would cost as much, and find no more. */
  isSeenByAi?: boolean
}

/** What tells one kind of record from another. */
export type BulkKind = Pick<BulkConfig, 'entityLabel' | 'columns'>

/** Products have a card of their own, and more settings than columns. */
const isProduct = ({ entityLabel }: BulkKind) => entityLabel === 'Product'

/** The cells that hold a list. */
const LISTS = ['variants', 'gallery', 'media_ids', 'items', 'image_urls']
export const emptyCell = (key: string): unknown => (LISTS.includes(key) ? [] : '')

export const makeRow = (cells: BulkCells, errors: BulkRow['errors'] = {}): BulkRow => ({
  id: `row-${crypto.randomUUID()}`,
  cells,
  errors,
})

// New rows

export const CODES = ['sku', 'barcode']
const PRODUCT_START = { product_type: 'simple', track_inventory: true, unit: 'pcs', stock_status: 'in_stock' }

function startCells(kind: BulkKind): BulkCells {
  const code = generateSku()
  const cells = kind.columns.map(({ key, default: start = '' }) => [key, CODES.includes(key) ? code : start])
  return { ...Object.fromEntries(cells), ...(isProduct(kind) && PRODUCT_START) }
}

export const newRow = (kind: BulkKind) => makeRow(startCells(kind))

export const startRows = (kind: BulkKind) => Array.from({ length: 3 }, () => newRow(kind))

// What a row holds

/** Switches count for nothing: they stand one way or the other in every row. */
export function isFilled(value: unknown) {
  if (typeof value === 'string') return value.trim() !== ''
  if (Array.isArray(value)) return value.length > 0
  return value !== undefined && value !== null && typeof value !== 'boolean'
}

const isGeneratedCode = (value: unknown) => !isFilled(value) || /^SKU-[A-Z0-9]{8}$/.test(String(value))

function isUntouched({ cells }: BulkRow, kind: BulkKind) {
  const start = startCells(kind)
  return Object.entries(cells).every(([key, value]) =>
    CODES.includes(key) ? isGeneratedCode(value) : JSON.stringify(value ?? '') === JSON.stringify(start[key] ?? ''),
  )
}

/** Rows are never changed in place, and this is asked of all of them at every keystroke. */
const known = new WeakMap<BulkRow, boolean>()

function holdsMoreThanDefaults(row: BulkRow, { columns }: BulkKind) {
  const { cells } = row
  const holds =
    known.get(row) ?? columns.some(({ key, default: start = '' }) => isFilled(cells[key]) && cells[key] !== start)
  known.set(row, holds)
  return holds
}

/** Whether somebody entered anything: such a row is never dropped on the quiet. */
export const hasData = (row: BulkRow, kind: BulkKind) => holdsMoreThanDefaults(row, kind) && !isUntouched(row, kind)

/** Whether the row is meant to become a record. A product is one as soon as it has a name. */
export const isFilledRow = (row: BulkRow, kind: BulkKind) =>
  isProduct(kind) ? isFilled(row.cells.name) : holdsMoreThanDefaults(row, kind)

/** How much of the row somebody has to look at. */
export const countIssues = ({ errors, mayBeTitle }: BulkRow) => Object.keys(errors).length + (mayBeTitle ? 1 : 0)

export const hasErrors = (row: BulkRow) => countIssues(row) > 0
