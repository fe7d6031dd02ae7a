import { priceOf } from '@/data/catalogue/products'
import { tierFor } from '@/data/counter/counter-products'
import { cents, money } from '../../core/money'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import type { ItemRecord } from '../../records/orders'
import { goodsName, products } from '../../records/stock'

interface LineOrder {
  product_id: number
  product_variant_id?: number | null
  quantity: number
  is_wholesale?: boolean
  /** What the seller asks for one unit instead of the catalogue's price. */
  price?: number | string | null
}

/** The product, or the variant, that a SKU names. A product with variants is bought by a variant's SKU. */
export function findSku(shop: Shop, sku: string) {
  const wanted = sku.trim().toLowerCase()
  const isNamed = (one: { sku: string | null }) => one.sku?.toLowerCase() === wanted
  const product = products(shop).first((one) => !one.deleted_at && (isNamed(one) || one.variants.some(isNamed)))
  return product && { product_id: product.id, product_variant_id: product.variants.find(isNamed)?.id ?? null }
}

/** Refuses what nobody can have meant. */
export function checkLine(name: string, quantity: number, price: number) {
  if (!Number.isInteger(quantity) || quantity < 1) {
    throw wrongField('quantity', `Type a whole quantity of ${name}, at least 1.`)
  }
  if (!(price >= 0)) throw wrongField('price', 'Type a price of 0 or more.')
}

/** A line of an order at the price of the catalogue. */
export function orderLine(shop: Shop, wanted: LineOrder): ItemRecord {
  const { product_id, quantity, is_wholesale = false } = wanted
  const product = products(shop).find(product_id)
  const variant = product.variants.find((one) => one.id === wanted.product_variant_id)
  if (product.variants.length > 0 && !variant) {
    throw wrongField('product_variant_id', `Choose a variant of ${product.name}.`)
  }

  const listed = variant ?? product
  const tier = is_wholesale ? tierFor(product.wholesale_tiers, quantity, variant?.id) : undefined
  const price = cents(wanted.price ?? tier?.price ?? priceOf(listed))
  checkLine(product.name, quantity, price)
  return {
    id: shop.world.nextId('order_items'),
    product_id,
    product_variant_id: variant?.id ?? null,
    name: goodsName({ product, variant }),
    sku: variant?.sku ?? product.sku,
    price: money(price),
    original_price: price < cents(listed.price) ? money(listed.price) : null,
    quantity,
    total: money(price * quantity),
    is_wholesale: tier !== undefined,
    cost: money(variant?.cost_price ?? product.cost_price),
    returned: 0,
  }
}
