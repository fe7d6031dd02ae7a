/*
 * Draws the label for one parcel in two steps: it first collects what the label would say and has
 * `fitParcelLabel` choose the letter size and the parts that fit, then draws the blocks by that
 * answer. Nothing is measured on the page, so the blocks must print under the same conditions, and
 * in the same `PARCEL_EM` sizes, as the fit reckons with. The blocks run from sender through
 * recipient, cash box and order value to the foot. A part appears only if the shop's `parts` and,
 * where it can give way, `fitted` both allow it.
 */
import type { ReactNode } from 'react'
import { cashAtDoor } from '@/data/orders/order-figures'
import type { OrderRow } from '@/data/orders/orders'
import { formatDeliveryAddress, recipientName, recipientPhone } from '@/data/orders/recipient'
import { documentLogoUrl, documentStoreName, useSettings } from '@/data/settings/settings'
import { toNumber } from '@/lib/money'
import { type FittedParcel, fitParcelLabel, PARCEL_EM, type ParcelTexts } from '@/printing/layout/fit-parcel-label'
import { type LabelLayout, labelSize, shippingLabelLayout } from '@/printing/layout/label-layout'
import { ALIGN_CLASS, type Align } from '@/printing/layout/print-options'
import { type PrintType, printType } from '@/printing/layout/print-type'
import { type ShippingLabelParts, shippingLabelParts } from '@/printing/layout/shipping-label-parts'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import { formatDate, formatExactCurrency, formatPhone } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { PrintDoc, PrintLine } from './print-doc'
import { useLetters } from './use-letters'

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
 * What is stuck on a parcel. Where it is too small, all of it is drawn smaller; then the packing list gives way, and the
 * sender.
 */
export function ShippingLabelDocument({ order, excluded, detailsUrl, ...own }: ShippingLabelDocumentProps) {
  // Called for its effect, not its result: when fonts finish loading the component renders again,
  // and the fit below is reckoned anew with the widths of the real letters.
  useLetters()
  const settings = useSettings().data?.data
  const parts = own.parts ?? shippingLabelParts(settings)
  const layout = own.layout ?? shippingLabelLayout(settings)
  const type = own.type ?? printType(settings, 'shipping_label')
  // The replacement text goes to the fit and to Recipient alike, so what is measured is what is
  // drawn.
  const address = formatDeliveryAddress(order) ?? 'No delivery address on the order'
  const collect = collectOf(order, parts)
  // Each flag repeats the condition under which its line is drawn below. A flag set without its
  // line wastes room; a line without its flag makes the label taller than reckoned, and its end is
  // cut off. Of the phone only its presence counts, so it needs no formatting here.
  const texts: ParcelTexts = {
    recipient: recipientName(order),
    phone: recipientPhone(order),
    address,
    notes: order.notes,
    collect: [collect.caption, collect.amount],
    items: order.items?.length ?? 0,
    storePhone: parts.storePhone && !!settings?.store_phone,
    storeAddress: parts.storeAddress && !!settings?.store_address,
    logo: parts.logo && !!documentLogoUrl(settings),
    tracking: parts.tracking && !!order.tracking_number,
    qr: parts.qr && !!detailsUrl,
  }
  // The fit takes the fullest form that has room at the least sizes, then the largest step at
  // which that form still fits. Letters set at 10pt with a share of 0.5 come out at 8pt, halfway
  // up from the least of 6pt.
  const fitted = fitParcelLabel({ texts, parts, size: labelSize(layout), fontPt: layout.fontPt, type })
  const block = { order, parts, fitted }
  // `*:shrink-0` keeps flexbox from squashing a block, so whatever is still too tall at the least
  // size is cut at the label's edge. An excluded label is hidden by CSS but stays mounted.
  return (
    <PrintDoc
      type={type}
      fontSize={`${fitted.fontPt}pt`}
      className={cn(
        'shipping-label flex h-full min-h-0 flex-col overflow-hidden *:shrink-0',
        parts.border && 'border border-current',
        excluded && 'hidden',
      )}
      style={{ lineHeight: PARCEL_EM.leading, gap: em(PARCEL_EM.gap), padding: em(PARCEL_EM.edge) }}
    >
      {fitted.sender !== 'none' && (parts.from || parts.date) && <Sender {...block} />}
      <Recipient {...block} address={address} align={layout.align} />
      {parts.cod && <Collect {...collect} />}
      {fitted.orderTotal && (
        <div style={{ fontSize: em(PARCEL_EM.orderTotal) }}>
          <PrintLine label="Order value" className="quiet">
            {formatExactCurrency(order.total)}
          </PrintLine>
        </div>
      )}
      <Foot {...block} detailsUrl={detailsUrl} />
    </PrintDoc>
  )
}

/**
 * As a font size, an em counts in the parent's letters: at 8pt the address, 0.9em, is 7.2pt. As
 * padding it counts in the element's own letters, so the paddings here sit on elements that set no
 * `PARCEL_EM` font size for themselves.
 */
const em = (length: number) => `${length}em`

interface BlockProps {
  order: OrderRow
  parts: ShippingLabelParts
  /**
   * What the fit has left on the label. The blocks obey it and don't decide for themselves what
   * gives way.
   */
  fitted: FittedParcel
}

interface LineProps {
  line: keyof typeof PARCEL_EM
  className?: string
  children?: ReactNode
}

/**
 * The fit counts a line as rows times its size times the leading. Margins or padding added through
 * `className` would take height that it doesn't know of.
 */
const Line = ({ line, className, children }: LineProps) => (
  <p className={className} style={{ fontSize: em(PARCEL_EM[line]) }}>
    {children}
  </p>
)

/**
 * Cut to one line, because the fit counts a single row for it.
 */
const Caption = ({ children }: { children: string }) => (
  <Line line="caption" className="quiet truncate tracking-[0.06em] uppercase">
    {children}
  </Line>
)

/**
 * A brief sender keeps just the shop's name, and the date stands beside either form. With the
 * phone on and the address off, the text column goes from (0.72 + 0.95 + 0.8) × 1.2 = 2.96em down
 * to 1.14em.
 */
function Sender({ order, parts, fitted }: BlockProps) {
  const settings = useSettings().data?.data
  const logo = documentLogoUrl(settings)
  const isWhole = fitted.sender === 'whole'
  return (
    <div
      className="flex justify-between gap-[1em] border-b-[0.5px] border-current"
      style={{ paddingBottom: em(PARCEL_EM.rule) }}
    >
      {parts.from && (
        <div className="flex min-w-0 items-center gap-[0.67em]">
          {isWhole && parts.logo && logo && (
            <img
              src={logo}
              alt=""
              className="max-w-[10em] shrink-0 object-contain"
              style={{ height: em(PARCEL_EM.logo) }}
            />
          )}
          <div className="min-w-0">
            {isWhole && <Caption>{parts.fromText}</Caption>}
            <Line line="storeName" className="truncate font-semibold">
              {documentStoreName(settings)}
            </Line>
            {isWhole && parts.storePhone && settings?.store_phone && (
              <Line line="storePhone">{formatPhone(settings.store_phone)}</Line>
            )}
            {isWhole && parts.storeAddress && settings?.store_address && (
              <Line line="storeAddress" className="line-clamp-2">
                {settings.store_address}
              </Line>
            )}
          </div>
        </div>
      )}
      {parts.date && (
        <Line line="date" className="ml-auto whitespace-nowrap">
          {formatDate(order.created_at)}
        </Line>
      )}
    </div>
  )
}

/**
 * `grow` takes up the height left over, which pushes the blocks after it to the bottom edge. The
 * name may wrap and isn't clamped, as the fit counts all its rows.
 */
function Recipient({ order, parts, fitted, address, align }: BlockProps & { address: string; align: Align }) {
  const phone = recipientPhone(order)
  // For the address, `line-clamp-1` supplies the box that clamping needs, and the inline
  // `WebkitLineClamp` replaces its 1 with the number of lines from the fit.
  return (
    <div className={cn('grow', ALIGN_CLASS[align])}>
      <Caption>{parts.toText}</Caption>
      <Line line="name" className="font-bold wrap-anywhere">
        {recipientName(order)}
      </Line>
      {phone && (
        <Line line="phone" className="font-semibold">
          {formatPhone(phone)}
        </Line>
      )}
      <div style={{ paddingTop: em(PARCEL_EM.overhang) }}>
        <p
          className="line-clamp-1 wrap-anywhere"
          style={{ fontSize: em(PARCEL_EM.address), WebkitLineClamp: fitted.addressLines }}
        >
          {address}
        </p>
      </div>
      {fitted.notes && order.notes && (
        <Line line="notes" className="line-clamp-2 italic">
          {order.notes}
        </Line>
      )}
    </div>
  )
}

function Contents({ order, limit }: { order: OrderRow; limit: number }) {
  const items = order.items ?? []
  // With 8 items, a limit of 5 gives five lines and "+3 more", six rows as the fit counts them. A
  // limit of 0 prints nothing at all, not even "+8 more", since the fit then leaves no room for a
  // list.
  if (limit === 0) return null
  return (
    <div className="text-left" style={{ fontSize: em(PARCEL_EM.item) }}>
      {items.slice(0, limit).map(({ id, name, quantity }) => (
        <p key={id} className="flex justify-between gap-[1em]">
          <span className="truncate">{name}</span>
          <span className="shrink-0">× {countText(quantity)}</span>
        </p>
      ))}
      {items.length > limit && <p className="quiet">+{items.length - limit} more</p>}
    </div>
  )
}

function collectOf(order: OrderRow, parts: ShippingLabelParts) {
  const cash = cashAtDoor(order)
  // Cash comes first: an order with cash to collect must show the amount, even if `due` is above
  // zero too. With no cash but 500 due the label says "On credit", and with neither it shows the
  // prepaid text.
  if (toNumber(cash) > 0) return { isDue: true, caption: parts.codText, amount: formatExactCurrency(cash) }
  const caption = toNumber(order.due) > 0 ? 'On credit' : parts.prepaidText
  return { isDue: false, caption, amount: 'Do not collect' }
}

/**
 * The caption wraps and the amount doesn't. The fit measures the amount in bold at the full 1.33em
 * in both cases, so the smaller "Do not collect", at about 1em, needs less width than was set
 * aside.
 */
const Collect = ({ isDue, caption, amount }: ReturnType<typeof collectOf>) => (
  <div
    className={cn(
      'flex items-center justify-between gap-[1em] border-current',
      isDue ? 'border-2' : 'border border-dashed',
    )}
    style={{ paddingInline: em(PARCEL_EM.collectEdge) }}
  >
    <Line line="collectCaption" className="font-semibold uppercase">
      {caption}
    </Line>
    <Line line="collect" className="shrink-0 whitespace-nowrap">
      {isDue ? <span className="font-bold">{amount}</span> : <span className="text-[0.75em]">{amount}</span>}
    </Line>
  </div>
)

/**
 * The QR code comes last in the markup, so a plain row puts it on the right and a reversed one on
 * the left. Centred, it stands below the facts, and the fit adds the two heights instead of taking
 * the larger.
 */
const FOOT_CLASS: Record<Align, string> = {
  right: 'items-end',
  left: 'flex-row-reverse items-end text-right',
  center: 'flex-col items-center text-center',
}

/** The packing list stands in the room beside the QR code, so that it takes none from the address. */
function Foot({ order, parts, fitted, detailsUrl }: BlockProps & { detailsUrl?: string }) {
  // `box-content` keeps the padding outside this size, so the code itself gets the full `qrMm`;
  // the fit allows for the edge separately.
  const size = `${fitted.qrMm}mm`
  // The order number and tracking go by `parts` alone and never give way, unlike the list, the
  // footer text and the QR code.
  return (
    <div className={cn('flex gap-x-[0.67em] border-t-[0.5px] border-current', FOOT_CLASS[parts.qrAlign])}>
      <div className="w-full min-w-0" style={{ paddingTop: em(PARCEL_EM.rule) }}>
        <Contents order={order} limit={fitted.items} />
        {parts.orderNumber && (
          <Line line="orderNumber" className="truncate font-semibold">
            {order.order_number}
          </Line>
        )}
        {parts.tracking && order.tracking_number && (
          <Line line="tracking" className="truncate">
            Tracking {order.tracking_number}
          </Line>
        )}
        {fitted.footer && parts.footerText && (
          <Line line="footer" className="truncate">
            {parts.footerText}
          </Line>
        )}
      </div>
      {fitted.qr && detailsUrl && (
        <QrCode
          value={detailsUrl}
          level="M"
          className="box-content shrink-0 p-1"
          style={{ width: size, height: size }}
        />
      )}
    </div>
  )
}
