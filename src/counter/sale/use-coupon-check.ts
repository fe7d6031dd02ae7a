import { useEffect, useEffectEvent, useState } from 'react'
import { type CouponContext, useValidateCoupon } from '@/data/counter/counter'
import { toLineInputs } from '@/data/counter/counter-cart'
import { toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { idOrNull } from '@/ui/field-texts'
import type { Sale } from './sale'
import type { Counter } from './use-sale'

/** What a coupon is checked against: the cart as it is now. */
export const couponContext = ({ lines, customer, fulfillment, adjustments }: Sale): CouponContext => ({
  items: toLineInputs(lines),
  customerId: idOrNull(customer),
  fulfillmentType: fulfillment,
  shipping: toNumber(adjustments.shipping),
})

/** Checks an applied coupon again whenever the cart changes under it. Answers whether a check is due. */
export function useCouponCheck({ sale, replace }: Counter) {
  const { coupon } = sale
  const cart = JSON.stringify(couponContext(sale))
  const [checked, setChecked] = useState({ coupon, cart })
  // A coupon is applied, or comes back, with the answer for the cart as it is.
  if (checked.coupon !== coupon) setChecked({ coupon, cart })
  const isDue = coupon !== null && checked.coupon === coupon && checked.cart !== cart

  const { mutateAsync: validate } = useValidateCoupon()
  const check = useEffectEvent(async (isWanted: () => boolean) => {
    if (!coupon?.coupon) return
    const context = couponContext(sale)
    const customerId = context.customerId ?? coupon.customerId
    const result = await validate({
      code: coupon.coupon.code,
      coupon: coupon.coupon,
      context: { ...context, customerId },
    })
    if (!isWanted()) return
    if (!result.valid) toast.error(result.message)
    replace((now) => ({ ...now, coupon: result.valid ? result : null }))
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another change of the cart asks again
  useEffect(() => {
    if (!isDue) return
    let isWanted = true
    void check(() => isWanted)
    return () => {
      isWanted = false
    }
  }, [isDue, cart])
  return isDue
}
