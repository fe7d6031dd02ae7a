import { between, fitHeight } from './fit-height'
import type { LabelSize } from './label-layout'
import type { LabelParts } from './label-parts'
import { type PrintType, weightsOf } from './print-type'
import { clamp } from './read-setting'
import { countRows, cutToLines, MM_PER_PT, textWidth, wrapping } from './text-size'

/** What a product label says: each line, and the pieces of its price. */
export interface LabelTexts {
  header?: string
  storeName?: string
  name?: string
  /** What the bars or the square hold. */
  code?: string
  sku?: string
  pricePrefix?: string
  oldPrice?: string
  price?: string
  unit?: string
  footer?: string
}

/** Lengths in the size of the label's letters, and the size of other letters in it. */
export const LABEL_EM = {
  leading: 1.2,
  gap: 0.15,
  edge: 0.5,
  /** Bengali signs reach out of their line. */
  overhang: 0.3,
  besideSquare: 0.7,
  betweenPrices: 0.3,
  header: 0.75,
  storeName: 0.84,
  sku: 0.84,
  pricePrefix: 0.8,
  oldPrice: 0.84,
  unit: 0.84,
  footer: 0.75,
}

const CODE_EM = 0.84
/** Under a square its text shrinks, so that a barcode of 13 digits stays on one line. */
const SQUARE_CODE_EM = { least: 0.5, most: 0.67 }

/** Nobody reads less: letters in points, the code in millimetres, and the room for a name in its own size. */
const LEAST = { text: 5, bars: 5, square: 8, nameEm: 5 }

interface Wanted {
  texts: LabelTexts
  size: LabelSize
  fontPt: number
  type: PrintType
  symbology: 'barcode' | 'qr'
  /** The height of the bars, or the edge of the square; 0 where bars can't hold the code. */
  codeMm: number
  /** For a QR code: beside its text, or above it. */
  layout: LabelParts['layout']
}

/** What a label can do with. */
interface Form {
  texts: LabelTexts
  /** At most so many. */
  nameLines: number
  layout: LabelParts['layout']
}

/** A label as it fits its paper. */
export interface FittedLabel extends Form {
  fontPt: number
  codeMm: number
  /** The size of its text. */
  codeEm: number
}

const without = (form: Form, ...lines: (keyof LabelTexts)[]): Form => ({
  ...form,
  texts: { ...form.texts, ...Object.fromEntries(lines.map((line) => [line, undefined])) },
})

const withoutCode = (form: Form) => without(form, 'code')

/** What gives way, one after the other, where a label is too small. */
const GIVING_WAY: ((form: Form) => Form)[] = [
  (form) => without(form, 'footer'),
  (form) => without(form, 'header'),
  (form) => without(form, 'unit'),
  (form) => without(form, 'sku'),
  (form) => without(form, 'storeName'),
  (form) => ({ ...form, nameLines: 1 }),
  withoutCode,
  (form) => without(form, 'pricePrefix', 'oldPrice'),
  (form) => without(form, 'name'),
  // Beside its square there may be too little room even for the price.
  (form) => ({ ...form, layout: 'stacked' }),
  (form) => without(form, 'price'),
]

export function fitProductLabel({ texts, size, fontPt, type, symbology, codeMm, layout }: Wanted): FittedLabel {
  const isQr = symbology === 'qr'
  const weights = weightsOf(type)
  const widthOf = (line: 'code' | 'sku' | 'pricePrefix' | 'oldPrice' | 'price', weight = weights.normal) =>
    textWidth(texts[line] ?? '', type, weight)
  const widths = {
    code: widthOf('code'),
    sku: widthOf('sku') * LABEL_EM.sku,
    pricePrefix: widthOf('pricePrefix') * LABEL_EM.pricePrefix,
    oldPrice: widthOf('oldPrice') * LABEL_EM.oldPrice,
    price: widthOf('price', weights.semibold),
  }
  const nameRows = wrapping(texts.name ?? '', type, weights.medium)

  const sizesAt = (share: number) => {
    const letters = between(LEAST.text, fontPt, share)
    const code = codeMm && between(isQr ? LEAST.square : LEAST.bars, codeMm, share)
    const square = code / (letters * MM_PER_PT)
    const codeEm = isQr ? clamp(square / widths.code, SQUARE_CODE_EM.least, SQUARE_CODE_EM.most) : CODE_EM
    return { fontPt: letters, codeMm: code, codeEm, square }
  }

  /** The widths of the label and of its facts, which may stand beside the square. */
  const roomsOf = ({ layout }: Form, share: number) => {
    const { square, fontPt } = sizesAt(share)
    const width = size.widthMm / (fontPt * MM_PER_PT) - 2 * LABEL_EM.edge
    return { width, facts: isQr && layout === 'side' ? width - square - LABEL_EM.besideSquare : width }
  }

  const heightOf = (form: Form, share: number) => {
    const { square: drawn, codeEm, ...sizes } = sizesAt(share)
    const letterMm = sizes.fontPt * MM_PER_PT
    const { width, facts: factsWidth } = roomsOf(form, share)
    const line = (text: string | undefined, em: number, rows = 1) =>
      text ? rows * em * LABEL_EM.leading + LABEL_EM.gap : 0
    const { header, storeName, name, code, sku, pricePrefix, oldPrice, price, unit, footer } = form.texts

    const codeText = (room: number) => line(code, codeEm, Math.ceil((widths.code * codeEm) / room))
    const facts = (room: number) => {
      const prices = [pricePrefix && widths.pricePrefix, oldPrice && widths.oldPrice, price && widths.price]
      const pieces = prices.filter((piece) => typeof piece === 'number')
      const needed = Math.max(...pieces, sku ? widths.sku : 0, name ? LEAST.nameEm : 0)
      if (needed > room) return Number.POSITIVE_INFINITY
      return (
        line(name, 1, Math.min(form.nameLines, nameRows(room))) +
        line(sku, LABEL_EM.sku) +
        line(price, 1, countRows(pieces, room, LABEL_EM.betweenPrices)) +
        line(unit, LABEL_EM.unit)
      )
    }
    const around =
      line(header, LABEL_EM.header) +
      line(storeName, LABEL_EM.storeName) +
      line(footer, LABEL_EM.footer) +
      (name ? LABEL_EM.overhang : 0) -
      LABEL_EM.gap
    const codeBlock = (drawn && drawn + LABEL_EM.gap) + codeText(isQr ? drawn : width)
    if (isQr && drawn > width) return Number.POSITIVE_INFINITY
    const body = isQr && form.layout === 'side' ? Math.max(codeBlock, facts(factsWidth)) : codeBlock + facts(factsWidth)
    return (around + body) * letterMm
  }

  // Without bars the text of the code is all that is left of it.
  const givingWay = GIVING_WAY.filter((step) => codeMm || step !== withoutCode)
  const forms: Form[] = [{ texts, nameLines: 2, layout }]
  for (const giveWay of givingWay) forms.push(giveWay(forms[forms.length - 1]))
  const { form, share } = fitHeight(forms, size.heightMm, heightOf)
  const fitsName = (name: string) => wrapping(name, type, weights.medium)(roomsOf(form, share).facts) <= form.nameLines
  // A single line is cut by the browser.
  const name = form.texts.name && form.nameLines > 1 ? cutToLines(form.texts.name, fitsName) : form.texts.name
  return { ...form, texts: { ...form.texts, name }, ...sizesAt(share) }
}
