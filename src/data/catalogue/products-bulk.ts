/*
 * Gives the bulk-entry grid what it needs to turn rows into products: columns, code check, picture
 * step, examples and the creation itself. Rows pass through checkCodes, which asks the server
 * whose codes are taken, and later through createProducts, which shapes each one with normalizeRow
 * and posts them in batches. The right to see cost prices counts twice: it picks the list of
 * columns, and it decides whether withoutCost strips the rows before they go out. Once at least
 * one product was created, cached reads such as stock, categories and brands are reloaded.
 */
import { useQueryClient } from '@tanstack/react-query'
import {
  type BulkCells,
  type BulkCheckResult,
  type BulkColumn,
  type BulkConfig,
  createInBatches,
  generateSku,
  textOf,
  useBulkDraftKey,
  variantsOf,
} from '@/data/bulk/bulk-entry'
import { STOCK } from '@/data/inventory/inventory'
import { CAPABILITIES, reload } from '@/data/query'
import { post } from '@/lib/api'
import { useCan } from '@/lib/me'
import type { MediaRef } from './media'
import { jsonExamples, spreadsheetExamples } from './products-bulk-examples'
import { preparePictures } from './products-bulk-pictures'

const BATCH = 50

const hidden = (key: string, label: string): BulkColumn => ({ key, label, type: 'hidden' })

const COLUMNS: BulkColumn[] = [
  {
    key: 'name',
    label: 'Product Name',
    alsoCalled: ['Name', 'Product', 'Item', 'Item name', 'Particulars', 'পণ্য', 'পণ্যের নাম', 'মালের নাম', 'নাম'],
    required: true,
    example: 'Basmati Rice 5kg',
  },
  { key: 'sku', label: 'SKU', alsoCalled: ['Code', 'Product code', 'Item code', 'কোড'], example: 'RICE-BAS-5KG' },
  { key: 'barcode', label: 'Barcode', alsoCalled: ['বারকোড'], example: '8901234567890' },
  {
    key: 'price',
    label: 'Selling Price',
    alsoCalled: [
      ...['Price', 'MRP', 'Sell', 'Sell price', 'Sale price', 'Sales price', 'Sale rate', 'Retail price'],
      ...['দাম', 'মূল্য', 'বিক্রয় মূল্য'],
    ],
    type: 'number',
    required: true,
    // A variable product has its prices on its variants, so its own price cell may stay empty.
    requiredUnless: (cells) => cells.product_type === 'variable',
    example: '850',
    inWords: (price) => `sells at ${price}`,
  },
  {
    key: 'cost_price',
    label: 'Cost Price',
    alsoCalled: [
      ...['Cost', 'Buy', 'Buy price', 'Buying price', 'Buy rate', 'Purchase price', 'Purchase rate', 'TP'],
      'ক্রয় মূল্য',
    ],
    type: 'number',
    example: '700',
    inWords: (price) => `cost ${price}`,
  },
  {
    key: 'current_stock',
    label: 'Initial Stock',
    alsoCalled: ['Stock', 'Current stock', 'Qty', 'Quantity', 'Closing', 'Remaining', 'পরিমাণ', 'স্টক', 'মজুদ'],
    type: 'number',
    counts: true,
    example: '25',
    inWords: (count) => `${count} in stock`,
  },
  { key: 'category_name', label: 'Category', alsoCalled: ['ক্যাটাগরি'], example: 'Grocery' },
  { key: 'brand_name', label: 'Brand', alsoCalled: ['Company', 'ব্র্যান্ড', 'কোম্পানি'], example: 'Pran' },
  { key: 'unit', label: 'Unit', alsoCalled: ['একক'], example: 'pcs', inWords: (unit) => `counted in ${unit}` },
  hidden('product_type', 'Product Type'),
  hidden('thumbnail_id', 'Thumbnail ID'),
  { ...hidden('image_url', 'Image URL'), onlyJson: true },
  hidden('track_inventory', 'Track Inventory'),
  hidden('tracks_expiry', 'Track Expiry'),
  hidden('tracks_serial', 'Track Serial'),
  hidden('stock_status', 'Stock Status'),
  hidden('low_stock_threshold', 'Low Stock Threshold'),
  hidden('gallery', 'Gallery'),
  hidden('media_ids', 'Media IDs'),
  hidden('variants', 'Variants'),
  // Exported lists of products have it so.
  { ...hidden('image_urls', 'Image URLs'), alsoCalled: ['Image URL'] },
]

const isBlank = (value: unknown) => textOf(value).trim() === ''

// Creating

const FLAGS = ['track_inventory', 'tracks_expiry', 'tracks_serial', 'wholesale_enabled', 'is_active']
const YES = ['true', '1', 'yes']
const NO = ['false', '0', 'no']

/** What a switch's cell says; nothing when it says neither yes nor no. */
export function readFlag(value: unknown): boolean | undefined {
  // A real false must return here: not being a string, it would become '' below and count as no
  // answer.
  if (typeof value === 'boolean') return value
  // Case and outer spaces don't matter, so ' Yes ' is read as yes. Anything but a string becomes
  // '', which is in neither list.
  const word = typeof value === 'string' ? value.trim().toLowerCase() : ''
  // 'no' gives false and 'maybe' gives undefined; normalizeRow needs the difference to tell a
  // switch set off from one left open.
  return YES.includes(word) || (NO.includes(word) ? false : undefined)
}

/** An uploaded picture goes out by its id. */
const normalizeVariant = (variant: BulkCells): BulkCells => {
  // Covers a missing image, a null one and one without an id: all three end as 0, which adds no
  // media_id.
  const { id = 0 } = (variant.image as MediaRef | null | undefined) ?? {}
  return id > 0 ? { ...variant, media_id: id } : variant
}

/** A row as the server takes it: with flags and a code, without picture links, and a simple product without variants. */
export function normalizeRow({ image_urls: _, ...cells }: BulkCells): BulkCells {
  const row = { ...cells }
  for (const flag of FLAGS) {
    row[flag] = readFlag(row[flag])
    // A cell without a readable answer is left out, not sent as a guess: 'No' goes out as false,
    // 'maybe' not at all.
    if (row[flag] === undefined) delete row[flag]
  }
  const variants = variantsOf(row)
  // Variants are kept whatever product_type says; only a row marked 'simple' that has none loses
  // the key.
  if (variants.length > 0) row.variants = variants.map(normalizeVariant)
  else if (row.product_type === 'simple') delete row.variants
  if (isBlank(row.sku)) row.sku = generateSku()
  if (!Array.isArray(row.media_ids) || row.media_ids.length === 0) delete row.media_ids
  return row
}

/** What a product costs the shop is not for everybody, whatever a file holds. */
const withoutCost = ({ cost_price: _, variants, ...row }: BulkCells): BulkCells =>
  Array.isArray(variants) ? { ...row, variants: variants.map((variant) => withoutCost(variant ?? {})) } : row

/**
 * Cost prices pass through here unchanged: for a user who may not see them, the caller has to run
 * withoutCost first, as bulkCreate does.
 */
export const createProducts = (rows: BulkCells[]) =>
  createInBatches('/v1/catalog/products/bulk-store', rows.map(normalizeRow), BATCH)

// Checking

interface TakenCodes {
  duplicate_skus: string[]
  duplicate_barcodes: string[]
  conflicts: { field: string; value: string; product_id: number; product_name: string; trashed: boolean }[]
}

/** Which codes of the rows belong to products already, and which names: two products may share one, if that is meant. */
async function checkCodes(rows: BulkCells[]): Promise<BulkCheckResult> {
  // Turns cells into text and drops the blank ones, so that empty cells are not looked up as
  // codes.
  const filled = (values: unknown[]) => values.map(textOf).filter((value) => !isBlank(value))
  const variantSkus = rows.flatMap((row) => variantsOf(row).map((variant) => textOf(variant.sku).trim()))
  // The Set removes repeats: rows with 'A' and '' and variants with 'A' and 'B' ask about ['A',
  // 'B']. Barcodes and names keep theirs.
  const skus = [...new Set(filled([...rows.map((row) => row.sku), ...variantSkus]))]
  const barcodes = filled(rows.map((row) => row.barcode))
  // Without any code there is no request, so rows that hold only names get no name conflicts
  // either.
  if (skus.length === 0 && barcodes.length === 0) return { duplicates: {} }
  const names = filled(rows.map((row) => row.name))
  const taken = await post<TakenCodes>('/v1/catalog/products/bulk-check', { skus, barcodes, names })
  return {
    duplicates: { sku: taken.duplicate_skus, barcode: taken.duplicate_barcodes },
    conflicts: taken.conflicts.map(({ field, value, product_id, product_name, trashed }) => ({
      field,
      value,
      id: product_id,
      name: product_name,
      trashed,
    })),
  }
}

/**
 * For whoever may not see what products cost. Files may hold it all the same, and then nothing else must be taken for the
 * price.
 */
const COLUMNS_WITHOUT_COST = COLUMNS.map(
  (column): BulkColumn => (column.key === 'cost_price' ? { ...column, type: 'hidden', internalOnly: true } : column),
)

export const productColumns = (seesCost: boolean) => (seesCost ? COLUMNS : COLUMNS_WITHOUT_COST)

/** Lets the bulk-entry grid create products. */
export function useProductBulkConfig(): BulkConfig {
  const cache = useQueryClient()
  const draftKey = useBulkDraftKey('products')
  const seesCost = useCan()('catalog.products.cost_price.view')
  return {
    entityLabel: 'Product',
    columns: productColumns(seesCost),
    draftKey,
    bulkCheck: checkCodes,
    prepareRows: preparePictures,
    exampleRows: { spreadsheet: spreadsheetExamples, json: jsonExamples },
    bulkCreate: async (rows) => {
      // Hiding the column doesn't empty the cells, so cost prices are taken out of the rows here,
      // and out of their variants too.
      const result = await createProducts(seesCost ? rows : rows.map(withoutCost))
      // Categories and brands that nobody had are created with the products that name them.
      if (result.created.length > 0) void reload(cache, [...STOCK, CAPABILITIES, ['categories'], ['brands']])
      // The reload is not awaited, so the grid gets its result at once.
      return result
    },
  }
}
