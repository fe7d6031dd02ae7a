import { ShoppingBag, Upload } from 'lucide-react'
import { useState } from 'react'
import { type OrderFilters, useOrderDiscountTotal, useOrderStatusCounts, useOrders } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { Link, useQueryParams } from '@/lib/navigation'
import { NewSale } from '@/orders/new-sale'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { SkeletonText } from '@/ui/base/skeleton'
import { formatCurrency } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useListState } from '@/ui/table/list-state'
import { isFiltered, readFilters } from './filters'
import { OrderFilterPanel } from './order-filter-panel'
import { OrderStatusTabs } from './order-status-tabs'
import { OrdersTable } from './orders-table'

const loadQuickView = () => import('@/orders/quick-view/order-quick-view-sheet')

export default function OrdersPage() {
  const parameters = useQueryParams()
  const [filters, setFilters] = useState(() => readFilters(parameters))
  const [viewed, setViewed] = useState<number | null>(null)
  const {
    asked: { search, ...page },
    toFirstPage,
    table,
  } = useListState()

  const asked = { ...filters, q: search || undefined }
  const list = useOrders({ ...asked, ...page })
  const counts = useOrderStatusCounts(asked)
  const discount = useOrderDiscountTotal(asked)
  const isAdding = discount.isLoading || discount.isPlaceholderData

  const change = (next: OrderFilters) => {
    setFilters(next)
    toFirstPage()
  }
  return (
    <>
      <PageHeader
        title="Orders"
        description="Track, fulfil and collect payment on every order."
        shortActions
        actions={
          <>
            <Can ability="sales.orders.create">
              <Button asChild variant="outline" size="sm">
                <Link href="/dashboard/orders/bulk">
                  <Upload aria-hidden />
                  Bulk create
                </Link>
              </Button>
            </Can>
            <NewSale size="sm" />
          </>
        }
      />
      <div className="mb-3 flex flex-wrap items-center gap-x-3 gap-y-2">
        <OrderStatusTabs
          status={filters.status ?? 'all'}
          counts={counts.data}
          onChange={(status) => change({ ...filters, status })}
        />
        {(isAdding || toNumber(discount.data) > 0) && (
          <p className="ml-auto whitespace-nowrap text-small text-muted-text">
            {isAdding ? (
              <SkeletonText className="w-32" />
            ) : (
              <>
                Total discount: <span className="text-destructive tabular-nums">{formatCurrency(discount.data)}</span>
              </>
            )}
          </p>
        )}
      </div>
      <OrdersTable
        {...table(list)}
        filterPanel={<OrderFilterPanel filters={filters} onChange={change} />}
        filterActive={isFiltered(filters)}
        onView={setViewed}
        archived={filters.archived ?? false}
        emptyState={
          (filters.status ?? 'all') === 'all' && (
            <EmptyState
              icon={ShoppingBag}
              title="No orders yet"
              description="Every sale will show here, from your counter and from your online shop."
              action={<NewSale />}
            />
          )
        }
      />
      <OnDemand
        load={loadQuickView}
        open={viewed !== null}
        onOpenChange={(open) => !open && setViewed(null)}
        orderId={viewed}
      />
    </>
  )
}
