import { ChevronRight, Clock, Link2, Trash2, Truck } from 'lucide-react'
import { type CartLine, cartCount } from '@/data/counter/counter-cart'
import type { FulfillmentType } from '@/data/orders/order-status'
import { taxRateName } from '@/data/settings/tax-classes'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'
import { useMediaQuery } from '@/ui/media-query'
import { ScreenSheetClose } from '@/ui/overlay/screen-sheet'
import type { Scans } from '../scan/use-scans'
import { type AdjustmentProps, AdjustmentRows } from './adjustment-rows'
import { BillingSummary, BillRow } from './billing-summary'
import { CartLineRow } from './cart-line-row'
import { EmptyCart } from './empty-cart'
import type { CartFigures } from './figures'
import { FulfillmentToggle } from './fulfillment-toggle'
import { WaitingCodes } from './waiting-codes'

type BillProps = Omit<AdjustmentProps, 'adjustments' | 'taxAuto' | 'taxLocked' | 'taxIncluded'> & {
  figures: CartFigures
}

interface ActionProps {
  fulfillment: FulfillmentType
  onClear: () => void
  onHold: () => void
  onOrderLink: () => void
  onCheckout: () => void
  /** The cart is being put aside. */
  holding: boolean
  /** One was, a moment ago: a second press would take the next customer's along. */
  hasJustHeld: boolean
  /** While something is on its way into the cart, nobody else gets it. */
  scans: Scans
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
        <header className="flex min-h-15 flex-none flex-wrap items-center gap-2 border-b border-border-strong px-3 py-1 md:min-h-13 md:px-4">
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
      <WaitingCodes {...rest.scans} />
      {hasLines ? (
        <>
          <ul aria-label="Lines" className="min-h-0 flex-1 divide-y overflow-y-auto overscroll-contain">
            {lines.map((line, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a line's own key follows its price, and the focus must stay
              <CartLineRow key={index} line={line} onSetQty={onSetQty} onRemove={onRemove} />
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

function CartBill({ figures, ...adjustable }: BillProps) {
  const { totals, productDiscount, labelDiscount, labelName, taxClasses } = figures
  // A phone on its side: the rows would leave one line of the cart.
  const isLow = useMediaQuery('(max-height: 30rem)')
  return (
    <BillingSummary total={totals.total} startsFolded={isLow} className="px-3 md:px-4">
      <BillRow label="Subtotal">
        {productDiscount > 0 && <span className="text-success">−{formatExactCurrency(productDiscount)}</span>}
        {formatExactCurrency(figures.grossSubtotal)}
      </BillRow>
      {labelDiscount > 0 && (
        <BillRow label={labelName ?? 'Customer label'}>−{formatExactCurrency(labelDiscount)}</BillRow>
      )}
      <AdjustmentRows
        {...adjustable}
        adjustments={figures.adjustments}
        taxAuto={figures.taxAuto}
        taxLocked={figures.taxLocked}
        taxIncluded={figures.taxIncluded}
        discount={figures.manualDiscount}
        tax={totals.tax}
        rates={taxClasses.map((rate) => (
          <Badge key={rate.id} variant="secondary" className="font-medium">
            {taxRateName(rate)}
          </Badge>
        ))}
      />
    </BillingSummary>
  )
}

const CartActions = ({
  fulfillment,
  onClear,
  onHold,
  onOrderLink,
  onCheckout,
  holding,
  hasJustHeld,
  scans,
}: ActionProps) => (
  <div className="flex flex-wrap gap-2 p-3 pb-[max(0.75rem,env(safe-area-inset-bottom))] md:px-4">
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
      disabled={scans.isUnderWay || hasJustHeld}
      onClick={onHold}
    >
      {!holding && <Clock aria-hidden />}
    </Button>
    <Button variant="outline" size="lg" className="px-3.5" disabled={holding || scans.isUnderWay} onClick={onOrderLink}>
      <Link2 aria-hidden />
      <span className="md:max-lg:sr-only">Order link</span>
    </Button>
    <Button size="lg" className="flex-1" disabled={holding} onClick={onCheckout}>
      {fulfillment === 'delivery' && <Truck aria-hidden className="max-[24rem]:hidden" />}
      {fulfillment === 'delivery' ? 'Delivery' : 'Checkout'}
      {fulfillment !== 'delivery' && <ChevronRight aria-hidden className="max-[24rem]:hidden" />}
    </Button>
  </div>
)
