import { ArrowLeft } from 'lucide-react'
import type { FulfillmentType } from '@/data/orders/order-status'
import { useIsMobile } from '@/ui/media-query'
import { DialogDescription, DialogTitle } from '@/ui/overlay/dialog'
import { ScreenSheetClose } from '@/ui/overlay/screen-sheet'
import { WarehouseSelect } from '@/ui/picker/warehouse-select'
import { FulfillmentToggle } from '../cart/fulfillment-toggle'

export interface CheckoutHeaderProps {
  /** The id of the stock location as text. */
  warehouse: string
  onWarehouseChange: (id: string) => void
  fulfillment: FulfillmentType
  onFulfillmentChange: (fulfillment: FulfillmentType) => void
}

export function CheckoutHeader({
  warehouse,
  onWarehouseChange,
  fulfillment,
  onFulfillmentChange,
}: CheckoutHeaderProps) {
  const isMobile = useIsMobile()
  const stock = { value: warehouse, onChange: onWarehouseChange }
  return (
    <>
      <header className="flex min-h-15 shrink-0 flex-wrap items-center gap-x-3 border-b px-3 md:px-5">
        <DialogTitle className="mr-auto">Checkout</DialogTitle>
        <DialogDescription className="sr-only">Finalize order details</DialogDescription>
        {!isMobile && <WarehouseSelect {...stock} className="w-60" />}
        <div className="max-[20rem]:order-last">
          <FulfillmentToggle value={fulfillment} onChange={onFulfillmentChange} />
        </div>
        <ScreenSheetClose>
          <ArrowLeft aria-hidden />
        </ScreenSheetClose>
      </header>
      {isMobile && (
        <div className="shrink-0 border-b p-3 empty:hidden">
          <WarehouseSelect {...stock} className="h-control" />
        </div>
      )}
    </>
  )
}
