import { ReceiptText } from 'lucide-react'
import type { FulfillmentType } from '@/data/orders/order-status'
import { Money } from '@/ui/figures/money'
import { type AdjustmentProps, AdjustmentRows } from '../cart/adjustment-rows'
import { BillingSummary, BillRow } from '../cart/billing-summary'
import type { CartTotals } from '../cart/figures'

export interface CheckoutBillProps extends AdjustmentProps {
  totals: CartTotals
  fulfillment: FulfillmentType
}

/** What the sale comes to. */
export const CheckoutBill = ({ totals, fulfillment, ...adjustable }: CheckoutBillProps) => (
  <BillingSummary icon={ReceiptText} total={totals.total}>
    <BillRow label="Subtotal">
      <Money value={totals.subtotal} />
    </BillRow>
    <AdjustmentRows {...adjustable} discount={totals.discount} tax={totals.tax} />
    {fulfillment === 'delivery' && (
      <BillRow label="Shipping">
        <Money value={totals.shipping} />
      </BillRow>
    )}
  </BillingSummary>
)
