import { OnDemand } from '@/ui/overlay/on-demand'
import { usePreload } from './preload'
import { withCustomer } from './sale/sale'
import type { CartActions } from './sale/use-cart'
import { couponContext } from './sale/use-coupon-check'
import type { Placing } from './sale/use-placing'
import type { Counter } from './sale/use-sale'

const loadCheckout = () => import('./checkout/checkout-sheet')

interface SaleCheckoutProps {
  counter: Counter
  cart: CartActions
  placing: Placing
  onOrderLink: () => void
}

/** The checkout, bound to the sale in progress. */
export function SaleCheckout({ counter, cart, placing, onOrderLink }: SaleCheckoutProps) {
  const { sale, change, figures, delivery, settings, warehouse } = counter
  usePreload(loadCheckout, sale.lines.length > 0)
  return (
    <OnDemand
      load={loadCheckout}
      open={placing.isOpen}
      onOpenChange={placing.setOpen}
      pending={counter.isStoring}
      settling={placing.isSettling}
      scans={counter.scans}
      lines={sale.lines}
      totals={figures.totals}
      adjustments={figures.adjustments}
      onAdjustmentsChange={cart.updateAdjustments}
      taxAuto={figures.taxAuto}
      taxLocked={figures.taxLocked}
      taxIncluded={figures.taxIncluded}
      coupon={sale.coupon}
      couponContext={couponContext(sale)}
      onApplyCoupon={cart.applyCoupon}
      onClearCoupon={cart.clearCoupon}
      fulfillment={sale.fulfillment}
      onFulfillmentChange={(fulfillment) => change({ fulfillment })}
      warehouse={String(warehouse.id ?? '')}
      onWarehouseChange={warehouse.choose}
      channel={sale.channel}
      onChannelChange={(channel) => change({ channel })}
      customer={sale.customer}
      onCustomerChange={(id) => change((now) => withCustomer(now, id))}
      onCustomerFill={(id) => change({ customer: id })}
      onAddressFill={(address) => change({ address })}
      deliveryAddress={delivery.text}
      // Who corrects the street has not moved.
      onDeliveryAddressChange={(address) => change({ address, location: delivery.location })}
      location={delivery.location}
      onLocationChange={(location) => change({ location })}
      defaultLocation={delivery.saved?.location ?? null}
      autoDispatchActive={placing.isAutomatic}
      autoDispatchDelayMinutes={settings.auto_dispatch_delay_minutes}
      autoDispatchDailyAt={settings.auto_dispatch_timing === 'daily' ? settings.auto_dispatch_daily_at : undefined}
      instantDispatch={sale.instantDispatch}
      onInstantDispatchChange={(instantDispatch) => change({ instantDispatch })}
      payments={sale.tenders}
      onPaymentsChange={(tenders) => change({ tenders })}
      remainderMode={sale.remainderMode}
      onRemainderModeChange={(remainderMode) => change({ remainderMode })}
      dueDate={sale.dueDate}
      onDueDateChange={(dueDate) => change({ dueDate })}
      notes={sale.remark}
      onNotesChange={(remark) => change({ remark })}
      onPlace={placing.placeSale}
      onPlaceAndLink={placing.placeSaleAndSendLink}
      onOrderLink={onOrderLink}
    />
  )
}
