import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { useConsignments } from '@/data/delivery/consignments'
import { useOrder } from '@/data/orders/orders'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Outdated } from '@/ui/base/outdated'
import { Skeleton } from '@/ui/base/skeleton'
import { formatDate } from '@/ui/format'
import { isFirstWait } from '@/ui/last-known'
import { MenuButton, type OverlayProps } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { OrderQuickView } from './order-quick-view'
import { type QuickTask, QuickTasks } from './quick-tasks'

const loadActions = () => import('./quick-actions-menu')

/** One order beside the list, with the ways to move it on. */
export default function OrderQuickViewSheet({ orderId, ...sheet }: OverlayProps & { orderId: number | null }) {
  // The last order stays while the panel slides away.
  const [shownId, setShownId] = useState(orderId)
  if (orderId !== null && orderId !== shownId) setShownId(orderId)
  return (
    <Sheet {...sheet}>
      <SheetContent className="max-w-xl">
        <Content key={shownId} orderId={shownId} />
      </SheetContent>
    </Sheet>
  )
}

function Content({ orderId }: { orderId: number | null }) {
  const { show, panel } = useOpenRecord<never, QuickTask>()
  const read = useOrder(orderId)
  // Read together with the order: what its courier collects stands above most of it.
  const shipments = useConsignments(orderId ? [orderId] : [])
  const order = read.data?.data
  const isWaiting = read.isLoading || (order && isFirstWait(shipments))
  const paid = read.data?.meta?.paid ?? order?.paid ?? '0'
  const due = read.data?.meta?.due ?? order?.due ?? '0'
  return (
    <>
      <SheetHeader className="flex-row items-start justify-between gap-3">
        <div className="min-w-0">
          <SheetTitle>{order?.order_number ?? 'Order'}</SheetTitle>
          <SheetDescription>
            {order ? formatDate(order.created_at) : 'Order summary and quick actions.'}
          </SheetDescription>
        </div>
        {order && (
          <MenuButton load={loadActions} order={order} due={due} onTask={show}>
            <Button autoFocus variant="outline" size="sm">
              Actions
              <ChevronDown aria-hidden />
            </Button>
          </MenuButton>
        )}
      </SheetHeader>
      <Outdated read={read} />
      {read.isLoadingError && <LoadFailed what="The order" read={read} />}
      {isWaiting && (
        <>
          <Skeleton className="h-24" />
          <Skeleton className="h-64" />
        </>
      )}
      {order && (
        <>
          {!isWaiting && (
            <OrderQuickView
              order={order}
              due={due}
              paid={paid}
              parcel={shipments.data?.data[0]}
              onCancel={() => show('cancel')}
            />
          )}
          <QuickTasks order={{ ...order, paid }} due={due} panel={panel} />
        </>
      )}
    </>
  )
}
