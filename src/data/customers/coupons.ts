import { useQuery } from '@tanstack/react-query'
import { latest, useLatest } from '@/data/latest'
import { fullQueryString, type Paged, useChange } from '@/data/query'
import { get, post, put } from '@/lib/api'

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

export interface CouponInput extends Omit<Coupon, 'id' | 'used_count' | 'value' | 'max_discount' | 'min_order'> {
  value: number | null
  max_discount: number | null
  min_order: number
}

/** Why nobody gets a coupon any more; nothing while it can be chosen. `now` is the shop's time, without a zone. */
export function couponEnd({ is_active, expires_at }: Coupon, now: string) {
  if (!is_active) return 'switched off'
  // It still holds in the minute that it names.
  return expires_at && now.slice(0, 16) > expires_at.slice(0, 16) ? 'expired' : undefined
}

const PATH = '/v1/marketing/coupons'

export const useCoupons = (page = 1, perPage = 20, search = '') =>
  useQuery({
    queryKey: ['coupons', page, perPage, search || null],
    queryFn: () => get<Paged<Coupon>>(`${PATH}${fullQueryString({ page, per_page: perPage, search })}`),
  })

/** One coupon as it is stored by now, wherever its list has it. */
export const useLatestCoupon = (coupon?: Coupon) => useLatest(['coupons'], coupon, (row) => latest(PATH, row))

/** Creates a coupon, or updates the one with the given id. The counter keeps a list of its own. */
export const useSaveCoupon = (id?: number) =>
  useChange(
    (body: CouponInput, request_key) => (id ? put(`${PATH}/${id}`, body) : post(PATH, { ...body, request_key })),
    [['coupons'], ['pos', 'coupons']],
    { done: id ? 'Coupon updated' : 'Coupon created', failed: 'Failed to save coupon' },
  )
