import type { ShopGroup } from '@/data/storefront/shop-catalogue'
import type { Shop } from '../../core/world'
import { brands } from '../../records/brands'
import { categories } from '../../records/categories'
import { pictureOf } from '../../records/media'
import { isForSale, products } from '../../records/stock'

/** What customers of the online shop can see, newest first. */
export const shopProducts = (shop: Shop) =>
  products(shop)
    .newest()
    .filter((product) => isForSale(product) && product.channels !== 'pos')

interface Group {
  id: number
  name: string
  is_active: boolean
  media_id: number | null
}

/** The groups that have something to show. Without a picture of their own they get that of their newest product. */
function groupsOf(shop: Shop, groups: Group[], key: 'category_id' | 'brand_id'): ShopGroup[] {
  const newest = new Map(
    shopProducts(shop)
      .reverse()
      .map((product) => [product[key], product]),
  )
  return groups
    .filter(({ id, is_active }) => is_active && newest.has(id))
    .map(({ id, name, media_id }) => {
      const picture = pictureOf(shop, media_id) ?? pictureOf(shop, newest.get(id)?.media_ids[0])
      return { id, name, image: picture?.url ?? null }
    })
}

const byName = (a: Group, b: Group) => a.name.localeCompare(b.name)

export function shopCategories(shop: Shop) {
  const sorted = categories(shop)
    .all()
    .sort((a, b) => a.sort_order - b.sort_order || byName(a, b))
  return groupsOf(shop, sorted, 'category_id')
}

export const shopBrands = (shop: Shop) => groupsOf(shop, brands(shop).all().sort(byName), 'brand_id')
