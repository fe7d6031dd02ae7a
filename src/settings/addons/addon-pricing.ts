import type { Addon } from '@/data/settings/addons'
import { formatTaka } from '@/ui/format'

/** What an add-on goes on to cost. */
export function addonPricingText({ pricing_model, price, input_price, output_price, usage_unit }: Addon) {
  if (pricing_model === 'monthly') return `${formatTaka(price)} every month`
  if (pricing_model === 'per_order') return `${formatTaka(price)} per order`
  if (pricing_model !== 'per_use') return undefined
  if (input_price === null && output_price === null) return `${formatTaka(price)} per use`
  const unit = usage_unit === '1k_tokens' ? '1,000 tokens' : '1,000,000 tokens'
  return `${formatTaka(input_price)} in / ${formatTaka(output_price)} out per ${unit}, as you use it`
}
