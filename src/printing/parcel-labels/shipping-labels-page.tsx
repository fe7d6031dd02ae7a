import { Printer } from 'lucide-react'
import { useMemo, useState } from 'react'
import { flushSync } from 'react-dom'
import { useOrderShareLinks, useOrders } from '@/data/orders'
import { useSettings } from '@/data/settings'
import { ShippingLabelDocument } from '@/printing/documents/shipping-label-document'
import { layoutVars, shippingLabelLayout } from '@/printing/layout/label-layout'
import { pageRule } from '@/printing/layout/sheet'
import { shippingLabelParts } from '@/printing/layout/shipping-label-parts'
import { printPage } from '@/printing/print/print-page'
import { PrintSheet } from '@/printing/print/sheets'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { Label } from '@/ui/base/label'
import { PageHeader } from '@/ui/base/page-header'
import { Switch } from '@/ui/base/switch'
import { useDebouncedValue } from '@/ui/debounced-value'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { parcelColumns } from './columns'

/** The parcels that the courier has yet to collect, and their labels. */
export default function ShippingLabelsPage() {
  const settings = useSettings().data?.data
  const [search, setSearch] = useState('')
  const [withCompleted, setWithCompleted] = useState(false)
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const list = useOrders({
    status: withCompleted ? 'pending,processing,completed' : 'pending,processing',
    fulfillment_type: 'delivery',
    fulfillment_status: 'unfulfilled,processing',
    q: useDebouncedValue(search).trim(),
    with_items: shippingLabelParts(settings).items,
    per_page: pageSize,
    page: apiPage,
  })
  const orders = list.data?.data ?? []
  const links = useOrderShareLinks(orders.map(({ id }) => id))
  const [chosen, setChosen] = useState<number[]>([])

  const print = (ids: number[]) => {
    // The sheet must hold these labels, and no others, before it prints.
    flushSync(() => setChosen(ids))
    void printPage()
  }
  const isNarrow = useIsMobile()
  // biome-ignore lint/correctness/useExhaustiveDependencies: printing needs nothing that changes
  const columns = useMemo(() => parcelColumns(isNarrow, (id) => print([id])), [isNarrow])
  const layout = shippingLabelLayout(settings)
  return (
    <>
      <PageHeader
        title="Shipping Labels"
        description="Home-delivery orders the courier hasn't collected yet. Select them and print the labels for the parcels."
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Shipping Labels' }]}
      />
      <DataTable
        columns={columns}
        data={list.data?.data}
        read={list}
        what="Orders"
        searchPlaceholder="Order # or customer name…"
        searchValue={search}
        onSearchChange={(text) => {
          setSearch(text)
          setPage(0)
        }}
        filterPanel={
          <div className="flex items-center justify-between gap-3">
            <Label htmlFor="with-completed">Include completed orders</Label>
            <Switch
              id="with-completed"
              checked={withCompleted}
              onCheckedChange={(next) => {
                setWithCompleted(next)
                setPage(0)
              }}
            />
          </div>
        }
        filterActive={withCompleted}
        manualPagination={manual(list.data?.meta)}
        exportName="shipping-labels"
        exportTitle="Orders awaiting pickup"
        emptyState={
          <EmptyState title="Nothing waiting for pickup — every home-delivery order has been collected by the courier." />
        }
        bulkActions={({ ids, busy }) => (
          <Button variant="ghost" size="sm" disabled={busy} onClick={() => print(ids)}>
            <Printer aria-hidden />
            Print labels ({ids.length})
          </Button>
        )}
      />
      {orders.length > 0 && (
        <PrintSheet
          id="shipping-label-print"
          rule={pageRule(layout)}
          empty={!orders.some(({ id }) => chosen.includes(id))}
          className="label-sheet"
          style={layoutVars(layout)}
        >
          {orders.map((order) => (
            <ShippingLabelDocument
              key={order.id}
              order={order}
              excluded={!chosen.includes(order.id)}
              detailsUrl={links.data?.[order.id]}
            />
          ))}
        </PrintSheet>
      )}
    </>
  )
}
