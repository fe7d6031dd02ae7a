import { useRef } from 'react'
import { receiptFromOrder } from '@/data/counter/counter-receipt'
import { buyerOf } from '@/data/orders/recipient'
import { useSettings } from '@/data/settings/settings'
import { PrintedReceipt } from '@/printing/documents/printed-receipt'
import { receiptLayout, receiptParts } from '@/printing/layout/receipt-layout'
import { PrintButton } from '@/printing/print/print-button'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { receiptTextLines } from '@/ui/share/receipt-text'
import { ShareActions } from '@/ui/share/share-actions'
import { OrderDocumentDialog, type OrderDocumentDialogProps, type PrintedOrder } from './order-document-dialog'

/** Shows the till receipt of an order that was sold at the counter, prints it again and shares it. */
const OrderReceiptDialog = (props: OrderDocumentDialogProps) => (
  <OrderDocumentDialog {...props} title="Receipt" hasCode={(settings) => receiptParts(settings).qr}>
    {(printed) => <Receipt {...printed} onClose={() => props.onOpenChange(false)} />}
  </OrderDocumentDialog>
)
export default OrderReceiptDialog

function Receipt({ order, paid, due, detailsUrl, onClose }: PrintedOrder & { onClose: () => void }) {
  const settings = useSettings().data?.data
  const copy = useRef<HTMLDivElement>(null)
  const receipt = receiptFromOrder(order, paid, due)
  const soldAt = order.created_at
  return (
    <>
      <PrintedReceipt
        copy={copy}
        receipt={receipt}
        detailsUrl={detailsUrl}
        printedAt={soldAt}
        customer={buyerOf(order)}
        // Who sold, never who prints it again.
        cashierName={order.placed_by?.name ?? ''}
      />
      <ShareActions
        className="justify-end"
        lines={receiptTextLines(receipt, settings, soldAt ? new Date(soldAt) : undefined)}
        url={detailsUrl}
        filename={`receipt-${order.order_number}`}
        title={`Receipt ${order.order_number} — ${formatExactCurrency(order.total)}`}
        whatsappPhone={buyerOf(order).phone}
        document={{ ref: copy, paper: { widthMm: receiptLayout(settings).widthMm } }}
      >
        <Button variant="outline" size="sm" onClick={onClose}>
          Close
        </Button>
        <PrintButton />
      </ShareActions>
    </>
  )
}
