import type { Product, ProductVariant } from '@/data/catalogue/products'
import type { Call } from '../../core/call'
import { groupBy } from '../../core/group'
import { money } from '../../core/money'
import type { Shop } from '../../core/world'
import { brands } from '../../records/brands'
import { categories } from '../../records/categories'
import { labels, showLabel } from '../../records/labels'
import { mediaFiles, pictureOf } from '../../records/media'
import type { ProductRecord } from '../../records/stock'
import { linesByProduct, unitsOf, verdictOn } from '../inventory/stock-figures'
import { soldLines, totalsOf } from './product-sales'

/** What each picture is for follows from the collection it was uploaded to. */
function picturesOf(shop: Shop, { media_ids }: ProductRecord) {
  const files = media_ids.flatMap((id) => mediaFiles(shop).get(id) ?? [])
  const social = files.find((file) => file.collection === 'seo')
  const others = files.filter((file) => file !== social)
  const thumbnail = others.find((file) => file.collection === 'product') ?? others[0]
  return {
    image: thumbnail?.url ?? null,
    thumbnail: pictureOf(shop, thumbnail?.id),
    gallery: others.filter((file) => file !== thumbnail).map(({ id, url }) => ({ id, url })),
    social_image: pictureOf(shop, social?.id),
  }
}

/** The picture that stands for a product in lists. */
export const productImage = (shop: Shop, product: ProductRecord) => picturesOf(shop, product).image

/** Products with their names, pictures and figures. What they cost is shown only to those who may know. */
export function showProducts({ shop, can }: Pick<Call, 'shop' | 'can'>, records: ProductRecord[]): Product[] {
  const linesOf = linesByProduct(shop)
  const sold = new Map(groupBy(soldLines(shop), ({ item }) => item.product_id))
  const withCost = can('catalog.products.cost_price.view')
  const nameOf = (one?: { name: string }) => (one ? { name: one.name } : null)

  return records.map((record) => {
    const { label_ids, media_ids: _, deleted_at, cost_price, variants, ...product } = record
    const lines = linesOf(record)
    const sales = totalsOf(sold.get(record.id) ?? [])
    return {
      ...product,
      is_active: product.is_active && !deleted_at,
      ...(withCost && { cost_price }),
      ...verdictOn(record, lines),
      ...picturesOf(shop, record),
      category: nameOf(categories(shop).get(product.category_id)),
      brand: nameOf(brands(shop).get(product.brand_id)),
      labels: label_ids.flatMap((id) => labels(shop).get(id) ?? []).map((label) => showLabel(shop, label)),
      stock: unitsOf(lines),
      total_sold: sales.units,
      total_revenue: money(sales.revenue),
      variants: variants.map(
        ({ media_id, cost_price, ...variant }): ProductVariant => ({
          ...variant,
          ...(withCost && { cost_price }),
          stock: unitsOf(lines.filter((line) => line.variant?.id === variant.id)),
          image: pictureOf(shop, media_id)?.url ?? null,
        }),
      ),
    }
  })
}
