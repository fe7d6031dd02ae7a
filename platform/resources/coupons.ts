import type { Coupon } from '@/data/coupons'
import { define } from '../core/module'
import type { Shop } from '../core/world'

export const coupons = (shop: Shop) => shop.table<Coupon>('coupons', 'This coupon')

const EMPTY = {
  coupon_type: 'default',
  discount_type: null,
  value: null,
  max_discount: null,
  min_order: null,
  per_customer_limit: 1,
  starts_at: null,
  expires_at: null,
  is_active: true,
  used_count: 0,
} as const

export default define({
  seed(shop) {
    const add = (coupon: Partial<Coupon> & { title: string; code: string }) =>
      coupons(shop).add({ ...EMPTY, ...coupon })
    add({ title: 'Welcome', code: 'WELCOME10', discount_type: 'percent', value: '10.00', max_discount: '300.00' })
    add({
      title: 'Eid gift',
      code: 'EID200',
      discount_type: 'fixed',
      value: '200.00',
      min_order: '1500.00',
      per_customer_limit: 5,
    })
    add({
      title: 'Free delivery',
      code: 'FREESHIP',
      coupon_type: 'free_shipping',
      min_order: '1000.00',
      per_customer_limit: 10,
    })
    add({
      title: 'Winter sale 2023',
      code: 'WINTER23',
      discount_type: 'percent',
      value: '20.00',
      starts_at: '2023-12-01T00:00',
      expires_at: '2024-01-31T23:59',
    })
    add({ title: 'Old leaflet', code: 'LEAFLET', discount_type: 'fixed', value: '75.00', is_active: false })
  },
})
