export interface Coupon {
  id: number
  title: string
  code: string
  coupon_type: 'default' | 'free_shipping'
  /** Null for free shipping, as are the value and the cap. */
  discount_type: 'percent' | 'fixed' | null
  value: string | null
  max_discount: string | null
  min_order: string | null
  per_customer_limit: number
  /** Shop time, without a zone. */
  starts_at: string | null
  expires_at: string | null
  is_active: boolean
  used_count: number
}

export type CouponInput = Omit<Coupon, 'id' | 'used_count'>
