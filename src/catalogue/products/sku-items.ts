import type { Product } from '@/data/catalogue/products'

/** One code under which something can be ordered. */
export interface SkuItem {
  product: string
  /** Empty for a product without variants. */
  variant: string
  sku: string
  price: string
}

const priceOf = ({ price, discount_price }: Pick<Product, 'price' | 'discount_price'>) => discount_price ?? price

/** A product with variants is ordered by their codes, never by its own. */
export function sellableSkuItems({ name, sku, variants, ...product }: Product): SkuItem[] {
  const sold = variants.length > 0 ? variants : [{ ...product, sku, name: '' }]
  return sold.flatMap((one) =>
    one.sku ? [{ product: name, variant: one.name, sku: one.sku, price: priceOf(one) }] : [],
  )
}

export const skuItemLabel = ({ product, variant }: SkuItem) => (variant ? `${product} — ${variant}` : product)
