import { groupBy } from '../../core/group'
import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type ProductRecord, products, type StockRow, stockRows, variantOf, warehouses } from '../../records/stock'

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
      const isOffered = !product.deleted_at && (isWhole || product.variants.some((one) => one === variant))
      if (!isOffered && !isLeft) return []
      const limit = row.threshold ?? variant?.low_stock_threshold ?? product.low_stock_threshold ?? USUAL_LIMIT
      const isOut = row.quantity - row.reserved <= 0
      return [
        {
          row,
          product,
          variant,
          warehouse,
          cost: cents(variant?.cost_price ?? product.cost_price),
          isOut,
          isLow: !isOut && isOffered && row.quantity <= limit,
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

/**
 * What stands in the shelves, at cost. What one warehouse has sold for another is made up for there; a shortage in all is
 * worth nothing, not less.
 */
export const stockValue = (lines: StockLine[]) =>
  sum(
    groupBy(lines, ({ row }) => `${row.product_id}/${row.product_variant_id}`).map(
      ([, same]) => Math.max(0, unitsOf(same)) * same[0].cost,
    ),
  )

/** Whether a product is running low or gone; never both. */
export function verdictOn(product: ProductRecord, lines: StockLine[]) {
  const isOut = product.track_inventory
    ? unitsOf(lines) - reservedOf(lines) <= 0
    : product.stock_status === 'out_of_stock'
  return { is_out_of_stock: isOut, is_low_stock: !isOut && lines.some((line) => line.isLow) }
}
