import { type Product, productType } from '@/data/catalogue/products'
import { countOf } from '@/lib/count-of'
import { toNumber } from '@/lib/money'
import type { ProductValues } from './product-values'
import type { VariationRow } from './variations/variation-row'

/** What there is of a product: free to sell, and promised to open orders. */
export interface OnHand {
  available: number
  reserved: number
}

export function onHandOf({ stock = 0, stock_summary }: Pick<Product, 'stock' | 'stock_summary'>): OnHand {
  const available = stock_summary?.totals.available ?? stock
  return { available, reserved: stock - available }
}

/** The units of a stored product that are to be divided among its first variations. */
export const unitsToDivide = (product?: Product) =>
  product && productType(product) === 'simple' ? Math.max(0, onHandOf(product).available) : 0

export const unitsIn = (rows: VariationRow[]) => rows.reduce((total, { stock }) => total + toNumber(stock), 0)

/** What has to be asked before a product is saved over the stored one, since units would leave the stock, or appear. */
export function stockQuestion(values: ProductValues, stored: ProductValues) {
  if (!values.track_inventory) return
  const isVariable = values.product_type === 'variable'
  const question = stored.product_type === 'simple' ? isVariable && division(values) : removal(values, stored)
  if (!question) return
  const { title, description } = question
  const promise = values.on_hand.reserved > 0 ? ' What open orders have reserved stays for them.' : ''
  return { title, description: description + promise }
}

function division({ on_hand: { available }, variants }: ProductValues) {
  const divided = unitsIn(variants)
  if (available <= 0 || divided === available) return
  const isShort = divided < available
  return {
    title: `${countOf(Math.abs(available - divided), 'unit')} ${isShort ? 'not yet divided' : 'more than in stock'}`,
    description: `There are ${countOf(available, 'unit')} in stock, and the variations hold ${divided}. If you save now, ${isShort ? 'the others leave the stock' : 'the difference is added to the stock'}.`,
  }
}

function removal({ product_type, variants, on_hand }: ProductValues, stored: ProductValues) {
  // Sold as one thing again, it keeps them all.
  if (product_type === 'simple') return
  const isKept = ({ id }: VariationRow) => variants.some((row) => row.id === id)
  const removed = stored.variants.filter((row) => !isKept(row) && toNumber(row.stock) > 0)
  // Variations that are cut anew hand on what is free of theirs.
  const before = stored.variants.some(isKept) ? unitsIn(stored.variants) : on_hand.available
  const lost = before - unitsIn(variants)
  if (lost === 0 || removed.length === 0) return
  const names = removed.map(({ name, stock }) => `${name} (${stock})`).join(', ')
  return {
    title: `${countOf(Math.abs(lost), 'unit')} ${lost > 0 ? 'will leave the stock' : 'more than in stock'}`,
    description: `You removed ${names}. If you save now, the stock goes from ${before} to ${countOf(before - lost, 'unit')}.`,
  }
}
