import { round2 } from '@/lib/money'
import type { PosProduct } from './counter-products'

/** One line of the counter's cart. */
export interface CartLine {
  key: string
  product_id: number
  /** Null for a simple product. */
  product_variant_id: number | null
  name: string
  variant_name: string | null
  sku: string | null
  image_url: string | null
  /** The unit price charged. */
  price: number
  /** The unit price before any discount. */
  orig: number
  quantity: number
  is_wholesale: boolean
  /** The range of the tier: "10 – 49 units". */
  wholesale_tier_label?: string
  /** What is sold by the quantity: its tiers decide on the price whenever the quantity changes. */
  tiered?: PosProduct
}

/** A line as the server takes it; prices are the server's own. */
export type LineInput = Pick<CartLine, 'product_id' | 'product_variant_id' | 'quantity' | 'is_wholesale'>

/** Equal keys share a line. Each wholesale price has a line of its own. */
export const lineKey = (productId: number, variantId: number | null, wholesalePrice?: number) =>
  `${productId}:${variantId ?? 0}${wholesalePrice === undefined ? '' : `:w${wholesalePrice.toFixed(2)}`}`

export const cartSubtotal = (lines: Pick<CartLine, 'price' | 'quantity'>[]) =>
  round2(lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0))

export const cartCount = (lines: Pick<CartLine, 'quantity'>[]) =>
  lines.reduce((count, { quantity }) => count + quantity, 0)

export const toLineInputs = (lines: LineInput[]): LineInput[] =>
  lines.map(({ product_id, product_variant_id, quantity, is_wholesale }) => ({
    product_id,
    product_variant_id,
    quantity,
    is_wholesale,
  }))
