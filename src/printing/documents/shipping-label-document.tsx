import type { OrderRow } from '@/data/orders'
import { documentLogoUrl, documentStoreName, useSettings } from '@/data/settings'
import { formatDeliveryAddress, recipientName, recipientPhone } from '@/orders/recipient'
import { type LabelLayout, shippingLabelLayout } from '@/printing/layout/label-layout'
import { ALIGN_CLASS, type Align } from '@/printing/layout/print-options'
import { type PrintType, printType } from '@/printing/layout/print-type'
import { type ShippingLabelParts, shippingLabelParts } from '@/printing/layout/shipping-label-parts'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import { formatDate, formatExactCurrency, formatPhone, toNumber } from '@/ui/format'
import { PrintDoc, SumLine } from './print-doc'

interface ShippingLabelDocumentProps {
  order: OrderRow
  /** Stands in the sheet, but takes no place in it and doesn't print. */
  excluded?: boolean
  /** The order's public page; without it there is no QR code. */
  detailsUrl?: string
  /** These three replace what the shop's settings say. */
  parts?: ShippingLabelParts
  layout?: LabelLayout
  type?: PrintType
}

/**
 * What is stuck on a parcel. Where it is too small, the packing list gives way, then the QR code as far as cameras can
 * follow, and only then the end of the recipient's block.
 */
export function ShippingLabelDocument({ order, excluded, detailsUrl, ...own }: ShippingLabelDocumentProps) {
  const settings = useSettings().data?.data
  const parts = own.parts ?? shippingLabelParts(settings)
  const layout = own.layout ?? shippingLabelLayout(settings)
  return (
    <PrintDoc
      type={own.type ?? printType(settings, 'shipping_label')}
      fontSize={`${layout.fontPt}pt`}
      className={cn(
        'shipping-label flex h-full min-h-0 flex-col gap-[0.67em] overflow-hidden p-[1em] leading-[1.17] *:shrink-0',
        parts.border && 'border border-current',
        excluded && 'hidden',
      )}
    >
      {(parts.from || parts.date) && <Sender order={order} parts={parts} />}
      <Recipient order={order} parts={parts} align={layout.align} />
      {parts.cod && <Collect due={order.due} parts={parts} />}
      {parts.orderTotal && (
        <SumLine label="Order value" className="quiet text-[0.8em]">
          {formatExactCurrency(order.total)}
        </SumLine>
      )}
      <Foot order={order} parts={parts} detailsUrl={detailsUrl} />
    </PrintDoc>
  )
}

interface BlockProps {
  order: OrderRow
  parts: ShippingLabelParts
}

const captionClass = 'quiet text-[0.72em] tracking-[0.06em] uppercase'

function Sender({ order, parts }: BlockProps) {
  const settings = useSettings().data?.data
  const name = documentStoreName(settings)
  const logo = documentLogoUrl(settings)
  return (
    <div className="flex justify-between gap-[1em] border-b-[0.5px] border-current pb-[0.42em]">
      {parts.from && (
        <div className="flex min-w-0 items-center gap-[0.67em]">
          {parts.logo && logo && <img src={logo} alt="" className="h-[2.4em] max-w-[10em] shrink-0 object-contain" />}
          <div className="min-w-0">
            <p className={captionClass}>{parts.fromText}</p>
            <p className="truncate text-[0.95em] font-semibold">{name}</p>
            {parts.storePhone && settings?.store_phone && (
              <p className="text-[0.8em]">{formatPhone(settings.store_phone)}</p>
            )}
            {parts.storeAddress && settings?.store_address && (
              <p className="line-clamp-2 text-[0.75em]">{settings.store_address}</p>
            )}
          </div>
        </div>
      )}
      {parts.date && <p className="ml-auto text-[0.8em] whitespace-nowrap">{formatDate(order.created_at)}</p>}
    </div>
  )
}

function Recipient({ order, parts, align }: BlockProps & { align: Align }) {
  const phone = recipientPhone(order)
  return (
    <div className={cn('min-h-0 grow shrink! overflow-hidden', ALIGN_CLASS[align])}>
      <p className={captionClass}>{parts.toText}</p>
      <p className="pt-[0.14em] text-[1.15em] font-bold">{recipientName(order)}</p>
      {phone && <p className="text-[1.1em] font-semibold">{formatPhone(phone)}</p>}
      <p className="text-[0.9em] leading-[1.22] text-pretty">
        {formatDeliveryAddress(order) ?? 'No delivery address on the order'}
      </p>
      {parts.notes && order.notes && <p className="line-clamp-2 text-[0.8em] italic">{order.notes}</p>}
    </div>
  )
}

/** Only whole lines stand: those that don't fit, even the first, wrap into a column out of sight. */
function Contents({ order, limit }: { order: OrderRow; limit: number }) {
  const items = order.items ?? []
  if (items.length === 0) return null
  return (
    <div className="flex min-h-0 shrink! flex-col flex-wrap overflow-hidden text-left text-[0.8em] *:w-full before:h-0">
      {items.slice(0, limit).map(({ id, name, quantity }) => (
        <p key={id} className="flex justify-between gap-[1em]">
          <span className="truncate">{name}</span>
          <span className="shrink-0">× {quantity}</span>
        </p>
      ))}
      {items.length > limit && <p className="quiet">+{items.length - limit} more</p>}
    </div>
  )
}

function Collect({ due, parts }: { due: string; parts: ShippingLabelParts }) {
  const collects = toNumber(due) > 0
  return (
    <div
      className={cn(
        'flex items-center justify-between gap-[1em] border-current px-[0.67em] py-[0.12em]',
        collects ? 'border-2' : 'border border-dashed',
      )}
    >
      <span className="text-[0.8em] font-semibold tracking-[0.04em] uppercase">
        {collects ? parts.codText : parts.prepaidText}
      </span>
      {collects ? (
        <span className="text-[1.33em] font-bold whitespace-nowrap">{formatExactCurrency(due)}</span>
      ) : (
        <span className="leading-[1.56em]">Do not collect</span>
      )}
    </div>
  )
}

/** Below this many millimetres phone cameras struggle. */
const LEAST_CODE = 12

const FOOT_CLASS: Record<Align, string> = {
  right: '',
  left: 'flex-row-reverse text-right',
  center: 'flex-col items-center text-center',
}

/** The packing list stands in the room beside the QR code, so that it takes none from the address. */
function Foot({ order, parts, detailsUrl }: BlockProps & { detailsUrl?: string }) {
  const isCentred = parts.qrAlign === 'center'
  const codeMm = parts.qr && detailsUrl ? parts.qrSizeMm : 0
  const leastCode = codeMm ? `${Math.min(codeMm, LEAST_CODE)}mm + 9px` : '0px'
  return (
    <div
      className={cn('flex shrink-[999]! gap-x-[0.67em] border-t-[0.5px] border-current', FOOT_CLASS[parts.qrAlign])}
      style={{ minHeight: isCentred ? `calc(2.8em + ${leastCode})` : `max(2.8em, ${leastCode})` }}
    >
      <div className="flex min-h-[2.8em] w-full min-w-0 shrink-[999] flex-col justify-end pt-[0.42em] *:shrink-0">
        {parts.items && <Contents order={order} limit={parts.itemsLimit} />}
        {parts.orderNumber && <p className="truncate text-[0.95em] font-semibold">{order.order_number}</p>}
        {parts.tracking && order.tracking_number && (
          <p className="truncate text-[0.8em]">Tracking {order.tracking_number}</p>
        )}
        {parts.footerText && <p className="truncate text-[0.75em]">{parts.footerText}</p>}
      </div>
      {codeMm > 0 && detailsUrl && (
        <QrCode
          value={detailsUrl}
          level="M"
          className={cn('box-content p-1', isCentred ? 'min-h-0' : 'max-h-[calc(100%-8px)] shrink-0 self-end')}
          style={{ width: `${codeMm}mm`, height: `${codeMm}mm` }}
        />
      )}
    </div>
  )
}
