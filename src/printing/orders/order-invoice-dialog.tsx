import { useRef } from 'react'
import { buyerOf } from '@/data/orders/recipient'
import { useSettings } from '@/data/settings/settings'
import { PrintedInvoice } from '@/printing/documents/printed-invoice'
import { invoiceLayout, invoiceParts } from '@/printing/layout/invoice-layout'
import { PrintButton } from '@/printing/print/print-button'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { ShareActions } from '@/ui/share/share-actions'
import { invoiceTextLines } from './invoice-text'
import { OrderDocumentDialog, type OrderDocumentDialogProps, type PrintedOrder } from './order-document-dialog'

/** Shows the invoice of an order, prints it and shares it. */
const OrderInvoiceDialog = (props: OrderDocumentDialogProps) => (
  <OrderDocumentDialog
    {...props}
    title="Invoice"
    hasCode={(settings) => invoiceParts(settings).qr}
    className="max-w-3xl"
  >
    {(printed) => <Invoice {...printed} onClose={() => props.onOpenChange(false)} />}
  </OrderDocumentDialog>
)
export default OrderInvoiceDialog

function Invoice({ onClose, ...invoice }: PrintedOrder & { onClose: () => void }) {
  const settings = useSettings().data?.data
  const { paperWidthMm, paperHeightMm } = invoiceLayout(settings)
  const copy = useRef<HTMLDivElement>(null)
  const { order, detailsUrl } = invoice
  return (
    <>
      <PrintedInvoice {...invoice} copy={copy} />
      <ShareActions
        className="justify-end"
        lines={invoiceTextLines({ ...invoice, settings, url: detailsUrl })}
        url={detailsUrl}
        filename={`invoice-${order.order_number}`}
        title={`Invoice ${order.order_number} — ${formatExactCurrency(order.total)}`}
        whatsappPhone={buyerOf(order).phone}
        document={{ ref: copy, paper: { widthMm: paperWidthMm, heightMm: paperHeightMm } }}
      >
        <Button variant="outline" size="sm" onClick={onClose}>
          Close
        </Button>
        <PrintButton />
      </ShareActions>
    </>
  )
}
