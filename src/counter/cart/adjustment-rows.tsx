import { type ReactNode, useState } from 'react'
import type { CouponContext, CouponValidation } from '@/data/counter/counter'
import { Badge } from '@/ui/base/badge'
import { formatExactCurrency } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { CartAdjustments } from './adjustments'
import { CouponChip } from './coupon-chip'
import { InlineAmountEditor } from './inline-amount-editor'

export interface AdjustmentProps {
  adjustments: CartAdjustments
  onAdjustmentsChange: (adjustments: CartAdjustments) => void
  /** The shop's rates set the tax until the cashier does. */
  taxAuto: boolean
  /** The tax belongs to the products. */
  taxLocked: boolean
  /** The prices hold the tax already, so that the total doesn't grow by it. */
  taxIncluded: boolean
  coupon: CouponValidation | null
  /** What a coupon is checked against. */
  couponContext: CouponContext
  onApplyCoupon: (coupon: CouponValidation) => void
  onClearCoupon: () => void
}

interface AdjustmentRowsProps extends AdjustmentProps {
  /** The figures while nobody edits them. */
  discount: number
  tax: number
  /** What stands beside the tax. */
  rates?: ReactNode
}

const loadCoupons = () => import('./coupon-picker')

/** The rows of a bill that the cashier can change: the discount, with its coupon, and the tax. */
export function AdjustmentRows({ discount, tax, rates, ...sale }: AdjustmentRowsProps) {
  const { adjustments, taxAuto, taxLocked, taxIncluded } = sale
  const [isPicking, setPicking] = useState(false)
  const adjust = (changes: Partial<CartAdjustments>) => sale.onAdjustmentsChange({ ...adjustments, ...changes })
  return (
    <>
      <InlineAmountEditor
        label="Discount"
        display={`−${formatExactCurrency(discount)}`}
        value={adjustments.discount}
        onChange={(typed) => adjust({ discount: typed })}
        mode={adjustments.discountMode}
        onModeChange={(discountMode) => adjust({ discountMode })}
        accessory={<CouponChip coupon={sale.coupon} onPick={() => setPicking(true)} onClear={sale.onClearCoupon} />}
      />
      <InlineAmountEditor
        label="Tax"
        display={`${taxIncluded ? 'incl. ' : '+'}${formatExactCurrency(tax)}`}
        value={adjustments.tax}
        onChange={(typed) => adjust({ tax: typed })}
        mode={adjustments.taxMode}
        onModeChange={(taxMode) => adjust({ taxMode })}
        locked={taxLocked}
        accessory={
          <>
            {rates}
            {(taxLocked || taxAuto) && (
              <Badge variant="outline" className="shrink-0 font-medium">
                {taxLocked ? 'Computed' : 'Auto'}
              </Badge>
            )}
          </>
        }
      />
      <OnDemand
        load={loadCoupons}
        open={isPicking}
        onOpenChange={setPicking}
        context={sale.couponContext}
        onApply={sale.onApplyCoupon}
      />
    </>
  )
}
