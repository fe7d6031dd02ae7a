/*
 * Lists the held carts that have no order link yet and passes the chosen one to the caller; it
 * makes no link itself. The list passes through four states in a fixed order: failed, still
 * loading, nothing to link, and the carts.
 */
import { Link2, PackageOpen } from 'lucide-react'
import { type HeldOrder, useHeldOrders } from '@/data/counter/counter'
import { NewSale } from '@/orders/new-sale'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'

interface HeldCartsSheetProps extends OverlayProps {
  /**
   * Receives the whole cart, customer included. The sheet does not close itself on a choice, so
   * the caller has to move on from it.
   */
  onChoose: (cart: HeldOrder) => void
}

/** The carts of the counter that wait for a customer without a link. */
export const HeldCartsSheet = ({ open, onOpenChange, onChoose }: HeldCartsSheetProps) => (
  <Sheet open={open} onOpenChange={onOpenChange}>
    <SheetContent>
      <SheetHeader>
        <SheetTitle>Held carts without a link</SheetTitle>
      </SheetHeader>
      <HeldCarts onChoose={onChoose} />
    </SheetContent>
  </Sheet>
)

/**
 * The hook lives in here and not in the sheet, so "fetched after mount" counts from the moment
 * this list appears.
 */
function HeldCarts({ onChoose }: Pick<HeldCartsSheetProps, 'onChoose'>) {
  const read = useHeldOrders()
  // An older copy may still name another customer, who would get the link.
  if (read.isError) {
    // Has to come before the look at the data: a refetch that fails can leave the earlier data in
    // place, and that would otherwise be listed.
    return <LoadFailed what="Held carts" read={read} />
  }
  // Data from the cache does not count until a fetch has ended since mounting, so the placeholder
  // rows also show when an earlier list is at hand.
  if (!read.data || !read.isFetchedAfterMount) {
    return (
      <div className="grid gap-2">
        {[1, 2, 3].map((row) => (
          <Skeleton key={row} className="h-16" />
        ))}
      </div>
    )
  }
  // The filter runs here and not in the request: of three held carts with one already linked, two
  // remain.
  const carts = read.data.data.filter((cart) => !cart.order_link_url)
  // Reached both when no cart is held and when each held cart has its link, which is why the
  // description names both cases.
  if (carts.length === 0) {
    return (
      <EmptyState
        icon={PackageOpen}
        title="Nothing to link"
        description="Every held cart already has a link, or there are no held carts right now."
        action={<NewSale variant="outline" />}
      />
    )
  }
  return (
    <ul className="grid gap-2">
      {carts.map((cart) => (
        <li key={cart.id} className="flex items-center justify-between gap-3 rounded-card border px-4 py-3">
          <div className="min-w-0">
            <p className="font-semibold text-heading">{cart.order_number}</p>
            <p className="truncate text-table text-muted-text">{cart.customer?.name ?? 'Guest customer'}</p>
          </div>
          <Button variant="outline" size="sm" onClick={() => onChoose(cart)}>
            <Link2 aria-hidden />
            Get link
          </Button>
        </li>
      ))}
    </ul>
  )
}
