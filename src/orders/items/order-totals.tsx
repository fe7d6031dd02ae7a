/*
 * Shows the sums below an order's lines and, while the order may be edited, the fields for its
 * discount and tax. It holds no amounts itself: the draft comes in as a prop, an edit leaves
 * through onChange as a partial draft, and the new sums arrive with the next render. Without
 * onChange the same rows turn into plain figures.
 */
import { isTaxIncluded } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'
import { SumLine, TotalLine } from '@/ui/figures/sum-line'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { OrderCoupon } from './order-coupon'
import { type AppliedCoupon, draftTotals, type OrderDraft } from './order-draft'
import { TaxBadges, useTaxPerProduct } from './tax-badges'

interface OrderTotalsProps {
  /**
   * Supplies what the draft is not asked for here: shipping, the returned amount, and whether tax
   * is included in the prices.
   */
  order: Order
  coupon: AppliedCoupon | null
  draft: OrderDraft
  /** The draft differs from the stored order. */
  changed: boolean
  /** Why the discount can't be saved. */
  discountProblem?: string
  /** Absent where the order can only be looked at. */
  onChange?: (changes: Partial<OrderDraft>) => void
}

export function OrderTotals({ order, coupon, draft, changed, discountProblem, onChange }: OrderTotalsProps) {
  // These three follow the draft, so they move with an edit before anything is saved.
  const { subtotal, savings, total } = draftTotals(draft, order, coupon)
  // When true, tax stays a plain figure even in an order that can be edited.
  const taxPerProduct = useTaxPerProduct()
  // Needed only for the read-only row, where it decides the sign: a discount of 50 gets a minus in
  // front, one of 0 gets none.
  const discount = toNumber(draft.discount)
  // Shown below the total as a line of its own, and only above zero. Nothing here takes it off the
  // total.
  const returned = toNumber(order.returned)
  return (
    // The sums end where the totals of the lines do: before the buttons that remove these.
    <div className={cn('ml-auto grid w-full max-w-92 grid-cols-1 gap-0.5 px-4 py-3', onChange && 'sm:pr-12')}>
      {savings > 0 && (
        <SumLine label="Product savings" className="text-success-strong">
          {`-${formatExactCurrency(savings)}`}
        </SumLine>
      )}
      <SumLine label="Subtotal">{formatExactCurrency(subtotal)}</SumLine>
      <OrderCoupon orderId={order.id} coupon={coupon} readOnly={!onChange} locked={changed} />
      <SumLine label="Discount">
        {onChange ? (
          <AmountField
            label="Discount"
            value={draft.discount}
            onChange={(next) => onChange({ discount: next })}
            aria-invalid={discountProblem !== undefined || undefined}
          />
        ) : (
          (discount > 0 ? '-' : '') + formatExactCurrency(discount)
        )}
      </SumLine>
      {discountProblem && (
        <p role="alert" className="text-small text-destructive">
          {discountProblem}
        </p>
      )}
      <SumLine label="Shipping">{formatExactCurrency(order.shipping)}</SumLine>
      <SumLine label={toNumber(order.tax) > 0 && isTaxIncluded(order) ? 'Tax (included)' : 'Tax'}>
        {onChange && !taxPerProduct ? (
          <AmountField label="Tax" value={draft.tax} onChange={(next) => onChange({ tax: next })} />
        ) : (
          formatExactCurrency(draft.tax)
        )}
      </SumLine>
      <TaxBadges order={order} />
      <TotalLine label="Total">{formatExactCurrency(total)}</TotalLine>
      {returned > 0 && <SumLine label="Returned">{`-${formatExactCurrency(returned)}`}</SumLine>}
    </div>
  )
}

interface AmountFieldProps {
  label: string
  /**
   * Amounts stay text on their way through the field and back into the draft. Whoever calculates
   * with them converts them first, as toNumber does above.
   */
  value: string
  onChange: (amount: string) => void
  'aria-invalid'?: boolean
}

/** Hangs out by its padding, so that its figures stand in the column of the others. */
const AmountField = ({ label, ...field }: AmountFieldProps) => (
  <MoneyInput aria-label={label} {...field} className="my-0.5 -mr-[0.5625rem] h-control-small w-30 px-2" />
)
