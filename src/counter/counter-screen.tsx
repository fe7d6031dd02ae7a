import { Suspense, useState } from 'react'
import type { PosProduct } from '@/data/counter/counter-products'
import { type SessionReport, useMeSession } from '@/data/counter/registers'
import { navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import type { FailedRead } from '@/ui/base/part-read'
import { useOutlastSession } from '@/ui/form/outlast-session'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { lazyPart } from '@/ui/lazy-part'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { CategoryStrip } from './browse/category-strip'
import { ProductGrid } from './browse/product-grid'
import { ProductSearchBar } from './browse/product-search-bar'
import { cartCounts } from './cart/cart-counts'
import { CounterFailed } from './counter-failed'
import { CounterFrame } from './counter-frame'
import { CounterHeader } from './counter-header'
import { CounterLoading } from './counter-loading'
import { type CounterPanel, CounterPanels } from './counter-panels'
import { CartBar, PhoneCart } from './phone-cart'
import { PhoneSearch } from './phone-search'
import { ProductDialogs } from './product-dialogs'
import type { Opening } from './sale/opening'
import { savedCartOf } from './sale/saved-cart'
import { useCart } from './sale/use-cart'
import { useCartSaver } from './sale/use-cart-saver'
import { useCouponCheck } from './sale/use-coupon-check'
import { useHeldCarts } from './sale/use-held-carts'
import { usePlacing } from './sale/use-placing'
import { useSale } from './sale/use-sale'
import { SaleCart } from './sale-cart'
import { SaleCheckout } from './sale-checkout'
import { SaleOutcome } from './sale-outcome'
import { useIsAsked } from './scan/use-is-asked'
import { type Keys, useSeller } from './scan/use-keys'
import { useSellScanned } from './scan/use-scans'
import { useGoods } from './use-goods'

const OpenRegisterScreen = lazyPart(() => import('./till/open-register-screen'))
const loadReport = () => import('./till/z-report-dialog')

interface CounterScreenProps {
  opening: Opening
  /** The read that should have brought the till that is open now. */
  failed?: FailedRead
  keys: Keys
}

/** The counter: what the cashier sees all day. */
export function CounterScreen({ opening, failed, keys }: CounterScreenProps) {
  const goods = useGoods()
  const counter = useSale(opening, goods.endSearch)
  const { sale, scans, figures, session, needsTill, warehouse } = counter
  const saved = savedCartOf(sale, figures, warehouse.id, counter.saleKey)
  const { saver, isKept } = useCartSaver(session, saved, counter.isFixed)
  const isCartOnlyHere = sale.lines.length > 0 && !isKept
  // What has not reached its till yet would be gone with the page.
  useOutlastSession(sale.lines.length > 0)
  const cart = useCart(counter)
  const placing = usePlacing(counter, saver, useCouponCheck(counter))
  const held = useHeldCarts(counter, saver)
  const panels = useOpenRecord<never, CounterPanel>()
  const [report, setReport] = useState<SessionReport>()
  const isMobile = useIsMobile()

  // A till may be open though: who opened another one would be refused.
  const till = useMeSession()
  const unknownTill = till.isError ? till : failed
  const scan = (code: string, takeOut?: () => void) => {
    if (needsTill) return void toast.error('Open a register before you scan')
    placing.beginNext()
    goods.sendSearch()
    void scans.scan(code, takeOut)
  }
  const submitSearch = (text: string) => {
    panels.close()
    scan(text)
  }
  useSeller(keys, { sell: scan, remember: counter.rememberFollowing })
  const isAsked = useIsAsked()
  useSellScanned(scans, cart.isBusy || placing.isAsking || isAsked, ({ product, variant }) =>
    cart.addProduct(product, variant),
  )

  const closeTill = (closed: SessionReport) => {
    panels.close()
    counter.reset()
    setReport(closed)
  }

  const { qtyByProduct, lineCountByProduct } = cartCounts(sale.lines)
  const searchBar = <ProductSearchBar ref={keys.searchField} {...goods.search} onScan={submitSearch} />
  const saleCart = { counter, cart, placing, held, onOrderLink: () => panels.show('link') }
  return (
    <>
      {needsTill && unknownTill ? (
        <CounterFailed read={unknownTill} />
      ) : needsTill ? (
        <Suspense fallback={<CounterLoading />}>
          {/* The till that it opens brings the counter. */}
          <OpenRegisterScreen onOpened={() => {}} onExit={() => navigate('/dashboard')} />
        </Suspense>
      ) : (
        <CounterFrame
          header={
            <>
              <CounterHeader
                search={!isMobile && searchBar}
                onSearch={() => panels.show('search')}
                isSearching={goods.search.value !== ''}
                onScan={submitSearch}
                onCheckout={sale.lines.length > 0 && !counter.isStoring ? placing.openCheckout : undefined}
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
                  {searchBar}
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
                onWholesaleClick={(product: PosProduct) => cart.dialogs.show('tiers', { product })}
              />
            </>
          }
          cart={
            isMobile ? (
              <CartBar
                lines={sale.lines}
                figures={figures}
                scans={scans}
                onClear={cart.clearCart}
                onView={() => panels.show('cart')}
              />
            ) : (
              <SaleCart {...saleCart} />
            )
          }
        />
      )}
      {isMobile && (
        <PhoneCart {...panels.panel('cart')}>
          <SaleCart {...saleCart} onClose={panels.close} />
        </PhoneCart>
      )}
      <UnsavedWork
        when={isCartOnlyHere || scans.isUnderWay || scans.isNextWaiting}
        title="Leave the counter?"
        description={
          isCartOnlyHere
            ? `Leaving now will lose this cart.${needsTill || counter.mayBe ? '' : ' "Hold order" keeps it.'}`
            : 'What was scanned is not in the cart yet. Leaving now will lose it.'
        }
        confirmLabel="Leave"
      />
      <ProductDialogs cart={cart} lines={sale.lines} />
      <CounterPanels
        counter={counter}
        held={held}
        panels={panels}
        onReport={closeTill}
        onLinked={() => placing.setOpen(false)}
      />
      <SaleCheckout {...saleCart} />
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
