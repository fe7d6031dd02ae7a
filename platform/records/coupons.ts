import type { Coupon } from '@/data/customers/coupons'
import type { Shop } from '../core/world'

/** A coupon as it is stored; its uses are the orders that hold it. */
export type CouponRecord = Omit<Coupon, 'used_count'>

export const coupons = (shop: Shop) => shop.table<CouponRecord>('coupons', 'This coupon')
