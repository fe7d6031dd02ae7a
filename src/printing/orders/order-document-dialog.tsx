import type { ReactNode } from 'react'
import { type Order, type OrderDetail, useOrder } from '@/data/orders/orders'
import { useSettings } from '@/data/settings/settings'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { NoQrCode, usePublicLinks } from '@/printing/print/public-links'
import { WithSettings } from '@/printing/print/with-settings'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/** What documents are drawn from. */
export interface PrintedOrder {
  order: Order
  paid: string
  due: string
  /** The order's public page, once it is known. */
  detailsUrl?: string
}

export const printedOrder = ({ data: order, meta }: OrderDetail, detailsUrl?: string): PrintedOrder => ({
  order,
  paid: meta?.paid ?? order.paid ?? '0',
  due: meta?.due ?? order.due ?? '0',
  detailsUrl,
})

export interface OrderDocumentDialogProps extends OverlayProps {
  orderId: number | undefined
}

interface Props extends OrderDocumentDialogProps {
  title: string
  /** The document has a QR code. */
  hasCode: (settings?: StoreSettings) => boolean
  className?: string
  children: (printed: PrintedOrder) => ReactNode
}

/** A dialog that reads an order and shows a document of it. */
export function OrderDocumentDialog({ orderId, open, onOpenChange, title, hasCode, className, children }: Props) {
  const read = useOrder(orderId)
  const codes = usePublicLinks(orderId ? [orderId] : [])
  const settings = useSettings().data?.data
  const answer = read.data
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className={className} aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{answer ? `${title} ${answer.data.order_number}` : title}</DialogTitle>
        </DialogHeader>
        {answer && !codes.isAwaited && (
          <WithSettings>
            {codes.isMissing && hasCode(settings) && <NoQrCode read={codes.read} />}
            {children(printedOrder(answer, codes.links?.[answer.data.id]))}
          </WithSettings>
        )}
        {read.isLoadingError && <LoadFailed what="The order" read={read} />}
        {(read.isPending || (answer && codes.isAwaited)) && (
          <>
            <Skeleton className="h-8 w-1/2" />
            <Skeleton className="h-64" />
          </>
        )}
      </DialogContent>
    </Dialog>
  )
}
