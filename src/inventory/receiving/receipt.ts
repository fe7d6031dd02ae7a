import type { Product } from '@/data/catalogue/products'
import type { StockReceipt } from '@/data/inventory/inventory'
import { plainDigits } from '@/lib/digits'
import { isBarcode } from '@/ui/scan/barcode'

/** What is typed about goods that come in. */
export interface ReceiptEntries {
  product_variant_id: string
  quantity: string
  lot_number: string
  expiry_date: string
  /** One per line. */
  serials: string
}

export const NO_ENTRIES: ReceiptEntries = {
  product_variant_id: '',
  quantity: '',
  lot_number: '',
  expiry_date: '',
  serials: '',
}

/** What is sent, or why it can't be. */
export function readReceipt(
  { id, tracks_expiry, tracks_serial }: Pick<Product, 'id' | 'tracks_expiry' | 'tracks_serial'>,
  entries: ReceiptEntries,
): { body: Omit<StockReceipt, 'warehouse_id'> } | { refusal: string } {
  const text = plainDigits(entries.quantity).trim()
  const quantity = Number(text)
  if (!Number.isInteger(quantity) || quantity <= 0) return { refusal: 'Enter a whole quantity above zero.' }
  if (isBarcode(text)) return { refusal: `${text} looks like a barcode. Enter the quantity first.` }
  const serials = plainDigits(entries.serials)
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
  if (tracks_serial && serials.length > 0 && serials.length !== quantity) {
    return { refusal: `Scanned ${serials.length} serial(s) for a quantity of ${quantity}.` }
  }
  const lot_number = plainDigits(entries.lot_number).trim()
  return {
    body: {
      product_id: id,
      product_variant_id: Number(entries.product_variant_id) || null,
      quantity,
      ...(tracks_expiry && lot_number && { lot_number }),
      ...(tracks_expiry && entries.expiry_date && { expiry_date: entries.expiry_date }),
      ...(tracks_serial && serials.length > 0 && { serials }),
    },
  }
}

type Coded = Pick<Product, 'barcode' | 'sku'> & { variants: Pick<Product['variants'][number], 'id' | 'sku'>[] }

/** What a code stands for: a product or one of its variants, else the only product that was found. */
export function findScanned<Row extends Coded>(found: Row[], code: string) {
  const wanted = code.toLowerCase()
  const isMeant = (text: string | null) => text?.toLowerCase() === wanted
  const byCode = found.find(({ barcode, sku }) => isMeant(barcode) || isMeant(sku))
  if (byCode) return { product: byCode }
  for (const product of found) {
    const variant = product.variants.find(({ sku }) => isMeant(sku))
    if (variant) return { product, variantId: variant.id }
  }
  return found.length === 1 ? { product: found[0] } : undefined
}
