import { CircleCheck } from 'lucide-react'
import { memo, useRef } from 'react'
import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { useOrder } from '@/data/orders/orders'
import { useSettings } from '@/data/settings/settings'
import { Link } from '@/lib/navigation'
import { isOwed } from '@/payments/payment-lines'
import { invoiceLayout, invoiceParts } from '@/printing/layout/invoice-layout'
import { receiptLayout, receiptParts } from '@/printing/layout/receipt-layout'
import { PrintButton } from '@/printing/print/print-button'
import { NoQrCode, usePublicLinks } from '@/printing/print/public-links'
import { WithSettings } from '@/printing/print/with-settings'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { formatExactCurrency } from '@/ui/format'
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { focusPanel } from '@/ui/overlay/panel'
import { receiptTextLines } from '@/ui/share/receipt-text'
import { ShareActions } from '@/ui/share/share-actions'
import { PaymentLinkRow, type PaymentLinkRowProps } from './payment-link-row'
import { type PlacedSale, SaleDocument } from './sale-document'

/** There is nothing to generate once all is paid, though staff may have to verify it. */
type PaymentLink = Partial<PaymentLinkRowProps>

interface SaleCompleteDialogProps extends Omit<PlacedSale, 'receipt'>, PaymentLink {
  /** The dialog is open while there is one. */
  receipt: SaleReceipt | null
  /** What the counter asked for, where the order came to another total. */
  asked?: number
  /** Why the courier that was promised isn't booked. */
  unsent?: string
  onOpenChange: (open: boolean) => void
  onNewSale: () => void
}

/** Hands the customer their receipt, and leads on to the next one. */
export default function SaleCompleteDialog({ receipt, onOpenChange, ...sale }: SaleCompleteDialogProps) {
  const settings = useSettings().data?.data
  const isInvoice = settings?.receipt_document === 'invoice'
  return (
    <Dialog open={receipt !== null} onOpenChange={onOpenChange}>
      <DialogContent
        className={isInvoice ? 'max-w-2xl' : 'max-w-sm'}
        aria-describedby={undefined}
        // A scanner ends each code with Enter, which must not press a button here.
        onOpenAutoFocus={focusPanel}
      >
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <CircleCheck aria-hidden className="size-5 text-success" />
            Sale complete
          </DialogTitle>
        </DialogHeader>
        <WithSettings>
          <ShownSale {...sale} receipt={receipt} isInvoice={isInvoice} />
        </WithSettings>
      </DialogContent>
    </Dialog>
  )
}

interface SoldProps extends PlacedSale, PaymentLink {
  isInvoice: boolean
  asked?: number
  unsent?: string
  onNewSale: () => void
}

/** A sale stays whole in sight while its dialog closes; the page has let go of it by then. */
const ShownSale = memo(
  ({ receipt, ...sale }: Omit<SoldProps, 'receipt'> & Pick<SaleCompleteDialogProps, 'receipt'>) =>
    receipt && <Sold {...sale} receipt={receipt} />,
  (_, next) => next.receipt === null,
)

function Sold({ isInvoice, asked, unsent, onNewSale, paymentLinkUrl, onGeneratePaymentLink, ...sale }: SoldProps) {
  const { receipt, orderId, customerPhone } = sale
  const settings = useSettings().data?.data
  const hasCode = isInvoice ? invoiceParts(settings).qr : receiptParts(settings).qr
  const codes = usePublicLinks(hasCode && orderId ? [orderId] : [])
  const detailsUrl = orderId ? codes.links?.[orderId] : undefined
  const order = useOrder(isInvoice ? orderId : null)
  const copy = useRef<HTMLDivElement>(null)
  const { paperWidthMm, paperHeightMm } = invoiceLayout(settings)
  return (
    <>
      {asked !== undefined && <OtherTotal asked={asked} receipt={receipt} />}
      {unsent && <NoCourier reason={unsent} />}
      {codes.isMissing && <NoQrCode read={codes.read} />}
      {codes.isAwaited ? (
        <Skeleton className="h-96" />
      ) : (
        <SaleDocument {...sale} isInvoice={isInvoice} detailsUrl={detailsUrl} copy={copy} />
      )}
      <ShareActions
        lines={receiptTextLines(receipt, settings)}
        url={detailsUrl}
        filename={`receipt-${receipt.order_number}`}
        title={`Receipt ${receipt.order_number} — ${formatExactCurrency(receipt.total)}`}
        whatsappPhone={customerPhone}
        document={{
          ref: copy,
          paper: isInvoice
            ? { widthMm: paperWidthMm, heightMm: paperHeightMm }
            : { widthMm: receiptLayout(settings).widthMm },
        }}
        className="*:flex-1"
      >
        <PrintButton variant="outline" disabled={codes.isAwaited || (isInvoice && !order.data)} />
      </ShareActions>
      {isOwed(receipt.due) && onGeneratePaymentLink && (
        <PaymentLinkRow {...{ paymentLinkUrl, onGeneratePaymentLink }} />
      )}
      <div className="flex gap-2 *:flex-1">
        {orderId && (
          <Button asChild variant="outline">
            <Link href={`/dashboard/orders/detail?id=${orderId}`}>View order</Link>
          </Button>
        )}
        <Button onClick={onNewSale}>New sale</Button>
      </div>
    </>
  )
}

/** What a cart comes to has changed since the order was made of it: the cashier has asked for too much or too little. */
const OtherTotal = ({ asked, receipt: { total, due } }: { asked: number; receipt: SaleReceipt }) => (
  <Alert
    variant="destructive"
    title={`The order came to ${formatExactCurrency(total)}, not ${formatExactCurrency(asked)}`}
  >
    A price, a discount or the tax has changed meanwhile.
    {isOwed(due) && ` ${formatExactCurrency(due)} are still to be paid.`}
  </Alert>
)

const NoCourier = ({ reason }: { reason: string }) => (
  <Alert variant="warning" title="No courier is booked yet">
    {reason}. To send the parcel by hand, press "View order".
  </Alert>
)
