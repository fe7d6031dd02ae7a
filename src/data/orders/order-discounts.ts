import { round2 } from '@/lib/money'

interface Discounts {
  /** Typed by hand. */
  manual: number
  coupon: number
  label: number
}

/**
 * What each of an order's discounts takes off of goods and delivery that are worth so much: all together never more than
 * that. What was typed comes first, since nobody has typed the others.
 */
export function discountsWithin(worth: number, { manual, coupon, label }: Discounts) {
  const byHand = Math.min(manual, worth)
  const byCoupon = Math.min(coupon, round2(worth - byHand))
  const byLabel = Math.min(label, round2(worth - byHand - byCoupon))
  return { coupon: byCoupon, label: byLabel, all: round2(byHand + byCoupon + byLabel) }
}
