/*
 * Creates products from the rows of a grid and tells beforehand which codes and names are taken.
 * Storing turns loose cells into the input of the product form, saves it by the same engine, and
 * then attaches category and brand by name, adding those that the shop lacks. Checking writes
 * nothing: it compares the sent texts with the shop's codes in their plain form and answers with
 * the texts as they came.
 */
import type { BulkCells } from '@/data/bulk/bulk-entry'
import type { ProductInput, VariantInput } from '@/data/catalogue/products'
import { trail } from '../core/activity'
import { makeEach } from '../core/bulk'
import type { Call } from '../core/call'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import type { Shop } from '../core/world'
import { codesIn, plainCode, saveProduct, visibleInput } from '../engines/catalogue/product-input'
import { brands, newBrand } from '../records/brands'
import { categories, newCategory } from '../records/categories'
import { products } from '../records/stock'

/** A cell of a file as a number; absent when it is empty. */
const number = (cell: unknown) => (cell === undefined || cell === null || cell === '' ? undefined : Number(cell))
/**
 * A missing cell gives an empty text, and a code that came as the number 1024 gives "1024".
 */
const text = (cell: unknown) => String(cell ?? '').trim()

/**
 * Makes a test for first(): letter case is ignored, but the rest must be equal. "sarees" finds
 * "Sarees", not "Saree".
 */
const named = <T extends { name: string }>(name: string) => {
  const wanted = name.toLowerCase()
  return (one: T) => one.name.toLowerCase() === wanted
}

/**
 * An added category is found by the rows after it, so ten rows with the same new name make one
 * category. An empty name means none.
 */
function categoryId(shop: Shop, name: string) {
  if (!name) return null
  return (categories(shop).first(named(name)) ?? categories(shop).add(newCategory(shop, { name }))).id
}

function brandId(shop: Shop, name: string) {
  if (!name) return null
  return (brands(shop).first(named(name)) ?? brands(shop).add(newBrand(shop, { name }))).id
}

/**
 * Empty figures stay undefined instead of becoming 0, so that "not given" and "zero" remain apart.
 * A text that is no number becomes NaN here and is passed on as such.
 */
const readVariant = ({ name, attributes, sku, media_id, ...cells }: BulkCells): VariantInput => ({
  name: text(name),
  attributes: (attributes as VariantInput['attributes']) ?? {},
  sku: text(sku) || null,
  media_id: number(media_id),
  price: number(cells.price),
  discount_price: number(cells.discount_price),
  cost_price: number(cells.cost_price),
  wholesale_price: number(cells.wholesale_price),
  stock: number(cells.stock),
  low_stock_threshold: number(cells.low_stock_threshold),
})

/** A row of the grid as the product form would send it. */
function readRow(row: BulkCells): ProductInput {
  const variants = Array.isArray(row.variants) ? row.variants.map(readVariant) : []
  // Only a real boolean counts. The text "false" gives undefined, as an absent cell does, and not
  // true.
  const flag = (name: string) => (typeof row[name] === 'boolean' ? (row[name] as boolean) : undefined)
  const thumbnail = number(row.thumbnail_id)
  // Having variants outweighs the row's own product_type. The row's current_stock is then dropped,
  // because each variant brings a stock of its own. The thumbnail is used only where no media_ids
  // were sent.
  return {
    name: text(row.name),
    sku: text(row.sku) || null,
    barcode: text(row.barcode) || null,
    price: number(row.price) ?? 0,
    cost_price: number(row.cost_price),
    unit: text(row.unit) || 'pcs',
    product_type: variants.length > 0 || row.product_type === 'variable' ? 'variable' : 'simple',
    media_ids: (row.media_ids as number[] | undefined) ?? (thumbnail ? [thumbnail] : []),
    track_inventory: flag('track_inventory'),
    tracks_expiry: flag('tracks_expiry'),
    tracks_serial: flag('tracks_serial'),
    stock_status: row.stock_status === 'out_of_stock' ? 'out_of_stock' : 'in_stock',
    low_stock_threshold: number(row.low_stock_threshold),
    variants,
    current_stock: variants.length > 0 ? undefined : number(row.current_stock),
  }
}

function storeRow(call: Call, row: BulkCells) {
  // Saved before the category and the brand are looked up, so a row that is refused here adds
  // neither of them.
  const product = saveProduct(call.shop, visibleInput(call, readRow(row)))
  product.category_id = categoryId(call.shop, text(row.category_name))
  product.brand_id = brandId(call.shop, text(row.brand_name))
  trail(call, 'created', { type: 'product', id: product.id, label: product.name }, {}, { name: product.name })
}

export default define({
  routes: {
    'POST /v1/catalog/products/bulk-store': (call) => makeEach(call, (row) => storeRow(call, row)),
    'POST /v1/catalog/products/bulk-check': ({ shop, body }) => {
      // Maps each plain code to all the texts that were sent for it, so that two spellings of one
      // code are both reported. A list that was not sent gives an empty map.
      const byText = (texts: string[] = []) => new Map(groupBy(texts, plainCode))
      // The keys must cover each field that codesIn and the names below can give, since
      // wanted[field] is read without a check.
      const wanted: Record<string, Map<string, string[]>> = {
        sku: byText(body.skus),
        barcode: byText(body.barcodes),
        name: byText(body.names),
      }
      // Names of deleted products are left out, so they never conflict.
      const names = products(shop)
        .where((product) => !product.deleted_at)
        .map((product) => ({ product, field: 'name', code: plainCode(product.name) }))
      // Answered as they were sent, or the grid would not know them.
      const conflicts = [...codesIn(shop), ...names].flatMap(({ product, field, code }) =>
        (wanted[field].get(code) ?? []).map((value) => ({
          field,
          value,
          product_id: product.id,
          product_name: product.name,
          trashed: product.deleted_at !== null,
        })),
      )
      // A text appears once for each product that holds it. Names are reported only among the
      // conflicts.
      const taken = (field: string) => conflicts.filter((one) => one.field === field).map((one) => one.value)
      return { duplicate_skus: taken('sku'), duplicate_barcodes: taken('barcode'), conflicts }
    },
  },
})
