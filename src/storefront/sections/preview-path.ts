import { usePages } from '@/data/storefront/pages'
import type { SectionScope } from '@/data/storefront/section-documents'
import { useShopCategories, useShopProductHandle } from '@/data/storefront/shop-catalogue'

/** Where the storefront shows a page of this kind: with a category, a product or a custom page of the shop's own. */
export function usePreviewPath(scope: SectionScope, slug: string) {
  const categories = useShopCategories(scope === 'collection' ? slug : '')
  const product = useShopProductHandle(scope === 'product' ? slug : '')
  const pages = usePages()
  const published = pages.data?.data.find((page) => page.is_published)
  const category = categories.data?.[0]
  const paths: Record<SectionScope, string> = {
    home: '',
    collection: category ? `/products?category=${category.id}` : '/products',
    product: `/product/${product.data ?? 'demo-1'}`,
    cart: '/checkout',
    page: published ? `/page/${published.slug}` : '',
  }
  return {
    path: paths[scope],
    /** Shown before its address is known, the frame would load twice. */
    isLoading: categories.isLoading || product.isLoading || (scope === 'page' && pages.isLoading),
    lacksPage: scope === 'page' && pages.data !== undefined && !published,
  }
}
