import { Tag, Ticket, X } from 'lucide-react'
import { useState } from 'react'
import { couponEnd, useCoupons } from '@/data/coupons'
import { type OrderId, useApplyOrderCoupon, useRemoveOrderCoupon } from '@/data/orders'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { couponValueLabel } from '@/ui/coupon-value'
import { formatExactCurrency } from '@/ui/format'
import { Combobox } from '@/ui/picker/combobox'
import type { AppliedCoupon } from './order-draft'
import { SumLine } from './sum-line'

interface OrderCouponProps {
  orderId: OrderId
  coupon: AppliedCoupon | null
  readOnly: boolean
  /** The lines hold changes that a coupon would throw away: it is sent at once, and the order then loads anew. */
  locked: boolean
}

export function OrderCoupon({ orderId, coupon, readOnly, locked }: OrderCouponProps) {
  const remove = useRemoveOrderCoupon(orderId)
  return (
    <>
      <SumLine
        label={
          <span className="flex items-center gap-2">
            Coupon
            {coupon && (
              <Badge variant="secondary">
                <Tag aria-hidden />
                {coupon.code}
              </Badge>
            )}
          </span>
        }
        aside={
          coupon &&
          !readOnly && (
            <Button
              variant="ghost"
              size="icon-sm"
              aria-label="Remove coupon"
              disabled={locked}
              loading={remove.isResting}
              onClick={() => remove.mutate()}
            >
              {!remove.isResting && <X aria-hidden />}
            </Button>
          )
        }
      >
        {coupon ? `-${formatExactCurrency(coupon.discount)}` : formatExactCurrency(0)}
      </SumLine>
      {!coupon && !readOnly && <CouponPicker orderId={orderId} locked={locked} />}
      {!readOnly && locked && (
        <p className="text-small text-muted-text">Save or reset your changes before you change the coupon.</p>
      )}
    </>
  )
}

function CouponPicker({ orderId, locked }: Pick<OrderCouponProps, 'orderId' | 'locked'>) {
  const [code, setCode] = useState('')
  const coupons = useCoupons()
  const apply = useApplyOrderCoupon(orderId)
  const options = (coupons.data?.data ?? [])
    .filter((coupon) => !couponEnd(coupon))
    .map((coupon) => ({
      value: coupon.code,
      label: `${coupon.code} — ${couponValueLabel(coupon)}`,
      names: [coupon.code],
    }))
  return (
    <div className="flex gap-2 py-1">
      <div className="min-w-0 flex-1">
        <Combobox
          aria-label="Coupon"
          options={options}
          read={coupons}
          value={code}
          onChange={setCode}
          disabled={locked}
          placeholder={coupons.isLoading ? 'Loading coupons…' : 'Add coupon…'}
          className="h-control-small text-table"
        />
      </div>
      <Button
        variant="outline"
        size="sm"
        disabled={!code || locked}
        loading={apply.isPending}
        onClick={() => apply.mutate(code, { onSuccess: () => setCode('') })}
      >
        {!apply.isPending && <Ticket aria-hidden />}
        Apply
      </Button>
    </div>
  )
}
