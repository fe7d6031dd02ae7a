import type { Product, ProductVariant } from '@/data/catalogue/products'
import type { CampaignItem } from '@/data/orders/order-links'
import { toNumber } from '@/lib/money'

type Priced = Pick<Product | ProductVariant, 'price' | 'discount_price' | 'cost_price'>

export const campaignLineKey = ({ product_id, variant_id }: Pick<CampaignItem, 'product_id' | 'variant_id'>) =>
  `${product_id}:${variant_id ?? '-'}`

/** The price that a new line starts with. */
const campaignPrice = ({ discount_price, cost_price, price }: Priced) => discount_price ?? cost_price ?? price ?? null

/** Whether the campaign sells something for no more than the shop paid for it. Not everybody may know that price. */
export const isAtCost = ({ price_override: price }: CampaignItem, sold: Priced) =>
  price !== null && Boolean(sold.cost_price) && toNumber(price) <= toNumber(sold.cost_price)

/** Adds a product, or one of its variants, unless the campaign has it already. */
export function addLine(lines: CampaignItem[], product: Product, variant?: ProductVariant) {
  const line: CampaignItem = {
    product_id: product.id,
    variant_id: variant?.id ?? null,
    quantity: 1,
    price_override: campaignPrice(variant ?? product),
  }
  return hasLine(lines, product, variant) ? lines : [...lines, line]
}

export const hasLine = (lines: CampaignItem[], product: Product, variant?: ProductVariant) =>
  lines.some((line) => line.product_id === product.id && line.variant_id === (variant?.id ?? null))
