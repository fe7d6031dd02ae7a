import { isTaxIncluded } from '@/data/orders/order-figures'
import { EMPTY, type StoreSettings } from './settings-defaults'

/** What a document calls the tax: in the shop's own word, or the document's usual one while the shop has none. */
export function taxLabel(order: Parameters<typeof isTaxIncluded>[0], settings?: StoreSettings, usual = 'Tax') {
  const own = settings?.tax_label.trim()
  const word = own && own !== EMPTY.tax_label ? own : usual
  return isTaxIncluded(order) ? `${word} (included)` : word
}
