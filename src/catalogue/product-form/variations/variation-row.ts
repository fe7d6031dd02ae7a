import { generateSku } from '@/data/bulk/bulk-entry'
import { type MediaRef, pictureChange } from '@/data/catalogue/media'
import type { ProductVariant, VariantInput } from '@/data/catalogue/products'
import { differ } from '@/data/lay-over'
import { clearable, optionalNumber, textOf } from '@/ui/field-texts'

export const VARIATION_FIELDS = [
  'price',
  'discount_price',
  'cost_price',
  'wholesale_price',
  'stock',
  'low_stock_threshold',
] as const

export type VariationField = (typeof VARIATION_FIELDS)[number]

/** One variant while it is edited: texts as typed. */
export interface VariationRow extends Record<VariationField, string> {
  /** Only of a variant that is stored already. */
  id?: number
  /** "Red / M". */
  name: string
  /** Axis to value: {Color: "Red", Size: "M"}. */
  attributes: Record<string, string>
  sku: string
  /** Id 0: stored with the variant. Below 0: still a link, not yet in the media library. */
  image: MediaRef | null
}

/** Makes new rows from those that stand now. */
export type ChangeRows = (rows: VariationRow[]) => VariationRow[]

export const emptyRow = (name: string, attributes: Record<string, string> = {}): VariationRow => ({
  name,
  attributes,
  sku: generateSku(),
  price: '',
  discount_price: '',
  cost_price: '',
  wholesale_price: '',
  stock: '',
  low_stock_threshold: '',
  image: null,
})

/** A variant without an SKU gets one that is the same at each reading, or it would pass for somebody's change. */
export const rowsFromVariants = (variants: ProductVariant[]): VariationRow[] =>
  variants.map(({ id, name, attributes, sku, image, ...variant }) => ({
    ...emptyRow(name, attributes ?? {}),
    id,
    sku: sku || `SKU-${id.toString(36).toUpperCase().padStart(8, '0')}`,
    price: textOf(variant.price),
    discount_price: textOf(variant.discount_price),
    cost_price: textOf(variant.cost_price),
    wholesale_price: textOf(variant.wholesale_price),
    stock: textOf(variant.stock),
    low_stock_threshold: textOf(variant.low_stock_threshold),
    image: image ? { id: 0, url: image } : null,
  }))

/** The stored variants that somebody has changed since the form began with `opened`. */
export const changedRows = (rows: VariationRow[], opened: VariationRow[]) =>
  rows.filter((row) => opened.some((before) => before.id === row.id && row.id !== undefined && differ(before, row)))

/**
 * The variants as the server takes them. `opened` are the rows that the form began with: what they held and is empty
 * now is cleared, and a stock that nobody corrected is left out, since some of it may have been sold meanwhile.
 */
export function variantsToInput(rows: VariationRow[], opened: VariationRow[] = []): VariantInput[] {
  const before = new Map(opened.map((row) => [row.id, row]))
  return rows.map((row) => {
    const { id, name, attributes, sku, image } = row
    const was = id === undefined ? undefined : before.get(id)
    const amount = (field: VariationField) => clearable(optionalNumber(row[field]), row[field], was?.[field])
    return {
      ...(id !== undefined && { id }),
      name,
      attributes,
      sku: clearable(sku || undefined, sku, was?.sku),
      price: optionalNumber(row.price),
      discount_price: amount('discount_price'),
      cost_price: amount('cost_price'),
      wholesale_price: amount('wholesale_price'),
      stock: row.stock === was?.stock ? undefined : optionalNumber(row.stock),
      low_stock_threshold: amount('low_stock_threshold'),
      media_id: pictureChange(image, was?.image?.url),
    }
  })
}
