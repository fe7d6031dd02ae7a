/*
 * Lays out a sale receipt from top to bottom: the shop, the facts of the sale, items, totals,
 * payments and, where switched on, barcode, QR code and closing text. Which parts show, the width
 * and the letters come from the shop's settings unless the props bring their own. The helpers
 * below print the amounts as the receipt holds them, at most with the sign turned, and add nothing
 * up. Amounts go through `toNumber` before they are compared or negated.
 */
import type { ReactNode } from 'react'
import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { documentLogoUrl, documentStoreName, useSettings } from '@/data/settings/settings'
import { taxLabel } from '@/data/settings/tax-label'
import { usePlatformBranding } from '@/data/shell/branding'
import { now } from '@/lib/clock'
import { useMe } from '@/lib/me'
import { toNumber } from '@/lib/money'
import { isOwed } from '@/payments/payment-lines'
import { ALIGN_JUSTIFY_CLASS } from '@/printing/layout/print-options'
import { type PrintType, printType } from '@/printing/layout/print-type'
import { type ReceiptLayout, type ReceiptParts, receiptLayout, receiptParts } from '@/printing/layout/receipt-layout'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import {
  type DateValue,
  formatDate,
  formatDateTime,
  formatExactCurrency,
  formatPhone,
  paymentMethodLabel,
} from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { Bars } from './bars'
import { PrintDoc, PrintLine } from './print-doc'

/**
 * Only `receipt` is required. PrintedReceipt spreads these props into both of its copies, so a
 * prop added here reaches the visible slip and the captured one alike.
 */
export interface ReceiptDocumentProps {
  receipt: SaleReceipt
  /** The order's public page; without it there is no QR code. */
  detailsUrl?: string
  /** These three replace what the shop's settings say. */
  parts?: ReceiptParts
  layout?: ReceiptLayout
  type?: PrintType
  /**
   * Without it the date is taken from `now()` at each drawing, so pass a value where the printed
   * time must stay the same.
   */
  printedAt?: DateValue
  /**
   * The phone is printed only beneath a name: a customer with a phone but no name gets neither
   * line.
   */
  customer?: { name?: string | null; phone?: string | null }
  /** Who sold: by default who is signed in. An empty name leaves the line out. */
  cashierName?: string
  /**
   * Two copies on one page need different ids, which is why PrintedReceipt gives its second copy
   * another one.
   */
  id?: string
}

/** The slip that a customer gets after a sale. All its sizes follow the width of the paper. */
export function ReceiptDocument({
  receipt,
  detailsUrl,
  printedAt,
  customer,
  id = 'pos-receipt',
  ...own
}: ReceiptDocumentProps) {
  // Undefined until the query has data. The receipt doesn't wait for it: the helpers below are
  // called with undefined and the slip is drawn again when the settings arrive.
  const settings = useSettings().data?.data
  const user = useMe().data?.user
  // The fallback fills the last line while the branding is still loading or has no name.
  const platform = usePlatformBranding().data?.name ?? 'Marquelo'
  // A given `parts` takes the place of the settings' choice as a whole; the two are not merged
  // field by field.
  const parts = own.parts ?? receiptParts(settings)
  const layout = own.layout ?? receiptLayout(settings)
  const type = own.type ?? printType(settings, 'receipt', 'mono')
  // `??` lets an empty name through, and the check further down then drops the line. With `||` an
  // empty name would bring back the signed-in user.
  const cashier = own.cashierName ?? user?.name
  // Who has just paid by hand must not be asked to do it again.
  const owes = isOwed(toNumber(receipt.due) - toNumber(receipt.unverified))

  // Letter sizes and gaps inside are in em, so `fontPx` scales them together, while the width of
  // the receipt and of its barcode is set in millimetres from the layout.
  return (
    <PrintDoc
      id={id}
      type={type}
      fontSize={`${layout.fontPx}px`}
      className="mx-auto max-w-full leading-[1.35]"
      style={{ width: `${layout.contentWidthMm}mm` }}
    >
      <StoreHead parts={parts} />
      <Cut />
      <div className="text-[0.92em]">
        <Fact label="Receipt">{receipt.order_number}</Fact>
        <Fact label="Date">{formatDateTime(printedAt ?? now())}</Fact>
        {parts.cashier && cashier && <Fact label="Served by">{cashier}</Fact>}
        {parts.customer && customer?.name && <Fact label="Customer">{customer.name}</Fact>}
        {parts.customer && customer?.name && customer.phone && <Fact label="Phone">{formatPhone(customer.phone)}</Fact>}
      </div>
      {parts.headerText && (
        <>
          <Cut />
          <Centred className="text-[0.83em]">{parts.headerText}</Centred>
        </>
      )}
      <Cut />
      <Items receipt={receipt} withSku={parts.sku} />
      <Cut />
      <Totals receipt={receipt} taxLabel={taxLabel(receipt, settings, 'Tax / VAT')} />
      <Cut />
      <Payments receipt={receipt} />
      <Cut />
      {parts.orderBarcode && (
        <div className="mb-[1em] break-inside-avoid text-center">
          <Bars
            value={receipt.order_number}
            widthMm={layout.contentWidthMm}
            height="3.2em"
            className="mx-auto mb-[0.25em]"
          />
          <p className="text-[0.83em]">{receipt.order_number}</p>
        </div>
      )}
      {parts.qr && detailsUrl && (
        <div className="break-inside-avoid">
          <div className={cn('flex', ALIGN_JUSTIFY_CLASS[parts.qrAlign])}>
            <div className="min-w-0 text-center">
              <QrCode value={detailsUrl} className="mx-auto mb-[0.5em] size-[9em]" />
              <p className="text-[0.83em]">{parts.qrCaption + (owes ? ' & pay the balance' : '')}</p>
            </div>
          </div>
        </div>
      )}
      {parts.footerText && <Centred className="mt-[1em] text-[0.92em]">{parts.footerText}</Centred>}
      <p className="quiet mt-[0.6em] text-center text-[0.83em] tracking-[0.12em] uppercase">Powered by {platform}</p>
    </PrintDoc>
  )
}

/**
 * `border-0` first takes away the frame that browsers give an `hr`, which leaves just the dashed
 * line on top.
 */
const Cut = () => <hr className="my-[0.75em] border-0 border-t border-dashed border-current" />

/**
 * `whitespace-pre-line` keeps the line breaks typed into the header, footer and address, but folds
 * runs of spaces into one.
 */
const Centred = ({ className, children }: { className?: string; children: ReactNode }) => (
  <p className={cn('text-center text-balance whitespace-pre-line', className)}>{children}</p>
)

/**
 * The label keeps its width and the value wraps, inside a word if it must, so a long name stays on
 * the paper. PrintLine does the opposite: its amount never breaks and moves below the label
 * instead.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex justify-between gap-[1em]">
    <span className="quiet shrink-0">{label}</span>
    <span className="min-w-0 text-right wrap-anywhere">{children}</span>
  </div>
)

function StoreHead({ parts }: { parts: ReceiptParts }) {
  // Read here rather than passed in: `parts` decides what shows, but the name, logo and contact
  // lines come from the settings even where the caller replaces `parts`.
  const settings = useSettings().data?.data
  const name = documentStoreName(settings)
  const logo = documentLogoUrl(settings)
  // A missing address or email is an empty entry here, and `filter(Boolean)` below drops it, so no
  // blank line is printed.
  const contact = [settings?.store_address, formatPhone(settings?.store_phone ?? ''), settings?.store_email]
  return (
    <header className="text-center">
      {parts.logo && logo && <img src={logo} alt={name} className="mx-auto mb-[0.6em] max-h-[4em] max-w-[60%]" />}
      <p className="mb-[0.2em] text-[1.25em] font-bold tracking-[0.05em] uppercase">{name}</p>
      {parts.storeInfo &&
        contact.filter(Boolean).map((line) => (
          <Centred key={line} className="text-[0.83em]">
            {line}
          </Centred>
        ))}
      <p className="mt-[0.6em] text-[0.92em]">{parts.title}</p>
    </header>
  )
}

/**
 * The total of a line is `item.total` and isn't multiplied out from quantity and price.
 * `break-inside-avoid` keeps the name, SKU and amounts of one item together where the paper is
 * split into pages.
 */
const Items = ({ receipt, withSku }: { receipt: SaleReceipt; withSku: boolean }) => (
  <div className="space-y-[0.6em]">
    {receipt.items.map((item, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: one product may stand on two lines, and lines never move
      <div key={index} className="break-inside-avoid">
        <p className="uppercase">{item.name}</p>
        {withSku && item.sku && <p className="quiet text-[0.83em]">{item.sku}</p>}
        <PrintLine label={`${countText(item.quantity)} × ${formatExactCurrency(item.price)}`}>
          {formatExactCurrency(item.total)}
        </PrintLine>
      </div>
    ))}
  </div>
)

/**
 * The discount is held as a positive amount and printed as a negative one: 50 becomes -50.
 * Discount, tax and shipping need an amount above zero to get a line, while subtotal and total are
 * printed even at zero.
 */
const Totals = ({ receipt, taxLabel }: { receipt: SaleReceipt; taxLabel: string }) => (
  <div className="break-inside-avoid">
    <PrintLine label="Subtotal">{formatExactCurrency(receipt.subtotal)}</PrintLine>
    {toNumber(receipt.discount) > 0 && (
      <PrintLine label="Discount">{formatExactCurrency(-toNumber(receipt.discount))}</PrintLine>
    )}
    {toNumber(receipt.tax) > 0 && <PrintLine label={taxLabel}>{formatExactCurrency(receipt.tax)}</PrintLine>}
    {toNumber(receipt.shipping) > 0 && <PrintLine label="Shipping">{formatExactCurrency(receipt.shipping)}</PrintLine>}
    <PrintLine label="TOTAL" className="mt-[0.35em] text-[1.17em] font-bold">
      {formatExactCurrency(receipt.total)}
    </PrintLine>
  </div>
)

/**
 * "Balance due" goes by `due` alone, whereas the caption under the QR code first takes off
 * `unverified`. With 500 due and 500 awaiting verification, this line is decided on 500 and the
 * caption on 0. The date to pay by hangs on the same test, so it can't stand without a balance.
 */
const Payments = ({ receipt }: { receipt: SaleReceipt }) => (
  <div className="break-inside-avoid">
    {receipt.payments.map(({ method, amount }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the same method may have paid twice
      <PrintLine key={index} label={paymentMethodLabel(method)}>
        {formatExactCurrency(amount)}
      </PrintLine>
    ))}
    <div className="font-bold">
      {toNumber(receipt.returned) > 0 && (
        <PrintLine label="Returned">{formatExactCurrency(-toNumber(receipt.returned))}</PrintLine>
      )}
      <PrintLine label="Paid">{formatExactCurrency(receipt.paid)}</PrintLine>
      {toNumber(receipt.unverified) > 0 && (
        <PrintLine label="Awaiting verification">{formatExactCurrency(receipt.unverified)}</PrintLine>
      )}
      {isOwed(receipt.due) && <PrintLine label="Balance due">{formatExactCurrency(receipt.due)}</PrintLine>}
      {isOwed(receipt.due) && receipt.due_date && (
        <PrintLine label="To be paid by">{formatDate(receipt.due_date)}</PrintLine>
      )}
      {isOwed(receipt.credit) && <PrintLine label="Owed to you">{formatExactCurrency(receipt.credit)}</PrintLine>}
      {toNumber(receipt.change) > 0 && <PrintLine label="Change">{formatExactCurrency(receipt.change)}</PrintLine>}
    </div>
  </div>
)
