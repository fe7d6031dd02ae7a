/*
 * Gives a phone's counter its cart in two forms: a bar with the count and total, and a dialog that
 * shows the cart passed as its children. Neither holds state. The bar only reports taps through
 * its callbacks, and the dialog takes its open state from the caller, who has to connect the two.
 */
import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { cartCount } from '@/data/counter/counter-cart'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { Dialog, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ScreenSheetContent } from '@/ui/overlay/screen-sheet'
import type { CartFigures } from './cart/figures'
import { WaitingCodes } from './cart/waiting-codes'
import type { Sale } from './sale/sale'
import type { Scans } from './scan/use-scans'

/**
 * `lines` chooses between the hint and the buttons, while `scans` goes to the waiting codes in
 * both cases, so these can show above an empty cart too.
 */
interface CartBarProps {
  lines: Sale['lines']
  /**
   * Only the total is read from here; the count comes from `lines`.
   */
  figures: CartFigures
  scans: Scans
  /**
   * Runs on the tap itself, without asking first, and can be reached only while the cart has
   * lines.
   */
  onClear: () => void
  onView: () => void
}

/** The cart of a phone in one line, below the products. */
export const CartBar = ({ lines, figures, scans, onClear, onView }: CartBarProps) => (
  <footer className="flex flex-none flex-wrap items-center gap-2 border-t bg-card p-3 pb-[max(0.75rem,env(safe-area-inset-bottom))]">
    <div className="-mx-3 -mt-3 basis-[calc(100%+1.5rem)] empty:hidden">
      <WaitingCodes {...scans} />
    </div>
    {lines.length === 0 ? (
      <p className="flex h-11 flex-1 items-center justify-center text-muted-text">Tap a product to start a sale</p>
    ) : (
      <>
        <Button variant="outline" size="lg" className="w-11 px-0" aria-label="Clear cart" onClick={onClear}>
          <Trash2 aria-hidden />
        </Button>
        <Button size="lg" className="flex-1 tabular-nums" onClick={onView}>
          View cart
          <span className="rounded-full bg-[color-mix(in_oklab,var(--primary)_80%,var(--primary-foreground))] px-2 text-small">
            {cartCount(lines)}
          </span>
          <b className="ml-auto font-semibold">{formatExactCurrency(figures.totals.total)}</b>
        </Button>
      </>
    )}
  </footer>
)

/** Fills the phone with the cart. */
export const PhoneCart = ({ children, ...dialog }: OverlayProps & { children: ReactNode }) => (
  <Dialog {...dialog}>
    <ScreenSheetContent aria-describedby={undefined}>
      <DialogTitle className="sr-only">Cart</DialogTitle>
      {children}
    </ScreenSheetContent>
  </Dialog>
)
