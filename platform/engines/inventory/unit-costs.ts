import { cents, money } from '../../core/money'
import type { Shop } from '../../core/world'
import { isSame, products, type StockKey, stockRows, variantOf } from '../../records/stock'

/**
 * What one unit costs from now on: the average of all that lies in the warehouses, after some of it came in, or went back
 * with a quantity below zero, for what it was worth.
 */
export function averageCost(
  shop: Shop,
  goods: Omit<StockKey, 'warehouse_id'>,
  { quantity, worth }: { quantity: number; worth: number },
) {
  const product = products(shop).find(goods.product_id)
  const priced = variantOf(shop, product, goods.product_variant_id) ?? product
  const known = priced.cost_price ?? product.cost_price
  const held = stockRows(shop)
    .where((row) => isSame(row, goods))
    .reduce((units, row) => units + row.quantity, 0)
  const before = known === null ? 0 : Math.max(0, held - quantity)
  const units = before + quantity
  if (units > 0) priced.cost_price = money(Math.max(0, before * cents(known) + worth) / units)
}
