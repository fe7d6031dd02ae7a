import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { Align } from './print-options'
import { readAlign, readBounded, readOptionalText } from './read-setting'

export type Symbology = 'barcode' | 'qr'

/** The lines that a product label prints; null prints nothing. */
export interface LabelParts {
  name: boolean
  sku: boolean
  price: boolean
  unit: boolean
  /** The encoded value as text. */
  code: boolean
  storeName: boolean
  border: boolean
  align: Align
  /** Stands before the amount. */
  pricePrefix: string | null
  headerText: string | null
  footerText: string | null
  barHeightMm: number
  /** For a QR code: beside its text, or above it. */
  layout: 'side' | 'stacked'
  /** Where a QR code stands above its text. */
  qrAlign: Align
}

export function labelParts(settings: StoreSettings | undefined, symbology: Symbology): LabelParts {
  const isQr = symbology === 'qr'
  const label = isQr ? 'qr_label' : 'barcode_label'
  return {
    name: settings?.[`${label}_show_name`] ?? true,
    sku: settings?.[`${label}_show_sku`] ?? true,
    price: settings?.[`${label}_show_price`] ?? true,
    unit: settings?.[`${label}_show_unit`] ?? true,
    code: (isQr ? settings?.qr_label_show_code : settings?.barcode_label_show_value) ?? true,
    storeName: settings?.[`${label}_show_store_name`] ?? false,
    border: settings?.[`${label}_show_border`] ?? true,
    align: readAlign(settings?.[`${label}_align`], isQr ? 'left' : 'center'),
    pricePrefix: readOptionalText(settings?.[`${label}_price_prefix`]),
    headerText: readOptionalText(settings?.[`${label}_header_text`]),
    footerText: readOptionalText(settings?.[`${label}_footer_text`]),
    barHeightMm: isQr ? 12 : readBounded(settings?.barcode_label_bar_height_mm, 12, 5, 40),
    layout: isQr && settings?.qr_label_layout === 'stacked' ? 'stacked' : 'side',
    qrAlign: isQr ? readAlign(settings?.qr_label_qr_align) : 'left',
  }
}
