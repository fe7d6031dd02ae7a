import type { Product, ProductVariant } from '@/data/catalogue/products'
import type { StockMovementType } from '@/data/inventory/inventory'
import type { SerialNumber } from '@/data/inventory/serials'
import type { Warehouse } from '@/data/inventory/warehouses'
import type { Shop } from '../core/world'

/** A variant as it is stored; its stock stands in the stock rows. */
export type VariantRecord = Omit<ProductVariant, 'stock' | 'image' | 'cost_price'> & {
  cost_price: string | null
  media_id: number | null
}

type Derived =
  | 'category'
  | 'brand'
  | 'stock'
  | 'is_low_stock'
  | 'is_out_of_stock'
  | 'stock_summary'
  | 'total_sold'
  | 'total_revenue'
  | 'image'
  | 'thumbnail'
  | 'gallery'
  | 'social_image'
  | 'labels'
  | 'variants'

/** A product as it is stored; names, pictures and figures are added when it is answered. */
export type ProductRecord = Required<Omit<Product, Derived>> & {
  cost_price: string | null
  label_ids: number[]
  media_ids: number[]
  variants: VariantRecord[]
  deleted_at: string | null
}

export const products = (shop: Shop) => shop.table<ProductRecord>('products', 'This product')

/** Whether anybody can buy it: of a product with variants, one of them at least. */
export const isForSale = ({ is_active, deleted_at, variants }: ProductRecord) =>
  is_active && !deleted_at && (variants.length === 0 || variants.some((variant) => variant.is_active))

/** Variants that were taken off their products. Orders and the ledger still name them. */
export const removedVariants = (shop: Shop) => shop.table<VariantRecord>('removed-variants', 'This variant')

/** The variant that a record names, though it may have been removed since. */
export const variantOf = (shop: Shop, product: ProductRecord | undefined, id: number | null | undefined) =>
  product?.variants.find((one) => one.id === id) ?? removedVariants(shop).get(id)

export type WarehouseRecord = Omit<Warehouse, 'stock_totals'>

export const warehouses = (shop: Shop) => shop.table<WarehouseRecord>('warehouses', 'This warehouse')

/** Where goods lie that name no warehouse. */
export const defaultWarehouse = (shop: Shop) => warehouses(shop).first((one) => one.is_default)?.id

/** What is there of one product, or variant, in one warehouse. */
export interface StockRow {
  id: number
  product_id: number
  product_variant_id: number | null
  warehouse_id: number
  quantity: number
  reserved: number
  storage_code: string | null
  /** The low-stock limit of this warehouse alone. */
  threshold: number | null
}

export type StockKey = Pick<StockRow, 'product_id' | 'product_variant_id' | 'warehouse_id'>

export type Goods = Pick<StockKey, 'product_id' | 'product_variant_id'>

export const isSame = (a: Goods, b: Goods) =>
  a.product_id === b.product_id && a.product_variant_id === b.product_variant_id

/** Whether something lies in the place of a stock row. */
export const isAt = (one: Goods & { warehouse_id: number | null }, row: StockKey) =>
  isSame(one, row) && one.warehouse_id === row.warehouse_id

export const stockRows = (shop: Shop) => shop.table<StockRow>('stocks', 'This stock')

export const findStock = (shop: Shop, at: StockKey) =>
  stockRows(shop).first(
    (row) =>
      row.product_id === at.product_id &&
      row.product_variant_id === (at.product_variant_id ?? null) &&
      row.warehouse_id === at.warehouse_id,
  )

export interface Movement {
  id: number
  created_at: string
  product_id: number
  product_variant_id: number | null
  warehouse_id: number
  type: StockMovementType
  quantity: number
  reason: string | null
  reference: string | null
  /** Of one unit. */
  cost: string
  lots: LotShare[]
  /** The books hold what it lost, or found again, at its cost. */
  is_booked?: boolean
}

/** How many units lie in a lot, come into it or, below zero, leave it. */
export interface LotShare {
  id: number
  quantity: number
}

export const movements = (shop: Shop) => shop.table<Movement>('stock_movements', 'This movement')

/** A batch with its own expiry date. The lots of a product never hold more than its stock row. */
export interface LotRecord {
  id: number
  lot_number: string | null
  product_id: number
  product_variant_id: number | null
  warehouse_id: number
  quantity: number
  expiry_date: string | null
  received_at: string
  /** The movement that brought it. */
  receipt_id?: number
}

export const lots = (shop: Shop) => shop.table<LotRecord>('lots', 'This lot')

/** What a product, or variant, has in one warehouse by batch, the first to expire in front. */
export const lotsOf = (shop: Shop, at: StockKey) =>
  lots(shop)
    .where(
      (lot) =>
        lot.product_id === at.product_id &&
        lot.product_variant_id === at.product_variant_id &&
        lot.warehouse_id === at.warehouse_id,
    )
    .sort(byExpiry)

export const byExpiry = (a: LotRecord, b: LotRecord) =>
  (a.expiry_date ?? '9999').localeCompare(b.expiry_date ?? '9999') || a.id - b.id

export type SerialRecord = Omit<SerialNumber, 'product' | 'variant' | 'warehouse'>

export const serials = (shop: Shop) => shop.table<SerialRecord>('serials', 'This serial number')

/** "Shirt (Red)". */
export const goodsName = ({ product, variant }: { product: { name: string }; variant?: { name: string } | null }) =>
  variant ? `${product.name} (${variant.name})` : product.name

/** The names by which a record of stock is shown. */
export function namesOf(shop: Shop, at: Pick<StockRow, 'product_id' | 'product_variant_id'>) {
  const product = products(shop).get(at.product_id)
  const variant = variantOf(shop, product, at.product_variant_id)
  return {
    product: { name: product?.name ?? 'Deleted product', sku: variant?.sku ?? product?.sku ?? null },
    variant: variant ? { name: variant.name } : null,
  }
}

export const warehouseName = (shop: Shop, id: number | null) => ({
  name: warehouses(shop).get(id)?.name ?? 'Deleted warehouse',
})
