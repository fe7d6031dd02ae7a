import { ChevronRight, Clock, Link2, Trash2, Truck } from 'lucide-react'
import { useState } from 'react'
import type { CouponContext, CouponValidation } from '@/data/counter'
import { type CartLine, cartCount } from '@/data/counter-cart'
import type { FulfillmentType } from '@/data/order-status'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { formatExactCurrency, toNumber } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { ScreenSheetClose } from '@/ui/overlay/screen-sheet'
import type { CartAdjustments } from './adjustments'
import { BillingSummary, BillRow } from './billing-summary'
import { CartLineRow } from './cart-line-row'
import { CouponChip } from './coupon-chip'
import { EmptyCart } from './empty-cart'
import type { CartFigures } from './figures'
import { FulfillmentToggle } from './fulfillment-toggle'
import { InlineAmountEditor } from './inline-amount-editor'

interface BillProps {
  figures: CartFigures
  onAdjustmentsChange: (adjustments: CartAdjustments) => void
  coupon: CouponValidation | null
  /** What a coupon is checked against. */
  couponContext: CouponContext
  onApplyCoupon: (coupon: CouponValidation) => void
  onClearCoupon: () => void
}

interface ActionProps {
  fulfillment: FulfillmentType
  onClear: () => void
  onHold: () => void
  onOrderLink: () => void
  onCheckout: () => void
  /** The cart is being put aside. */
  holding: boolean
}

interface CartPanelProps extends BillProps, ActionProps {
  lines: CartLine[]
  onSetQty: (key: string, quantity: number) => void
  onRemove: (key: string) => void
  onFulfillmentChange: (fulfillment: FulfillmentType) => void
  /** The panel fills a phone, and can be closed there. */
  inSheet?: boolean
  className?: string
}

/** The cart with its bill, and the ways on from it. */
export function CartPanel({
  lines,
  onSetQty,
  onRemove,
  fulfillment,
  onFulfillmentChange,
  inSheet = false,
  className,
  ...rest
}: CartPanelProps) {
  const hasLines = lines.length > 0
  return (
    <section aria-label="Cart" className={cn('flex min-h-0 flex-col overflow-hidden bg-card', className)}>
      {(hasLines || inSheet) && (
        <header className="flex h-15 flex-none items-center gap-2 border-b border-border-strong px-3 md:h-13 md:px-4">
          {inSheet && <ScreenSheetClose label="Close cart" />}
          {hasLines && (
            <>
              <h2 className="text-title-small font-semibold text-heading">Cart</h2>
              <Badge variant="secondary" className="tabular-nums">{`${cartCount(lines)}`}</Badge>
              <FulfillmentToggle value={fulfillment} onChange={onFulfillmentChange} className="ml-auto" />
            </>
          )}
        </header>
      )}
      {hasLines ? (
        <>
          <ul aria-label="Lines" className="min-h-0 flex-1 divide-y overflow-y-auto overscroll-contain">
            {lines.map((line) => (
              <CartLineRow key={line.key} line={line} onSetQty={onSetQty} onRemove={onRemove} />
            ))}
          </ul>
          <footer className="flex-none">
            <CartBill {...rest} />
            <CartActions {...rest} fulfillment={fulfillment} />
          </footer>
        </>
      ) : (
        <EmptyCart />
      )}
    </section>
  )
}

const loadCoupons = () => import('./coupon-picker')

function CartBill({ figures, onAdjustmentsChange, coupon, couponContext, onApplyCoupon, onClearCoupon }: BillProps) {
  const [isPicking, setPicking] = useState(false)
  const { adjustments, totals, productDiscount, labelDiscount, labelName, taxClasses, taxLocked, taxAuto } = figures
  const adjust = (changes: Partial<CartAdjustments>) => onAdjustmentsChange({ ...adjustments, ...changes })
  return (
    <>
      <BillingSummary total={totals.total} className="px-3 md:px-4">
        <BillRow label="Subtotal">
          {productDiscount > 0 && <span className="text-success">−{formatExactCurrency(productDiscount)}</span>}
          {formatExactCurrency(figures.grossSubtotal)}
        </BillRow>
        {labelDiscount > 0 && (
          <BillRow label={labelName ?? 'Customer label'}>−{formatExactCurrency(labelDiscount)}</BillRow>
        )}
        <InlineAmountEditor
          label="Discount"
          display={`−${formatExactCurrency(figures.manualDiscount)}`}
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
          accessory={
            <>
              {taxClasses.map(({ id, name, rate }) => (
                <Badge key={id} variant="secondary" className="font-medium">{`${name} ${toNumber(rate)}%`}</Badge>
              ))}
              {(taxLocked || taxAuto) && (
                <Badge variant="outline" className="shrink-0 font-medium">
                  {taxLocked ? 'Computed' : 'Auto'}
                </Badge>
              )}
            </>
          }
        />
      </BillingSummary>
      <OnDemand
        load={loadCoupons}
        open={isPicking}
        onOpenChange={setPicking}
        context={couponContext}
        onApply={onApplyCoupon}
      />
    </>
  )
}

const CartActions = ({ fulfillment, onClear, onHold, onOrderLink, onCheckout, holding }: ActionProps) => (
  <div className="flex gap-2 p-3 pb-[max(0.75rem,env(safe-area-inset-bottom))] md:px-4">
    <Button
      variant="outline"
      size="lg"
      className="w-11 px-0"
      title="Clear cart"
      aria-label="Clear cart"
      onClick={onClear}
    >
      <Trash2 aria-hidden />
    </Button>
    <Button
      variant="outline"
      size="lg"
      className="w-11 px-0"
      title="Hold order"
      aria-label="Hold order"
      loading={holding}
      onClick={onHold}
    >
      {!holding && <Clock aria-hidden />}
    </Button>
    <Button variant="outline" size="lg" className="px-3.5" onClick={onOrderLink}>
      <Link2 aria-hidden />
      Order link
    </Button>
    <Button size="lg" className="flex-1" onClick={onCheckout}>
      {fulfillment === 'delivery' && <Truck aria-hidden />}
      {fulfillment === 'delivery' ? 'Delivery' : 'Checkout'}
      {fulfillment !== 'delivery' && <ChevronRight aria-hidden />}
    </Button>
  </div>
)
