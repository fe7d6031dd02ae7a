import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { flushSync } from 'react-dom'
import { latestOrdersRead, type OrderRow, useOrders } from '@/data/orders/orders'
import { useSettings } from '@/data/settings/settings'
import { tellLeftOut } from '@/orders/dialogs/left-out'
import { labelObstacle, sortPapers } from '@/orders/standing'
import { ShippingLabelDocument } from '@/printing/documents/shipping-label-document'
import { layoutVars, shippingLabelLayout } from '@/printing/layout/label-layout'
import { pageRule } from '@/printing/layout/sheet'
import { shippingLabelParts } from '@/printing/layout/shipping-label-parts'
import { PrintButton } from '@/printing/print/print-button'
import { printPage } from '@/printing/print/print-page'
import { NoQrCode, usePublicLinks } from '@/printing/print/public-links'
import { PrintSheet } from '@/printing/print/sheets'
import { WithSettings } from '@/printing/print/with-settings'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import { SwitchFilter } from '@/ui/table/filters'
import { useListState } from '@/ui/table/list-state'
import { parcelColumns } from './columns'

/** Longer than this nobody waits for a label. */
const PATIENCE = 3000

/** The parcels that the courier has yet to collect, and their labels. */
const ShippingLabelsPage = () => (
  <WithSettings>
    <ShippingLabels />
  </WithSettings>
)
export default ShippingLabelsPage

function ShippingLabels() {
  const settings = useSettings().data?.data
  const parts = shippingLabelParts(settings)
  const [withCompleted, setWithCompleted] = useState(false)
  const { asked, table, toFirstPage } = useListState()
  const list = useOrders({
    status: withCompleted ? 'pending,processing,completed' : 'pending,processing',
    fulfillment_type: 'delivery',
    fulfillment_status: 'unfulfilled,processing,dispatch_failed',
    q: asked.search.trim(),
    with_items: parts.items,
    per_page: asked.per_page,
    page: asked.page,
  })
  const orders = list.data?.data ?? []
  const codes = usePublicLinks(parts.qr ? orders.map(({ id }) => id) : [])
  const cache = useQueryClient()
  const [chosen, setChosen] = useState<Labels>({ orders: [] })
  /** Those that have left the page since are read one by one: new orders may have pushed them onto the next. */
  const readAnew = async (seen: OrderRow[]) => {
    const { data, isSuccess } = await list.refetch()
    if (!isSuccess) return
    const gone = seen.filter(({ id }) => !data.data.some((order) => order.id === id))
    const others = await cache.fetchQuery(latestOrdersRead(gone.map(({ id }) => id)))
    return sortPapers(seen, { orders: [...data.data, ...others.orders], unread: others.unread }, labelObstacle)
  }
  const print = async (ids: number[]) => {
    const seen = orders.filter(({ id }) => ids.includes(id))
    const { links } = codes
    // The list may have stood here for hours, and a buyer has moved or paid since. On a dead line it prints as it is.
    const latest = await Promise.race([
      readAnew(seen).catch(() => undefined),
      new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE)),
    ])
    const { going, left } = latest ?? { going: seen, left: [] }
    tellLeftOut(left)
    // The sheet must hold these labels, and no others, before it prints.
    flushSync(() => setChosen({ orders: going, links }))
    return printPage()
  }
  return (
    <>
      <PageHeader
        title="Shipping Labels"
        description="Home-delivery orders the courier hasn't collected yet. Select them and print the labels for the parcels."
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Shipping Labels' }]}
      />
      {codes.isMissing && (
        <div className="mb-4">
          <NoQrCode read={codes.read} />
        </div>
      )}
      <DataTable
        {...table(list)}
        columns={parcelColumns(useIsMobile(), codes.isAwaited, (id) => print([id]))}
        what="Orders"
        searchPlaceholder="Order # or customer name…"
        filterPanel={
          <SwitchFilter
            label="Include completed orders"
            checked={withCompleted}
            onChange={(next) => {
              setWithCompleted(next ?? false)
              toFirstPage()
            }}
          />
        }
        filterActive={withCompleted}
        exportName="shipping-labels"
        exportTitle="Orders awaiting pickup"
        emptyState={
          <EmptyState title="Nothing waiting for pickup — every home-delivery order has been collected by the courier." />
        }
        bulkActions={({ ids, busy }) => (
          <PrintButton variant="ghost" disabled={busy || codes.isAwaited} print={() => print(ids)}>
            Print labels ({ids.length})
          </PrintButton>
        )}
      />
      <ParcelSheet listed={{ orders, links: codes.links }} chosen={chosen} />
    </>
  )
}

interface Labels {
  orders: OrderRow[]
  /** What their QR codes hold, by order. */
  links?: Record<string, string>
}

/** The labels of all listed orders, of which the chosen ones print, also those that have left the list since. */
function ParcelSheet({ listed, chosen }: { listed: Labels; chosen: Labels }) {
  const layout = shippingLabelLayout(useSettings().data?.data)
  const links = { ...chosen.links, ...listed.links }
  const others = listed.orders.filter(({ id }) => !chosen.orders.some((one) => one.id === id))
  return (
    <PrintSheet
      id="shipping-label-print"
      rule={pageRule(layout)}
      empty={chosen.orders.length === 0}
      className="label-sheet"
      style={layoutVars(layout)}
    >
      {[...chosen.orders, ...others].map((order) => (
        <ShippingLabelDocument
          key={order.id}
          order={order}
          excluded={others.includes(order)}
          detailsUrl={links[order.id]}
        />
      ))}
    </PrintSheet>
  )
}
