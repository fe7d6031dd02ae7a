import { CartPanel } from './cart/cart-panel'
import type { CartActions } from './sale/use-cart'
import { couponContext } from './sale/use-coupon-check'
import type { HeldCarts } from './sale/use-held-carts'
import type { Placing } from './sale/use-placing'
import type { Counter } from './sale/use-sale'

interface SaleCartProps {
  counter: Counter
  cart: CartActions
  placing: Placing
  held: HeldCarts
  onOrderLink: () => void
  /** The cart fills a phone; it closes before the sale moves on. */
  onClose?: () => void
}

/** The cart, bound to the sale in progress. */
export function SaleCart({ counter, cart, placing, held, onOrderLink, onClose }: SaleCartProps) {
  const { sale } = counter
  const closeFirst = (goOn: () => unknown) => () => {
    onClose?.()
    void goOn()
  }
  return (
    <CartPanel
      lines={sale.lines}
      onSetQty={cart.setQuantity}
      onRemove={cart.removeLine}
      onClear={cart.clearCart}
      fulfillment={sale.fulfillment}
      onFulfillmentChange={(fulfillment) => counter.change({ fulfillment })}
      figures={counter.figures}
      onAdjustmentsChange={cart.updateAdjustments}
      coupon={sale.coupon}
      couponContext={couponContext(sale)}
      onApplyCoupon={cart.applyCoupon}
      onClearCoupon={cart.clearCoupon}
      holding={counter.isStoring}
      hasJustHeld={held.isResting}
      scans={counter.scans}
      onHold={closeFirst(held.holdCart)}
      onOrderLink={closeFirst(onOrderLink)}
      onCheckout={closeFirst(placing.openCheckout)}
      inSheet={onClose !== undefined}
      className={onClose ? 'h-full' : 'w-82 flex-none rounded-card lg:w-98'}
    />
  )
}
