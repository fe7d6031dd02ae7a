import type { Coupon } from '@/data/customers/coupons'
import { formatCurrency } from './format'

/** What a coupon gives: "15% off", "৳50.00 off" or "Free shipping". */
export function couponValueLabel({ coupon_type, discount_type, value }: Coupon) {
  if (coupon_type === 'free_shipping') return 'Free shipping'
  if (discount_type === 'percent') return `${Number(value ?? 0)}% off`
  if (discount_type === 'fixed') return `${formatCurrency(value ?? 0)} off`
  return '—'
}
