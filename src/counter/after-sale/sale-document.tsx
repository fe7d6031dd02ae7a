/*
 * SaleDocument takes a finished sale and draws one of two papers. The slip comes straight from the
 * receipt at hand, while the invoice first reads the order by its id and holds a placeholder until
 * that has answered. Both hand the caller's ref on to the printed part.
 */
import type { Ref } from 'react'
import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { useOrder } from '@/data/orders/orders'
import { PrintedInvoice } from '@/printing/documents/printed-invoice'
import { PrintedReceipt } from '@/printing/documents/printed-receipt'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'

/** A sale that has just been made. */
export interface PlacedSale {
  receipt: SaleReceipt
  orderId?: number | null
  customerName?: string | null
  customerPhone?: string | null
}

interface SaleDocumentProps extends PlacedSale {
  isInvoice: boolean
  /** The order's public page, for the QR code. */
  detailsUrl?: string
  copy: Ref<HTMLDivElement>
}

/** What the customer takes home: a slip from the roll, or a full invoice. */
export const SaleDocument = ({ isInvoice, receipt, customerName: name, customerPhone, ...sale }: SaleDocumentProps) =>
  isInvoice ? (
    <Invoice receipt={receipt} {...sale} />
  ) : (
    <PrintedReceipt
      copy={sale.copy}
      receipt={receipt}
      detailsUrl={sale.detailsUrl}
      customer={name ? { name, phone: customerPhone ?? null } : undefined}
    />
  )

function Invoice({ receipt, orderId, detailsUrl, copy }: Omit<SaleDocumentProps, 'isInvoice'>) {
  const read = useOrder(orderId)
  const answer = read.data
  // An answer once read stays on the paper even if a later read fails; the error shows only where
  // there was never any data.
  if (!answer) {
    return read.isLoadingError ? <LoadFailed what="The invoice" read={read} /> : <Skeleton className="h-96" />
  }
  // The order's own paid and due come first, and a 0 there counts; the receipt fills in only for
  // null or undefined.
  return (
    <PrintedInvoice
      copy={copy}
      order={answer.data}
      paid={answer.meta?.paid ?? receipt.paid}
      due={answer.meta?.due ?? receipt.due}
      detailsUrl={detailsUrl}
    />
  )
}
