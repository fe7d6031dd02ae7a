import { groupBy } from '../../core/group'
import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import {
  type Goods,
  type ProductRecord,
  products,
  type StockRow,
  stockRows,
  variantOf,
  warehouses,
} from '../../records/stock'

const USUAL_LIMIT = 10

/**
 * Every stock row that counts, with what it is about. All stock figures start here. What was taken out of the catalogue,
 * a single variant as well, counts until the last of it has left the shelves.
 */
export function stockLines(shop: Shop, isWanted: (row: StockRow) => boolean = () => true) {
  return stockRows(shop)
    .where(isWanted)
    .flatMap((row) => {
      const product = products(shop).get(row.product_id)
      const variant = variantOf(shop, product, row.product_variant_id)
      const warehouse = warehouses(shop).get(row.warehouse_id)
      const isLeft = row.quantity !== 0 || row.reserved !== 0
      if (!product?.track_inventory || !warehouse) return []
      const isWhole = !variant && product.variants.length === 0
      const isKept = !product.deleted_at && (isWhole || product.variants.some((one) => one === variant))
      if (!isKept && !isLeft) return []
      // What was switched off isn't missing.
      const isOffered = isKept && product.is_active && variant?.is_active !== false
      const limit = row.threshold ?? variant?.low_stock_threshold ?? product.low_stock_threshold ?? USUAL_LIMIT
      const isOut = row.quantity - row.reserved <= 0
      return [
        {
          row,
          product,
          variant,
          warehouse,
          cost: cents(variant?.cost_price ?? product.cost_price),
          limit,
          isOffered,
          isOut,
        },
      ]
    })
}

export type StockLine = ReturnType<typeof stockLines>[number]

/** The stock rows of every product, sorted out once: asking for each product's rows would go through all of them. */
export function linesByProduct(shop: Shop) {
  const groups = new Map(groupBy(stockLines(shop), ({ product }) => product.id))
  return (product: ProductRecord) => groups.get(product.id) ?? []
}

export const unitsOf = (lines: StockLine[]) => lines.reduce((total, { row }) => total + row.quantity, 0)
export const reservedOf = (lines: StockLine[]) => lines.reduce((total, { row }) => total + row.reserved, 0)

/** Goods are a product, or one of its variants, wherever they lie. */
export const goodsOf = ({ product_id, product_variant_id }: Goods) => `${product_id}/${product_variant_id}`

export const byGoods = (lines: StockLine[]) => groupBy(lines, ({ row }) => goodsOf(row)).map(([, same]) => same)

/** What a product, or variant, lacks: wherever it lies, or in one place of several. */
function shortageOf(lines: StockLine[], place?: string) {
  const { limit } = lines.find(({ row }) => row.threshold === null) ?? lines[0]
  const available = unitsOf(lines) - reservedOf(lines)
  const isOut = available <= 0
  return isOut || unitsOf(lines) <= limit ? [{ ...lines[0], lines, place, limit, available, isOut, isLow: !isOut }] : []
}

/**
 * What runs low or has run out. An empty shelf in one warehouse is no shortage while enough lies in another, unless it has
 * a limit of its own.
 */
export const shortages = (lines: StockLine[]) =>
  byGoods(lines.filter(({ isOffered }) => isOffered)).flatMap((same) => {
    const own = same.filter(({ row }) => row.threshold !== null)
    const inAll = own.length < same.length ? shortageOf(same) : []
    return inAll.length > 0
      ? inAll
      : own.flatMap((line) => shortageOf([line], same.length > 1 ? line.warehouse.name : undefined))
  })

/**
 * What stands in the shelves, at cost. What one warehouse has sold for another is made up for there; a shortage in all is
 * worth nothing, not less.
 */
export const stockValue = (lines: StockLine[]) =>
  sum(byGoods(lines).map((same) => Math.max(0, unitsOf(same)) * same[0].cost))

/** Whether a product is running low, as when one of its sizes is sold out, or gone; never both. */
export function verdictOn(product: ProductRecord, lines: StockLine[]) {
  const isOut = product.track_inventory
    ? unitsOf(lines) - reservedOf(lines) <= 0
    : product.stock_status === 'out_of_stock'
  return { is_out_of_stock: isOut, is_low_stock: !isOut && shortages(lines).length > 0 }
}
