/*
 * Turns the stored settings of an invoice into its sheet, margin, type size and colour, and
 * separately into the blocks and wording it prints. Both functions work without settings, and a
 * value that can't be used gives way to the usual one or to the nearest bound.
 */
import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { Sheet } from './paper-sizes'
import type { Align } from './print-options'
import { readAlign, readBounded, readColor, readOptionalText, readText } from './read-setting'
import { readSheet } from './sheet'

export interface InvoiceLayout extends Sheet {
  marginMm: number
  fontPt: number
  /** Colours the heading and the rules. */
  accent: string
}

/**
 * The numbers after a bounded value are the usual one, the least and the most: a font of 20 pt
 * becomes 14, and a word in its place gives 10.
 */
export const invoiceLayout = (settings?: StoreSettings): InvoiceLayout => ({
  ...readSheet(settings, 'invoice', { paper: 'a4', width: 210, height: 297 }),
  marginMm: readBounded(settings?.invoice_margin_mm, 12, 0, 40),
  fontPt: readBounded(settings?.invoice_font_pt, 10, 7, 14),
  accent: readColor(settings?.invoice_accent_color, '#171717'),
})

/** The blocks that an invoice prints, and their wording; null prints nothing. */
export interface InvoiceParts {
  storeInfo: boolean
  billing: boolean
  shippingAddress: boolean
  status: boolean
  payments: boolean
  sku: boolean
  qr: boolean
  qrSizeMm: number
  qrAlign: Align
  qrCaption: string
  signature: boolean
  signatureLeftText: string
  signatureRightText: string
  title: string
  /**
   * Text of nothing but spaces becomes null too.
   */
  termsText: string | null
  footerText: string | null
}

/**
 * `??` replaces only null and undefined, so a stored false stays false. Without settings the QR
 * code is off, although `EMPTY` turns it on.
 */
export const invoiceParts = (settings?: StoreSettings): InvoiceParts => ({
  storeInfo: settings?.invoice_show_store_info ?? false,
  billing: settings?.invoice_show_billing ?? true,
  shippingAddress: settings?.invoice_show_shipping_address ?? false,
  status: settings?.invoice_show_status ?? true,
  payments: settings?.invoice_show_payments ?? true,
  sku: settings?.invoice_show_sku ?? true,
  qr: settings?.invoice_show_qr ?? false,
  qrSizeMm: readBounded(settings?.invoice_qr_size_mm, 20, 15, 60),
  qrAlign: readAlign(settings?.invoice_qr_align, 'center'),
  qrCaption: readText(settings?.invoice_qr_caption, 'Scan to view this order'),
  signature: settings?.invoice_show_signature ?? false,
  signatureLeftText: readText(settings?.invoice_signature_left_text, 'Received by'),
  signatureRightText: readText(settings?.invoice_signature_right_text, 'Authorised signature'),
  title: readText(settings?.invoice_title, 'Invoice'),
  termsText: readOptionalText(settings?.invoice_terms_text),
  footerText: readOptionalText(settings?.invoice_footer_text),
})
