/*
 * Describes each tab of the print settings and works out, from the names of the default settings,
 * which of them it owns. The lists are made once, when the module loads, and the page uses them
 * both to save and to restore. A setting that is missing from EMPTY, or whose name starts
 * differently, belongs to no tab.
 */
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'

/** What a tab saves: all settings of its document. The numbering of invoices and their logo are stored elsewhere. */
const keysOf = (document: string) =>
  (Object.keys(EMPTY) as (keyof StoreSettings)[]).filter(
    (key) => key.startsWith(`${document}_`) && !key.startsWith('invoice_number_') && key !== 'invoice_logo_url',
  )

/**
 * The order is that of the tabs on the page. A tab's value need not be its prefix: "qr" owns the
 * names that start with "qr_label_".
 */
export const PRINT_TABS = [
  {
    value: 'shipping',
    title: 'Shipping labels',
    description: 'Sales › Shipping Labels. One label per parcel, stuck on before the courier collects it.',
    savedLabel: 'Shipping label layout',
    keys: keysOf('shipping_label'),
  },
  {
    value: 'barcode',
    title: 'Product barcode labels',
    description: 'Inventory › Barcodes. Shelf and price labels printed in bulk.',
    savedLabel: 'Barcode label layout',
    keys: keysOf('barcode_label'),
  },
  {
    value: 'qr',
    title: 'Product QR labels',
    description:
      'Inventory › Barcode / QR, printed in QR mode. Its own sheet — a QR is square where a barcode is a strip.',
    savedLabel: 'QR label layout',
    keys: keysOf('qr_label'),
  },
  {
    value: 'invoice',
    title: 'Invoice customization',
    description:
      'The printed order invoice — paper, type, branding, blocks and footer. Numbering lives in Settings › Orders.',
    savedLabel: 'Invoice layout',
    keys: keysOf('invoice'),
  },
  {
    value: 'receipt',
    title: 'POS sale receipt',
    description: 'Sales › POS. The thermal slip handed to the customer after a sale.',
    savedLabel: 'Receipt layout',
    keys: keysOf('receipt'),
  },
] as const

/**
 * Grows with the list above, but a new tab also needs its own content on the page.
 */
export type PrintTab = (typeof PRINT_TABS)[number]['value']
