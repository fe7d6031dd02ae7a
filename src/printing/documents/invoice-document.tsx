import type { CSSProperties, ReactNode } from 'react'
import { countedPayments, unverifiedOf } from '@/data/orders/order-figures'
import type { Order, OrderPayment } from '@/data/orders/orders'
import { buyerOf, deliveryAddress, joinKnown, recipientName, recipientPhone } from '@/data/orders/recipient'
import { documentLogoUrl, documentStoreName, useSettings } from '@/data/settings/settings'
import { taxLabel } from '@/data/settings/tax-label'
import { usePlatformBranding } from '@/data/shell/branding'
import { toNumber } from '@/lib/money'
import { isOwed } from '@/payments/payment-lines'
import { type InvoiceLayout, type InvoiceParts, invoiceLayout, invoiceParts } from '@/printing/layout/invoice-layout'
import { ALIGN_JUSTIFY_CLASS } from '@/printing/layout/print-options'
import { type PrintType, printType } from '@/printing/layout/print-type'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import { formatDate, formatDateTime, formatExactCurrency, formatPhone, paymentMethodLabel } from '@/ui/format'
import { OrderStatusBadge, PaymentStatusBadge } from '@/ui/status/status-badges'
import { countText } from '@/ui/table/labels'
import { balanceLine } from './balance-line'
import { PrintDoc, PrintLine } from './print-doc'

export interface InvoiceBranding {
  displayName?: string
  /** Null for an invoice without a logo. */
  logoUrl?: string | null
  /** "both", "logo_only", "name_only" or "none". */
  display?: string
}

export interface InvoiceDocumentProps {
  order: Order
  /** Decimal text: the order's answer has them beside the order. */
  paid: string
  due: string
  /** The order's public page; without it there is no QR code. */
  detailsUrl?: string
  /** These four replace what the shop's settings say. */
  branding?: InvoiceBranding
  parts?: InvoiceParts
  layout?: InvoiceLayout
  type?: PrintType
}

/** The full-page document of one order. It fills the width that it is given. */
export function InvoiceDocument({ order, paid, due, detailsUrl, branding, ...own }: InvoiceDocumentProps) {
  const settings = useSettings().data?.data
  const parts = own.parts ?? invoiceParts(settings)
  const layout = own.layout ?? invoiceLayout(settings)
  return (
    <PrintDoc
      type={own.type ?? printType(settings, 'invoice')}
      fontSize={`${layout.fontPt}pt`}
      className="@container leading-[1.4] [--faint:color-mix(in_srgb,currentColor_28%,#fff)]"
      style={{ '--accent': layout.accent } as CSSProperties}
    >
      <Head order={order} parts={parts} branding={branding} />
      <Parties order={order} parts={parts} />
      <Goods order={order} withSku={parts.sku} />
      <Totals order={order} taxLabel={taxLabel(order, settings)} />
      <Ruled className="flex break-inside-avoid flex-wrap items-baseline justify-between gap-x-12 gap-y-4 @max-lg:gap-x-6 @max-lg:gap-y-2">
        {parts.payments && <Payments payments={countedPayments(order)} />}
        <Balance order={order} paid={paid} due={due} />
      </Ruled>
      {parts.termsText && (
        <Ruled className="break-inside-avoid">
          <Heading>Terms</Heading>
          <p className="text-[0.85em] whitespace-pre-line">{parts.termsText}</p>
        </Ruled>
      )}
      {parts.signature && (
        <div className="mt-12 grid break-inside-avoid grid-cols-2 gap-12">
          {[parts.signatureLeftText, parts.signatureRightText].map((caption, side) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: both sides may have the same caption
            <p key={side} className="border-t border-current pt-1.5 text-[0.8em]">
              <span className="quiet">{caption}</span>
            </p>
          ))}
        </div>
      )}
      {parts.qr && detailsUrl && (
        <div className={cn('mt-5 flex break-inside-avoid @max-lg:mt-3', ALIGN_JUSTIFY_CLASS[parts.qrAlign])}>
          <div className="min-w-0 text-center">
            <QrCode
              value={detailsUrl}
              className="mx-auto mb-1.5"
              style={{ width: `${parts.qrSizeMm}mm`, height: `${parts.qrSizeMm}mm` }}
            />
            <p className="quiet text-[0.75em]">{parts.qrCaption}</p>
          </div>
        </div>
      )}
      <Foot text={parts.footerText} />
    </PrintDoc>
  )
}

const Heading = ({ children }: { children: string }) => (
  <h3 className="quiet mb-[0.35em] text-[0.8em] font-semibold tracking-[0.06em] uppercase">{children}</h3>
)

/** On small paper a short invoice needs the room between its blocks, or its foot alone would take a second page. */
const Ruled = ({ className, children }: { className?: string; children: ReactNode }) => (
  <section className={cn('mt-4.5 border-t border-(--faint) pt-3.5 @max-lg:mt-3 @max-lg:pt-2', className)}>
    {children}
  </section>
)

interface BlockProps {
  order: Order
  parts: InvoiceParts
}

function Head({ order, parts, branding }: BlockProps & { branding?: InvoiceBranding }) {
  const settings = useSettings().data?.data
  const name = branding?.displayName || documentStoreName(settings)
  const logo = branding?.logoUrl === undefined ? documentLogoUrl(settings) : branding.logoUrl
  const display = branding?.display ?? settings?.invoice_branding_display ?? 'both'
  const contact = [settings?.store_address, formatPhone(settings?.store_phone ?? ''), settings?.store_email]
  return (
    <header className="flex justify-between gap-8 border-b-2 border-(--accent) pt-[0.3em] pb-4 @max-lg:pb-2.5">
      <div className="min-w-0">
        <div className="flex items-center gap-3">
          {logo && (display === 'both' || display === 'logo_only') && (
            <img src={logo} alt={name} className="h-10 max-w-40 object-contain" />
          )}
          {(display === 'both' || display === 'name_only') && (
            <p className="min-w-0 text-[1.6em] leading-[1.2] font-bold tracking-[0.03em] uppercase">{name}</p>
          )}
        </div>
        {parts.storeInfo && (
          <div className="quiet mt-3 text-[0.85em]">
            {contact.filter(Boolean).map((line) => (
              <p key={line}>{line}</p>
            ))}
          </div>
        )}
      </div>
      <div className="text-right leading-[1.35]">
        <p className="mr-[-0.12em] text-[1.9em] leading-[1.3] font-bold tracking-[0.12em] text-(--accent) uppercase">
          {parts.title}
        </p>
        <p className="text-[0.95em] font-semibold">{order.order_number}</p>
        <p className="text-[0.95em]">{formatDate(order.created_at)}</p>
        <p className="quiet text-[0.8em]">{formatDate(order.created_at, CLOCK)}</p>
      </div>
    </header>
  )
}

const CLOCK: Intl.DateTimeFormatOptions = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' }

/** The place where the parcel goes, if there is one. Cities often repeat the area or the district. */
const addressOf = (order: Order) => {
  if (order.fulfillment_type === 'pickup') return ''
  const { line1, line2, area, city, district, postal_code } = deliveryAddress(order)
  const places = [area, city === area || city === district ? null : city, district]
  return joinKnown([line1, line2, ...places, postal_code].map((part) => part?.trim()))
}

function Parties({ order, parts }: BlockProps) {
  const address = parts.shippingAddress && addressOf(order)
  if (!parts.billing && !address && !parts.status) return null
  const buyer = buyerOf(order)
  const phone = recipientPhone(order)
  return (
    <div className="flex justify-between gap-8 pt-4.5 @max-lg:pt-3 @max-sm:flex-wrap @max-sm:gap-3">
      {parts.billing && (
        <div className="min-w-0 max-w-[45%] shrink-0 @max-sm:max-w-full @max-sm:shrink">
          <Heading>Bill to</Heading>
          <p className="font-semibold">{buyer.name || 'Walk-in customer'}</p>
          {buyer.phone && <p className="whitespace-nowrap">{formatPhone(buyer.phone)}</p>}
          {buyer.email && <p className="wrap-anywhere">{buyer.email}</p>}
        </div>
      )}
      {address && (
        <div className="max-w-[45%] min-w-0 @max-sm:order-last @max-sm:max-w-full @max-sm:basis-full">
          <Heading>Ship to</Heading>
          <p className="font-semibold">{recipientName(order)}</p>
          {phone && <p className="whitespace-nowrap">{formatPhone(phone)}</p>}
          <p>{address}</p>
        </div>
      )}
      {parts.status && (
        <div className="ml-auto flex shrink-0 flex-col items-end gap-1.5">
          <OrderStatusBadge status={order.status} />
          <PaymentStatusBadge status={order.payment_status} />
        </div>
      )}
    </div>
  )
}

/** On small paper the names need the room between the figures, on the smallest a line of their own. */
const cellClass =
  'py-[0.45rem] text-right align-baseline whitespace-nowrap pl-6 @max-md:pl-2.5 @max-sm:flex-1 @max-sm:pl-0'
const countClass = '@max-sm:flex-none @max-sm:w-10 @max-sm:text-left'
const rowClass = '@max-sm:flex @max-sm:flex-wrap'
const nameClass = '@max-sm:basis-full @max-sm:pb-0'

const Goods = ({ order, withSku }: { order: Order; withSku: boolean }) => (
  <table className="mt-2.5 w-full">
    <thead>
      <tr className={cn('border-b border-(--accent) text-[0.8em] *:font-semibold', rowClass)}>
        <th className={cn('w-full py-[0.45rem] text-left', nameClass)}>Item</th>
        <th className={cn(cellClass, countClass)}>Qty</th>
        <th className={cellClass}>Price</th>
        <th className={cellClass}>Total</th>
      </tr>
    </thead>
    <tbody>
      {order.items.map((item) => (
        <tr key={item.id} className={cn('break-inside-avoid border-b border-(--faint)', rowClass)}>
          <td className={cn('py-[0.45rem] align-baseline wrap-anywhere', nameClass)}>
            {item.name} {withSku && item.sku && <span className="quiet inline-block text-[0.8em]">({item.sku})</span>}
          </td>
          <td className={cn(cellClass, countClass)}>{countText(item.quantity)}</td>
          <td className={cellClass}>{formatExactCurrency(item.price)}</td>
          <td className={cellClass}>{formatExactCurrency(item.total)}</td>
        </tr>
      ))}
    </tbody>
  </table>
)

const sumsClass = 'ml-auto w-fit min-w-56 space-y-1'

const Totals = ({ order, taxLabel }: { order: Order; taxLabel: string }) => (
  <div className={cn(sumsClass, 'mt-3 break-inside-avoid')}>
    <PrintLine label="Subtotal">{formatExactCurrency(order.subtotal)}</PrintLine>
    {toNumber(order.discount) > 0 && (
      <PrintLine label="Discount">{formatExactCurrency(-toNumber(order.discount))}</PrintLine>
    )}
    {toNumber(order.shipping) > 0 && <PrintLine label="Shipping">{formatExactCurrency(order.shipping)}</PrintLine>}
    {toNumber(order.tax) > 0 && <PrintLine label={taxLabel}>{formatExactCurrency(order.tax)}</PrintLine>}
    <PrintLine
      label="Total"
      className="mt-2 border-t border-b-3 border-(--accent) py-[0.35rem] text-[1.15em] font-bold [border-bottom-style:double]"
    >
      {formatExactCurrency(order.total)}
    </PrintLine>
  </div>
)

function Payments({ payments }: { payments: OrderPayment[] }) {
  return (
    <div className="min-w-72 flex-1 @max-lg:min-w-60">
      <Heading>Payment details</Heading>
      {payments.length === 0 ? (
        <p>No payments recorded yet.</p>
      ) : (
        <table className="w-full [&_td]:py-[0.2rem] [&_th]:py-[0.2rem]">
          <thead>
            <tr className="text-left text-[0.8em] *:font-semibold">
              <th>Method</th>
              <th className="w-full pl-6 @max-lg:pl-3">Date</th>
              <th className="text-right">Amount</th>
            </tr>
          </thead>
          <tbody>
            {payments.map(({ id, method, paid_at, amount }) => (
              <tr key={id}>
                <td className="whitespace-nowrap">{paymentMethodLabel(method)}</td>
                <td className="pl-6 @max-lg:pl-3">{formatDateTime(paid_at)}</td>
                <td className="text-right whitespace-nowrap">{formatExactCurrency(amount)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
    </div>
  )
}

function Balance({ order, paid, due }: Pick<InvoiceDocumentProps, 'order' | 'paid' | 'due'>) {
  const returned = toNumber(order.returned)
  const unverified = unverifiedOf(order)
  const [label, left] = balanceLine(order, paid, due)
  return (
    <div className={cn(sumsClass, '@max-lg:min-w-44')}>
      {returned > 0 && <PrintLine label="Returned">{formatExactCurrency(-returned)}</PrintLine>}
      <PrintLine label="Paid">{formatExactCurrency(paid)}</PrintLine>
      {unverified > 0 && <PrintLine label="Awaiting verification">{formatExactCurrency(unverified)}</PrintLine>}
      <PrintLine
        label={label}
        className={cn('text-[1.15em] font-bold', isOwed(due) ? 'text-destructive' : 'text-success')}
      >
        {formatExactCurrency(left)}
      </PrintLine>
      {isOwed(due) && order.due_date && <PrintLine label="To be paid by">{formatDate(order.due_date)}</PrintLine>}
    </div>
  )
}

function Foot({ text }: { text: string | null }) {
  const platform = usePlatformBranding().data
  const name = platform?.name ?? 'Marquelo'
  return (
    <Ruled className="break-inside-avoid text-center @max-lg:mt-2 @max-lg:pt-1.5">
      {text && <p className="text-[0.8em]">{text}</p>}
      <p className="quiet mt-1 flex items-center justify-center gap-1.5 text-[0.75em]">
        Generated by
        {platform?.light_logo_url ? (
          <img src={platform.light_logo_url} alt={name} className="h-4 max-w-20 object-contain" />
        ) : (
          <span>{name}</span>
        )}
      </p>
    </Ruled>
  )
}
