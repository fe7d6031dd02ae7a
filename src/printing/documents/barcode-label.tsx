import { memo, type ReactNode } from 'react'
import { toNumber } from '@/lib/money'
import { type FittedLabel, fitProductLabel, LABEL_EM, type LabelTexts } from '@/printing/layout/fit-product-label'
import type { LabelSize } from '@/printing/layout/label-layout'
import { type LabelParts, labelParts, type Symbology } from '@/printing/layout/label-parts'
import { ALIGN_CLASS, ALIGN_ITEMS_CLASS, ALIGN_JUSTIFY_CLASS } from '@/printing/layout/print-options'
import { type PrintType, printType } from '@/printing/layout/print-type'
import { MM_PER_PT } from '@/printing/layout/text-size'
import { cn } from '@/ui/cn'
import { QrCode } from '@/ui/figures/qr-code'
import { formatExactCurrency } from '@/ui/format'
import { Bars, barsFor } from './bars'
import { PrintDoc } from './print-doc'
import { useLetters } from './use-letters'

interface BarcodeLabelProps {
  name: string
  /** What the bars or the square carry. */
  value: string
  /** Of the cell that it fills. */
  size: LabelSize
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

/** The lines of its border, and across it the pixel that browsers cut off. */
const FRAME_MM = { across: 0.8, down: 0.55 }

/** What is left for bars on a label of this size. */
export const barsWidth = ({ widthMm }: LabelSize) => widthMm - FRAME_MM.across

const USUAL_TYPE = printType(undefined, 'barcode_label')

/**
 * A shelf or price sticker. Where it is too small for what the settings ask, all of it is drawn smaller, and then line
 * after line is left out. Hundreds of them may stand on a page. `--mm` is a millimetre, unless the label is shown smaller.
 */
export const BarcodeLabel = memo(function BarcodeLabel({
  symbology = 'barcode',
  fontPt = 12,
  qrSizeMm = 22,
  type = USUAL_TYPE,
  size,
  ...label
}: BarcodeLabelProps) {
  useLetters()
  const parts = { ...labelParts(undefined, symbology), ...label.parts }
  const isQr = symbology === 'qr'
  const hasCode = isQr || !barsFor(label.value, barsWidth(size)).problem
  const fitted = fitProductLabel({
    texts: textsOf(label, parts, hasCode),
    size: { widthMm: barsWidth(size), heightMm: size.heightMm - FRAME_MM.down },
    fontPt,
    type,
    symbology,
    codeMm: isQr ? qrSizeMm : hasCode ? parts.barHeightMm : 0,
    layout: parts.layout,
  })
  const Arrangement = isQr ? SquareLabel : BarsLabel
  return (
    <PrintDoc
      type={type}
      fontSize={mm(fitted.fontPt * MM_PER_PT)}
      className={cn(
        'barcode-label flex h-full min-w-0 flex-col justify-center overflow-hidden',
        parts.border && 'rounded-[3px] border border-current',
      )}
      style={{ lineHeight: LABEL_EM.leading }}
    >
      <Arrangement {...fitted} value={label.value} widthMm={barsWidth(size)} parts={parts} />
    </PrintDoc>
  )
})

const mm = (length: number) => `calc(var(--mm, 1mm) * ${length})`

function textsOf(label: Omit<BarcodeLabelProps, 'size'>, parts: LabelParts, hasCode: boolean): LabelTexts {
  const { value, price, discountPrice, sku } = label
  const isDiscounted = toNumber(discountPrice) > 0 && toNumber(discountPrice) < toNumber(price)
  const unit = label.unit?.trim()
  const texts = {
    header: parts.headerText,
    storeName: parts.storeName && label.storeName,
    name: parts.name && label.name,
    // To be typed where a scan fails, or where bars can't hold it.
    code: (parts.code || !hasCode) && value,
    sku: parts.sku && sku && sku !== value && `SKU ${sku}`,
    pricePrefix: parts.price && price && parts.pricePrefix,
    oldPrice: parts.price && isDiscounted && formatExactCurrency(price),
    price: parts.price && price && formatExactCurrency(isDiscounted ? discountPrice : price),
    unit: parts.unit && unit && (/^\d/.test(unit) ? unit : `1 ${unit}`),
    footer: parts.footerText,
  }
  return Object.fromEntries(Object.entries(texts).filter(([, text]) => text))
}

interface ArrangementProps extends FittedLabel {
  value: string
  widthMm: number
  parts: LabelParts
}

function BarsLabel(label: ArrangementProps) {
  const { value, widthMm, codeMm, parts } = label
  return (
    <div
      className={cn('flex flex-col *:max-w-full', ALIGN_CLASS[parts.align], ALIGN_ITEMS_CLASS[parts.align])}
      style={{ gap: em(LABEL_EM.gap), paddingInline: em(LABEL_EM.edge) }}
    >
      <Header {...label} />
      <Name {...label} />
      {codeMm > 0 && <Bars value={value} widthMm={widthMm} height={mm(codeMm)} className="max-w-none! self-center" />}
      <Code {...label} />
      <Facts {...label} />
      <Footer {...label} />
    </div>
  )
}

function SquareLabel(label: ArrangementProps) {
  const { parts } = label
  const isStacked = label.layout === 'stacked'
  return (
    <div className="flex flex-col" style={{ gap: em(LABEL_EM.gap), paddingInline: em(LABEL_EM.edge) }}>
      <Header {...label} />
      <div
        className={cn('flex min-w-0', isStacked ? cn('flex-col', ALIGN_ITEMS_CLASS[parts.qrAlign]) : 'items-center')}
        style={{ gap: em(isStacked ? LABEL_EM.gap : LABEL_EM.besideSquare) }}
      >
        <Square {...label} />
        <div
          className={cn('flex max-w-full min-w-0 flex-col', !isStacked && 'flex-1', ALIGN_CLASS[parts.align])}
          style={{ gap: em(LABEL_EM.gap) }}
        >
          <Name {...label} />
          <Facts {...label} />
        </div>
      </div>
      <Footer {...label} />
    </div>
  )
}

function Square(label: ArrangementProps) {
  const size = mm(label.codeMm)
  return (
    <div className="flex shrink-0 flex-col text-center" style={{ width: size, gap: em(LABEL_EM.gap) }}>
      <QrCode value={label.value} level="M" style={{ width: size, height: size }} />
      <Code {...label} />
    </div>
  )
}

const em = (length: number) => `${length}em`

const Small = ({
  line,
  className,
  children,
}: {
  line: 'header' | 'storeName' | 'sku' | 'unit' | 'footer'
  className?: string
  children?: ReactNode
}) =>
  children && (
    <p className={cn('shrink-0 truncate', className)} style={{ fontSize: em(LABEL_EM[line]) }}>
      {children}
    </p>
  )

const Header = ({ texts }: ArrangementProps) => (
  <>
    <Small line="header" className="quiet tracking-[0.06em] uppercase">
      {texts.header}
    </Small>
    <Small line="storeName" className="font-semibold tracking-[0.06em] uppercase">
      {texts.storeName}
    </Small>
  </>
)

/** A single line is cut without a second one, whose signs would show below it. */
const Name = ({ texts, nameLines }: ArrangementProps) =>
  texts.name && (
    <p className={cn('shrink-0 font-medium', nameLines > 1 ? 'line-clamp-2 wrap-anywhere' : 'truncate')}>
      {texts.name}
    </p>
  )

const Code = ({ texts, codeEm }: ArrangementProps) =>
  texts.code && (
    <p className="shrink-0 break-all" style={{ fontSize: em(codeEm) }}>
      {texts.code}
    </p>
  )

const Facts = ({ texts, parts }: ArrangementProps) => (
  <>
    <Small line="sku" className="quiet">
      {texts.sku}
    </Small>
    {texts.price && (
      <p
        className={cn('flex shrink-0 flex-wrap items-baseline', ALIGN_JUSTIFY_CLASS[parts.align])}
        style={{ columnGap: em(LABEL_EM.betweenPrices) }}
      >
        {texts.pricePrefix && (
          <span className="quiet" style={{ fontSize: em(LABEL_EM.pricePrefix) }}>
            {texts.pricePrefix}
          </span>
        )}
        {texts.oldPrice && (
          <s className="quiet" style={{ fontSize: em(LABEL_EM.oldPrice) }}>
            {texts.oldPrice}
          </s>
        )}
        <span className="font-semibold">{texts.price}</span>
      </p>
    )}
    <Small line="unit" className="quiet">
      {texts.unit}
    </Small>
  </>
)

const Footer = ({ texts }: ArrangementProps) => (
  <Small line="footer" className="quiet">
    {texts.footer}
  </Small>
)
