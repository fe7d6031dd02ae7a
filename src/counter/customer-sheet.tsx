import type { ComponentProps } from 'react'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import CustomerPanel from './customer/customer-panel'

/** Whom the sale is for. */
export default function CustomerSheet({
  open,
  onOpenChange,
  ...panel
}: OverlayProps & ComponentProps<typeof CustomerPanel>) {
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent aria-describedby={undefined}>
        <SheetHeader>
          <SheetTitle>Customer</SheetTitle>
        </SheetHeader>
        <CustomerPanel {...panel} />
      </SheetContent>
    </Sheet>
  )
}
