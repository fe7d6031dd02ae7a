import { Download } from 'lucide-react'
import type { Order } from '@/data/orders/orders'
import { useSettings } from '@/data/settings/settings'
import { countOf } from '@/lib/count-of'
import { LeftOut } from '@/orders/dialogs/left-out'
import type { Reason } from '@/orders/reasons'
import { InvoiceDocument } from '@/printing/documents/invoice-document'
import { InvoicePreview } from '@/printing/documents/invoice-preview'
import { invoiceLayout, invoiceParts } from '@/printing/layout/invoice-layout'
import { pageRule } from '@/printing/layout/sheet'
import { PrintButton } from '@/printing/print/print-button'
import { NoQrCode, usePublicLinks } from '@/printing/print/public-links'
import { PrintSheet } from '@/printing/print/sheets'
import { WithSettings } from '@/printing/print/with-settings'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface InvoicesDialogProps extends OverlayProps {
  orders: Order[]
  /** Others of the selection, which don't print. */
  left: Reason[]
}

/** Shows the invoices of several orders and prints them, each on a sheet of its own. */
export default function InvoicesDialog({ orders, left, open, onOpenChange }: InvoicesDialogProps) {
  const settings = useSettings().data?.data
  const codes = usePublicLinks(invoiceParts(settings).qr ? orders.map(({ id }) => id) : [])
  const invoices = orders.map((order) => (
    <div key={order.id} className="invoice-page">
      <InvoiceDocument order={order} paid={order.paid} due={order.due} detailsUrl={codes.links?.[order.id]} />
    </div>
  ))
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-3xl" aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{countOf(orders.length, 'invoice')}</DialogTitle>
        </DialogHeader>
        <LeftOut orders={left} />
        <WithSettings>
          {codes.isMissing && <NoQrCode read={codes.read} />}
          <InvoicePreview>{invoices}</InvoicePreview>
          <PrintSheet
            id="bulk-invoice-print"
            rule={pageRule(invoiceLayout(settings))}
            className="*:not-last:break-after-page"
          >
            {invoices}
          </PrintSheet>
          <DialogFooter>
            <Button variant="outline" onClick={() => onOpenChange(false)}>
              Cancel
            </Button>
            {/* Saving is one of the print dialog's printers. */}
            <PrintButton variant="outline" size="default" icon={Download} disabled={codes.isAwaited}>
              Download
            </PrintButton>
            <PrintButton size="default" disabled={codes.isAwaited} />
          </DialogFooter>
        </WithSettings>
      </DialogContent>
    </Dialog>
  )
}
