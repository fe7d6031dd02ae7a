/*
 * Turns the shop's records into report tables, each with rows and a summary, and lists them in
 * REPORTS with their columns, filters and the right they need. Reports on sales value start from
 * soldLines, keep the asked dates and group the lines or their orders; those on stock, parcels and
 * the books read their own records. The keys in a report's columns, summary and chart name fields
 * that its compute function returns, so both have to change together. The functions keep nothing
 * between calls.
 */
import { ORDER_STATUSES } from '@/data/order-status'
import { CONSIGNMENT_STATUS_LABEL, orderSourceLabel, titleize } from '@/data/order-wording'
import type { ReportColumn, ReportColumnType, ReportData, ReportDefinition, ReportRow } from '@/data/reports'
import { addDays } from '../core/clock'
import { cents, money, sum } from '../core/money'
import { type Query, within } from '../core/query'
import type { Shop } from '../core/world'
import { bookedEntries, categoryNamed } from './book-figures'
import { customers } from './customer-records'
import { consignments, couriers } from './delivery-records'
import { orders } from './order-records'
import { type SoldLine, soldLines, totalsOf } from './product-sales'
import { type StockLine, stockLines, stockValue, unitsOf } from './stock-figures'
import { movements, products } from './stock-records'

export interface Report extends ReportDefinition {
  /** The right that its records need. */
  right: string
  /**
   * Reads the filters from the query itself and falls back to a default where one is absent. A
   * report without filters may leave the query out of its parameters.
   */
  compute: (shop: Shop, query: Query) => Pick<ReportData, 'rows' | 'summary'>
}

/**
 * What is passed in more is spread last, so it adds to the first three fields and would win over
 * them.
 */
const column = (key: string, label: string, type: ReportColumnType = 'number', more = {}): ReportColumn => ({
  key,
  label,
  type,
  ...more,
})

/** The rows in groups, in the order of each group's first row. */
export function groups<Row, Key>(rows: Row[], keyOf: (row: Row) => Key) {
  // A Map keeps its keys in the order they were first set, and rows keep their order within a
  // group; callers rely on both. A group has at least one row, so reading its first is sound. Keys
  // are compared by identity when they are objects, and null forms a group of its own. keyOf runs
  // twice per row and must give the same key both times.
  const found = new Map<Key, Row[]>()
  for (const row of rows) found.set(keyOf(row), [...(found.get(keyOf(row)) ?? []), row])
  return [...found]
}

/**
 * Number makes amounts held as text compare by size: as text, 900 would come before 1000. Rows
 * that are equal keep the order they had.
 */
const byMost =
  (key: string) =>
  (a: ReportRow, b: ReportRow): number =>
    Number(b[key]) - Number(a[key])

/**
 * Adds up finished rows instead of going back to the records, so that a summary agrees with its
 * column. Call it on the full list, before limited shortens it.
 */
const total = (rows: ReportRow[], key: string) => sum(rows.map((row) => row[key]))

/**
 * Without a limit all rows stay. It has to come after sorting, since it keeps the first ones.
 */
const limited = <Row>(rows: Row[], query: Query) => rows.slice(0, query.number('limit') ?? rows.length)

/**
 * How many characters of a day such as 2024-03-15 name its period: 10 keep the day, 7 give 2024-03
 * and 4 give 2024.
 */
const PERIOD_LENGTH = { day: 10, month: 7, year: 4 } as const

/**
 * Months are the default. A word that is not in the table gives undefined, and slice then keeps
 * the whole text, which groups by day.
 */
const grouping = (query: Query) => PERIOD_LENGTH[(query.text('group_by') ?? 'month') as keyof typeof PERIOD_LENGTH]

/** The first day of the window that a report looks back on. */
const windowStart = (shop: Shop, query: Query) => addDays(shop.today(), 1 - (query.number('window_days') ?? 30))

/**
 * An order belongs to the day it was created, in the shop's own calendar. Cancelled and refunded
 * orders are already gone from soldLines, and its order, the latest first, is kept.
 */
const soldIn = (shop: Shop, query: Query) =>
  soldLines(shop).filter(({ order }) => within(shop.dayOf(order.created_at), query.text('from'), query.text('to')))

/** Orders that are sales, each once. */
const salesIn = (shop: Shop, query: Query) => [...new Set(soldIn(shop, query).map(({ order }) => order))]

/**
 * Costs only the units that were not returned, at the cost stored on the order's item. With 3
 * sold, 1 back and a cost of 40 each, it comes to 80.
 */
const costOf = (lines: SoldLine[]) => sum(lines.map(({ item, units }) => cents(item.cost) * units))

/**
 * Works with two measures of sales. Revenue adds the totals of whole orders, while merchandise
 * adds item prices times the units kept. Profit is merchandise less cost, so it can't be derived
 * from the revenue column.
 */
function salesTrends(shop: Shop, query: Query) {
  const length = grouping(query)
  const rows = groups(soldIn(shop, query), ({ order }) => shop.dayOf(order.created_at).slice(0, length))
    .map(([period, lines]) => {
      // An order gives one line per item, so it is reduced to one entry before its total is added.
      // An order of 100 with three items would otherwise count as 300. The Set works because the
      // lines of an order share the same object.
      const sold = [...new Set(lines.map(({ order }) => order))]
      const merchandise = totalsOf(lines).revenue
      const cost = costOf(lines)
      return {
        period,
        orders: sold.length,
        revenue: money(sum(sold.map((order) => order.total))),
        merchandise: money(merchandise),
        paid: money(sum(sold.flatMap((order) => order.payments).map((payment) => payment.amount))),
        cost: money(cost),
        profit: money(merchandise - cost),
      }
    })
    .sort((a, b) => String(a.period).localeCompare(String(b.period)))
  // Count and revenue are taken over all periods, so the average weighs each order alike: 1 order
  // of 100 in one month and 3 worth 60 together in the next give 160 / 4 = 40, not the mean of 100
  // and 20. Without orders it is 0, which avoids a division by zero.
  const count = total(rows, 'orders')
  const revenue = total(rows, 'revenue')
  const summary = {
    orders: count,
    revenue: money(revenue),
    average_order_value: money(count ? revenue / count : 0),
    cost: money(total(rows, 'cost')),
    profit: money(total(rows, 'profit')),
  }
  return { rows, summary }
}

function salesByProduct(shop: Shop, query: Query) {
  const rows = groups(soldIn(shop, query), ({ item }) => item.product_id)
    .map(([product_id, lines]) => {
      const { units, revenue } = totalsOf(lines)
      // The product's present name and sku are used. If the product can't be found, those stored
      // on its most recently sold item stand in, as lines come the latest first.
      const { name, sku } = products(shop).get(product_id) ?? lines[0].item
      return { product_id, name, sku, units, revenue: money(revenue), profit: money(revenue - costOf(lines)) }
    })
    .sort(byMost('revenue'))
  // The summary covers every product sold, also those that the limit cuts from the rows.
  return {
    rows: limited(rows, query),
    summary: { units: total(rows, 'units'), revenue: money(total(rows, 'revenue')) },
  }
}

function orderStatus(shop: Shop) {
  // Only deleted orders are left out. Drafts, cancelled and refunded orders count here, unlike in
  // the sales reports, so the numbers of orders need not match.
  const counted = orders(shop).where((order) => !order.archived_at)
  const rows = groups(counted, (order) => order.status).map(([status, found]) => ({ status, orders: found.length }))
  return { rows, summary: { orders: counted.length } }
}

function topCustomers(shop: Shop, query: Query) {
  // Orders without a customer are dropped first, or they would together form one nameless buyer at
  // the top. Sales still come the latest first, which is why the first of a customer's orders
  // gives last_order_at.
  const known = salesIn(shop, query).filter((order) => order.customer_id !== null)
  const rows = groups(known, (order) => order.customer_id)
    .map(([id, theirs]) => ({
      id,
      name: customers(shop).get(id)?.name,
      orders: theirs.length,
      revenue: money(sum(theirs.map((order) => order.total))),
      last_order_at: theirs[0].created_at,
    }))
    .sort(byMost('revenue'))
  return { rows: limited(rows, query), summary: { customers: rows.length, revenue: money(total(rows, 'revenue')) } }
}

/**
 * Builds a compute function that groups sales by a text taken from the order. The key becomes the
 * name of the row's field and must equal the key of the report's column. Orders whose text is the
 * same share a row, so two sources with one label are added together.
 */
function salesBy(key: string, keyOf: (order: SoldLine['order'], shop: Shop) => string) {
  return (shop: Shop, query: Query) => {
    const rows = groups(salesIn(shop, query), (order) => keyOf(order, shop))
      .map(([name, sold]) => ({
        [key]: name,
        orders: sold.length,
        revenue: money(sum(sold.map((order) => order.total))),
      }))
      .sort(byMost('revenue'))
    return { rows, summary: { orders: total(rows, 'orders'), revenue: money(total(rows, 'revenue')) } }
  }
}

/**
 * Out of stock is asked first and wins where a line is marked as both.
 */
const stockStatus = ({ isOut, isLow }: StockLine) => (isOut ? 'out_of_stock' : isLow ? 'low_stock' : 'in_stock')

const linesIn = (shop: Shop, query: Query) => {
  // No warehouse, or 0, means all of them.
  const wanted = query.number('warehouse_id')
  return stockLines(shop, (row) => !wanted || row.warehouse_id === wanted)
}

const STOCK_STATUS = column('status', 'Status', 'badge', {
  map: {
    out_of_stock: { label: 'Out of stock', variant: 'destructive' },
    low_stock: { label: 'Low stock', variant: 'warning' },
    in_stock: { label: 'In stock', variant: 'success' },
  },
})

function lowStock(shop: Shop, query: Query) {
  // Lines that are out are included unless the query says 0.
  const withOut = query.text('include_out_of_stock') !== '0'
  const rows = linesIn(shop, query)
    .filter(({ isLow, isOut }) => isLow || (withOut && isOut))
    .map((line) => {
      // Available is what is on hand less what is reserved: 12 with 9 reserved leaves 3. The limit
      // is taken from the stock row, then the variant, then the product, and is 10 if none sets
      // one. A limit of 0 counts as set, because only null and undefined fall through.
      const { row, product, variant } = line
      return {
        product_id: product.id,
        product_variant_id: row.product_variant_id,
        sku: variant?.sku ?? product.sku,
        name: variant ? `${product.name} (${variant.name})` : product.name,
        status: stockStatus(line),
        available: row.quantity - row.reserved,
        threshold: row.threshold ?? variant?.low_stock_threshold ?? product.low_stock_threshold ?? 10,
      }
    })
    .sort((a, b) => a.available - b.available)
  // The filter let through only lines that are low or out, so whatever isn't out is low: of 7 rows
  // with 2 out, 5 are low. Both are counted before the limit applies.
  const out = rows.filter((row) => row.status === 'out_of_stock').length
  return { rows: limited(rows, query), summary: { low_stock: rows.length - out, out_of_stock: out } }
}

function stockSummary(shop: Shop, query: Query) {
  // Rows for variants and warehouses of one product are merged here, so its name and sku can be
  // read from any of its lines.
  const rows = groups(linesIn(shop, query), ({ product }) => product.id).map(([product_id, lines]) => ({
    product_id,
    name: lines[0].product.name,
    sku: lines[0].product.sku,
    on_hand: unitsOf(lines),
    value: money(stockValue(lines)),
  }))
  return { rows, summary: { on_hand: total(rows, 'on_hand'), value: money(total(rows, 'value')) } }
}

function fastMoving(shop: Shop, query: Query) {
  // The same default of 30 stands in windowStart; the two must agree, or the units of one span
  // would be divided by the days of another.
  const days = query.number('window_days') ?? 30
  // Today counts as a day of the window, so 30 days begin 29 days ago. Days are compared as text,
  // which works as long as they are written year first.
  const from = windowStart(shop, query)
  const sold = soldLines(shop).filter(({ order }) => shop.dayOf(order.created_at) >= from)
  const rows = groups(sold, ({ item }) => item.product_id)
    .map(([product_id, lines]) => {
      const { units: units_out } = totalsOf(lines)
      const { name, sku } = products(shop).get(product_id) ?? lines[0].item
      // Rounded to two decimals by way of hundredths: 10 units in 30 days are 0.333, then 33.3,
      // then 33, and so 0.33 a day.
      return { product_id, sku, name, units_out, daily_velocity: Math.round((units_out / days) * 100) / 100 }
    })
    .sort(byMost('units_out'))
  return { rows: limited(rows, query), summary: { units_out: total(rows, 'units_out') } }
}

function stockMovements(shop: Shop, query: Query) {
  const length = grouping(query)
  // The day 365 days ago is itself left out, which leaves 365 days with today. The oldest month or
  // year may therefore be shown only in part.
  const since = addDays(shop.today(), -365)
  const found = movements(shop).where((one) => shop.dayOf(one.created_at) > since)
  // The sign of a movement tells its direction: +5 adds 5 to in and -3 adds 3 to out. The two are
  // kept apart, so that goods coming and going don't cancel each other out.
  const rows = groups(found, (one) => shop.dayOf(one.created_at).slice(0, length))
    .map(([period, moved]) => ({
      period,
      in: moved.reduce((units, one) => units + Math.max(0, one.quantity), 0),
      out: moved.reduce((units, one) => units + Math.max(0, -one.quantity), 0),
    }))
    .sort((a, b) => String(a.period).localeCompare(String(b.period)))
  return { rows, summary: { in: total(rows, 'in'), out: total(rows, 'out') } }
}

function parcelsByCourier(shop: Shop) {
  const rows = groups(consignments(shop).all(), (parcel) => parcel.courier_id).map(([id, parcels]) => {
    const delivered = parcels.filter((parcel) => parcel.status === 'delivered').length
    // A courier appears only with at least one parcel, so the division is never by zero. The share
    // is a whole percent of all parcels, those still under way included: 2 of 3 give 67.
    const rate = Math.round((delivered / parcels.length) * 100)
    return { id, name: couriers(shop).get(id)?.name, parcels: parcels.length, delivered, delivered_rate: rate }
  })
  return { rows, summary: { parcels: total(rows, 'parcels') } }
}

function parcelStatus(shop: Shop) {
  // Grouped by the stored status and turned into its label only afterwards.
  const rows = groups(consignments(shop).all(), (parcel) => parcel.status).map(([status, parcels]) => ({
    status: CONSIGNMENT_STATUS_LABEL[status as keyof typeof CONSIGNMENT_STATUS_LABEL],
    parcels: parcels.length,
  }))
  return { rows, summary: { parcels: total(rows, 'parcels') } }
}

function profitAndLoss(shop: Shop, query: Query) {
  // Income comes before expenses, and a category is grouped within its kind. Expenses are turned
  // negative, so that adding up all rows gives the net: 500 earned and 300 spent are 500 and -300,
  // which leaves 200.
  const rows = (['income', 'expense'] as const).flatMap((kind) => {
    const found = bookedEntries(shop, kind).filter(({ entry }) =>
      within(entry.date, query.text('from'), query.text('to')),
    )
    return groups(found, ({ entry }) => entry.category_id).map(([id, entries]) => ({
      category: categoryNamed(shop, Number(id))?.name,
      kind: titleize(kind),
      amount: money(sum(entries.map((one) => (kind === 'income' ? one.total : -one.total)))),
    }))
  })
  return { rows, summary: { net: money(total(rows, 'amount')) } }
}

/**
 * Gives each order status its badge, built from the list of statuses so that a new one gets a
 * label without a change here.
 */
const ORDER_STATUS = Object.fromEntries(
  ORDER_STATUSES.map((status) => [status, { label: titleize(status), variant: 'outline' }]),
)

/**
 * These columns are shared, so a report that uses one must return a field with that very key.
 */
const REVENUE = column('revenue', 'Sales value', 'currency')
const ORDERS = column('orders', 'Orders')
const NAME = column('name', 'Product', 'entity')
/**
 * Makes a summary entry in currency for each key, with the label drawn from the key's words.
 * Counts are listed as plain keys beside them.
 */
const MONEY_SUMMARY = (...keys: string[]) =>
  keys.map((key) => ({ key, label: titleize(key.replaceAll('_', ' ')), type: 'currency' as const }))

/** Every report there is. */
export const REPORTS: Report[] = [
  {
    slug: 'sales-trends',
    label: 'Sales over time',
    description: 'Orders, sales value and profit by day, month or year.',
    category: 'sales',
    right: 'sales.view',
    columns: [
      column('period', 'Period', 'text'),
      ORDERS,
      REVENUE,
      column('cost', 'Product cost', 'currency'),
      column('profit', 'Gross profit', 'currency'),
    ],
    summary: ['orders', ...MONEY_SUMMARY('revenue', 'average_order_value', 'profit')],
    chart: { type: 'line', x: 'period', series: ['revenue', 'profit'] },
    filters: ['group_by', 'date_range'],
    compute: salesTrends,
  },
  {
    slug: 'sales-by-product',
    label: 'Sales by product',
    category: 'sales',
    right: 'sales.view',
    columns: [NAME, column('units', 'Units'), REVENUE, column('profit', 'Gross profit', 'currency')],
    summary: ['units', ...MONEY_SUMMARY('revenue')],
    filters: ['date_range'],
    compute: salesByProduct,
  },
  {
    slug: 'order-status',
    label: 'Orders by status',
    category: 'sales',
    right: 'sales.view',
    columns: [column('status', 'Status', 'badge', { map: ORDER_STATUS }), ORDERS],
    summary: ['orders'],
    chart: { type: 'donut', x: 'status', series: ['orders'] },
    compute: orderStatus,
  },
  {
    slug: 'top-customers',
    label: 'Best customers',
    category: 'customers',
    right: 'customers.view',
    columns: [column('name', 'Customer', 'entity'), ORDERS, REVENUE, column('last_order_at', 'Last order', 'date')],
    summary: ['customers', ...MONEY_SUMMARY('revenue')],
    filters: ['date_range'],
    compute: topCustomers,
  },
  {
    slug: 'inventory-stock-summary',
    label: 'Stock summary',
    category: 'inventory',
    right: 'inventory.view',
    columns: [
      NAME,
      column('on_hand', 'On hand', 'number', { suffix: 'units' }),
      column('value', 'Value at cost', 'currency'),
    ],
    summary: ['on_hand', ...MONEY_SUMMARY('value')],
    filters: ['warehouse_id'],
    compute: stockSummary,
  },
  {
    slug: 'inventory-low-stock',
    label: 'Low stock',
    category: 'inventory',
    right: 'inventory.view',
    columns: [NAME, STOCK_STATUS, column('available', 'Available'), column('threshold', 'Limit')],
    summary: ['low_stock', 'out_of_stock'],
    filters: ['warehouse_id'],
    compute: lowStock,
  },
  {
    slug: 'inventory-fast-moving',
    label: 'Fast movers',
    category: 'inventory',
    right: 'inventory.view',
    columns: [NAME, column('units_out', 'Units sold'), column('daily_velocity', 'Per day')],
    summary: ['units_out'],
    filters: ['window_days'],
    compute: fastMoving,
  },
  {
    slug: 'inventory-movements',
    label: 'Stock movements',
    category: 'inventory',
    right: 'inventory.view',
    columns: [column('period', 'Period', 'text'), column('in', 'In'), column('out', 'Out')],
    summary: ['in', 'out'],
    chart: { type: 'bar', x: 'period', series: ['in', 'out'] },
    filters: ['group_by'],
    compute: stockMovements,
  },
  {
    slug: 'orders-by-channel',
    label: 'Orders by channel',
    category: 'channel',
    right: 'sales.view',
    columns: [column('channel', 'Channel', 'text'), ORDERS, REVENUE],
    summary: ['orders', ...MONEY_SUMMARY('revenue')],
    chart: { type: 'donut', x: 'channel', series: ['orders'] },
    filters: ['date_range'],
    compute: salesBy('channel', ({ channel, source }) => orderSourceLabel(channel ?? source ?? 'other')),
  },
  {
    slug: 'delivery-couriers',
    label: 'Couriers compared',
    category: 'delivery',
    right: 'delivery.view',
    columns: [
      column('name', 'Courier', 'text'),
      column('parcels', 'Parcels'),
      column('delivered', 'Delivered'),
      column('delivered_rate', 'Delivered share', 'percent'),
    ],
    summary: ['parcels'],
    compute: parcelsByCourier,
  },
  {
    slug: 'delivery-status',
    label: 'Parcels by status',
    category: 'delivery',
    right: 'delivery.view',
    columns: [column('status', 'Status', 'text'), column('parcels', 'Parcels')],
    summary: ['parcels'],
    chart: { type: 'donut', x: 'status', series: ['parcels'] },
    compute: parcelStatus,
  },
  {
    slug: 'financial-profit-and-loss',
    label: 'Profit and loss',
    category: 'financial',
    right: 'accounting.view',
    columns: [
      column('category', 'Category', 'text'),
      column('kind', 'Kind', 'text'),
      column('amount', 'Amount', 'currency'),
    ],
    summary: MONEY_SUMMARY('net'),
    filters: ['date_range'],
    compute: profitAndLoss,
  },
  {
    slug: 'staff-sales',
    label: 'Sales by employee',
    category: 'team',
    right: 'staff.view',
    columns: [column('employee', 'Employee', 'text'), ORDERS, REVENUE],
    summary: ['orders', ...MONEY_SUMMARY('revenue')],
    filters: ['date_range'],
    compute: salesBy(
      'employee',
      ({ credited_to_id, placed_by_id }, shop) =>
        shop.world.users.get(credited_to_id ?? placed_by_id)?.name ?? 'Online',
    ),
  },
]
