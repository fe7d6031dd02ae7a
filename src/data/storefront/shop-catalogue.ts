import { useQuery } from '@tanstack/react-query'
import type { List } from '@/data/query'
import { api } from '@/lib/api'

// What customers can see of the shop's catalogue, asked without the session.

/** A category or a brand. */
export interface ShopGroup {
  id: number
  name: string
  image: string | null
}

const shopRead = <Row, Chosen>(
  what: 'categories' | 'brands' | 'products',
  slug: string,
  select: (list: List<Row>) => Chosen,
) => ({
  queryKey: [`shop-${what}`, slug],
  queryFn: () => api<List<Row>>(`/v1/shop/${encodeURIComponent(slug)}/${what}`),
  select,
  enabled: slug !== '',
})

export const useShopCategories = (slug: string) =>
  useQuery(shopRead('categories', slug, ({ data }: List<ShopGroup>) => data))

export const useShopBrands = (slug: string) => useQuery(shopRead('brands', slug, ({ data }: List<ShopGroup>) => data))

/** A product whose page can be shown; null where the shop has none. */
export const useShopProductHandle = (slug: string) =>
  useQuery(shopRead('products', slug, ({ data }: List<{ slug: string }>) => data[0]?.slug ?? null))
