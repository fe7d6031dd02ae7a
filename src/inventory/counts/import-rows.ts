import type { StockAdjustmentBody } from '@/data/inventory/inventory'
import { plainDigits } from '@/lib/digits'
import { isBarcode } from '@/ui/scan/barcode'

/** One change of stock as it was typed or stands in a file. */
export interface ImportLine {
  /** The whole line, which stays in the box until it was applied. */
  text: string
  sku: string
  warehouse: string
  quantity: string
}

/** A product, or one of its variants. */
export type Goods = Pick<StockAdjustmentBody, 'product_id' | 'product_variant_id'>

/** What a code stands for; null for what the shop doesn't have, and "variants" for a product that moves by its variants. */
export type KnownGoods = Goods | 'variants' | null

/** What the names of a text stand for, by their small letters. */
export interface Lookup {
  skus: Map<string, KnownGoods>
  /** Absent until they have been read. */
  warehouses?: Map<string, number>
}

export interface ImportRow extends ImportLine {
  /** Absent while its names are still being looked up, and once it has an error. */
  body?: StockAdjustmentBody
  error?: string
}

const NUMBER = /^[+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?$/i

const numberIn = (text: string) => (NUMBER.test(plainDigits(text)) ? Number(plainDigits(text)) : Number.NaN)

function readLine(text: string): ImportLine {
  const [sku = '', warehouse = '', quantity = ''] = text.split(',').map((field) => field.trim())
  return { text, sku, warehouse, quantity }
}

/** The changes of a text, and the heading above them. */
export function readLines(text: string): { heading?: string; lines: ImportLine[] } {
  const [first, ...rest] = text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .map(readLine)
  if (!first) return { lines: [] }
  // A code may hold these letters too; its line has a quantity.
  const isHeading = /sku/i.test(first.text) && Number.isNaN(numberIn(first.quantity))
  return isHeading ? { heading: first.text, lines: rest } : { lines: [first, ...rest] }
}

export function checkLine(line: ImportLine, { skus, warehouses }: Lookup): ImportRow {
  if (!line.sku) return { ...line, error: 'Missing SKU' }
  const goods = skus.get(line.sku.toLowerCase())
  if (goods === null) return { ...line, error: 'Unknown SKU' }
  if (goods === 'variants') return { ...line, error: 'Has variants: use their SKU' }
  const warehouse_id = warehouses?.get(line.warehouse.toLowerCase())
  if (line.warehouse && warehouses && !warehouse_id) return { ...line, error: 'Unknown warehouse' }
  const quantity = numberIn(line.quantity)
  // Spreadsheets write a barcode as 8.9411E+12.
  const isCode = isBarcode(line.quantity) || isBarcode(String(quantity))
  if (!Number.isFinite(quantity) || quantity === 0 || isCode) return { ...line, error: 'Invalid quantity' }
  if (!goods || !warehouses) return line
  const type = quantity > 0 ? 'in' : 'out'
  const place = { ...goods, ...(line.warehouse && { warehouse_id }) }
  return { ...line, body: { ...place, type, quantity: Math.abs(quantity), reason: 'Bulk import' } }
}
