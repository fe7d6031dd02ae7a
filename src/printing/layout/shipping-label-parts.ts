import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { Align } from './print-options'
import { readAlign, readBounded, readOptionalText, readText } from './read-setting'

/** The blocks that a parcel label prints, and their wording; null prints nothing. */
export interface ShippingLabelParts {
  logo: boolean
  qr: boolean
  qrSizeMm: number
  qrAlign: Align
  border: boolean
  from: boolean
  storePhone: boolean
  storeAddress: boolean
  date: boolean
  orderNumber: boolean
  tracking: boolean
  cod: boolean
  orderTotal: boolean
  notes: boolean
  items: boolean
  itemsLimit: number
  fromText: string
  toText: string
  codText: string
  prepaidText: string
  footerText: string | null
}

export const shippingLabelParts = (settings?: StoreSettings): ShippingLabelParts => ({
  logo: settings?.shipping_label_show_logo ?? true,
  qr: settings?.shipping_label_show_qr ?? true,
  qrSizeMm: readBounded(settings?.shipping_label_qr_size_mm, 18, 10, 40),
  qrAlign: readAlign(settings?.shipping_label_qr_align, 'right'),
  border: settings?.shipping_label_show_border ?? true,
  from: settings?.shipping_label_show_from ?? true,
  storePhone: settings?.shipping_label_show_store_phone ?? true,
  storeAddress: settings?.shipping_label_show_store_address ?? false,
  date: settings?.shipping_label_show_date ?? true,
  orderNumber: settings?.shipping_label_show_order_number ?? true,
  tracking: settings?.shipping_label_show_tracking ?? true,
  cod: settings?.shipping_label_show_cod ?? true,
  orderTotal: settings?.shipping_label_show_order_total ?? false,
  notes: settings?.shipping_label_show_notes ?? false,
  items: settings?.shipping_label_show_items ?? false,
  itemsLimit: Math.floor(readBounded(settings?.shipping_label_items_limit, 5, 1, 20)),
  fromText: readText(settings?.shipping_label_from_text, 'From'),
  toText: readText(settings?.shipping_label_to_text, 'Deliver to'),
  codText: readText(settings?.shipping_label_cod_text, 'Cash on delivery'),
  prepaidText: readText(settings?.shipping_label_prepaid_text, 'Prepaid'),
  footerText: readOptionalText(settings?.shipping_label_footer_text),
})
