import type { Product } from '@/data/catalogue/products'

/** Something that can be ordered by its SKU: a product, or one variant of it. */
export interface SkuOption {
  sku: string
  name: string
  variant?: string
  barcode?: string | null
  image: string | null
  price: string
  /** Absent where nobody counts it. */
  stock?: number
}

/** A product with variants is never ordered itself. */
export const skuOptions = (products: Product[]): SkuOption[] =>
  products.flatMap((product) => {
    const sold = product.variants.length > 0 ? product.variants : [product]
    return sold.flatMap((one) => {
      if (!one.sku) return []
      const variant = one === product ? undefined : one.name
      const { sku, stock, price, discount_price, image } = one
      return [
        {
          ...{ sku, variant, stock },
          barcode: variant ? null : product.barcode,
          name: product.name,
          image: image ?? product.image,
          price: discount_price ?? price,
        },
      ]
    })
  })

/** Three SKUs of the shop's own for its examples; the first one stands in for those that it lacks. */
export function exampleSkus(products: Product[] = []) {
  const own = products.map(({ sku, variants }) =>
    variants.length > 0 ? variants.find((variant) => variant.sku)?.sku : sku,
  )
  const found = [...new Set(own.filter((sku) => sku))] as string[]
  return [1, 2, 3].map((place) => found[place - 1] ?? found[0] ?? `YOUR-SKU-${place}`)
}
