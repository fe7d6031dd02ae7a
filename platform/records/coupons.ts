import type { Coupon } from '@/data/customers/coupons'
import type { Shop } from '../core/world'

export const coupons = (shop: Shop) => shop.table<Coupon>('coupons', 'This coupon')
