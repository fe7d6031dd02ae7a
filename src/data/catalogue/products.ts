import { useQuery } from '@tanstack/react-query'
import type { StockMovementType } from '@/data/inventory/inventory'
import { CAPABILITIES, type ChangeWords, type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'
import type { ProductLabel } from './labels'
import type { MediaRef } from './media'

export type ProductType = 'simple' | 'variable'
export type SalesChannel = 'both' | 'pos' | 'online'

export const SALES_CHANNELS: { value: SalesChannel; label: string }[] = [
  { value: 'both', label: 'Both' },
  { value: 'pos', label: 'POS Only' },
  { value: 'online', label: 'Online Store' },
]

export const STOCK_STATUSES = ['in_stock', 'out_of_stock'] as const
export type StockStatus = (typeof STOCK_STATUSES)[number]

/** What a variable product without variations is told, in every place where one is made. */
export const NO_VARIATIONS = 'Add at least one variation, or switch the product type to Simple'

export const UNIT_OPTIONS = ['pcs', 'kg', 'g', 'l', 'ml', 'box', 'dozen', 'pack', 'bottle', 'bag'] as const

/** A price for larger quantities. */
export interface WholesaleTier {
  /** Null: the tier holds for the whole product. */
  product_variant_id: number | null
  min_qty: number
  /** Null: no upper bound. */
  max_qty: number | null
  price: string
}

export interface ProductVariant {
  id: number
  product_id: number
  /** "Red / M". */
  name: string
  /** Axis to value: {Color: "Red", Size: "M"}. */
  attributes: Record<string, string>
  sku: string | null
  price: string
  discount_price: string | null
  /** Absent for users without the right to see it. */
  cost_price?: string | null
  wholesale_price: string | null
  /** On hand; zero or less is a shortage. */
  stock: number
  low_stock_threshold: number | null
  image: string | null
  is_active: boolean
}

export interface Product {
  id: number
  name: string
  slug: string
  /** May be absent: `productType` knows. */
  product_type?: ProductType
  sku: string | null
  barcode: string | null
  price: string
  /** Shown in place of the price, which is then struck through. */
  discount_price: string | null
  /** Absent for users without the right to see it. */
  cost_price?: string | null
  wholesale_price: string | null
  /** A record without it counts as enabled when it has tiers. */
  wholesale_enabled?: boolean
  wholesale_tiers: WholesaleTier[]
  category_id: number | null
  category: { name: string } | null
  brand_id: number | null
  brand: { name: string } | null
  tax_rate_id: number | null
  tax_inclusive: boolean
  /** Null: the store's default. */
  supplier_id: number | null
  warehouse_id: number | null
  unit: string
  weight: string | null
  extra_shipping_fee: string | null
  /** Absent means "both". */
  channels?: SalesChannel
  /** Absent means true. */
  track_inventory?: boolean
  tracks_expiry?: boolean
  tracks_serial?: boolean
  /** Says by hand whether a product is there whose stock is not counted. */
  stock_status?: StockStatus
  low_stock_threshold: number | null
  /** On hand in all warehouses. */
  stock: number
  is_low_stock: boolean
  is_out_of_stock: boolean
  /** Only in the answer for a single product. */
  stock_summary?: { totals: { available: number } }
  total_sold: number
  total_revenue: string
  is_active: boolean
  short_description: string | null
  description: string | null
  /** The address of the main picture. */
  image: string | null
  thumbnail: MediaRef | null
  gallery: MediaRef[]
  social_image: MediaRef | null
  labels: ProductLabel[]
  meta_title: string | null
  meta_description: string | null
  variants: ProductVariant[]
  created_at: string
  updated_at: string
}

interface Priced<Price> {
  price: Price
  discount_price: Price | null
}

/** What a customer pays for one of it today. */
export const priceOf = <Price>({ price, discount_price }: Priced<Price>) => discount_price ?? price

/** What can be ordered of a product: of one with variants only these, never itself. */
export const soldOf = <One extends Pick<Product, 'variants'>>(product: One): (One | ProductVariant)[] =>
  product.variants.length > 0 ? product.variants : [product]

/** A record that doesn't say it is "variable" when it has variants. */
export const productType = ({ product_type, variants }: Pick<Product, 'product_type' | 'variants'>): ProductType =>
  product_type ?? (variants?.length > 0 ? 'variable' : 'simple')

export interface WholesaleTierInput {
  product_variant_id: number | null
  min_qty: number
  max_qty: number | null
  price: number
}

export interface VariantInput {
  /** Only for a variant that exists already. */
  id?: number
  name: string
  attributes: Record<string, string>
  sku?: string | null
  price?: number
  discount_price?: number | null
  cost_price?: number | null
  wholesale_price?: number | null
  /** Absent leaves the stock of an existing variant as it is, so that a form never writes back an old figure. */
  stock?: number
  low_stock_threshold?: number | null
  /** Absent keeps the picture. */
  media_id?: number | null
}

/** What is left out stays as it is; null clears. */
export interface ProductInput {
  name: string
  /** Left out, the server makes one. */
  slug?: string
  product_type?: ProductType
  price?: number
  discount_price?: number | null
  cost_price?: number | null
  wholesale_price?: number | null
  weight?: number | null
  extra_shipping_fee?: number | null
  wholesale_enabled?: boolean
  wholesale_price_tiers?: WholesaleTierInput[]
  short_description?: string | null
  description?: string | null
  sku?: string | null
  barcode?: string | null
  unit?: string | null
  meta_title?: string | null
  meta_description?: string | null
  category_id?: number | null
  brand_id?: number | null
  tax_rate_id?: number | null
  supplier_id?: number | null
  warehouse_id?: number | null
  tax_inclusive?: boolean
  track_inventory?: boolean
  tracks_expiry?: boolean
  tracks_serial?: boolean
  is_active?: boolean
  channels?: SalesChannel
  stock_status?: StockStatus
  low_stock_threshold?: number | null
  label_ids?: number[]
  /** Every picture that the product keeps, once: thumbnail, gallery, picture for link previews. */
  media_ids?: number[]
  variants?: VariantInput[]
  /** Opening stock of a new simple product. */
  current_stock?: number
  /** Records the opening stock in the accounts. */
  sync_to_accounts?: boolean
}

export type ProductSort = 'created_at:desc' | 'created_at:asc' | 'updated_at:desc' | 'name:asc' | 'name:desc'

export interface ProductFilters {
  q?: string
  status?: 'active' | 'draft' | 'archived'
  category_id?: number
  stock?: 'low' | 'out'
  page?: number
  per_page?: number
  sort?: ProductSort
}

export interface ProductCounts {
  kpis: { total: number; active: number; low_stock: number; out_of_stock: number }
}

export interface ProductStockSummary {
  warehouses: {
    warehouse_id: number
    product_variant_id: number | null
    /** The warehouse's name. */
    name: string
    storage_code: string | null
    quantity: number
    reserved: number
    available: number
  }[]
  totals: { quantity: number; reserved: number; available: number }
}

export interface ProductMovement {
  id: number
  created_at: string
  /** Shown as "#" and the id when absent. */
  warehouse?: string | null
  warehouse_id: number
  type: StockMovementType
  /** Absent: incoming unless the type is "out", "waste" or "sale". */
  direction?: 'in' | 'out'
  quantity: number
  /** What was on hand afterwards. */
  balance: number
  reason: string | null
}

export interface ProductOrders {
  orders: {
    id: number
    order_id: number
    /** Shown as "ORD-" and the order's id when absent. */
    reference?: string | null
    customer: string | null
    quantity: number
    unit_price: string
    total: string
    created_at: string
  }[]
  totals: { total_sold_qty: number; total_revenue: string }
  /** Shown when there are no orders. */
  note?: string
  /** The last twelve months. */
  trend: { period: string; revenue: string; qty: number }[]
}

export interface ProductAccountingEntry {
  id: number
  /** "sale", "payment" and others. */
  kind: string
  direction: 'in' | 'out' | 'settle'
  label: string
  reference: string | null
  date: string
  amount: string
}

/** What deleting a product would do: gone for good, or only deactivated since it has a history. */
export interface ProductDeletionPreview {
  will_deactivate: boolean
  on_hand: number
  order_count: number
  in_purchase_orders: boolean
  has_serials: boolean
  has_movements: boolean
}

const PRODUCTS = '/v1/catalog/products'
const isId = (id: number) => Number.isFinite(id)

export const getProducts = (filters: ProductFilters) =>
  get<Paged<Product, ProductCounts>>(`${PRODUCTS}${queryString(filters)}`)

export const useProducts = (filters: ProductFilters = {}) =>
  useQuery({ queryKey: ['products', filters], queryFn: () => getProducts(filters) })

/** What pickers offer: the first twenty. The server finds all others as they are typed, an exact code before the rest. */
export const findProducts = (q: string) => getProducts({ q, per_page: 20 })
export const useFoundProducts = (q: string) => useProducts({ q, per_page: 20 })

export const getProduct = (id: number) => get<One<Product>>(`${PRODUCTS}/${id}`)

export const useProduct = (id: number) =>
  useQuery({ queryKey: ['products', id], queryFn: () => getProduct(id), enabled: isId(id) })

export const useProductStocks = (id: number, variantId?: number | null) =>
  useQuery({
    queryKey: ['product-stocks', id, variantId ?? null],
    queryFn: () => get<ProductStockSummary>(`${PRODUCTS}/${id}/stocks${variantId ? `?variant_id=${variantId}` : ''}`),
    enabled: isId(id),
  })

export const useProductMovements = (id: number) =>
  useQuery({
    queryKey: ['product-movements', id],
    queryFn: () => get<{ movements: ProductMovement[] }>(`${PRODUCTS}/${id}/movements`),
    enabled: isId(id),
  })

export const useProductOrders = (id: number) =>
  useQuery({
    queryKey: ['product-orders', id],
    queryFn: () => get<ProductOrders>(`${PRODUCTS}/${id}/orders`),
    enabled: isId(id),
  })

export const useProductAccounting = (id: number) =>
  useQuery({
    queryKey: ['product-accounting', id],
    queryFn: () => get<{ entries: ProductAccountingEntry[] }>(`${PRODUCTS}/${id}/accounting`),
    enabled: isId(id),
  })

export const useProductDeletionPreview = (id: number | null) =>
  useQuery({
    queryKey: ['product-deletion-preview', id],
    queryFn: () => get<ProductDeletionPreview>(`${PRODUCTS}/${id}/deletion-preview`),
    enabled: id !== null,
  })

export const useCreateProduct = () =>
  useChange(
    (body: ProductInput, request_key) => post<One<Product>>(PRODUCTS, { ...body, request_key }),
    [['products'], ['nav-counts'], ['onboarding-status'], CAPABILITIES],
    { done: ({ data }) => `Product "${data.name}" created`, failed: 'Failed to create product' },
  )

const update = (id: number, body: ProductInput & { request_key?: string }) => put(`${PRODUCTS}/${id}`, body)

const readsOf = (id: number) => [
  ['products'],
  ['products', id],
  ['product-stocks', id],
  ['product-orders', id],
  ['product-movements', id],
  ['product-accounting', id],
  ['nav-counts'],
  ['warehouses'],
  CAPABILITIES,
]

export const useUpdateProduct = (id: number, words?: ChangeWords<ProductInput, unknown>) =>
  useChange((body: ProductInput, request_key) => update(id, { ...body, request_key }), readsOf(id), words)

/**
 * Changes a part of a product. Its name and price go along with every change, and the picture for link previews with
 * the others: as they are by now, since an older copy would bring back what somebody has changed meanwhile.
 */
export const useChangeProduct = (id: number, words: ChangeWords<Partial<ProductInput>, unknown>) =>
  useChange(
    async ({ media_ids, ...changes }: Partial<ProductInput>) => {
      const { name, price, social_image } = (await getProduct(id)).data
      return update(id, {
        name,
        price: Number(price),
        ...changes,
        ...(media_ids && { media_ids: social_image ? [...media_ids, social_image.id] : media_ids }),
      })
    },
    readsOf(id),
    words,
  )

type Named = Pick<Product, 'id' | 'name'>

/** A product with a history is kept, switched off. */
export const useDeleteProduct = () =>
  useChange(({ id }: Named) => remove<{ deactivated: boolean }>(`${PRODUCTS}/${id}`), [['products']], {
    done: ({ deactivated }, { name }) =>
      deactivated ? `“${name}” deactivated — history preserved` : `“${name}” permanently removed`,
    failed: 'Could not delete product',
  })

export const useDuplicateProduct = () =>
  useChange(({ id }: Named, request_key) => post(`${PRODUCTS}/${id}/duplicate`, { request_key }), [['products']], {
    done: (_, { name }) => `"${name}" duplicated`,
    failed: 'Could not duplicate product',
  })

export const useRestoreProduct = () =>
  useChange(({ id }: Named) => post(`${PRODUCTS}/${id}/restore`), [['products']], {
    done: (_, { name }) => `"${name}" restored`,
    failed: 'Could not restore product',
  })

export type ProductBulkAction = 'activate' | 'deactivate' | 'delete'

const changeMany = (ids: number[], action: ProductBulkAction) => post(`${PRODUCTS}/bulk`, { ids, action })

/** Its message names the product where many are in sight. */
export const useToggleProductStatus = () =>
  useChange(
    ({ id, active }: Pick<Product, 'id'> & { name?: string; active: boolean }) =>
      changeMany([id], active ? 'activate' : 'deactivate'),
    [['products']],
    {
      done: (_, { name, active }) => {
        if (name) return `${name} ${active ? 'activated' : 'deactivated'}`
        return active ? 'Activated' : 'Deactivated'
      },
      failed: 'Could not update status',
    },
  )

/**
 * Turns the flag over, whichever way it stands on the server: repeated after a lost answer without its key, it would turn
 * it back. `active` is what is wanted, and tells one turn from the next.
 */
export const useToggleVariantStatus = () =>
  useChange(
    ({ productId, variantId }: { productId: number; variantId: number; active: boolean }, request_key) =>
      post(`${PRODUCTS}/${productId}/variants/${variantId}/toggle-status`, { request_key }),
    [['products']],
    { failed: 'Could not update status' },
  )

/** One request for a whole selection. The list that runs it tells why it failed. */
export const useBulkProducts = () =>
  useChange(
    ({ ids, action }: { ids: number[]; action: ProductBulkAction }) => changeMany(ids, action),
    [['products']],
    { done: (_, { ids, action }) => `${ids.length} product(s) ${action === 'delete' ? 'deleted' : 'updated'}` },
  )

export interface StockAdjustment {
  product_variant_id?: number | null
  warehouse_id?: number | null
  type: 'in' | 'out' | 'waste'
  /** Above zero. */
  quantity: number
  unit_cost?: number
  /** Only with "in" and "out". */
  sync_to_accounts?: boolean
  reason?: string
}

export const useAdjustProductStock = ({ id, name, variants }: Pick<Product, 'id' | 'name' | 'variants'>) =>
  useChange(
    (body: StockAdjustment, request_key) => post(`${PRODUCTS}/${id}/adjust-stock`, { ...body, request_key }),
    readsOf(id),
    {
      done: (_, { product_variant_id }) => {
        const variant = variants.find((one) => one.id === product_variant_id)
        return `Stock updated for ${variant ? `${name} — ${variant.name}` : name}`
      },
      failed: 'Could not adjust stock',
    },
  )

export interface PriceAdjustment {
  product_variant_id?: number | null
  price?: number
  discount_price?: number | null
}

export const useAdjustProductPrice = (id: number) =>
  useChange((body: PriceAdjustment) => post(`${PRODUCTS}/${id}/adjust-price`, body), [['products'], ['products', id]], {
    failed: 'Could not update price',
  })
