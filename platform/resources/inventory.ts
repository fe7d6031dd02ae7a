/*
 * Answers the inventory routes: stock lists, the summary, the warehouse map, movements, and the
 * changes made by hand. Reads start from `stockLines` or `movements`, are filtered and sorted, and
 * are cut to a page before the rows are dressed for the answer. Changes in quantity are left to
 * the engines, with `moving` or `trailStock` around them, while `changeRow` writes notes such as a
 * threshold straight to the stock row. The body shapes state which fields such a request may
 * carry.
 */
import type {
  InventorySummary,
  StockAdjustmentBody,
  StockReceipt,
  StockTransfer,
  WarehouseStockMap,
} from '@/data/inventory/inventory'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { withoutCosts } from '../core/costs'
import { define } from '../core/module'
import { money } from '../core/money'
import { pageOrAll } from '../core/page-or-all'
import { matches, paged, within } from '../core/query'
import { notFound } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { soldFrom } from '../engines/catalogue/product-sales'
import { seedInventory } from '../engines/demo/stock-seed'
import { adjustStock } from '../engines/inventory/stock-adjustments'
import { byTime, placeFilter, showMovement, showStock } from '../engines/inventory/stock-answers'
import {
  byGoods,
  reservedOf,
  type StockLine,
  shortages,
  stockLines,
  stockValue,
  unitsOf,
} from '../engines/inventory/stock-figures'
import { receiveStock } from '../engines/inventory/stock-receipts'
import { moving, trailStock } from '../engines/inventory/stock-trail'
import { transferStock } from '../engines/inventory/stock-transfers'
import { categories } from '../records/categories'
import {
  findStock,
  movements,
  namesOf,
  products,
  type StockKey,
  type StockRow,
  warehouseName,
  warehouses,
} from '../records/stock'

/**
 * The row id settles equal names, so rows of one product keep a fixed order and do not jump
 * between pages.
 */
const byName = (a: StockLine, b: StockLine) => a.product.name.localeCompare(b.product.name) || a.row.id - b.row.id

/** What each category's goods are worth; a product without one counts as "Uncategorised". */
export function worthByCategory(shop: Shop, lines: StockLine[]) {
  const nameOf = ({ product }: StockLine) => categories(shop).get(product.category_id)?.name ?? 'Uncategorised'
  // Grouping goes by the name and not the id, so two categories of the same name are added
  // together. The most valuable group comes first.
  return [...new Set(lines.map(nameOf))]
    .map((name) => ({ name, value: stockValue(lines.filter((line) => nameOf(line) === name)) }))
    .sort((a, b) => b.value - a.value)
}

/**
 * All figures are taken from one list of lines, so the totals and the parts by warehouse agree.
 * Values stay numbers while they are added and sorted, and become `money` only in the answer.
 */
export function summaryOf(shop: Shop): Required<InventorySummary> {
  const lines = stockLines(shop)
  // Low and out are judged per shortage and not per shelf, so the counts follow the same rule as
  // the low stock filter of the list.
  const short = shortages(lines)
  const places = warehouses(shop).all()
  return {
    total_skus: byGoods(lines).length,
    low_stock_count: short.filter(({ isLow }) => isLow).length,
    out_of_stock_count: short.filter(({ isOut }) => isOut).length,
    total_quantity: unitsOf(lines),
    total_stock_value: money(stockValue(lines)),
    warehouse_count: places.length,
    by_warehouse: places.map((warehouse) => {
      // Warehouses are compared as objects, which works as long as the lines hold the very records
      // that `warehouses(shop)` returns. A copied record would match nothing and show zero.
      const held = lines.filter((line) => line.warehouse === warehouse)
      return {
        name: warehouse.name,
        total_quantity: unitsOf(held),
        total_reserved: reservedOf(held),
        stock_value: money(stockValue(held)),
      }
    }),
    by_category: worthByCategory(shop, lines).map(({ name, value }) => ({ name, stock_value: money(value) })),
  }
}

/**
 * Builds one entry per product. Variants are added up, so 3 of size M and 4 of size L in warehouse
 * 1 give a quantity of 7 there and 7 more in the total.
 */
function mapOf(shop: Shop): WarehouseStockMap {
  const rows = new Map<number, WarehouseStockMap['rows'][number]>()
  // A `Map` keeps the order in which keys were first set, so sorting the lines by name also sorts
  // the rows of the answer.
  for (const { row } of stockLines(shop).sort(byName)) {
    const entry = rows.get(row.product_id) ?? { product_id: row.product_id, quantities: {}, total: 0 }
    // A warehouse that has no row for the product gets no key at all, which differs from a
    // quantity of 0.
    entry.quantities[row.warehouse_id] = (entry.quantities[row.warehouse_id] ?? 0) + row.quantity
    entry.total += row.quantity
    rows.set(row.product_id, entry)
  }
  return {
    warehouses: warehouses(shop)
      .all()
      .map(({ id, name }) => ({ id, name })),
    rows: [...rows.values()],
  }
}

/** Changes what is noted about a product, or variant, in one warehouse. */
function changeRow(call: Call, changes: Partial<Pick<StockRow, 'storage_code' | 'threshold'>>) {
  const { shop, body } = call
  // The body names the goods and the warehouse. A threshold or code can only be noted where a
  // stock row exists; otherwise the answer is 404 and nothing is logged.
  const row = findStock(shop, body as StockKey)
  if (!row) throw notFound('This stock')
  const { product, variant } = namesOf(shop, row)
  // The label is made of what there is: without a variant, its part drops out and leaves no stray
  // comma.
  const label = [product.name, variant?.name, warehouseName(shop, row.warehouse_id).name].filter(Boolean).join(', ')
  // The log has to come before `Object.assign`, which overwrites the row in place. Afterwards the
  // old values would be gone, and a change from K-11 to K-12 could not be told.
  trail(call, 'updated', { type: 'stock', id: row.id, label }, row, changes)
  return { data: Object.assign(row, changes) }
}

const adjustment = s.body<StockAdjustmentBody>({
  product_id: s.id,
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  type: s.oneOf(['adjustment', 'in', 'out']),
  quantity: s.quantity,
  unit_cost: s.maybe(s.amount),
  reason: s.maybe(s.text),
  reference_type: s.maybe(s.oneOf(['product'])),
  sync_to_accounts: s.maybe(s.flag),
})

const receipt = s.body<StockReceipt>({
  product_id: s.id,
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  quantity: s.quantity,
  lot_number: s.maybe(s.text),
  expiry_date: s.maybe(s.day),
  serials: s.maybe(s.list(s.text)),
})

/**
 * Both warehouses are required here, while an adjustment or a receipt may leave its warehouse out.
 */
const transfer = s.body<StockTransfer>({
  product_id: s.id,
  product_variant_id: s.maybe(s.id),
  from_warehouse_id: s.id,
  to_warehouse_id: s.id,
  quantity: s.quantity,
  reason: s.maybe(s.text),
})

const INVENTORY = '/v1/inventory'

export default define({
  seed: seedInventory,
  after: ['products', 'purchase-orders', 'orders'],
  routes: {
    'GET /v1/catalog/inventory-capabilities': ({ shop }) => {
      // Deleted products are left out, so the capabilities go away with the last product that
      // needed them.
      const kept = products(shop).where((product) => !product.deleted_at)
      return {
        data: {
          has_expiry_products: kept.some((product) => product.tracks_expiry),
          has_serial_products: kept.some((product) => product.tracks_serial),
        },
      }
    },
    [`GET ${INVENTORY}/stocks`]: ({ shop, query }) => {
      const lines = stockLines(shop, placeFilter(query))
      // An empty list is still truthy in JavaScript. When low stock is asked for and nothing is
      // short, `low` is `[]` and the answer is empty; only without the flag does `low || lines`
      // fall back to all lines.
      const low = query.flag('low_stock') && shortages(lines).flatMap((short) => (short.isLow ? short.lines : []))
      const found = (low || lines)
        .filter(({ product, variant }) =>
          matches(query.text('search'), product.name, product.sku, variant?.sku, variant?.name),
        )
        .sort(byName)
      // The sheets add up the rows of one product in one warehouse, so they get them all.
      const isWhole = query.number('product_id') && query.number('warehouse_id')
      const answer = isWhole ? pageOrAll(found, query) : paged(found, query)
      const sold = soldFrom(shop)
      // The lines are dressed after paging, so the work is done for the rows of this page alone,
      // and the paging fields are kept from `answer`.
      return { ...answer, data: answer.data.map((line) => showStock(line, sold(line.row))) }
    },
    [`GET ${INVENTORY}/summary`]: (call) => ({
      data: withoutCosts(call, summaryOf(call.shop), ['total_stock_value', 'stock_value']),
    }),
    [`GET ${INVENTORY}/warehouse-map`]: ({ shop }) => ({ data: mapOf(shop) }),
    [`GET ${INVENTORY}/movements`]: ({ shop, query }) => {
      const found = movements(shop)
        .where(placeFilter(query))
        .filter((one) => !query.text('type') || one.type === query.text('type'))
        .filter((one) => within(shop.dayOf(one.created_at), query.text('date_from'), query.text('date_to')))
        .sort(byTime)
      const answer = paged(found, query)
      return { ...answer, data: answer.data.map((one) => showMovement(shop, one)) }
    },
    [`POST ${INVENTORY}/stocks/adjust`]: moving(adjustment, adjustStock),
    [`POST ${INVENTORY}/stocks/receive`]: moving(receipt, (shop, body) => receiveStock(shop, { ...body, type: 'in' })),
    [`POST ${INVENTORY}/stocks/transfer`]: (call) => {
      const asked = call.read(transfer)
      // The change runs inside `trailStock`, which is given the product to log and the transfer as
      // a function to call.
      trailStock(call, asked.product_id, () => transferStock(call.shop, asked))
      return { data: null }
    },
    // An empty code is stored as null, so clearing the field removes the code.
    [`POST ${INVENTORY}/stocks/storage-code`]: (call) =>
      changeRow(call, { storage_code: call.body.storage_code || null }),
    // `??` replaces only a missing or null value, so a threshold of 0 is kept as 0. With `||` it
    // would be lost.
    [`POST ${INVENTORY}/thresholds`]: (call) => changeRow(call, { threshold: call.body.threshold ?? null }),
  },
})
