import { type CartLine, lineKey } from '@/data/counter-cart'
import { type PosProduct, type PosVariant, type PosWholesaleTier, variantPrice } from '@/data/counter-products'
import type { SavedCart } from '@/data/registers'
import { round2, toMoney, toNumber } from '@/ui/format'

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

/** A line at the tier's price, or at today's price where that is no dearer. */
export function tierLine(product: PosProduct, tier: PosWholesaleTier): CartLine {
  const line = productLine(product, null, tier.min_qty)
  const isCheaper = toNumber(tier.price) < line.price
  const price = isCheaper ? toNumber(tier.price) : line.price
  return {
    ...line,
    key: lineKey(product.id, null, price),
    price,
    is_wholesale: isCheaper,
    wholesale_tier_label: isCheaper ? tierRange(tier) : undefined,
  }
}

/** Lines with the same key become one, which stays where the first of them stood. */
export function addLines(lines: CartLine[], added: CartLine[]): CartLine[] {
  const byKey = new Map(lines.map((line) => [line.key, line]))
  for (const line of added) {
    const present = byKey.get(line.key)
    byKey.set(line.key, present ? { ...present, quantity: present.quantity + line.quantity } : line)
  }
  return [...byKey.values()]
}

/** A quantity of 0 takes the line away. */
export const setLineQuantity = (lines: CartLine[], key: string, quantity: number) =>
  lines.flatMap((line) => (line.key !== key ? line : quantity > 0 ? { ...line, quantity } : []))

export const toSessionCartItem = ({
  key: _key,
  wholesale_tier_label: _label,
  price,
  orig,
  ...line
}: CartLine): SavedCart['items'][number] => ({ ...line, price: toMoney(price), orig: toMoney(orig) })

export const linesFromSavedCart = ({ items }: Pick<SavedCart, 'items'>) =>
  addLines(
    [],
    items.map((item): CartLine => {
      const price = round2(toNumber(item.price))
      const key = lineKey(item.product_id, item.product_variant_id, item.is_wholesale ? price : undefined)
      return { ...item, key, price, orig: round2(toNumber(item.orig)) }
    }),
  )
