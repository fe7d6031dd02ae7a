import { priceOf } from '@/data/catalogue/products'

export interface PosVariant {
  id: number
  name: string
  sku: string | null
  price: string
  discount_price: string | null
  stock: number
  image: string | null
  /** Axis to value: {Color: "Red"}. */
  attributes: Record<string, string>
}

export interface PosWholesaleTier {
  /** Whose tier it is; null where it holds for all variants. The counter's rows don't say it: see `withOwnTiers`. */
  product_variant_id?: number | null
  min_qty: number
  /** Null: no upper bound. */
  max_qty: number | null
  price: string
}

/** The tiers at which a variant is sold: its own if it has any, else those for all. */
export function tiersOf<Tier extends Pick<PosWholesaleTier, 'product_variant_id'>>(
  tiers: Tier[],
  variantId?: number | null,
) {
  const own = tiers.filter((tier) => tier.product_variant_id && tier.product_variant_id === variantId)
  return own.length > 0 ? own : tiers.filter((tier) => !tier.product_variant_id)
}

/** The tier that a quantity reaches. Above the last one's range it stays there, below the first one's it takes that. */
export function tierFor<Tier extends PosWholesaleTier>(tiers: Tier[], quantity: number, variantId?: number | null) {
  const byMinimum = tiersOf(tiers, variantId).sort((a, b) => a.min_qty - b.min_qty)
  return byMinimum.filter(({ min_qty }) => min_qty <= quantity).at(-1) ?? byMinimum.at(0)
}

/** A product as the counter offers it. */
export interface PosProduct {
  id: number
  name: string
  sku: string | null
  price: string
  discount_price: string | null
  image_url: string | null
  product_type: 'simple' | 'variable'
  variants: PosVariant[]
  /** Null when it is not counted. */
  stock: number | null
  stock_status: 'in_stock' | 'out_of_stock'
  tracks_inventory: boolean
  wholesale_enabled: boolean
  wholesale_tiers: PosWholesaleTier[]
}

/** What can be sold; null when nobody counts it. */
export const availableStock = (
  product: Pick<PosProduct, 'tracks_inventory' | 'stock'>,
  variant?: Pick<PosVariant, 'stock'> | null,
) => (product.tracks_inventory ? ((variant ?? product).stock ?? 0) : null)

export interface StockCheck {
  name: string
  /** Null when it is not counted. */
  available: number | null
  requested: number
}

export interface OversoldLine extends StockCheck {
  available: number
}

export const findOversoldLines = (rows: StockCheck[]): OversoldLine[] =>
  rows.flatMap(({ name, available, requested }) =>
    available !== null && requested > available ? [{ name, available, requested }] : [],
  )

export const productOutOfStock = ({ stock, stock_status }: Pick<PosProduct, 'stock' | 'stock_status'>) =>
  stock == null ? stock_status === 'out_of_stock' : stock <= 0

type Priced = Pick<PosVariant, 'price' | 'discount_price'>

/** What one unit costs today. */
export const variantPrice = (variant: Priced) => Number(priceOf(variant)) || 0

/** The cheapest and the dearest price, and the list price that the cheapest one replaces. */
export function variantPriceRange(variants: Priced[]) {
  if (variants.length === 0) return { min: 0, max: 0, listMin: 0 }
  const prices = variants.map(variantPrice)
  const min = Math.min(...prices)
  return { min, max: Math.max(...prices), listMin: Number(variants[prices.indexOf(min)].price) || 0 }
}
