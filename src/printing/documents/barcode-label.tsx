import { memo, type ReactNode } from 'react'
import { type LabelParts, labelParts, type Symbology } from '@/printing/layout/label-parts'
import { ALIGN_CLASS, ALIGN_ITEMS_CLASS, ALIGN_JUSTIFY_CLASS } from '@/printing/layout/print-options'
import type { PrintType } from '@/printing/layout/print-type'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import { formatExactCurrency, toNumber } from '@/ui/format'
import { Bars, code128 } from './bars'
import { PrintDoc } from './print-doc'

interface BarcodeLabelProps {
  name: string
  /** What the bars or the square carry. */
  value: string
  price?: string | null
  discountPrice?: string | null
  unit?: string | null
  sku?: string | null
  storeName?: string | null
  /** Which lines print; what is missing here prints as usual. */
  parts?: Partial<LabelParts>
  symbology?: Symbology
  qrSizeMm?: number
  fontPt?: number
  type?: PrintType
}

/** A shelf or price sticker. It fills the cell that it is given. Hundreds of them may stand on a page. */
export const BarcodeLabel = memo(function BarcodeLabel({
  symbology = 'barcode',
  fontPt = 12,
  type,
  ...label
}: BarcodeLabelProps) {
  const parts = { ...labelParts(undefined, symbology), ...label.parts }
  const Arrangement = symbology === 'qr' ? SquareLabel : BarsLabel
  return (
    <PrintDoc
      type={type}
      fontSize={`${fontPt}pt`}
      className={cn(
        'barcode-label flex h-full min-w-0 flex-col gap-0.5 overflow-hidden leading-[1.2]',
        parts.border && 'rounded-[3px] border border-current',
      )}
    >
      <Arrangement {...label} parts={parts} />
    </PrintDoc>
  )
})

type ArrangementProps = Omit<BarcodeLabelProps, 'symbology' | 'parts'> & { parts: LabelParts }

function BarsLabel(label: ArrangementProps) {
  const { value, parts } = label
  return (
    <div
      className={cn(
        // On a low label its white edge gives way before the last line does.
        'flex min-h-0 flex-1 flex-col justify-center-safe gap-0.5 px-[1em] *:max-w-full',
        'before:-mb-0.5 before:basis-[1em] after:-mt-0.5 after:basis-[1em]',
        ALIGN_CLASS[parts.align],
        ALIGN_ITEMS_CLASS[parts.align],
      )}
    >
      <Header {...label} />
      <Name {...label} />
      <Bars value={value} heightMm={parts.barHeightMm} className="mx-[-1em] w-[calc(100%+2em)] max-w-none!" />
      {(parts.code || !code128(value)) && <Code value={value} fontSize="0.84em" />}
      <Facts {...label} />
      <Footer {...label} />
    </div>
  )
}

function SquareLabel(label: ArrangementProps) {
  const { parts } = label
  const isStacked = parts.layout === 'stacked'
  return (
    <div className="flex min-h-0 flex-1 flex-col justify-center-safe gap-0.5 p-[0.5em]">
      <Header {...label} />
      <div
        className={cn(
          'flex min-h-0 min-w-0 gap-2',
          isStacked ? cn('flex-col', ALIGN_ITEMS_CLASS[parts.qrAlign]) : 'items-center',
        )}
      >
        <Square {...label} className={isStacked ? 'min-h-0' : 'max-h-full shrink-0'} />
        <div
          className={cn('max-w-full min-w-0 space-y-0.5', isStacked ? 'shrink-0' : 'flex-1', ALIGN_CLASS[parts.align])}
        >
          <Name {...label} />
          <Facts {...label} />
        </div>
      </div>
      <Footer {...label} />
    </div>
  )
}

/** Where the label is too low for its square, the square gets smaller: one that is cut can't be read. */
function Square({ value, parts, qrSizeMm = 22, className }: ArrangementProps & { className: string }) {
  const size = `${qrSizeMm}mm`
  // A barcode of 13 digits stays on one line.
  const fontSize = `clamp(0.5em, ${(1.55 * qrSizeMm) / value.length}mm, 0.67em)`
  return (
    <div className={cn('flex max-w-full flex-col gap-1 text-center', className)} style={{ width: size }}>
      <QrCode value={value} level="M" className="min-h-0 w-full" style={{ height: size }} />
      {parts.code && <Code value={value} fontSize={fontSize} />}
    </div>
  )
}

const Small = ({ className, children }: { className?: string; children: ReactNode }) => (
  <p className={cn('shrink-0 truncate', className)}>{children}</p>
)

const Header = ({ parts, storeName }: ArrangementProps) => (
  <>
    {parts.headerText && <Small className="quiet text-[0.75em] tracking-[0.06em] uppercase">{parts.headerText}</Small>}
    {parts.storeName && storeName && (
      <Small className="text-[0.84em] font-semibold tracking-[0.06em] uppercase">{storeName}</Small>
    )}
  </>
)

/** A little room above keeps Bengali vowel signs whole where the text is cut. */
const Name = ({ parts, name }: ArrangementProps) =>
  parts.name && <p className="mt-[-0.2em] line-clamp-2 shrink-0 pt-[0.2em] leading-tight font-medium">{name}</p>

/** The value in letters, to be typed where a scan fails, or where bars can't hold it. */
const Code = ({ value, fontSize }: { value: string; fontSize: string }) => (
  <p className="shrink-0 break-all" style={{ fontSize }}>
    {value}
  </p>
)

function Facts({ parts, value, price, discountPrice, unit, sku }: ArrangementProps) {
  const isDiscounted = toNumber(discountPrice) > 0 && toNumber(discountPrice) < toNumber(price)
  const measure = unit?.trim()
  return (
    <>
      {parts.sku && sku && sku !== value && <Small className="quiet text-[0.84em]">SKU {sku}</Small>}
      {parts.price && price && (
        <p className={cn('flex shrink-0 flex-wrap items-baseline gap-x-[0.3em]', ALIGN_JUSTIFY_CLASS[parts.align])}>
          {parts.pricePrefix && <span className="quiet text-[0.8em]">{parts.pricePrefix}</span>}
          {isDiscounted && <s className="quiet text-[0.84em]">{formatExactCurrency(price)}</s>}
          <span className="font-semibold">{formatExactCurrency(isDiscounted ? discountPrice : price)}</span>
        </p>
      )}
      {parts.unit && measure && (
        <Small className="quiet text-[0.84em]">{/^\d/.test(measure) ? measure : `1 ${measure}`}</Small>
      )}
    </>
  )
}

const Footer = ({ parts }: ArrangementProps) =>
  parts.footerText && <Small className="quiet text-[0.75em]">{parts.footerText}</Small>
