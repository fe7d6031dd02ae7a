import { percentOf } from '@/data/percent-of'
import type { CustomerLabel } from './customer-labels'

export interface LabelDiscount {
  discount: number
  /** The label that grants it. */
  label: CustomerLabel | null
}

/** To the minute, as the windows of labels are written. */
const minuteOf = (time: string) => time.slice(0, 16)

const applies = (label: CustomerLabel, subtotal: number, now: string) =>
  label.is_active &&
  label.discount_type !== null &&
  label.discount_value !== null &&
  !(label.starts_at && minuteOf(now) < minuteOf(label.starts_at)) &&
  !(label.expires_at && minuteOf(now) > minuteOf(label.expires_at)) &&
  !(label.min_order && subtotal < Number(label.min_order))

/** The discount of the one label that gives most; labels never add up. `now` is the shop's time, without a zone. */
export function resolveLabelDiscount(
  labels: CustomerLabel[] | null | undefined,
  subtotal: number,
  now: string,
): LabelDiscount {
  let best: LabelDiscount = { discount: 0, label: null }
  if (subtotal <= 0) return best
  for (const label of labels ?? []) {
    if (!applies(label, subtotal, now)) continue
    const value = Number(label.discount_value)
    const amount = label.discount_type === 'percent' ? percentOf(subtotal, value) : value
    const discount = Math.min(amount, Number(label.max_discount) || subtotal, subtotal)
    if (discount > best.discount) best = { discount, label }
  }
  return best
}

/** "10% off (min 500, max 100)", or null for a label without a discount. */
export function describeLabelDiscount(label: CustomerLabel) {
  if (!label.discount_type || !label.discount_value) return null
  const limits = [
    Number(label.min_order) && `min ${Number(label.min_order)}`,
    Number(label.max_discount) && `max ${Number(label.max_discount)}`,
  ].filter(Boolean)
  const value = `${Number(label.discount_value)}${label.discount_type === 'percent' ? '%' : ''} off`
  return limits.length ? `${value} (${limits.join(', ')})` : value
}
