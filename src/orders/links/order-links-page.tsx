/*
 * Lists the draft orders that have a checkout link and leads through making a new one. The button
 * opens the sheet of held carts, the choice there opens the dialog with that cart, and the dialog
 * calls back here to have the link generated. The chosen cart is kept by useOpenRecord, which
 * serves both overlays.
 */
import { Link2 } from 'lucide-react'
import { useState } from 'react'
import type { HeldOrder } from '@/data/counter/counter'
import { useGenerateOrderLink } from '@/data/orders/checkout-links'
import { useOrders } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import type { DateRange } from '@/ui/date/days'
import { useIsMobile } from '@/ui/media-query'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { DayFilter } from '@/ui/table/filters'
import { useTablePagination } from '@/ui/table/pagination'
import { HeldCartsSheet } from './held-carts-sheet'
import { orderLinkColumns } from './order-link-columns'
import { OrderLinkDialog } from './order-link-dialog'

/** The carts whose customers have a checkout link, and have not ordered by it yet. */
export default function OrderLinksPage() {
  // An empty range sets no limit; its bounds are spread straight into the query below.
  const [created, setCreated] = useState<DateRange>({})
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  // Filtering and paging are left to the server, so a change of range or page changes the request.
  const list = useOrders({ has_link: true, status: 'draft', ...created, page: apiPage, per_page: pageSize })
  // The cart is there only once the sheet has passed one on; opening the sheet itself gives no
  // row.
  const { row: cart, show, panel } = useOpenRecord<HeldOrder, 'carts' | 'link'>()
  const generate = useGenerateOrderLink()
  // One element used in two places, the page header and the empty state.
  const newLink = (
    <Button onClick={() => show('carts')}>
      <Link2 aria-hidden />
      Generate from held cart
    </Button>
  )
  return (
    <>
      <PageHeader
        title="Order links"
        description="Track every checkout link generated for a held cart — status, payment and progress."
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Order links' }]}
        actions={newLink}
      />
      <DataTable
        columns={orderLinkColumns(useIsMobile())}
        data={list.data?.data}
        read={list}
        what="Order links"
        selectable={false}
        mobileHeaderMode="custom"
        searchPlaceholder="Search order links…"
        manualPagination={manual(list.data?.meta)}
        emptyState={
          <EmptyState
            icon={Link2}
            title="No order links yet"
            description="Links to carts that you hold for customers will show here until they have ordered."
            action={newLink}
          />
        }
        filterActive={Boolean(created.from || created.to)}
        filterPanel={
          <DayFilter
            value={created}
            onChange={(range) => {
              setCreated(range)
              // Back to the first page, counted from 0. Someone on the fourth page who picks a
              // range with a single page of results would otherwise ask for a page that does not
              // exist.
              setPage(0)
            }}
          />
        }
      />
      <HeldCartsSheet {...panel('carts')} onChoose={(chosen) => show('link', chosen)} />
      <OrderLinkDialog
        {...panel('link')}
        defaultPhone={cart?.customer?.phone}
        defaultEmail={cart?.customer?.email}
        onGenerate={async (requiresOnlinePayment, recipientPhone, recipientEmail) => {
          // Without a cart there is no order to link, and null is the answer the form takes as
          // "not made".
          if (!cart) return null
          const input = { orderId: cart.id, requiresOnlinePayment, recipientPhone, recipientEmail }
          // A rejection becomes null too, because the form expects an answer and does not catch
          // errors from this call.
          return generate.mutateAsync(input).then(
            (answer) => answer.data,
            () => null,
          )
        }}
      />
    </>
  )
}
