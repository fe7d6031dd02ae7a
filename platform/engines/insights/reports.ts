/*
 * Lists the reports with their wording, columns, filters, chart and needed right, and ties each to
 * the function that computes it. The link between the two is by key alone: a column, chart axis or
 * series names a field of the computed rows, and a summary entry names a field of the computed
 * summary. Renaming a key in report-figures therefore means renaming it here as well. Columns used
 * by several reports are shared constants, and salesBy builds the compute functions of the two
 * reports that differ only in how orders are grouped.
 */
import type { ReportColumn, ReportColumnType, ReportData, ReportDefinition } from '@/data/insights/reports'
import { ORDER_STATUSES } from '@/data/orders/order-status'
import { orderSourceLabel, titleize } from '@/data/orders/order-wording'
import type { Query } from '../../core/query'
import type { Shop } from '../../core/world'
import {
  fastMoving,
  lowStock,
  orderStatus,
  parcelStatus,
  parcelsByCourier,
  profitAndLoss,
  salesBy,
  salesByProduct,
  salesTrends,
  stockMovements,
  stockSummary,
  topCustomers,
} from './report-figures'

/**
 * One type for a table column and for a figure of the summary, so that a constant such as REVENUE
 * can serve as both.
 */
export interface Figure extends ReportColumn {
  /** What the shop has paid for its goods could be reckoned from it: not everybody may know that. */
  tellsCosts?: boolean
}

/**
 * Adds to the plain definition what is needed to answer for a report: who may see it, which
 * figures reveal costs, and how it is reckoned.
 */
export interface Report extends ReportDefinition {
  /**
   * Narrowed to Figure, so that a column can carry the mark tellsCosts.
   */
  columns: Figure[]
  /**
   * A plain string is just the key of a summary value. A Figure also brings a label, a type and,
   * where needed, the mark tellsCosts, as for amounts of money.
   */
  summary: (string | Figure)[]
  /** The right that its records need. */
  right: string
  /**
   * Yields only rows and summary. Functions that need no filter, such as orderStatus, may leave
   * out the query parameter and still fit.
   */
  compute: (shop: Shop, query: Query) => Pick<ReportData, 'rows' | 'summary'>
}

/**
 * Counts are the usual case, so the type is a number unless told. What stands in "more" is spread
 * last and would win over the other arguments.
 */
const column = (key: string, label: string, type: ReportColumnType = 'number', more: Partial<Figure> = {}): Figure => ({
  key,
  label,
  type,
  ...more,
})

/**
 * The keys must be the very words that lowStock writes as the status of a row, since they link a
 * value to its badge.
 */
const STOCK_STATUS = column('status', 'Status', 'badge', {
  map: {
    out_of_stock: { label: 'Out of stock', variant: 'destructive' },
    low_stock: { label: 'Low stock', variant: 'warning' },
    in_stock: { label: 'In stock', variant: 'success' },
  },
})

/**
 * Built from the same list of statuses by which orderStatus counts, so a new status gets its badge
 * here without a change.
 */
const ORDER_STATUS = Object.fromEntries(
  ORDER_STATUSES.map((status) => [status, { label: titleize(status), variant: 'outline' }]),
)

// A column also serves as the figure above it, so that both go by one name.
const REVENUE = column('revenue', 'Sales value', 'currency')
/** Of single products: before what is taken off a whole order, and without its delivery. */
const GOODS_VALUE = column('revenue', 'Goods value', 'currency')
/**
 * Marked because the cost follows from it: a sales value of 100 with a profit of 40 means that the
 * goods cost 60.
 */
const PROFIT = column('profit', 'Gross profit', 'currency', { tellsCosts: true })
/**
 * Serves as column and as summary figure, so stockSummary has to give on_hand in its rows and in
 * its summary.
 */
const ON_HAND = column('on_hand', 'On hand', 'number', { suffix: 'units' })
/**
 * The key units_out is also the one by which fastMoving sorts its rows.
 */
const UNITS_OUT = column('units_out', 'Units sold')
/**
 * Tells the cost outright, and so carries the same mark as the profit.
 */
const COST = column('cost', 'Product cost', 'currency', { tellsCosts: true })
/**
 * Next to the units on hand it gives away the price of a unit: 10 units worth 500 cost 50 each.
 */
const STOCK_VALUE = column('value', 'Value at cost', 'currency', { tellsCosts: true })
/**
 * Used as a column only. The summaries name the plain key "orders" instead, which must therefore
 * exist there too.
 */
const ORDERS = column('orders', 'Orders')
/**
 * For rows about products. Other reports also use the key "name", but make their own column
 * because the label differs.
 */
const NAME = column('name', 'Product', 'entity')

/** Every report there is. */
export const REPORTS: Report[] = [
  {
    slug: 'sales-trends',
    label: 'Sales over time',
    description: 'Orders, sales value and profit by day, month or year, without what was cancelled or refunded.',
    category: 'sales',
    right: 'sales.view',
    columns: [column('period', 'Period', 'text'), ORDERS, REVENUE, COST, PROFIT],
    summary: ['orders', REVENUE, column('average_order_value', 'Average order', 'currency'), PROFIT],
    chart: { type: 'line', x: 'period', series: ['revenue', 'profit'] },
    filters: ['group_by', 'date_range'],
    compute: salesTrends,
  },
  {
    slug: 'sales-by-product',
    label: 'Sales by product',
    description: 'Units, value and profit of each product that you sold.',
    category: 'sales',
    right: 'sales.view',
    columns: [NAME, column('units', 'Units'), GOODS_VALUE, PROFIT],
    summary: ['units', GOODS_VALUE],
    filters: ['date_range'],
    compute: salesByProduct,
  },
  {
    slug: 'order-status',
    label: 'Orders by status',
    description: 'How many orders wait, are under way, done or cancelled.',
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
    description: 'Who buys most from you, and when each of them last did.',
    category: 'customers',
    right: 'customers.view',
    columns: [column('name', 'Customer', 'entity'), ORDERS, REVENUE, column('last_order_at', 'Last order', 'date')],
    summary: ['customers', REVENUE],
    filters: ['date_range'],
    compute: topCustomers,
  },
  {
    slug: 'inventory-stock-summary',
    label: 'Stock summary',
    description: 'What lies in your warehouses, and what it cost you.',
    category: 'inventory',
    right: 'inventory.view',
    columns: [NAME, ON_HAND, STOCK_VALUE],
    summary: [ON_HAND, STOCK_VALUE],
    filters: ['warehouse_id'],
    compute: stockSummary,
  },
  {
    slug: 'inventory-low-stock',
    label: 'Low stock',
    description: 'What runs low or has run out, so that you can reorder in time.',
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
    description: 'What leaves your shelves fastest, in units a day.',
    category: 'inventory',
    right: 'inventory.view',
    columns: [NAME, UNITS_OUT, column('daily_velocity', 'Per day')],
    summary: [UNITS_OUT],
    filters: ['window_days'],
    compute: fastMoving,
  },
  {
    slug: 'inventory-movements',
    label: 'Stock movements',
    description: 'Units that came in and went out, by day, month or year.',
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
    description: 'Which channels bring your orders, and how much they buy, without what was cancelled or refunded.',
    category: 'channel',
    right: 'sales.view',
    columns: [column('channel', 'Channel', 'text'), ORDERS, REVENUE],
    summary: ['orders', REVENUE],
    chart: { type: 'donut', x: 'channel', series: ['orders'] },
    filters: ['date_range'],
    compute: salesBy('channel', ({ channel, source }) => channel ?? source ?? 'other', orderSourceLabel),
  },
  {
    slug: 'delivery-couriers',
    label: 'Couriers compared',
    description: 'How many parcels each courier took, and how many arrived.',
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
    description: 'Where your parcels are right now.',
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
    description:
      'What you earned and spent, by category, and what is left. What comes back or is cancelled counts on that day; the sales figures take it off the day of its order.',
    category: 'financial',
    right: 'accounting.view',
    columns: [
      column('category', 'Category', 'text'),
      column('kind', 'Kind', 'text'),
      column('amount', 'Amount', 'currency'),
    ],
    summary: [column('net', 'Net income', 'currency'), column('vat', 'VAT in the income', 'currency')],
    filters: ['date_range'],
    compute: profitAndLoss,
  },
  {
    slug: 'staff-sales',
    label: 'Sales by employee',
    description: 'What each employee sold, in orders and money.',
    category: 'team',
    right: 'staff.view',
    columns: [column('employee', 'Employee', 'text'), ORDERS, REVENUE],
    summary: ['orders', REVENUE],
    filters: ['date_range'],
    compute: salesBy(
      'employee',
      ({ credited_to_id, placed_by_id }) => credited_to_id ?? placed_by_id,
      (id, shop) => shop.world.users.get(id)?.name ?? 'Online',
    ),
  },
]
