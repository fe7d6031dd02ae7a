import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { Money } from '@/ui/figures/money'
import { Dialog, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ScreenSheetClose, ScreenSheetContent } from '@/ui/overlay/screen-sheet'

interface PaymentPanelProps extends OverlayProps {
  busy: boolean
  /** What the customer is asked for. */
  total: number
  balance: ReactNode
  place: ReactNode
  children: ReactNode
}

/** The payment of a sale, where there is no room for it beside the customer. */
export const PaymentPanel = ({ open, onOpenChange, busy, total, balance, place, children }: PaymentPanelProps) => (
  <Dialog open={open} onOpenChange={onOpenChange} busy={busy}>
    <ScreenSheetContent className="max-w-md" aria-describedby={undefined}>
      <header className="flex h-15 shrink-0 items-center justify-between border-b px-3 md:px-5">
        <DialogTitle>Payment</DialogTitle>
        <output aria-label="Total" className="mr-3 ml-auto text-title font-semibold text-heading">
          <Money value={total} />
        </output>
        <ScreenSheetClose />
      </header>
      <div inert={busy} className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-3 md:px-5">
        {children}
      </div>
      <footer className="grid shrink-0 gap-2 border-t p-3 md:px-5">
        <div className="flex items-center gap-2">
          {balance}
          <Button variant="outline" size="lg" disabled={busy} onClick={() => onOpenChange(false)}>
            Cancel
          </Button>
        </div>
        {place}
      </footer>
    </ScreenSheetContent>
  </Dialog>
)
