import type { Brand } from '@/data/catalogue/brands'
import { toSlug, unused } from '../core/slug'
import type { Shop } from '../core/world'

export type BrandRecord = Omit<Brand, 'logo' | 'products_count'> & { media_id: number | null }

export const brands = (shop: Shop) => shop.table<BrandRecord>('brands', 'This brand')

export const bySlug = (shop: Shop, slug: string) => brands(shop).first((one) => one.slug === slug)

export const newBrand = (shop: Shop, values: Partial<BrandRecord> & { name: string }) => ({
  slug: unused(toSlug(values.name), (text) => bySlug(shop, text) !== undefined),
  website: null,
  description: null,
  is_featured: false,
  is_active: true,
  media_id: null,
  ...values,
})
