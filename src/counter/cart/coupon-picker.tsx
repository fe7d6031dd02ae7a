import { LoaderCircle, Tag, Ticket } from 'lucide-react'
import { useState } from 'react'
import { type CouponContext, type CouponValidation, useCoupons, useValidateCoupon } from '@/data/counter/counter'
import { type Coupon, couponEnd } from '@/data/customers/coupons'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { IconTitle } from '@/ui/base/icon-title'
import { LoadFailed } from '@/ui/base/load-failed'
import { couponValueLabel } from '@/ui/coupon-value'
import { formatExactCurrency, shopNow } from '@/ui/format'
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CustomerCombobox } from '../customer/customer-combobox'

interface CouponPickerProps extends OverlayProps {
  context: CouponContext
  /** The coupon holds for this cart. */
  onApply: (coupon: CouponValidation) => void
}

/** The shop's coupons; one is applied only once the server has accepted it for this cart. */
export default function CouponPicker({ open, onOpenChange, context, onApply }: CouponPickerProps) {
  const coupons = useCoupons()
  const offered = coupons.data?.filter((coupon) => !couponEnd(coupon, shopNow()))
  const validate = useValidateCoupon()
  /** A coupon that waits for a guest to be named, and who it is. */
  const [guest, setGuest] = useState({ couponId: 0, customer: '' })
  const checked = validate.isPending ? validate.variables?.coupon?.id : undefined

  const check = async (coupon: Coupon, customerId = context.customerId) => {
    const result = await validate.mutateAsync({ code: coupon.code, coupon, context: { ...context, customerId } })
    if (!result.valid) return void toast.error(result.message)
    onApply(result)
    toast.success(`Coupon ${coupon.code} applied`)
    setGuest({ couponId: 0, customer: '' })
    onOpenChange(false)
  }

  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={validate.isPending}>
      <DialogContent className="max-w-md" aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>
            <IconTitle icon={Ticket}>Available coupons</IconTitle>
          </DialogTitle>
        </DialogHeader>
        {coupons.isLoading && (
          <LoaderCircle aria-label="Loading coupons" className="mx-auto my-8 size-6 animate-spin" />
        )}
        {coupons.isLoadingError && <LoadFailed what="Coupons" read={coupons} />}
        {offered?.length === 0 && (
          <EmptyState
            icon={Ticket}
            title="No coupons available"
            description="There are no coupons to apply right now."
          />
        )}
        <ul className="max-h-[60dvh] divide-y overflow-y-auto">
          {offered?.map((coupon) => (
            <li key={coupon.id} className="grid gap-2 py-2.5">
              <CouponRow
                coupon={coupon}
                isChecked={checked === coupon.id}
                isDisabled={validate.isPending}
                onApply={() => (context.customerId ? check(coupon) : setGuest({ couponId: coupon.id, customer: '' }))}
              />
              {guest.couponId === coupon.id && !context.customerId && (
                <div className="flex flex-wrap gap-2">
                  <p className="w-full text-small text-muted-text">
                    Choose them as the sale's customer, or this use isn't counted for them.
                  </p>
                  <CustomerCombobox
                    value={guest.customer}
                    onChange={(customer) => setGuest({ couponId: coupon.id, customer })}
                    className="min-w-0 flex-1"
                  />
                  <Button
                    disabled={!guest.customer || validate.isPending}
                    loading={checked === coupon.id}
                    onClick={() => check(coupon, Number(guest.customer))}
                  >
                    Use
                  </Button>
                </div>
              )}
            </li>
          ))}
        </ul>
      </DialogContent>
    </Dialog>
  )
}

interface CouponRowProps {
  coupon: Coupon
  isChecked: boolean
  isDisabled: boolean
  onApply: () => void
}

const CouponRow = ({ coupon, isChecked, isDisabled, onApply }: CouponRowProps) => (
  <div className="flex items-center gap-3">
    <Tag aria-hidden className="size-4 shrink-0 text-muted-text" />
    <p className="min-w-0 flex-1">
      <b className="block truncate font-semibold text-heading">{coupon.code}</b>
      <span className="text-table text-muted-text">
        {couponValueLabel(coupon)}
        {coupon.min_order != null && ` · min ${formatExactCurrency(coupon.min_order)}`}
      </span>
    </p>
    <Button variant="outline" size="sm" disabled={isDisabled} aria-label={`Apply ${coupon.code}`} onClick={onApply}>
      {isChecked ? <LoaderCircle aria-hidden className="animate-spin" /> : 'Apply'}
    </Button>
  </div>
)
