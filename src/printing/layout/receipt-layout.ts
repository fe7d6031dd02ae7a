import type { StoreSettings } from '@/data/settings/settings-defaults'
import { CUSTOM } from './paper-sizes'
import type { Align } from './print-options'
import { clamp, readAlign, readBounded, readOptionalText, readPositive, readText } from './read-setting'
import { RECEIPT_PAPERS, rollPage } from './receipt-papers'
import { printRule } from './sheet'

export interface ReceiptLayout {
  /** The key of a receipt paper. */
  paper: string
  widthMm: number
  marginMm: number
  /** Between the margins. */
  contentWidthMm: number
  fontPx: number
}

const findPaper = (key: string | undefined) => RECEIPT_PAPERS.find((paper) => paper.key === key)

export function receiptLayout(settings?: StoreSettings): ReceiptLayout {
  const paper = findPaper(settings?.receipt_paper) ?? { key: 'roll_80', width: 80 }
  const widthMm = paper.key === CUSTOM ? readPositive(settings?.receipt_width_mm, 80) : paper.width
  // At least 10 mm are left to print on, where the roll has them.
  const marginMm = clamp(Number(settings?.receipt_margin_mm ?? 4) || 0, 0, Math.max(0, widthMm / 2 - 5))
  const contentWidthMm = widthMm - 2 * marginMm
  const scale = readBounded(settings?.receipt_font_scale, 1, 0.7, 1.6)
  return { paper: paper.key, widthMm, marginMm, contentWidthMm, fontPx: clamp((contentWidthMm / 6) * scale, 6, 18) }
}

export const receiptPageRule = ({ paper, widthMm, marginMm }: ReceiptLayout) =>
  printRule(findPaper(paper)?.css || rollPage(widthMm), marginMm)

/** The blocks that a receipt prints, and their wording; null prints nothing. */
export interface ReceiptParts {
  logo: boolean
  storeInfo: boolean
  qr: boolean
  qrAlign: Align
  customer: boolean
  cashier: boolean
  sku: boolean
  orderBarcode: boolean
  title: string
  headerText: string | null
  qrCaption: string
  footerText: string | null
}

export const receiptParts = (settings?: StoreSettings): ReceiptParts => ({
  logo: settings?.receipt_show_logo ?? true,
  storeInfo: settings?.receipt_show_store_info ?? true,
  qr: settings?.receipt_show_qr ?? true,
  qrAlign: readAlign(settings?.receipt_qr_align, 'center'),
  customer: settings?.receipt_show_customer ?? true,
  cashier: settings?.receipt_show_cashier ?? true,
  sku: settings?.receipt_show_sku ?? false,
  orderBarcode: settings?.receipt_show_order_barcode ?? false,
  title: readText(settings?.receipt_title, 'Sales Receipt'),
  headerText: readOptionalText(settings?.receipt_header_text),
  qrCaption: readText(settings?.receipt_qr_caption, 'Scan to view this order'),
  footerText: readOptionalText(settings?.receipt_footer_text),
})
