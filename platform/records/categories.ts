import type { Category } from '@/data/catalogue/categories'
import { toSlug, unused } from '../core/slug'
import type { Shop } from '../core/world'

export type CategoryRecord = Omit<Category, 'parent_name' | 'thumbnail' | 'products_count' | 'children_count'> & {
  media_id: number | null
}

export const categories = (shop: Shop) => shop.table<CategoryRecord>('categories', 'This category')

export function newCategory(shop: Shop, values: Partial<CategoryRecord> & { name: string }) {
  const slug = unused(toSlug(values.name), (text) => categories(shop).first((one) => one.slug === text) !== undefined)
  return {
    slug,
    parent_id: null,
    description: null,
    sort_order: 0,
    is_featured: false,
    is_active: true,
    media_id: null,
    ...values,
  }
}

export const childrenOf = (shop: Shop, id: number) => categories(shop).where((one) => one.parent_id === id)

/** The category and everything below it. */
export const branchOf = (shop: Shop, id: number): number[] => [
  id,
  ...childrenOf(shop, id).flatMap((child) => branchOf(shop, child.id)),
]
