import type { Shop } from '../core/world'
import { brands } from '../resources/brands'
import { categories } from '../resources/categories'
import { pictureOf } from './media-records'
import { products } from './stock-records'

/** What customers of the online shop can see, newest first. */
export const shopProducts = (shop: Shop) =>
  products(shop)
    .newest()
    .filter((product) => product.is_active && !product.deleted_at && product.channels !== 'pos')

/** The categories that have something to show. */
export function shopCategories(shop: Shop) {
  const used = new Set(shopProducts(shop).map((product) => product.category_id))
  return categories(shop)
    .where((one) => one.is_active && used.has(one.id))
    .sort((a, b) => a.sort_order - b.sort_order || a.name.localeCompare(b.name))
    .map(({ id, name, media_id }) => ({ id, name, image: pictureOf(shop, media_id)?.url ?? null }))
}

/** Likewise the brands. */
export function shopBrands(shop: Shop) {
  const used = new Set(shopProducts(shop).map((product) => product.brand_id))
  return brands(shop)
    .where((one) => one.is_active && used.has(one.id))
    .sort((a, b) => a.name.localeCompare(b.name))
    .map(({ id, name, media_id }) => ({ id, name, image: pictureOf(shop, media_id)?.url ?? null }))
}
