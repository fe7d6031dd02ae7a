import { Package } from 'lucide-react'
import { useState } from 'react'
import {
  canReceive,
  PO_ACTION_LABEL,
  PO_AVAILABLE_ACTIONS,
  type PurchaseOrder,
  type PurchaseOrderAction,
  usePurchaseOrder,
  useTransitionPurchaseOrder,
} from '@/data/inventory/purchase-orders'
import { useCan } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { PurchaseOrderSummary } from './purchase-order-summary'

interface PurchaseOrderDetailSheetProps {
  /** Null while none is open. */
  purchaseOrderId: number | null
  onOpenChange: (open: boolean) => void
}

const loadReceipt = () => import('./receive-goods-sheet')

/** One order, and the steps that it can take next. */
export function PurchaseOrderDetailSheet({ purchaseOrderId, onOpenChange }: PurchaseOrderDetailSheetProps) {
  const open = purchaseOrderId !== null
  const read = usePurchaseOrder(purchaseOrderId)
  const [last, setLast] = useState<PurchaseOrder>()
  const found = read.data?.data
  if (found && found !== last) setLast(found)
  // It keeps its content while it slides out.
  const order = open ? found : last
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent className="max-w-xl">
        <SheetHeader>
          <SheetTitle>{order?.reference_number ?? 'Purchase order'}</SheetTitle>
          <SheetDescription>Order summary, line items and status actions.</SheetDescription>
        </SheetHeader>
        {order && (
          <>
            <PurchaseOrderSummary order={order} />
            <NextSteps key={order.id} order={order} />
          </>
        )}
        {!order && read.isLoading && <Shapes />}
        {read.isLoadingError && <LoadFailed what="The purchase order" read={read} />}
      </SheetContent>
    </Sheet>
  )
}

const Shapes = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-24" />
    <Skeleton className="h-56" />
    <Skeleton className="h-40" />
  </div>
)

function NextSteps({ order }: { order: PurchaseOrder }) {
  const { show, close, panel } = useOpenRecord<never, 'receive' | 'action'>()
  const [action, setAction] = useState<PurchaseOrderAction>('submit')
  const change = useTransitionPurchaseOrder()
  const can = useCan()
  // Who keeps the warehouse takes deliveries in, and the orders may belong to others.
  const mayReceive = canReceive(order) && can('inventory.update')
  const actions = can('purchasing.purchase_orders.update') ? (PO_AVAILABLE_ACTIONS[order.status] ?? []) : []
  const isCancel = action === 'cancel'
  const label = PO_ACTION_LABEL[action]
  return (
    <>
      {(mayReceive || actions.length > 0) && (
        <SheetFooter>
          {mayReceive && (
            <Button onClick={() => show('receive')}>
              <Package aria-hidden />
              Receive goods
            </Button>
          )}
          {actions.map((one) => (
            <Button
              key={one}
              variant={one === 'cancel' ? 'outline' : 'secondary'}
              className={cn(one === 'cancel' && 'text-destructive')}
              disabled={change.isResting}
              loading={change.isPending && one === action}
              onClick={() => {
                setAction(one)
                show('action')
              }}
            >
              {PO_ACTION_LABEL[one]}
            </Button>
          ))}
        </SheetFooter>
      )}
      <ConfirmDialog
        {...panel('action')}
        title={`${label} this purchase order?`}
        description={
          isCancel ? 'Cancelling a purchase order cannot be undone.' : 'This will advance the order to its next status.'
        }
        confirmLabel={label}
        variant={isCancel ? 'destructive' : 'default'}
        loading={change.isPending}
        onConfirm={() => change.mutate({ id: order.id, action }, { onSuccess: close })}
      />
      <OnDemand load={loadReceipt} {...panel('receive')} order={order} />
    </>
  )
}
