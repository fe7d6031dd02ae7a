import { expect, test } from 'vitest'
import type { Coupon } from '@/data/customers/coupons'
import { couponValueLabel } from './coupon-value'

test.each<[Partial<Coupon>, string]>([
  [{ coupon_type: 'free_shipping', discount_type: 'percent', value: '10.00' }, 'Free shipping'],
  [{ discount_type: 'percent', value: '15.00' }, '15% off'],
  [{ discount_type: 'percent', value: '7.5' }, '7.5% off'],
  [{ discount_type: 'percent', value: null }, '0% off'],
  [{ discount_type: 'fixed', value: '200.00' }, '৳200.00 off'],
  [{ discount_type: null, value: null }, '—'],
])('%o reads %s', (coupon, text) => {
  expect(couponValueLabel(coupon as Coupon)).toBe(text)
})
