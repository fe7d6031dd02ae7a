import { PackageOpen, RotateCcw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { type HeldOrder, useDeleteHeld, useHeldOrders } from '@/data/counter/counter'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Money } from '@/ui/figures/money'
import { formatDateTime } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'

interface HeldOrdersProps {
  /** Nothing can come back while something else is being sold. */
  cartHasItems: boolean
  /** Takes a cart back to the counter, or tells why that can't be. */
  onResume: (held: HeldOrder) => unknown
}

/** The carts that wait while other customers are served. */
export default function HeldOrdersSheet({ open, onOpenChange, ...held }: OverlayProps & HeldOrdersProps) {
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent aria-describedby={undefined}>
        <SheetHeader>
          <SheetTitle>Held orders</SheetTitle>
        </SheetHeader>
        <HeldOrders {...held} />
      </SheetContent>
    </Sheet>
  )
}

function HeldOrders({ cartHasItems, onResume }: HeldOrdersProps) {
  const read = useHeldOrders()
  const { row, show, close, panel } = useOpenRecord<HeldOrder, 'discard' | 'restore'>()
  const [resuming, setResuming] = useState<number>()
  const discard = useDeleteHeld({ done: 'Held order discarded', failed: 'Could not discard order' })
  const resume = async (order: HeldOrder) => {
    close()
    setResuming(order.id)
    try {
      await onResume(order)
    } finally {
      setResuming(undefined)
    }
  }
  // An older list would push its carts down under the finger, once one that was just put aside has come.
  const held = read.isFetchedAfterMount ? read.data?.data : undefined
  if (!held) {
    return read.isLoadingError ? (
      <LoadFailed what="Held orders" read={read} />
    ) : (
      <div className="grid gap-3">
        {[1, 2, 3].map((card) => (
          <Skeleton key={card} className="h-34" />
        ))}
      </div>
    )
  }
  if (held.length === 0) {
    return (
      <EmptyState
        icon={PackageOpen}
        title="No held orders"
        description="Parked carts will appear here, ready to restore."
      />
    )
  }
  return (
    <>
      <ul className="grid gap-3">
        {held.map((order) => (
          <HeldCard
            key={order.id}
            order={order}
            isResuming={resuming === order.id}
            onResume={() => (order.order_link_url && !cartHasItems ? show('restore', order) : resume(order))}
            onDiscard={() => show('discard', order)}
          />
        ))}
      </ul>
      <ConfirmDialog
        {...panel('discard')}
        title="Discard held order?"
        description={
          <>
            This parked cart will be permanently removed.
            <LinkEnds url={row?.order_link_url} />
          </>
        }
        confirmLabel="Discard"
        loading={discard.isPending}
        onConfirm={() => row && discard.mutate(row.id, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('restore')}
        title="Take this order back?"
        description={
          <>
            The cart comes back to the counter.
            <LinkEnds url={row?.order_link_url} />
          </>
        }
        confirmLabel="Restore"
        onConfirm={() => row && resume(row)}
      />
    </>
  )
}

/** Somebody may be about to order by the link of a cart. */
const LinkEnds = ({ url }: { url?: string | null }) =>
  url && (
    <span className="mt-2 block">
      Its order link stops working: <span className="break-all text-heading">{url}</span>
    </span>
  )

interface HeldCardProps {
  order: HeldOrder
  isResuming: boolean
  onResume: () => void
  onDiscard: () => void
}

function HeldCard({ order, isResuming, onResume, onDiscard }: HeldCardProps) {
  return (
    <li className="grid gap-1 rounded-card border px-4 py-3">
      <p className="flex items-center justify-between gap-3 font-semibold text-heading">
        {order.order_number}
        <span className="flex gap-1.5">
          {order.order_link_url && <Badge variant="info">Order link</Badge>}
          <Badge variant="secondary">{`${order.items?.length ?? 0} items`}</Badge>
        </span>
      </p>
      <p className="flex justify-between gap-3">
        <span className="truncate">{order.customer?.name ?? 'Guest customer'}</span>
        <Money value={order.total} className="font-medium text-heading" />
      </p>
      <p className="text-small text-muted-text">{formatDateTime(order.created_at)}</p>
      <div className="mt-2 grid grid-cols-2 gap-2">
        <Button size="sm" variant="outline" loading={isResuming} onClick={onResume}>
          {!isResuming && <RotateCcw aria-hidden />}
          Restore
        </Button>
        <Button size="sm" variant="outline" disabled={isResuming} className="text-destructive" onClick={onDiscard}>
          <Trash2 aria-hidden />
          Discard
        </Button>
      </div>
    </li>
  )
}
