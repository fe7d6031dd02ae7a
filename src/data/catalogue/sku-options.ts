import { type Product, priceOf, soldOf } from './products'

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

/** All that has a code to be ordered by. */
export const skuOptions = (products: Product[]): SkuOption[] =>
  products.flatMap((product) =>
    soldOf(product).flatMap((one) => {
      const { sku, stock, image } = one
      if (!sku) return []
      const variant = one === product ? undefined : one.name
      return {
        ...{ sku, variant, stock },
        barcode: variant ? null : product.barcode,
        name: product.name,
        image: image ?? product.image,
        price: priceOf(one),
      }
    }),
  )

/** "Panjabi — M". */
export const skuLabel = ({ name, variant }: SkuOption) => (variant ? `${name} — ${variant}` : name)

/** Three SKUs of the shop's own for its examples; the first one stands in for those that it lacks. */
export function exampleSkus(products: Product[] = []) {
  const own = products.map(({ sku, variants }) =>
    variants.length > 0 ? variants.find((variant) => variant.sku)?.sku : sku,
  )
  const found = [...new Set(own.filter((sku) => sku))] as string[]
  return [1, 2, 3].map((place) => found[place - 1] ?? found[0] ?? `YOUR-SKU-${place}`)
}
