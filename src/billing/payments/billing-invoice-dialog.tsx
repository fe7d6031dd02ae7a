import { useEffect } from 'react'
import type { BillingPayment } from '@/data/billing/billing'
import { useSettings } from '@/data/settings/settings'
import { usePlatformBranding } from '@/data/shell/branding'
import { printRule } from '@/printing/layout/sheet'
import { PrintButton } from '@/printing/print/print-button'
import { printPage } from '@/printing/print/print-page'
import { PrintSheet } from '@/printing/print/sheets'
import { Button } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BillingInvoiceDocument } from './billing-invoice-document'
import { billingInvoiceNumber } from './payment-words'

interface BillingInvoiceDialogProps extends OverlayProps {
  payment?: BillingPayment
  /** Prints by itself, once at each opening. */
  autoPrint?: boolean
}

/** Shows the invoice of a payment to the platform, and prints it. */
export default function BillingInvoiceDialog({ open, onOpenChange, payment, autoPrint }: BillingInvoiceDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-3xl" aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle>{payment ? `Invoice ${billingInvoiceNumber(payment)}` : 'Invoice'}</DialogTitle>
        </DialogHeader>
        {payment && <Invoice payment={payment} autoPrint={autoPrint} onClose={() => onOpenChange(false)} />}
      </DialogContent>
    </Dialog>
  )
}

interface InvoiceProps extends Pick<BillingInvoiceDialogProps, 'autoPrint'> {
  payment: BillingPayment
  onClose: () => void
}

function Invoice({ payment, autoPrint, onClose }: InvoiceProps) {
  const settings = useSettings()
  const branding = usePlatformBranding()
  // Before both have arrived, or failed, it would name neither the shop nor the platform.
  const isReady = !settings.isPending && !branding.isPending
  useEffect(() => {
    if (autoPrint && isReady) void printPage()
  }, [autoPrint, isReady])
  const invoice = (
    <BillingInvoiceDocument payment={payment} store={settings.data?.data} platform={branding.data ?? undefined} />
  )
  return (
    <>
      {isReady ? (
        <div className="light max-h-[70dvh] overflow-y-auto rounded-control border bg-card p-4 md:p-8">{invoice}</div>
      ) : (
        <Skeleton aria-busy className="h-96" />
      )}
      {isReady && (
        <PrintSheet id="billing-invoice-print" rule={printRule('a4', 15)}>
          {invoice}
        </PrintSheet>
      )}
      <DialogFooter>
        <Button variant="outline" onClick={onClose}>
          Close
        </Button>
        <PrintButton size="default" disabled={!isReady}>
          Print / Save as PDF
        </PrintButton>
      </DialogFooter>
    </>
  )
}
