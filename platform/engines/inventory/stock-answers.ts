import type { InventoryStock, Lot, StockMovement } from '@/data/inventory/inventory'
import { DAY } from '@/lib/time'
import type { Query } from '../../core/query'
import type { Shop } from '../../core/world'
import { type LotRecord, type Movement, namesOf, type StockKey, warehouseName } from '../../records/stock'
import type { StockLine } from './stock-figures'

/** The filter by product, variant and warehouse that every read of stock takes. */
export function placeFilter(query: Query) {
  const asked = (['product_id', 'product_variant_id', 'warehouse_id'] as const).flatMap((name) => {
    const id = query.number(name)
    return id ? [{ name, id }] : []
  })
  return (one: StockKey) => asked.every(({ name, id }) => one[name] === id)
}

export const showStock = ({ row, product, variant, warehouse }: StockLine, total_sold: number): InventoryStock => ({
  product_id: row.product_id,
  product_variant_id: row.product_variant_id,
  warehouse_id: row.warehouse_id,
  product: {
    name: product.name,
    sku: variant?.sku ?? product.sku,
    unit: product.unit,
    low_stock_threshold: row.threshold ?? variant?.low_stock_threshold ?? product.low_stock_threshold,
  },
  variant: variant ? { name: variant.name } : null,
  warehouse: { name: warehouse.name },
  quantity: row.quantity,
  reserved: row.reserved,
  available: row.quantity - row.reserved,
  storage_code: row.storage_code,
  total_sold,
})

export const showMovement = (
  shop: Shop,
  { cost: _, lots: __, is_booked: ___, ...movement }: Movement,
): StockMovement => ({
  ...movement,
  ...namesOf(shop, movement),
  warehouse: warehouseName(shop, movement.warehouse_id),
})

/** The ledger, the latest entry first. */
export const byTime = (a: Movement, b: Movement) => b.created_at.localeCompare(a.created_at) || b.id - a.id

/** Days until a lot expires by the shop's calendar, below zero once it has; null without a date. */
const daysLeft = (shop: Shop, { expiry_date }: LotRecord) =>
  expiry_date === null ? null : Math.round((Date.parse(expiry_date) - Date.parse(shop.today())) / DAY)

function bucketOf(days: number | null) {
  if (days === null) return 'no_date'
  if (days < 0) return 'expired'
  if (days <= 7) return 'expiring_7'
  return days <= 30 ? 'expiring_30' : 'fresh'
}

export function showLot(shop: Shop, lot: LotRecord): Lot {
  const days_left = daysLeft(shop, lot)
  return {
    ...lot,
    ...namesOf(shop, lot),
    warehouse: warehouseName(shop, lot.warehouse_id),
    days_left,
    bucket: bucketOf(days_left),
  }
}
