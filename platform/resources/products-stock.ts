/*
 * Answers what a product's page asks about its stock, movements, orders and money, and adjusts its
 * stock. The reads keep nothing of their own: they are worked out on each call from stock rows,
 * movements and sold lines. Orders and accounting start from the same sold lines, so their sales
 * agree. The one route that writes reads its body first and then changes the stock inside
 * trailStock.
 */
import type {
  ProductAccountingEntry,
  ProductMovement,
  ProductOrders,
  ProductStockSummary,
  StockAdjustment,
} from '@/data/catalogue/products'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money } from '../core/money'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { soldLines, totalsOf } from '../engines/catalogue/product-sales'
import { adjustStock } from '../engines/inventory/stock-adjustments'
import { stockLines } from '../engines/inventory/stock-figures'
import { trailStock } from '../engines/inventory/stock-trail'
import { customers } from '../records/customers'
import { worthOf } from '../records/order-worth'
import type { OrderRecord } from '../records/orders'
import { movements, products, warehouses } from '../records/stock'

const add = (values: number[]) => values.reduce((total, value) => total + value, 0)

/**
 * Without a variant_id all rows of the product count, also those that belong to no variant. The
 * totals are added up from the rows shown, so they follow the same choice. Of 12 units with 3
 * reserved, 9 are available.
 */
function stocksOf(shop: Shop, product_id: number, variant_id?: number): ProductStockSummary {
  const rows = stockLines(
    shop,
    (row) => row.product_id === product_id && (!variant_id || row.product_variant_id === variant_id),
  ).map(({ row, warehouse }) => ({
    warehouse_id: warehouse.id,
    product_variant_id: row.product_variant_id,
    name: warehouse.name,
    storage_code: row.storage_code,
    quantity: row.quantity,
    reserved: row.reserved,
    available: row.quantity - row.reserved,
  }))
  return {
    warehouses: rows,
    totals: {
      quantity: add(rows.map((row) => row.quantity)),
      reserved: add(rows.map((row) => row.reserved)),
      available: add(rows.map((row) => row.available)),
    },
  }
}

/** The ledger of one product, the latest entry first, each with what was on hand after it. */
function movementsOf(shop: Shop, product_id: number): ProductMovement[] {
  // Needs the movements oldest first, so they are sorted before the map and turned round after it;
  // the id decides between equal times. 5, 2, -4 and -2 give the balances 5, 7, 3 and 1, and the
  // answer begins with 1.
  let balance = 0
  return movements(shop)
    .where((one) => one.product_id === product_id)
    .sort((a, b) => a.created_at.localeCompare(b.created_at) || a.id - b.id)
    .map(({ id, created_at, warehouse_id, type, quantity, reason }): ProductMovement => {
      balance += quantity
      const warehouse = warehouses(shop).get(warehouse_id)?.name
      const direction = quantity > 0 ? 'in' : 'out'
      return { id, created_at, warehouse, warehouse_id, type, direction, quantity, balance, reason }
    })
    .reverse()
}

const linesOf = (shop: Shop, product_id: number) => soldLines(shop).filter(({ item }) => item.product_id === product_id)

/** "2026-03" of the current month and the eleven before it. */
function lastMonths(shop: Shop) {
  // Date.UTC takes months from 0 and carries negative ones into the year before. In March 2026 the
  // first is 3 - 12 + 0 = -9, April 2025, and the last is 3 - 12 + 11 = 2, March 2026. UTC on both
  // sides keeps the first of a month from slipping into the month before.
  const [year, month] = shop.today().split('-').map(Number)
  return Array.from({ length: 12 }, (_, index) =>
    new Date(Date.UTC(year, month - 12 + index, 1)).toISOString().slice(0, 7),
  )
}

/** "Mar 2026". */
const monthLabel = (month: string) =>
  new Date(month).toLocaleDateString('en', { month: 'short', year: 'numeric', timeZone: 'UTC' })

function ordersOf(shop: Shop, product_id: number): ProductOrders {
  const lines = linesOf(shop, product_id)
  // Totals over all time, while the trend below covers twelve months. The two differ once a sale
  // is older than that.
  const { units, revenue } = totalsOf(lines)
  return {
    orders: lines.map(({ order, item }) => ({
      id: item.id,
      order_id: order.id,
      reference: order.order_number,
      customer: customers(shop).get(order.customer_id)?.name ?? order.recipient_name,
      quantity: item.quantity,
      unit_price: item.price,
      total: item.total,
      created_at: order.created_at,
    })),
    totals: { total_sold_qty: units, total_revenue: money(revenue) },
    note: lines.length === 0 ? 'This product has not been sold yet.' : undefined,
    trend: lastMonths(shop).map((period) => {
      // An order is put into a month by the shop's own day, as today() is in lastMonths. A month
      // without sales stays in the trend with zeros.
      const month = totalsOf(lines.filter(({ order }) => shop.dayOf(order.created_at).startsWith(period)))
      return { period: monthLabel(period), revenue: money(month.revenue), qty: month.units }
    }),
  }
}

/** Each sale of the product, with its share of what has been paid for the order. */
function accountingOf(shop: Shop, product_id: number): ProductAccountingEntry[] {
  // Grouped by order first, because a product can stand on several lines of one order, such as two
  // variants. Their worth is added up before the payments are shared out, so each payment appears
  // once and not once for each line.
  return groupBy(linesOf(shop, product_id), ({ order }) => order).flatMap(([order, lines]) => [
    ...sharesOf(order, totalsOf(lines).revenue),
    ...lines.map(({ item, revenue }) => ({
      id: item.id,
      kind: 'sale',
      direction: 'in' as const,
      label: `Sold ${item.quantity}`,
      reference: order.order_number,
      date: order.created_at,
      amount: money(revenue),
    })),
  ])
}

/** What each payment of an order paid towards goods of this worth. Once the order is paid, so are they, to the cent. */
function sharesOf(order: OrderRecord, worth: number): ProductAccountingEntry[] {
  // A running total is rounded, not each share, so that no cent is lost. For goods worth 100 in an
  // order of 300, three payments of 100 cover 33.33, 66.67 and 100.00, which gives the shares
  // 33.33, 33.34 and 33.33.
  let paid = 0
  const all = worthOf(order)
  // An order worth nothing covers nothing, which also avoids a division by zero.
  const covered = () => (all > 0 ? cents((worth * paid) / all) : 0)
  return order.payments
    .filter((payment) => payment.status !== 'pending')
    .map((payment) => {
      // Must be read before paid grows, since the share is the difference between the two.
      const before = covered()
      paid += cents(payment.amount)
      return {
        id: payment.id,
        kind: 'payment',
        direction: 'settle',
        label: `Payment by ${payment.method}`,
        reference: order.order_number,
        date: payment.paid_at ?? order.created_at,
        amount: money(covered() - before),
      }
    })
}

/**
 * The direction is told by the type, not by a sign: "out" with 4 is recorded as -4. Variant and
 * warehouse may be left out.
 */
const adjustment = s.body<StockAdjustment>({
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  type: s.oneOf(['in', 'out', 'waste']),
  quantity: s.quantity,
  unit_cost: s.maybe(s.amount),
  sync_to_accounts: s.maybe(s.flag),
  reason: s.maybe(s.text),
})

const PRODUCT = '/v1/catalog/products/{id}'

export default define({
  routes: {
    // The product is looked up in this shop first, here and in the reads below, so an id that the
    // shop does not have never reaches the figures.
    [`GET ${PRODUCT}/stocks`]: ({ shop, id, query }) =>
      stocksOf(shop, products(shop).find(id).id, query.number('variant_id')),
    [`GET ${PRODUCT}/movements`]: ({ shop, id }) => ({ movements: movementsOf(shop, products(shop).find(id).id) }),
    [`GET ${PRODUCT}/orders`]: ({ shop, id }) => ordersOf(shop, products(shop).find(id).id),
    [`GET ${PRODUCT}/accounting`]: ({ shop, id }) => ({ entries: accountingOf(shop, products(shop).find(id).id) }),
    [`POST ${PRODUCT}/adjust-stock`]: (call) => {
      // A body of the wrong shape is refused here, before trailStock starts.
      const change = call.read(adjustment)
      // product_id stands after the spread, so the product in the address is the one that changes.
      trailStock(call, call.id, () => adjustStock(call.shop, { ...change, product_id: call.id }))
      return { data: null }
    },
  },
})
