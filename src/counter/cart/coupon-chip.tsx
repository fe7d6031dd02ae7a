import { Tag, Ticket, X } from 'lucide-react'
import type { CouponValidation } from '@/data/counter/counter'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'

interface CouponChipProps {
  coupon: CouponValidation | null
  /** Opens the list of coupons. */
  onPick: () => void
  onClear: () => void
}

/** The applied coupon, else the way to one. */
export const CouponChip = ({ coupon, onPick, onClear }: CouponChipProps) =>
  coupon?.valid ? (
    <Badge variant="secondary" className="overflow-visible font-medium">
      <Tag aria-hidden />
      <span className="truncate">
        {coupon.coupon?.code} −{formatExactCurrency(coupon.discount)}
      </span>
      <button
        type="button"
        aria-label="Remove coupon"
        onClick={onClear}
        className="relative before:absolute before:-inset-x-2.5 before:-inset-y-3.5 hover:text-destructive"
      >
        <X aria-hidden />
      </button>
    </Badge>
  ) : (
    <Button variant="link" size="sm" onClick={onPick}>
      <Ticket aria-hidden />
      Apply Coupon
    </Button>
  )
