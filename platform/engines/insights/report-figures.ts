/*
 * Computes the rows and summary totals of the shop's reports from its orders, stock, parcels and
 * books. Helpers such as soldIn, salesIn and linesIn narrow the records to the dates or the
 * warehouse of the query; the figures then group them, reckon a row per group and add the rows up.
 * Where a limit cuts the rows, the summary still counts the full list. Some sales figures depend
 * on soldLines giving the newest order first.
 */
import type { ReportRow } from '@/data/insights/reports'
import { ORDER_STATUSES } from '@/data/orders/order-status'
import { CONSIGNMENT_STATUS_LABEL, titleize } from '@/data/orders/order-wording'
import { DAY } from '@/lib/time'
import { addDays } from '../../core/clock'
import { groupBy } from '../../core/group'
import { cents, money, sum } from '../../core/money'
import { type Query, within } from '../../core/query'
import type { Shop } from '../../core/world'
import { customers } from '../../records/customers'
import { consignments, couriers } from '../../records/delivery'
import { worthOf } from '../../records/order-worth'
import { duesOf, listedOrders } from '../../records/orders'
import { goodsName, movements, products } from '../../records/stock'
import { postedIn, resultByCategory, resultOf } from '../books/book-figures'
import { vatIn } from '../books/vat'
import { productImage } from '../catalogue/product-answers'
import { type SoldLine, soldLines, totalsOf } from '../catalogue/product-sales'
import { shortages, stockLines, stockValue, unitsOf } from '../inventory/stock-figures'

/**
 * Sorts descending. Number() makes amounts held as text compare by size, since as text "90.00"
 * would rank above "100.00".
 */
const byMost =
  (key: string) =>
  (a: ReportRow, b: ReportRow): number =>
    Number(b[key]) - Number(a[key])

const total = (rows: ReportRow[], key: string) => sum(rows.map((row) => row[key]))

/**
 * Cut only after sorting, or the limit would drop the wrong rows. Without a limit all rows stay.
 */
const limited = <Row>(rows: Row[], query: Query) => rows.slice(0, query.number('limit') ?? rows.length)

/**
 * How many characters of a day such as 2025-04-02 name its period: 10 keep the day, 7 give 2025-04
 * and 4 give 2025.
 */
const PERIOD_LENGTH = { day: 10, month: 7, year: 4 } as const

const grouping = (query: Query) => PERIOD_LENGTH[(query.text('group_by') ?? 'month') as keyof typeof PERIOD_LENGTH]

/** The first day of the window that a report looks back on. */
const windowStart = (shop: Shop, query: Query) => addDays(shop.today(), 1 - (query.number('window_days') ?? 30))

/**
 * Compares by the shop's own day of an order, not by its raw timestamp, so that an order near
 * midnight falls on the day the shop counts it for.
 */
const soldIn = (shop: Shop, query: Query) =>
  soldLines(shop).filter(({ order }) => within(shop.dayOf(order.created_at), query.text('from'), query.text('to')))

/** Orders that are sales, each once. */
const salesIn = (shop: Shop, query: Query) => [...new Set(soldIn(shop, query).map(({ order }) => order))]

/**
 * Adds the profit of lines, not of orders, so it also works for the lines of a single product.
 */
const profitOf = (lines: SoldLine[]) => money(sum(lines.map(({ profit }) => profit)))

/** How a row shows what was sold. A product that is gone keeps the name under which it was sold. */
function soldProduct(shop: Shop, [{ item }]: SoldLine[]) {
  // Only the first line of the group is looked at, so the group must not be empty and must hold
  // one product.
  const product = products(shop).get(item.product_id)
  const { name, sku } = product ?? item
  return { product_id: item.product_id, name, sku, image: product ? productImage(shop, product) : null }
}

/** The days, months or years from one day to another. */
function periodsBetween(first: string, last: string, length: number) {
  // Both ends count: 2025-01-30 to 2025-02-02 is 4 days, which by month become 2025-01 and
  // 2025-02. If the last day lies before the first, there are no periods.
  const count = Math.max(0, (Date.parse(last) - Date.parse(first)) / DAY + 1)
  const days = Array.from({ length: count }, (_, index) => addDays(first, index))
  return [...new Set(days.map((day) => day.slice(0, length)))]
}

/** Sales in their order of time. A day on which nothing was sold counts as nothing, up to today. */
export function salesTrends(shop: Shop, query: Query) {
  const length = grouping(query)
  const lines = soldIn(shop, query)
  const dayOf = ({ order }: SoldLine) => shop.dayOf(order.created_at)
  const soldAt = new Map(groupBy(lines, (line) => dayOf(line).slice(0, length)))
  // The last line is the oldest only while soldLines gives the newest first. In another order the
  // periods would begin too late and leave out sales.
  const earliest = lines.at(-1)
  // The earlier of the two days, as ISO days sort by time. An end in the future thus adds no empty
  // periods.
  const last = [query.text('to') ?? shop.today(), shop.today()].sort()[0]
  // Without a single sale there are no rows at all, even when the query names a first day.
  const periods = earliest ? periodsBetween(query.text('from') ?? dayOf(earliest), last, length) : []
  const rows = periods.map((period) => {
    // An order with several lines occurs several times here. Its worth and payments belong to the
    // whole order, so they are added once per order, while goods, cost and profit are added per
    // line.
    const lines = soldAt.get(period) ?? []
    const sold = [...new Set(lines.map(({ order }) => order))]
    return {
      period,
      orders: sold.length,
      revenue: money(sum(sold.map(worthOf))),
      merchandise: money(totalsOf(lines).revenue),
      paid: money(sum(sold.map((order) => duesOf(order).paid))),
      cost: money(sum(lines.map(({ item, units }) => cents(item.cost) * units))),
      profit: profitOf(lines),
    }
  })
  const count = total(rows, 'orders')
  const revenue = total(rows, 'revenue')
  // The average is reckoned from the totals and not from the averages of the periods: 4 orders
  // worth 1000 give 250. Without orders it is 0 instead of a division by zero.
  const summary = {
    orders: count,
    revenue: money(revenue),
    average_order_value: money(count ? revenue / count : 0),
    cost: money(total(rows, 'cost')),
    profit: money(total(rows, 'profit')),
  }
  return { rows, summary }
}

export function salesByProduct(shop: Shop, query: Query) {
  // Grouped by product alone, so the variants of a product share one row.
  const rows = groupBy(soldIn(shop, query), ({ item }) => item.product_id)
    .map(([, lines]) => {
      const { units, revenue } = totalsOf(lines)
      return { ...soldProduct(shop, lines), units, revenue: money(revenue), profit: profitOf(lines) }
    })
    .sort(byMost('revenue'))
  return {
    rows: limited(rows, query),
    summary: { units: total(rows, 'units'), revenue: money(total(rows, 'revenue')) },
  }
}

/** The same orders that the order list shows; those held for verification have a list of their own. */
export function orderStatus(shop: Shop) {
  const counted = listedOrders(shop)
  // Goes through the statuses in their fixed order, which the rows keep. Statuses without orders
  // are left out.
  const rows = ORDER_STATUSES.map((status) => ({
    status,
    orders: counted.filter((order) => order.status === status).length,
  })).filter((row) => row.orders > 0)
  return { rows, summary: { orders: counted.length } }
}

export function topCustomers(shop: Shop, query: Query) {
  // Orders without a customer count neither in the rows nor in the summary, so its revenue can be
  // lower than that of the other sales reports.
  const known = salesIn(shop, query).filter((order) => order.customer_id !== null)
  // The first order of a group serves as the customer's last one, which again needs the newest
  // first.
  const rows = groupBy(known, (order) => order.customer_id)
    .map(([id, theirs]) => ({
      id,
      name: customers(shop).get(id)?.name,
      orders: theirs.length,
      revenue: money(sum(theirs.map(worthOf))),
      last_order_at: theirs[0].created_at,
    }))
    .sort(byMost('revenue'))
  return { rows: limited(rows, query), summary: { customers: rows.length, revenue: money(total(rows, 'revenue')) } }
}

/** Sales by what `keyOf` finds on an order. Two of the same name stay apart. */
export function salesBy<Key>(
  column: string,
  keyOf: (order: SoldLine['order']) => Key,
  nameOf: (key: Key, shop: Shop) => string,
) {
  // Gives back a function in the form that a report's compute has: column and lookups are fixed
  // once, while shop and query come with each call.
  return (shop: Shop, query: Query) => {
    const rows = groupBy(salesIn(shop, query), keyOf)
      .map(([key, sold]) => ({
        [column]: nameOf(key, shop),
        orders: sold.length,
        revenue: money(sum(sold.map(worthOf))),
      }))
      .sort(byMost('revenue'))
    return { rows, summary: { orders: total(rows, 'orders'), revenue: money(total(rows, 'revenue')) } }
  }
}

/**
 * No warehouse, or 0, means all of them.
 */
const linesIn = (shop: Shop, query: Query) => {
  const wanted = query.number('warehouse_id')
  return stockLines(shop, (row) => !wanted || row.warehouse_id === wanted)
}

export function lowStock(shop: Shop, query: Query) {
  const withOut = query.text('include_out_of_stock') !== '0'
  // Sold-out goods are included unless the query says "0". The least available come first, so that
  // a limit keeps the most urgent rows.
  const rows = shortages(linesIn(shop, query))
    .filter(({ isOut }) => withOut || !isOut)
    .map(({ row, product, variant, place, available, limit, isOut }) => {
      return {
        product_id: product.id,
        product_variant_id: row.product_variant_id,
        sku: variant?.sku ?? product.sku,
        name: [goodsName({ product, variant }), place].filter(Boolean).join(', '),
        image: productImage(shop, product),
        status: isOut ? 'out_of_stock' : 'low_stock',
        available,
        threshold: limit,
      }
    })
    .sort((a, b) => a.available - b.available)
  // A row has one of just two statuses, so what is not out is low: 10 rows with 3 out leave 7 low.
  const out = rows.filter((row) => row.status === 'out_of_stock').length
  return { rows: limited(rows, query), summary: { low_stock: rows.length - out, out_of_stock: out } }
}

export function stockSummary(shop: Shop, query: Query) {
  // Adds up the variants and warehouses of a product. The first line can speak for the group
  // because its name, SKU and image are taken from the product.
  const rows = groupBy(linesIn(shop, query), ({ product }) => product.id).map(([product_id, lines]) => ({
    product_id,
    name: lines[0].product.name,
    sku: lines[0].product.sku,
    image: productImage(shop, lines[0].product),
    on_hand: unitsOf(lines),
    value: money(stockValue(lines)),
  }))
  return { rows, summary: { on_hand: total(rows, 'on_hand'), value: money(total(rows, 'value')) } }
}

export function fastMoving(shop: Shop, query: Query) {
  // The default of 30 must match the one in windowStart, or units of one window would be divided
  // by the days of another. Days without sales count too: 10 units in 30 days are 0.33 a day.
  const days = query.number('window_days') ?? 30
  const from = windowStart(shop, query)
  const sold = soldLines(shop).filter(({ order }) => shop.dayOf(order.created_at) >= from)
  const rows = groupBy(sold, ({ item }) => item.product_id)
    .map(([, lines]) => {
      const { units: units_out } = totalsOf(lines)
      return { ...soldProduct(shop, lines), units_out, daily_velocity: Math.round((units_out / days) * 100) / 100 }
    })
    .sort(byMost('units_out'))
  return { rows: limited(rows, query), summary: { units_out: total(rows, 'units_out') } }
}

/** What came in and went out. Transfers stay in the house. */
export function stockMovements(shop: Shop, query: Query) {
  const length = grouping(query)
  // This day itself is excluded below, so the window covers 365 days including today.
  const since = addDays(shop.today(), -365)
  const found = movements(shop).where((one) => one.type !== 'transfer' && shop.dayOf(one.created_at) > since)
  // The sign of a quantity tells its direction: 5 and -3 give 5 in and 3 out, not a net 2. Periods
  // in which nothing moved get no row, unlike in salesTrends.
  const rows = groupBy(found, (one) => shop.dayOf(one.created_at).slice(0, length))
    .map(([period, moved]) => ({
      period,
      in: moved.reduce((units, one) => units + Math.max(0, one.quantity), 0),
      out: moved.reduce((units, one) => units + Math.max(0, -one.quantity), 0),
    }))
    .sort((a, b) => String(a.period).localeCompare(String(b.period)))
  return { rows, summary: { in: total(rows, 'in'), out: total(rows, 'out') } }
}

export function parcelsByCourier(shop: Shop) {
  // A group holds at least one parcel, so the division is possible: 2 of 3 delivered make 67
  // percent. Parcels still under way lower the share.
  const rows = groupBy(consignments(shop).all(), (parcel) => parcel.courier_id).map(([id, parcels]) => {
    const delivered = parcels.filter((parcel) => parcel.status === 'delivered').length
    const rate = Math.round((delivered / parcels.length) * 100)
    return { id, name: couriers(shop).get(id)?.name, parcels: parcels.length, delivered, delivered_rate: rate }
  })
  return { rows, summary: { parcels: total(rows, 'parcels') } }
}

export function parcelStatus(shop: Shop) {
  const rows = groupBy(consignments(shop).all(), (parcel) => parcel.status).map(([status, parcels]) => ({
    status: CONSIGNMENT_STATUS_LABEL[status as keyof typeof CONSIGNMENT_STATUS_LABEL],
    parcels: parcels.length,
  }))
  return { rows, summary: { parcels: total(rows, 'parcels') } }
}

export function profitAndLoss(shop: Shop, query: Query) {
  // query.text is handed over without its object, so it must work without "this".
  const [from, to] = ['from', 'to'].map(query.text)
  const posted = postedIn(shop, from, to)
  // Expenses change their sign, so that the amounts of the rows can be read as parts of the net:
  // income of 500 and an expense of 300 show as 500 and -300.
  const rows = resultByCategory(shop, posted).map(({ kind, category, amount }) => ({
    category,
    kind: titleize(kind),
    amount: money(kind === 'income' ? amount : -amount),
  }))
  return { rows, summary: { net: money(resultOf(posted).net), vat: money(vatIn(shop, from, to)) } }
}
