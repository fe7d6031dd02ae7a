/*
 * Looks up products for the counter and shapes them for its screen. findOnShelf starts from
 * onShelf, narrows it by category and by text, and answers with stored records. showOnShelf takes
 * such records and builds the objects that the counter reads, asking the inventory for each stock
 * figure.
 */
import type { PosProduct } from '@/data/counter/counter-products'
import { matches } from '../../core/query'
import type { Shop } from '../../core/world'
import { branchOf } from '../../records/categories'
import { isForSale, type ProductRecord, products } from '../../records/stock'
import { showProducts } from '../catalogue/product-answers'
import { availableStock } from '../inventory/stock'

/** What the counter sells. */
export const onShelf = (shop: Shop) =>
  products(shop).where((product) => isForSale(product) && product.channels !== 'online')

interface Search {
  q?: string
  categoryId?: number
}

/** The products that were asked for, those whose code was typed or scanned first. */
export function findOnShelf(shop: Shop, { q = '', categoryId }: Search) {
  const wanted = q.toLowerCase()
  // Without a category, or with 0, branch stays undefined and the first filter below lets
  // everything through.
  const branch = categoryId ? branchOf(shop, categoryId) : undefined
  // A missing code becomes an empty array, which flatMap drops, so a search never runs into null.
  const codesOf = ({ sku, barcode, variants }: ProductRecord) =>
    [sku, barcode, ...variants.map((variant) => variant.sku)].flatMap((code) => code?.toLowerCase() ?? [])
  const isExact = (product: ProductRecord) => codesOf(product).includes(wanted)
  // True minus false is 1, so a product with exactly the typed code moves up. The sort is stable:
  // the others keep their order.
  return onShelf(shop)
    .filter((product) => !branch || branch.includes(product.category_id ?? 0))
    .filter((product) => matches(q, product.name, ...codesOf(product)))
    .sort((a, b) => Number(isExact(b)) - Number(isExact(a)))
}

/** Products as the counter shows them. */
export const showOnShelf = (shop: Shop, records: ProductRecord[]): PosProduct[] =>
  showProducts({ shop, can: () => false }, records).map((product) => {
    const { id, name, sku, price, discount_price, image: image_url, is_out_of_stock, variants } = product
    // Only an explicit false turns tracking off; a product that says nothing counts as tracked.
    const tracks = product.track_inventory !== false
    // A wholesale_enabled of false wins even over existing tiers, since ?? passes over only null
    // and undefined.
    return {
      id,
      name,
      sku,
      price,
      discount_price,
      image_url,
      product_type: variants.length > 0 ? 'variable' : 'simple',
      variants: variants
        .filter((variant) => variant.is_active)
        .map(({ id: variantId, ...variant }) => ({
          id: variantId,
          name: variant.name,
          sku: variant.sku,
          price: variant.price,
          discount_price: variant.discount_price,
          stock: availableStock(shop, id, variantId) ?? 0,
          image: variant.image,
          attributes: variant.attributes,
        })),
      stock: availableStock(shop, id),
      stock_status: is_out_of_stock ? 'out_of_stock' : 'in_stock',
      tracks_inventory: tracks,
      wholesale_enabled: product.wholesale_enabled ?? product.wholesale_tiers.length > 0,
      wholesale_tiers: product.wholesale_tiers.map(({ min_qty, max_qty, price }) => ({ min_qty, max_qty, price })),
    }
  })
