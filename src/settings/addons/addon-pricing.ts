import type { Addon } from '@/data/settings/addons'
import { type Amount, toMoney } from '@/lib/money'

/** What the platform charges is paid in taka, whatever the shop counts in. */
export const taka = (amount: Amount) => `৳${toMoney(amount)}`

/** What an add-on goes on to cost. */
export function addonPricingText({ pricing_model, price, input_price, output_price, usage_unit }: Addon) {
  if (pricing_model === 'monthly') return `${taka(price)} every month`
  if (pricing_model === 'per_order') return `${taka(price)} per order`
  if (pricing_model !== 'per_use') return undefined
  if (input_price === null && output_price === null) return `${taka(price)} per use`
  const unit = usage_unit === '1k_tokens' ? '1,000 tokens' : '1,000,000 tokens'
  return `${taka(input_price)} in / ${taka(output_price)} out per ${unit}, as you use it`
}
