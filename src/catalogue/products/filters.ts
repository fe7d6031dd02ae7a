import type { ProductFilters, ProductSort } from '@/data/catalogue/products'

/** What the filter panel narrows the list to. */
export type PanelFilters = Pick<ProductFilters, 'status' | 'stock' | 'category_id'>

export const PRODUCT_STATUS_OPTIONS = [
  { value: 'active' as const, label: 'Active' },
  { value: 'draft' as const, label: 'Draft' },
  { value: 'archived' as const, label: 'Archived' },
]

export const PRODUCT_STOCK_OPTIONS = [
  { value: 'low' as const, label: 'Low stock' },
  { value: 'out' as const, label: 'Out of stock' },
]

export const PRODUCT_SORT_OPTIONS: { key: ProductSort; label: string }[] = [
  { key: 'created_at:desc', label: 'Newest first' },
  { key: 'created_at:asc', label: 'Oldest first' },
  { key: 'updated_at:desc', label: 'Recently updated' },
  { key: 'name:asc', label: 'Name (A–Z)' },
  { key: 'name:desc', label: 'Name (Z–A)' },
]

const known = <Value extends string>(options: { value: Value }[], text: string | null) =>
  options.find(({ value }) => value === text)?.value

/** The filters that a link into the list carries. What it does not know is left out. */
export const readFilters = (parameters: URLSearchParams): PanelFilters => ({
  status: known(PRODUCT_STATUS_OPTIONS, parameters.get('status')),
  stock: known(PRODUCT_STOCK_OPTIONS, parameters.get('stock')),
})

export const isFiltered = (filters: PanelFilters) => Object.values(filters).some(Boolean)
