import { memo } from 'react'
import { Dialog } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ScreenSheetContent } from '@/ui/overlay/screen-sheet'
import { Checkout, type CheckoutProps } from './checkout'

type CheckoutSheetProps = OverlayProps & Omit<CheckoutProps, 'onDiscard'>

/** A placed sale stays in sight while the sheet slides out; the page has begun the next one by then. */
const ShownCheckout = memo(
  ({ open: _, ...props }: { open: boolean } & Parameters<typeof Checkout>[0]) => <Checkout {...props} />,
  (_, next) => !next.open,
)

/** Where the cashier finishes a sale. The page keeps all of it, so closing the sheet loses nothing. */
export default function CheckoutSheet({ open, onOpenChange, ...sale }: CheckoutSheetProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={sale.pending}>
      <ScreenSheetContent className="max-w-[min(72rem,90vw)]">
        <ShownCheckout {...sale} open={open} onDiscard={() => onOpenChange(false)} />
      </ScreenSheetContent>
    </Dialog>
  )
}
