import { type CartLine, lineKey } from '@/data/counter/counter-cart'
import {
  type PosProduct,
  type PosVariant,
  type PosWholesaleTier,
  tierFor,
  variantPrice,
} from '@/data/counter/counter-products'
import type { SavedCart } from '@/data/counter/registers'
import type { OrderItem } from '@/data/orders/orders'
import { round2, toMoney, toNumber } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

export function productLine(product: PosProduct, variant: PosVariant | null, quantity: number): CartLine {
  const priced = variant ?? product
  return {
    key: lineKey(product.id, variant?.id ?? null),
    product_id: product.id,
    product_variant_id: variant?.id ?? null,
    name: product.name,
    variant_name: variant?.name ?? null,
    sku: variant?.sku ?? product.sku,
    price: variantPrice(priced),
    orig: toNumber(priced.price),
    quantity,
    is_wholesale: false,
    image_url: variant?.image ?? product.image_url,
  }
}

/** "10 – 49 units", "50+ units". */
export const tierRange = ({ min_qty, max_qty }: Pick<PosWholesaleTier, 'min_qty' | 'max_qty'>) =>
  max_qty ? `${min_qty} – ${max_qty} units` : `${min_qty}+ units`

/** A line at the price of the tier that its quantity reaches, or at today's price where that is no dearer. */
export function tierLine(product: PosProduct, variant: PosVariant | null, quantity: number): CartLine {
  const line = productLine(product, variant, quantity)
  const tier = tierFor(product.wholesale_tiers, quantity, variant?.id)
  const isCheaper = tier !== undefined && toNumber(tier.price) < line.price
  const price = isCheaper ? toNumber(tier.price) : line.price
  return {
    ...line,
    key: lineKey(product.id, variant?.id ?? null, price),
    price,
    is_wholesale: isCheaper,
    wholesale_tier_label: isCheaper ? tierRange(tier) : undefined,
    tiered: product,
  }
}

const variantOf = (line: CartLine, { variants }: PosProduct) =>
  variants.find(({ id }) => id === line.product_variant_id) ?? null

const withQuantity = (line: CartLine, quantity: number): CartLine =>
  line.tiered ? tierLine(line.tiered, variantOf(line, line.tiered), quantity) : { ...line, quantity }

/**
 * Lines with the same key become one, which stays where the first of them stood. The last one knows the newest price, and
 * all its units will be charged at that.
 */
function joinLines(lines: CartLine[]): CartLine[] {
  const byKey = new Map<string, CartLine>()
  for (const line of lines) {
    const present = byKey.get(line.key)
    byKey.set(line.key, present ? withQuantity(line, present.quantity + line.quantity) : line)
  }
  // Together they may have reached the price of yet another line.
  return byKey.size < lines.length ? joinLines([...byKey.values()]) : lines
}

export const addLines = (lines: CartLine[], added: CartLine[]) => joinLines([...lines, ...added])

/** What of a cart is missing in the order that was made of it. */
export function linesMissingIn(
  items: Pick<OrderItem, 'product_id' | 'product_variant_id' | 'quantity'>[],
  lines: CartLine[],
) {
  const sold = new Map<string, number>()
  const keyOf = (one: (typeof items)[number]) => lineKey(one.product_id, one.product_variant_id)
  for (const item of items) sold.set(keyOf(item), (sold.get(keyOf(item)) ?? 0) + item.quantity)
  return lines.flatMap((line) => {
    const count = Math.min(line.quantity, sold.get(keyOf(line)) ?? 0)
    sold.set(keyOf(line), (sold.get(keyOf(line)) ?? 0) - count)
    return count < line.quantity ? [withQuantity(line, line.quantity - count)] : []
  })
}

/** A quantity of 0 takes the line away. */
export const setLineQuantity = (lines: CartLine[], key: string, quantity: number) =>
  joinLines(lines.flatMap((line) => (line.key !== key ? line : quantity > 0 ? withQuantity(line, quantity) : [])))

export const toSessionCartItem = ({
  key: _key,
  wholesale_tier_label: _label,
  tiered: _tiered,
  price,
  orig,
  ...line
}: CartLine): SavedCart['items'][number] => ({ ...line, price: toMoney(price), orig: toMoney(orig) })

type SavedItems = Pick<SavedCart, 'items'>

/** A saved line as it was. */
function savedLine(item: SavedItems['items'][number]): CartLine {
  const price = round2(toNumber(item.price))
  return {
    ...item,
    key: lineKey(item.product_id, item.product_variant_id, item.is_wholesale ? price : undefined),
    price,
    orig: round2(toNumber(item.orig)),
    // May be a text.
    quantity: toNumber(item.quantity),
  }
}

/** The line as it would be sold now. What is no longer for sale, or could not be read, stays as it was. */
function lineOfToday(line: CartLine, products: PosProduct[]): CartLine {
  const product = products.find(({ id }) => id === line.product_id)
  if (!product) return line
  const variant = variantOf(line, product)
  if (line.product_variant_id && !variant) return line
  return (line.is_wholesale ? tierLine : productLine)(product, variant, line.quantity)
}

/** The lines of a saved cart, at the prices of those products that are at hand. */
export const linesFromSavedCart = ({ items }: SavedItems, products: PosProduct[] = []) =>
  joinLines(items.map((item) => lineOfToday(savedLine(item), products)))

/** What of a saved cart costs another amount today, a sentence for each. */
export const newPricesOf = ({ items }: SavedItems, products: PosProduct[] = []) =>
  items.map(savedLine).flatMap((line) => {
    const { price } = lineOfToday(line, products)
    const name = [line.name, line.variant_name].filter(Boolean).join(' / ')
    return price === line.price ? [] : `${name}: ${formatExactCurrency(line.price)} → ${formatExactCurrency(price)}`
  })
