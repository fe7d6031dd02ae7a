import { useState } from 'react'
import type { PosProduct } from '@/data/counter-products'
import type { SessionReport } from '@/data/registers'
import { navigate } from '@/lib/navigation'
import { lazyPart } from '@/ui/lazy-part'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { CategoryStrip } from './browse/category-strip'
import { ProductGrid } from './browse/product-grid'
import { ProductSearchBar } from './browse/product-search-bar'
import { cartCounts } from './cart/cart-counts'
import { CartPanel } from './cart/cart-panel'
import { CounterFrame } from './counter-frame'
import { CounterHeader } from './counter-header'
import { type CounterPanel, CounterPanels } from './counter-panels'
import { CartBar, PhoneCart } from './phone-cart'
import { PhoneSearch } from './phone-search'
import { ProductDialogs } from './product-dialogs'
import type { Opening } from './sale/opening'
import { savedCartOf } from './sale/saved-cart'
import { useCart } from './sale/use-cart'
import { useCartSaver } from './sale/use-cart-saver'
import { couponContext, useCouponCheck } from './sale/use-coupon-check'
import { useHeldCarts } from './sale/use-held-carts'
import { usePlacing } from './sale/use-placing'
import { useSale } from './sale/use-sale'
import { SaleCheckout } from './sale-checkout'
import { SaleOutcome } from './sale-outcome'
import { useGoods } from './use-goods'
import { useScans } from './use-scans'

const OpenRegisterScreen = lazyPart(() => import('./till/open-register-screen'))
const loadReport = () => import('./till/z-report-dialog')

/** The counter: what the cashier sees all day. */
export function CounterScreen({ opening }: { opening: Opening }) {
  const counter = useSale(opening)
  const { sale, figures, session, warehouse, settings } = counter
  const saver = useCartSaver(session, savedCartOf(sale, figures, warehouse.id), counter.isStoring)
  const cart = useCart(counter)
  const placing = usePlacing(counter, saver, useCouponCheck(counter))
  const held = useHeldCarts(counter)
  const goods = useGoods()
  const panels = useOpenRecord<never, CounterPanel>()
  const [report, setReport] = useState<SessionReport>()
  const isMobile = useIsMobile()

  const scan = useScans(cart.isBusy, cart.addProduct, (text) => {
    if (goods.search.value.trim() === text) goods.search.onChange('')
  })
  const scanAndClose = (text: string) => {
    panels.close()
    scan(text)
  }

  const closeTill = (closed: SessionReport) => {
    panels.close()
    counter.reset()
    setReport(closed)
  }

  const { qtyByProduct, lineCountByProduct } = cartCounts(sale.lines)
  const panelOf = (leave: () => void) => (
    <CartPanel
      lines={sale.lines}
      onSetQty={cart.setQuantity}
      onRemove={cart.remove}
      onClear={cart.clear}
      fulfillment={sale.fulfillment}
      onFulfillmentChange={(fulfillment) => counter.change({ fulfillment })}
      figures={figures}
      onAdjustmentsChange={cart.adjust}
      coupon={sale.coupon}
      couponContext={couponContext(sale)}
      onApplyCoupon={cart.applyCoupon}
      onClearCoupon={cart.clearCoupon}
      holding={counter.isStoring}
      onHold={() => {
        leave()
        void held.holdCart()
      }}
      onOrderLink={() => panels.show('link')}
      onCheckout={() => {
        leave()
        placing.openCheckout()
      }}
      inSheet={isMobile}
      className={isMobile ? 'h-full' : 'w-98 flex-none rounded-card'}
    />
  )

  const searchBar = (onScan: (text: string) => void) => <ProductSearchBar {...goods.search} onScan={onScan} />
  const needsTill = settings.pos_require_open_register && !session
  return (
    <>
      {needsTill ? (
        <OpenRegisterScreen onOpened={() => {}} onExit={() => navigate('/dashboard')} />
      ) : (
        <CounterFrame
          header={
            <>
              <CounterHeader
                search={!isMobile && searchBar(scan)}
                onSearch={() => panels.show('search')}
                onScan={scan}
                session={session}
                warehouse={warehouse.name}
                customerName={counter.customer?.name}
                onOptions={() => panels.show('options')}
                onCustomer={() => panels.show('customer')}
                onHeld={() => panels.show('held')}
              />
              {isMobile && panels.panel('search').open && (
                <PhoneSearch
                  onClose={() => {
                    panels.close()
                    // Unseen, it would hide most of the shop.
                    goods.search.onChange('')
                  }}
                >
                  {searchBar(scanAndClose)}
                </PhoneSearch>
              )}
            </>
          }
          goods={
            <>
              <CategoryStrip {...goods.categories} />
              <ProductGrid
                {...goods.grid}
                qtyByProduct={qtyByProduct}
                lineCountByProduct={lineCountByProduct}
                onAdd={cart.addProduct}
                onSetQty={cart.setProductQuantity}
                onWholesaleClick={(product: PosProduct) => cart.dialogs.show('tiers', product)}
              />
            </>
          }
          cart={
            isMobile ? (
              <CartBar lines={sale.lines} figures={figures} onClear={cart.clear} onView={() => panels.show('cart')} />
            ) : (
              panelOf(() => {})
            )
          }
        />
      )}
      {isMobile && <PhoneCart {...panels.panel('cart')}>{panelOf(panels.close)}</PhoneCart>}
      <ProductDialogs cart={cart} lines={sale.lines} />
      <CounterPanels
        counter={counter}
        held={held}
        panels={panels}
        onReport={closeTill}
        onLinked={() => placing.setOpen(false)}
      />
      <SaleCheckout counter={counter} cart={cart} placing={placing} onOrderLink={() => panels.show('link')} />
      <SaleOutcome placing={placing} />
      <OnDemand
        load={loadReport}
        open={report !== undefined}
        onOpenChange={() => setReport(undefined)}
        report={report}
        onDone={() => setReport(undefined)}
      />
    </>
  )
}
