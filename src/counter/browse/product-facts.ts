import { type PosProduct, type PosVariant, productOutOfStock, variantPriceRange } from '@/data/counter/counter-products'

/** Its variants are chosen in a dialog of their own. */
export const hasVariants = ({ product_type, variants }: Pick<PosProduct, 'product_type' | 'variants'>) =>
  product_type === 'variable' || variants.length > 0

/** Whether the tile can't add it. Of a product with variants, the dialog knows. */
export const isUnavailable = (product: PosProduct) => !hasVariants(product) && productOutOfStock(product)

/** What the tile says about the stock; null where nothing is known. */
export function stockText({ stock, stock_status }: Pick<PosProduct, 'stock' | 'stock_status'>) {
  if (stock != null) return stock > 0 ? `${stock} in stock` : 'Out of stock'
  return { in_stock: 'In stock', out_of_stock: 'Out of stock' }[stock_status] ?? null
}

/** How much less a price is than the one before, in whole percent. */
export const percentOff = (list: number, price: number) =>
  list > 0 && price < list ? Math.round((1 - price / list) * 100) : 0

/** What a unit costs, and the list price where it costs less than that. */
export function tilePrice(product: PosProduct) {
  const { min, max, listMin } = variantPriceRange(hasVariants(product) ? product.variants : [product])
  return { price: min, isFrom: max > min, list: min < listMin ? listMin : null, off: percentOff(listMin, min) }
}

export const hasTiers = ({ wholesale_enabled, wholesale_tiers }: PosProduct) =>
  wholesale_enabled && wholesale_tiers.length > 0

/** Nothing is left of it: of the variant, where one is meant. */
export const isSoldOut = (product: PosProduct, variant: PosVariant | null) =>
  variant ? product.tracks_inventory && variant.stock <= 0 : productOutOfStock(product)
