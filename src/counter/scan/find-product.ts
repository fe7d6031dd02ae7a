import { findPosProducts } from '@/data/counter/counter'
import type { PosProduct, PosVariant } from '@/data/counter/counter-products'

/** What a text stands for. */
export interface FoundProduct {
  product: PosProduct
  /** The text is the code of this variant. */
  variant?: PosVariant
}

/** By its SKU or that of a variant, else by its name, else the only one that the search found. */
function matchProduct(found: PosProduct[], text: string): FoundProduct | undefined {
  const wanted = text.toLowerCase()
  const isMeant = (name: string | null) => name?.toLowerCase() === wanted
  const bySku = found.find(({ sku }) => isMeant(sku))
  if (bySku) return { product: bySku }
  for (const product of found) {
    const variant = product.variants.find(({ sku }) => isMeant(sku))
    if (variant) return { product, variant }
  }
  const product = found.find(({ name }) => isMeant(name)) ?? (found.length === 1 ? found[0] : undefined)
  return product && { product }
}

export const findProduct = async (text: string, signal?: AbortSignal) =>
  matchProduct((await findPosProducts(text, signal)).data, text)
