import type { SessionReport } from '@/data/counter/registers'
import { useSettings } from '@/data/settings/settings'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { useOpenRecord } from '@/ui/overlay/open-record'
import { orderSummaryLines } from './sale/order-summary'
import { withCustomer, withLocation } from './sale/sale'
import type { HeldCarts } from './sale/use-held-carts'
import type { Counter } from './sale/use-sale'

const loadCustomer = () => import('./customer-sheet')
const loadOptions = () => import('./counter-options')
const loadHeld = () => import('./after-sale/held-orders-sheet')
const loadLink = async () => ({ default: (await import('@/orders/links/order-link-dialog')).OrderLinkDialog })

export type CounterPanel = 'search' | 'cart' | 'customer' | 'options' | 'held' | 'link'

export type Panels = ReturnType<typeof useOpenRecord<never, CounterPanel>>

interface CounterPanelsProps {
  counter: Counter
  held: HeldCarts
  panels: Panels
  /** The till was closed. */
  onReport: (report: SessionReport) => void
  /** The cart has gone to its customer. */
  onLinked: () => void
}

/** What the buttons around the cart open. */
export function CounterPanels({ counter, held, panels, onReport, onLinked }: CounterPanelsProps) {
  const { sale, change, customer, warehouse } = counter
  const link = panels.panel('link')
  const settings = useSettings().data?.data
  return (
    <>
      <OnDemand
        load={loadCustomer}
        {...panels.panel('customer')}
        value={sale.customer}
        onChange={(id: string) => change((now) => withCustomer(now, id))}
        // The street and place that were pasted with the customer stay.
        onPasteFill={(id: string) => change({ customer: id })}
        onAddressFill={(address: string | null) => change({ address })}
        onLocationFill={(location: typeof sale.location) => change((now) => withLocation(now, location))}
      />
      <OnDemand
        load={loadOptions}
        {...panels.panel('options')}
        session={counter.session}
        cartHasItems={sale.lines.length > 0 || counter.scans.isUnderWay}
        onReport={onReport}
        warehouse={String(warehouse.id ?? '')}
        onWarehouseChange={warehouse.choose}
      />
      <OnDemand
        load={loadHeld}
        {...panels.panel('held')}
        cartHasItems={sale.lines.length > 0}
        onResume={async (cart: Parameters<HeldCarts['resumeHeldCart']>[0]) => {
          if (await held.resumeHeldCart(cart)) panels.close()
        }}
      />
      <OnDemand
        load={loadLink}
        {...link}
        defaultPhone={customer?.phone}
        defaultEmail={customer?.email}
        summaryLines={link.open ? orderSummaryLines(sale, counter.figures.totals, settings) : undefined}
        onGenerate={async (...wishes: Parameters<HeldCarts['generateOrderLink']>) => {
          const made = await held.generateOrderLink(...wishes)
          if (made) onLinked()
          return made
        }}
      />
    </>
  )
}
