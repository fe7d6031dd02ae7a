import { Tag, Ticket, X } from 'lucide-react'
import { useState } from 'react'
import { type Coupon, couponEnd, useCoupons } from '@/data/customers/coupons'
import { type OrderId, useApplyOrderCoupon, useRemoveOrderCoupon } from '@/data/orders/orders'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { couponValueLabel } from '@/ui/coupon-value'
import { SumLine } from '@/ui/figures/sum-line'
import { formatExactCurrency, shopNow } from '@/ui/format'
import { RecordPicker } from '@/ui/picker/record-picker'
import type { AppliedCoupon } from './order-draft'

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

/** Those that fit a search and can still be had. */
function useOpenCoupons(search: string) {
  const read = useCoupons(1, 20, search)
  const open = read.data && { data: read.data.data.filter((coupon) => !couponEnd(coupon, shopNow())) }
  return { ...read, data: open }
}

function CouponPicker({ orderId, locked }: Pick<OrderCouponProps, 'orderId' | 'locked'>) {
  const [coupon, setCoupon] = useState<Coupon | null>(null)
  const apply = useApplyOrderCoupon(orderId)
  return (
    <div className="flex gap-2 py-1">
      <div className="min-w-0 flex-1">
        <RecordPicker
          aria-label="Coupon"
          useFound={useOpenCoupons}
          labelOf={(one) => `${one.code} — ${couponValueLabel(one)}`}
          namesOf={({ code }) => [code]}
          value={coupon}
          onChange={setCoupon}
          disabled={locked}
          placeholder="Add coupon…"
          loadingText="Loading coupons…"
          className="h-control-small text-table"
        />
      </div>
      <Button
        variant="outline"
        size="sm"
        disabled={!coupon || locked}
        loading={apply.isPending}
        onClick={() => coupon && apply.mutate(coupon.code, { onSuccess: () => setCoupon(null) })}
      >
        {!apply.isPending && <Ticket aria-hidden />}
        Apply
      </Button>
    </div>
  )
}
