import type { ReactNode } from 'react'
import { type Order, type OrderDetail, useOrder, useOrderShareLinks } from '@/data/orders'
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
  className?: string
  children: (printed: PrintedOrder) => ReactNode
}

/** A dialog that reads an order and shows a document of it. */
export function OrderDocumentDialog({ orderId, open, onOpenChange, title, className, children }: Props) {
  const read = useOrder(orderId)
  const links = useOrderShareLinks(orderId ? [orderId] : [])
  const answer = read.data
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className={className} aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{answer ? `${title} ${answer.data.order_number}` : title}</DialogTitle>
        </DialogHeader>
        {/* Without its link the document would print without its QR code. */}
        {answer && !links.isLoading && (
          <WithSettings>{children(printedOrder(answer, links.data?.[answer.data.id]))}</WithSettings>
        )}
        {read.isLoadingError && <LoadFailed what="The order" read={read} />}
        {(read.isPending || (answer && links.isLoading)) && (
          <>
            <Skeleton className="h-8 w-1/2" />
            <Skeleton className="h-64" />
          </>
        )}
      </DialogContent>
    </Dialog>
  )
}
