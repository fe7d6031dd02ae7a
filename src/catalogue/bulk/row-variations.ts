import { type BulkCells, textOf } from '@/data/bulk/bulk-entry'
import type { MediaRef } from '@/data/catalogue/media'
import { pictureLinks } from '@/data/catalogue/media-links'
import { emptyRow, VARIATION_FIELDS, type VariationRow } from '../product-form/variations/variation-row'

/** The variants of a row for the product form's editor. Files may leave out anything, and write prices as numbers. */
export const readVariations = (variants: unknown, broken: string[]): VariationRow[] =>
  Array.isArray(variants)
    ? variants.map((variant: BulkCells) => {
        const { name, sku, attributes, image, image_url } = variant ?? {}
        const [link] = pictureLinks(image_url).filter((one) => !broken.includes(one))
        return {
          ...variant,
          ...emptyRow(textOf(name), (attributes as VariationRow['attributes']) ?? {}),
          ...Object.fromEntries(VARIATION_FIELDS.map((field) => [field, textOf(variant?.[field])])),
          sku: textOf(sku),
          image: (image as MediaRef) ?? (link ? { id: -1, url: link } : null),
        }
      })
    : []

/** The edited variants as the row keeps them. A link leaves when its picture was seen, and replaced or removed. */
export const writeVariations = (rows: (VariationRow & { image_url?: unknown })[], broken: string[]): BulkCells[] =>
  rows.map((row) => {
    const isLink = row.image ? row.image.id < 0 : pictureLinks(row.image_url).every((link) => broken.includes(link))
    return isLink ? { ...row, image: null } : { ...row, image_url: '' }
  })
