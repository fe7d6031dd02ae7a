import type { ProductLabel } from './labels'
import type { MediaRef } from './media'

export type ProductType = 'simple' | 'variable'
export type SalesChannel = 'both' | 'pos' | 'online'

export const STOCK_STATUSES = ['in_stock', 'out_of_stock'] as const
export type StockStatus = (typeof STOCK_STATUSES)[number]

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
  /** A record without it is "variable" when it has variants. */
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
