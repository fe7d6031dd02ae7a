import { getProduct } from '@/data/catalogue/products'
import { findBarcodes, findPosProducts } from '@/data/counter/counter'
import type { PosProduct, PosVariant } from '@/data/counter/counter-products'
import { endWhenSilent } from '@/lib/silence'

/** Of a line that hangs nothing is heard any more, while the next try may go through. */
const PATIENCE = 8000

const soon = <Answer>(read: (signal: AbortSignal) => Promise<Answer>, end?: AbortSignal) =>
  endWhenSilent(PATIENCE, read, end)

/** What a text stands for. */
export interface FoundProduct {
  product: PosProduct
  /** The text is the code of this variant. */
  variant?: PosVariant
}

/** Some scanners put a 0 before a barcode of twelve digits, and others don't. */
const withoutZero = (code: string) => code.replace(/^0(?=\d{12}$)/, '')

/** As codes compare. */
const plain = (code?: string | null) => withoutZero((code ?? '').toLowerCase())

/** What is printed on goods is too long to be part of another code, unlike the numbers on a shop's own stickers. */
const isPrinted = (code: string) => /^\d{12,}$/.test(code)

function findBySku(found: PosProduct[], wanted: string): FoundProduct | undefined {
  const product = found.find(({ sku }) => plain(sku) === wanted)
  if (product) return { product }
  for (const product of found) {
    const variant = product.variants.find(({ sku }) => plain(sku) === wanted)
    if (variant) return { product, variant }
  }
}

/** What the shop's labels carry for want of any code: "p:12" for a product, "v:12:3" for one of its variants. */
const LABEL = /^[pv]:(\d+)(?::(\d+))?$/i

/** The counter finds products by their words alone. */
async function findLabelled([, id, variantId]: RegExpExecArray, end?: AbortSignal) {
  const { name } = (await getProduct(Number(id))).data
  const { data: found } = await soon((signal) => findPosProducts(name, signal), end)
  const product = found.find((one) => one.id === Number(id))
  return product && { product, variant: product.variants.find((one) => one.id === Number(variantId)) }
}

/**
 * What a code or a name means: a barcode, an SKU, a name, else the only product that the search found. The counter's
 * products come without their barcodes, so the catalogue is asked wherever a short code may be one of these.
 */
export async function findProduct(text: string, end?: AbortSignal): Promise<FoundProduct | undefined> {
  const label = LABEL.exec(text)
  if (label) return findLabelled(label, end)
  const q = withoutZero(text)
  const wanted = plain(text)
  const { data: found } = await soon((signal) => findPosProducts(q, signal), end)
  if (found.length === 0) return undefined
  const only = found.length === 1 ? found[0] : undefined
  const bySku = findBySku(found, wanted)
  if (only && (bySku || isPrinted(wanted))) return bySku ?? { product: only }

  const barcodes = await soon((signal) => findBarcodes(q, signal), end)
  const byBarcode = found.find(({ id }) => plain(barcodes.get(id)) === wanted)
  if (byBarcode) return { product: byBarcode }
  if (bySku) return bySku
  const byName = found.find(({ name }) => plain(name) === wanted)
  if (byName) return { product: byName }
  if (!only) return undefined
  // Part of its code may be the whole code of something that is not sold here any more.
  const codes = [barcodes.get(only.id), only.sku, ...only.variants.map(({ sku }) => sku)]
  const isPart = codes.some((code) => plain(code).includes(wanted)) && !plain(only.name).includes(wanted)
  return isPart ? undefined : { product: only }
}
