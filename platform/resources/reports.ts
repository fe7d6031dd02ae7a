/*
 * Answers the requests for reports, the dashboard and the counts beside the navigation. A report
 * is an entry of REPORTS: its compute makes rows and a summary from the shop and the query, while
 * its columns, summary and chart describe how to show them. Definitions and figures pass through
 * the same list of cost columns, so that a user without the right to see costs gets neither. Some
 * routes refuse through need, while the dashboard and the navigation counts answer with less. The
 * module keeps no state of its own.
 */
import type { HomeDashboard } from '@/data/insights/home'
import type { NavCounts, ReportData, ReportDefinition } from '@/data/insights/reports'
import type { Call } from '../core/call'
import { withoutCosts } from '../core/costs'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { money, sum } from '../core/money'
import { latestFirst, Query } from '../core/query'
import { notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { postedIn, resultOf } from '../engines/books/book-figures'
import { chargesVat, vatIn } from '../engines/books/vat'
import { soldLines } from '../engines/catalogue/product-sales'
import { salesByProduct } from '../engines/insights/report-figures'
import { type Figure, REPORTS, type Report } from '../engines/insights/reports'
import { linesByProduct, shortages, stockLines, unitsOf, verdictOn } from '../engines/inventory/stock-figures'
import { buyerOf } from '../engines/orders/order-answers'
import { storefrontOf } from '../engines/storefront/storefront-address'
import { pendingClaims } from '../records/claims'
import { customers } from '../records/customers'
import { currentParcels } from '../records/delivery'
import { worthOf } from '../records/order-worth'
import { isLost, listedOrders, type OrderRecord, orders, placedOrders } from '../records/orders'
import { settings } from '../records/settings'
import { isForSale, products } from '../records/stock'

/**
 * Parcel states that still ask something of the shop. A failed hand-over is among them, so it
 * stays in the count until a newer parcel takes its place.
 */
const WAITING_PARCELS = ['claimed', 'pending', 'on_hold', 'dispatch_failed']

/** Products that run low or have run out. */
function shortProducts(shop: Shop) {
  // The lookup is built once, before the loop, and then asked for each product.
  const linesOf = linesByProduct(shop)
  return products(shop).where((product) => {
    if (!isForSale(product)) return false
    const { is_low_stock, is_out_of_stock } = verdictOn(product, linesOf(product))
    return is_low_stock || is_out_of_stock
  })
}

/** What waits for the user; nothing does where he may not look. */
function navCounts({ shop, can }: Call): NavCounts {
  const waiting = placedOrders(shop).filter((order) => order.status === 'pending' || order.status === 'processing')
  const parcels = currentParcels(shop).filter(({ status, order_id }) => {
    // A parcel whose order is not found, or is lost, is not counted, whatever its own status says.
    const order = orders(shop).get(order_id)
    return WAITING_PARCELS.includes(status) && order && !isLost(order)
  })
  // A missing right gives 0 instead of a refusal, so one forbidden area doesn't cost the user the
  // other counts.
  return {
    orders: can('sales.view') ? waiting.length : 0,
    shipments: can('delivery.view') ? parcels.length : 0,
    manual_claims: can('accounting.payments.view') ? pendingClaims(shop).length : 0,
    products: can('catalog.view') ? shortProducts(shop).length : 0,
  }
}

/**
 * There is one sold line per item, so an order with three items turns up three times. The Set
 * keeps it once, which relies on the lines sharing the same order object.
 */
const sales = (shop: Shop) => [...new Set(soldLines(shop).map(({ order }) => order))]

const worthOfAll = (orders: OrderRecord[]) => money(sum(orders.map(worthOf)))

/**
 * Draws on two lists: counts of orders come from the listed orders, sums of money from the orders
 * with sold lines. An order can therefore count in orders_total without adding to
 * sales_value_total.
 */
function home(call: Call): HomeDashboard {
  const { shop, can } = call
  // The latest five are later cut from the front of this list, so it has to be sorted first.
  const listed = listedOrders(shop).sort(latestFirst)
  const countOf = (status: string) => listed.filter((order) => order.status === status).length
  const today = (order: { created_at: string }) => shop.dayOf(order.created_at) === shop.today()
  // The empty query sets no filter. The rows are put in order of units sold, not of revenue,
  // before the first five are taken.
  const best = salesByProduct(shop, new Query(new URLSearchParams())).rows.sort((a, b) => b.units - a.units)
  const result = resultOf(postedIn(shop))
  // The channel goes before the source: an order without a channel but with the source 'pos'
  // counts under 'pos', and one with neither under 'other'.
  const sources = groupBy(sales(shop), ({ channel, source }) => channel ?? source ?? 'other')
  // Spreading false adds nothing, so without the accounting right the income, expense and VAT
  // totals are absent rather than zero.
  return {
    orders_today: listed.filter(today).length,
    orders_total: listed.length,
    sales_value_today: worthOfAll(sales(shop).filter(today)),
    sales_value_total: worthOfAll(sales(shop)),
    customers_total: customers(shop).all().length,
    pending_orders: countOf('pending'),
    processing_orders: countOf('processing'),
    completed_orders: countOf('completed'),
    cancelled_orders: countOf('cancelled'),
    low_stock_count: shortages(stockLines(shop)).filter(({ isLow }) => isLow).length,
    pending_payment_approvals: pendingClaims(shop).length,
    // What the shop earns belongs to the books.
    ...(can('accounting.view') && {
      income_total: money(result.income),
      expense_total: money(result.expense),
      vat_total: money(vatIn(shop)),
    }),
    store_slug: settings(shop).slug,
    storefront_url: storefrontOf(shop),
    recent_orders: listed.slice(0, 5).map((order) => {
      const { id, order_number, total, status, created_at } = order
      return { id, order_number, total, status, customer: buyerOf(shop, order), created_at }
    }),
    // All of them: each is shown with its share of the whole.
    top_sources: sources.map(([source, sold]) => ({ source, orders: sold.length })).sort((a, b) => b.orders - a.orders),
    bestsellers: best
      .slice(0, 5)
      .map(({ product_id, name, units, revenue }) => ({ product_id, name, units_sold: units, revenue })),
  }
}

/**
 * An unknown slug ends in a not-found refusal here, so callers can use the report without checking
 * it.
 */
function reportOf(slug: string): Report {
  const report = REPORTS.find((one) => one.slug === slug)
  if (!report) throw notFound('This report')
  return report
}

/**
 * Only columns are looked at. Summary figures and chart series are matched by key, so they are
 * hidden together with the column whose key they share.
 */
const tellingCosts = ({ columns }: Report) => columns.filter(({ tellsCosts }) => tellsCosts).map(({ key }) => key)

/** What a report shows, without VAT where none is charged, and without the figures that this user would not get. */
function definitionFor({ shop, can }: Call, report: Report): ReportDefinition {
  // The right and the compute function are taken out because they serve the server alone. What is
  // left in about goes to the client as it is.
  const { right: _, compute: __, columns, summary, chart, ...about } = report
  const hidden = [
    ...(chargesVat(shop) ? [] : ['vat']),
    ...(can('catalog.products.cost_price.view') ? [] : tellingCosts(report)),
  ]
  // Summary entries are either a bare key or a figure with a key, and series are bare keys, so one
  // test serves columns, summary and chart.
  const isTold = (figure: string | Figure) => !hidden.includes(typeof figure === 'string' ? figure : figure.key)
  const plain = ({ tellsCosts: _, ...figure }: Figure) => figure
  return {
    ...about,
    columns: columns.filter(isTold).map(plain),
    summary: summary.filter(isTold).map((figure) => (typeof figure === 'string' ? figure : plain(figure))),
    chart: chart && { ...chart, series: chart.series.filter(isTold) },
  }
}

/**
 * The order of steps matters: the right is checked before anything is computed, costs are removed
 * from the result, and the chart is built from the rows that remain. Built earlier, its series
 * could carry the costs that the rows no longer show.
 */
function answer(call: Call): { data: ReportData } {
  const { shop, params, query, need } = call
  const report = reportOf(params.slug)
  const { right, chart, compute } = report
  need(right)
  const { rows, summary } = withoutCosts(call, compute(shop, query), tellingCosts(report))
  // The first row stands for all of them, so rows must share the same keys. Without rows no key
  // can be checked, and each series stays with an empty list.
  const shown = (key: string) => rows.length === 0 || key in rows[0]
  // Amounts such as '180.00' become the number 180 for the chart, while the rows keep their own
  // form.
  const series = (chart?.series ?? []).filter(shown).map((key) => [key, rows.map((row) => Number(row[key]))])
  const labels = chart ? rows.map((row) => String(row[chart.x])) : []
  return { data: { rows, summary, chart: { labels, series: Object.fromEntries(series) } } }
}

/**
 * A report is listed only for a user who has both reports.view and the right of the report itself;
 * the others are left out without a refusal. The fixed paths, such as dashboard, share their place
 * with slugs, so no report should take one of those names.
 */
export default define({
  routes: {
    'GET /v1/reports': (call) => ({
      data: REPORTS.filter(({ right }) => call.can('reports.view') && call.can(right)).map((report) =>
        definitionFor(call, report),
      ),
    }),
    'GET /v1/reports/nav-counts': navCounts,
    'GET /v1/reports/dashboard': home,
    'GET /v1/reports/sales-summary': ({ shop, need }) => {
      need('sales.view')
      return { orders_count: sales(shop).length, sales_value: worthOfAll(sales(shop)) }
    },
    'GET /v1/reports/inventory-summary': ({ shop, need }) => {
      need('inventory.view')
      return { total_on_hand: unitsOf(stockLines(shop)) }
    },
    'GET /v1/reports/financial-summary': ({ shop, need }) => {
      need('accounting.view')
      // Takes the net figure from the profit and loss report itself, with an empty query, so the
      // two agree for the period that the report uses by default.
      return { net: reportOf('financial-profit-and-loss').compute(shop, new Query(new URLSearchParams())).summary.net }
    },
    'GET /v1/reports/{slug}': answer,
  },
})
