import { getCurrencySymbol } from '@/ui/format'
import type { VariationField } from './variation-row'

/** The figures of a variation, in the order in which they stand. */
export const VARIATION_FACTS: { key: VariationField; label: string; isMoney: boolean }[] = [
  { key: 'price', label: 'Selling Price', isMoney: true },
  { key: 'discount_price', label: 'Discount Price', isMoney: true },
  { key: 'cost_price', label: 'Cost Price', isMoney: true },
  { key: 'wholesale_price', label: 'Wholesale Price', isMoney: true },
  { key: 'stock', label: 'Current Stock', isMoney: false },
  { key: 'low_stock_threshold', label: 'Low Stock Threshold', isMoney: false },
]

/** What stands over a field in the rows. */
export const headOf = ({ key, label }: { key: VariationField; label: string }) =>
  key === 'price' ? `${label} (${getCurrencySymbol()})` : label

export const COST_RIGHT = 'catalog.products.cost_price.view'
export const COST_LOCKED = 'Cost price is restricted for your role'
export const STOCK_LOCKED = 'Stock is restricted for your role'

/** One line of the ledger on wide screens: tick, picture, name, SKU, four prices, two counts, bin. */
export const lineClass =
  '@4xl:grid-cols-[2.5rem_2.5rem_minmax(8rem,1fr)_minmax(7.25rem,9rem)_repeat(4,5.625rem)_repeat(2,5rem)_3rem] @4xl:gap-0'
