import { ReceiptText } from 'lucide-react'
import { useState } from 'react'
import type { CouponContext, CouponValidation } from '@/data/counter'
import type { FulfillmentType } from '@/data/order-status'
import { Badge } from '@/ui/base/badge'
import { Money } from '@/ui/figures/money'
import { formatExactCurrency } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { CartAdjustments } from '../cart/adjustments'
import { BillingSummary, BillRow } from '../cart/billing-summary'
import { CouponChip } from '../cart/coupon-chip'
import type { CartTotals } from '../cart/figures'
import { InlineAmountEditor } from '../cart/inline-amount-editor'

export interface CheckoutBillProps {
  totals: CartTotals
  adjustments: CartAdjustments
  onAdjustmentsChange: (adjustments: CartAdjustments) => void
  /** The shop's rates set the tax until the cashier does. */
  taxAuto: boolean
  /** The tax belongs to the products. */
  taxLocked: boolean
  fulfillment: FulfillmentType
  coupon: CouponValidation | null
  /** What a coupon is checked against. */
  couponContext: CouponContext
  onApplyCoupon: (coupon: CouponValidation) => void
  onClearCoupon: () => void
}

const loadCoupons = () => import('../cart/coupon-picker')

/** What the sale comes to. Discount and tax can still be changed here. */
export function CheckoutBill({
  totals,
  adjustments,
  onAdjustmentsChange,
  taxAuto,
  taxLocked,
  fulfillment,
  coupon,
  couponContext,
  onApplyCoupon,
  onClearCoupon,
}: CheckoutBillProps) {
  const [isPicking, setPicking] = useState(false)
  const adjust = (changes: Partial<CartAdjustments>) => onAdjustmentsChange({ ...adjustments, ...changes })
  return (
    <BillingSummary icon={ReceiptText} total={totals.total}>
      <BillRow label="Subtotal">
        <Money value={totals.subtotal} />
      </BillRow>
      <InlineAmountEditor
        label="Discount"
        display={`−${formatExactCurrency(totals.discount)}`}
        value={adjustments.discount}
        onChange={(discount) => adjust({ discount })}
        mode={adjustments.discountMode}
        onModeChange={(discountMode) => adjust({ discountMode })}
        accessory={<CouponChip coupon={coupon} onPick={() => setPicking(true)} onClear={onClearCoupon} />}
      />
      <InlineAmountEditor
        label="Tax"
        display={`+${formatExactCurrency(totals.tax)}`}
        value={adjustments.tax}
        onChange={(tax) => adjust({ tax })}
        mode={adjustments.taxMode}
        onModeChange={(taxMode) => adjust({ taxMode })}
        locked={taxLocked}
        accessory={(taxLocked || taxAuto) && <Badge variant="outline">{taxLocked ? 'Computed' : 'Auto'}</Badge>}
      />
      {fulfillment === 'delivery' && (
        <BillRow label="Shipping">
          <Money value={totals.shipping} />
        </BillRow>
      )}
      <OnDemand
        load={loadCoupons}
        open={isPicking}
        onOpenChange={setPicking}
        context={couponContext}
        onApply={onApplyCoupon}
      />
    </BillingSummary>
  )
}
