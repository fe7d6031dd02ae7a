import { between, fitHeight } from './fit-height'
import type { LabelSize } from './label-layout'
import { type PrintType, weightsOf } from './print-type'
import type { ShippingLabelParts } from './shipping-label-parts'
import { MM_PER_PT, textWidth, wrapping } from './text-size'

/** Lengths in the size of the label's letters, and the size of other letters in it. */
export const PARCEL_EM = {
  leading: 1.2,
  edge: 1,
  gap: 0.67,
  /** Between a rule and its text. */
  rule: 0.42,
  caption: 0.72,
  logo: 2.4,
  storeName: 0.95,
  storePhone: 0.8,
  storeAddress: 0.75,
  date: 0.8,
  name: 1.15,
  phone: 1.1,
  /** Bengali signs reach out of the address, and would stand in the phone number above it. */
  overhang: 0.2,
  address: 0.9,
  notes: 0.8,
  collect: 1.33,
  collectCaption: 0.8,
  collectEdge: 0.67,
  orderTotal: 0.8,
  item: 0.8,
  orderNumber: 0.95,
  tracking: 0.8,
  footer: 0.75,
}

/** Lines and frames that don't follow the text, in millimetres. */
const PX = 25.4 / 96
const FRAME = { label: 3 * PX, collect: 4 * PX, square: 9 * PX }

/** Riders read no less, in points, and phone cameras struggle with less, in millimetres. */
const LEAST = { text: 6, square: 12 }

/** What the label of one parcel says. */
export interface ParcelTexts {
  recipient: string
  phone: string | null
  address: string
  notes: string | null
  /** What is to be collected, and the words before it. */
  collect: [caption: string, amount: string]
  items: number
  storePhone: boolean
  storeAddress: boolean
  logo: boolean
  tracking: boolean
  qr: boolean
}

/** What a label can do with. */
interface Form {
  /** So many lines of the packing list. */
  items: number
  /** "brief" is only its name. */
  sender: 'whole' | 'brief' | 'none'
  notes: boolean
  orderTotal: boolean
  footer: boolean
  qr: boolean
  /** At most so many. */
  addressLines: number
}

/** A label as it fits its paper. */
export interface FittedParcel extends Form {
  fontPt: number
  qrMm: number
}

interface Wanted {
  texts: ParcelTexts
  parts: ShippingLabelParts
  size: LabelSize
  fontPt: number
  type: PrintType
}

/** Whoever brings the parcel needs name, phone, address and what to collect: these never give way. */
export function fitParcelLabel({ texts, parts, size, fontPt, type }: Wanted): FittedParcel {
  const { normal, semibold, bold } = weightsOf(type)
  const rowsOf = {
    recipient: wrapping(texts.recipient, type, bold),
    address: wrapping(texts.address, type, normal),
    notes: wrapping(texts.notes ?? '', type, normal),
    collect: wrapping(texts.collect[0].toUpperCase(), type, semibold),
  }
  const amountWidth = textWidth(texts.collect[1], type, bold) * PARCEL_EM.collect

  const sizesAt = (share: number) => ({
    fontPt: between(LEAST.text, fontPt, share),
    qrMm: between(LEAST.square, parts.qrSizeMm, share),
  })

  const heightOf = (form: Form, share: number) => {
    const { qrMm, ...sizes } = sizesAt(share)
    const letterMm = sizes.fontPt * MM_PER_PT
    const width = (size.widthMm - FRAME.label) / letterMm - 2 * PARCEL_EM.edge
    const line = (isThere: unknown, em: number, rows = 1) => (isThere ? rows * em * PARCEL_EM.leading : 0)
    const rows = (text: keyof typeof rowsOf, em: number, room = width) => rowsOf[text](room / em)

    const isWhole = form.sender === 'whole'
    const sender = Math.max(
      line(parts.date, PARCEL_EM.date),
      parts.from && isWhole && texts.logo ? PARCEL_EM.logo : 0,
      line(parts.from, PARCEL_EM.storeName) +
        line(parts.from && isWhole, PARCEL_EM.caption) +
        line(parts.from && isWhole && texts.storePhone, PARCEL_EM.storePhone) +
        line(parts.from && isWhole && texts.storeAddress, PARCEL_EM.storeAddress, 2),
    )
    const recipient =
      line(true, PARCEL_EM.caption) +
      line(true, PARCEL_EM.name, rows('recipient', PARCEL_EM.name)) +
      line(texts.phone, PARCEL_EM.phone) +
      PARCEL_EM.overhang +
      line(true, PARCEL_EM.address, Math.min(form.addressLines, rows('address', PARCEL_EM.address))) +
      line(form.notes && texts.notes, PARCEL_EM.notes, Math.min(2, rows('notes', PARCEL_EM.notes)))
    const captionRoom = width - 2 * PARCEL_EM.collectEdge - PARCEL_EM.edge - amountWidth
    const collect = Math.max(
      line(true, PARCEL_EM.collect),
      line(true, PARCEL_EM.collectCaption, rows('collect', PARCEL_EM.collectCaption, Math.max(1, captionRoom))),
    )
    const facts =
      PARCEL_EM.rule +
      line(form.items, PARCEL_EM.item, form.items + (texts.items > form.items ? 1 : 0)) +
      line(parts.orderNumber, PARCEL_EM.orderNumber) +
      line(texts.tracking, PARCEL_EM.tracking) +
      line(form.footer && parts.footerText, PARCEL_EM.footer)
    const square = form.qr ? (qrMm + FRAME.square) / letterMm : 0
    const foot = parts.qrAlign === 'center' ? facts + square : Math.max(facts, square)

    const blocks = [
      form.sender !== 'none' && sender > 0 && sender + PARCEL_EM.rule,
      recipient,
      parts.cod && collect + FRAME.collect / letterMm,
      form.orderTotal && line(true, PARCEL_EM.orderTotal),
      foot,
    ].filter((height) => height !== false)
    const gaps = (blocks.length - 1) * PARCEL_EM.gap
    return (blocks.reduce((sum, height) => sum + height, gaps) + 2 * PARCEL_EM.edge) * letterMm + FRAME.label
  }

  const { form, share } = fitHeight(formsOf(texts, parts), size.heightMm, heightOf)
  return { ...form, ...sizesAt(share) }
}

/** From the packing list on, one thing after the other gives way. */
function formsOf(texts: ParcelTexts, parts: ShippingLabelParts) {
  const whole: Form = {
    items: parts.items ? Math.min(parts.itemsLimit, texts.items) : 0,
    sender: 'whole',
    notes: parts.notes,
    orderTotal: parts.orderTotal,
    footer: true,
    qr: texts.qr,
    addressLines: MOST_LINES,
  }
  const forms = [whole]
  const giveUp = (part: Partial<Form>) => forms.push({ ...forms[forms.length - 1], ...part })
  for (let items = whole.items - 1; items >= 0; items--) giveUp({ items })
  giveUp({ sender: 'brief' })
  giveUp({ footer: false })
  giveUp({ sender: 'none' })
  giveUp({ orderTotal: false })
  giveUp({ notes: false })
  giveUp({ qr: false })
  for (let addressLines = MOST_LINES; addressLines > 0; addressLines--) giveUp({ addressLines })
  return forms
}

/** No address is longer. */
const MOST_LINES = 12
