import { cents, sum } from 'platform/core/money'
import { bookedEntries, partyIdOf } from 'platform/engines/books/book-figures'
import { soldLines } from 'platform/engines/catalogue/product-sales'
import { movementsOf, reportOn, tills } from 'platform/engines/counter/tills'
import { openOf } from 'platform/engines/delivery/courier-cash'
import { postings } from 'platform/records/books'
import { consignments } from 'platform/records/delivery'
import { worthOf } from 'platform/records/order-worth'
import { duesOf, isLost, orders, placedOrders } from 'platform/records/orders'
import { paymentMethods } from 'platform/records/payment-methods'
import { purchaseOrders } from 'platform/records/purchases'
import { isAt, isSame, lotsOf, movements, products, stockRows } from 'platform/records/stock'
import type { Party } from '@/data/books/parties'
import type { ReportData } from '@/data/insights/reports'
import type { Supplier } from '@/data/inventory/suppliers'
import type { platformClient } from './platform-client'

/** Every figure that is shown in more than one place, as each place has it. */
async function figures({ send, shop }: ReturnType<typeof platformClient>) {
  const read = async (path: string) => {
    const { status, message, ...answer } = await send(`GET /v1/${path}`)
    if (status !== 200) throw new Error(`${path}: ${message}`)
    return answer
  }
  const wide = 'from=2024-01-01&to=2027-12-31'
  const cards = (await read('accounting/cashbook')).data.cards
  const books = (await read(`accounting/dashboard?${wide}`)).data
  const today = (await read(`accounting/dashboard?from=${shop.today()}&to=${shop.today()}`)).data
  const trade = (await read(`sales/dashboard?${wide}`)).data
  const tradeToday = (await read(`sales/dashboard?from=${shop.today()}&to=${shop.today()}`)).data.performance
  const goods = (await read('inventory/dashboard')).data
  const summary = (await read('inventory/summary')).data
  const home = await read('reports/dashboard')
  const byStatus = (await read('sales/orders/status-counts')).data
  const reports: Record<string, ReportData> = {}
  for (const { slug } of (await read('reports')).data) reports[slug] = (await read(`reports/${slug}?${wide}`)).data
  const [sales, profit, shelves, low, channels, team] = [
    'sales-trends',
    'financial-profit-and-loss',
    'inventory-stock-summary',
    'inventory-low-stock',
    'orders-by-channel',
    'staff-sales',
  ].map((slug) => reports[slug].summary)
  const inReport = (slug: string, amount: string, fits: (row: ReportData['rows'][number]) => boolean = () => true) =>
    sum(reports[slug].rows.filter(fits).map((row) => row[amount]))
  const salesInAll = await read('reports/sales-summary')
  const waiting = await read('reports/nav-counts')
  const listed = async (path: string) => (await read(path)).meta.total
  const incomes = (await read('accounting/summary?scope=income')).data
  const payments = await read('accounting/payments/summary')
  const map = (await read('inventory/warehouse-map')).data.rows
  const parties = (await read('accounting/parties?include_customers_suppliers=1&per_page=500')).data
  const customers = (await read('customers?per_page=500')).data
  const sellers: { name: string; sold: string }[] = []
  for (const { id, name } of (await read('staff')).data.slice(0, 3)) {
    sellers.push({ name, sold: (await read(`staff/${id}/orders`)).meta.stats.total_value })
  }

  const places = (await read('inventory/warehouses')).data
  const waste = (await read('inventory/waste/stats')).data
  const history = (await read(`inventory/dashboard?${wide}`)).data
  const batches = (await read('inventory/lots?per_page=1000')).data
  const expiry = (await read('inventory/expiry')).data
  const stocks = (await read('inventory/stocks?per_page=1000')).data
  const readProducts = async (status: string) =>
    (await read(`catalog/products?per_page=1000&status=${status}`)).data.filter(
      (product: { track_inventory: boolean }) => product.track_inventory,
    )
  const [counted, deleted] = [await readProducts(''), await readProducts('archived')]
  const unplaced = soldLines(shop).filter(({ order, item }) => !order.stock.some((one) => isSame(one, item)))
  /**
   * Of what was taken out of the catalogue, variants as well, only the shelves that still hold some are listed, and what
   * was sold while nobody counted it left none.
   */
  const isListedWhole = (id: number) =>
    stockRows(shop).where((row) => row.product_id === id).length ===
      stocks.filter((row: { product_id: number }) => row.product_id === id).length &&
    !unplaced.some(({ item, units }) => item.product_id === id && units > 0)

  const missing = movements(shop).where((one) => one.type === 'adjustment' && Boolean(one.is_booked))

  const placed = placedOrders(shop)
  const sold = placed.filter((order) => !isLost(order))
  const numbers = new Set(placed.map((order) => order.order_number))
  const ofOrders = bookedEntries(shop, 'income').filter(({ entry }) => numbers.has(entry.reference_number ?? ''))
  const bookedFor = postings(shop).where(({ entry }) => numbers.has(entry?.reference_number ?? ''))
  const dues = placed.map((order) => duesOf(order).due)
  const opening = sum(
    postings(shop)
      .where((row) => row.type === 'capital')
      .map((row) => row.lines.cash),
  )
  const purchases = (await read('purchasing/purchase-orders?per_page=500')).data
  const bills = postings(shop).where((row) => row.entry?.reference_number?.startsWith('PO-') ?? false)
  const suppliers: Party[] = parties.filter((party: Party) => party.source === 'supplier')
  const aboutSuppliers = postings(shop).where((row) => suppliers.some((one) => one.party_id === partyIdOf(row)))
  const unnamed = bookedEntries(shop, 'expense').filter(({ entry }) => entry.party_id === null)
  const buyers = parties.filter((party: { source?: string }) => party.source === 'customer')

  const byState: Record<string, number[]> = {}
  for (const status of ['pending', 'processing', 'completed', 'cancelled']) {
    byState[`${status} orders`] = [
      home[`${status}_orders`],
      byStatus[status],
      inReport('order-status', 'orders', (row) => row.status === status),
      await listed(`sales/orders?status=${status}`),
    ]
  }

  return {
    ...byState,
    ...Object.fromEntries(
      Object.entries(reports).flatMap(([slug, { rows, summary }]) =>
        Object.entries(summary)
          .filter(([key]) => rows.some((row) => key in row))
          .map(([key, value]) => [`${key} of ${slug}`, [value, inReport(slug, key)]]),
      ),
    ),
    'units on hand': [
      summary.total_quantity,
      goods.position.units_on_hand,
      shelves.on_hand,
      (await read('reports/inventory-summary')).total_on_hand,
      map.reduce((units: number, row: { total: number }) => units + row.total, 0),
      sum(stocks.map((row: { quantity: number }) => row.quantity)),
      sum([...counted, ...deleted].map((product: { stock: number }) => product.stock)),
      sum(
        movements(shop)
          .where((one) => products(shop).get(one.product_id)?.track_inventory ?? false)
          .map((one) => one.quantity),
      ),
    ],
    'units sold': [
      sum(
        stocks.map((row: { product_id: number; total_sold: number }) =>
          isListedWhole(row.product_id) ? row.total_sold : 0,
        ),
      ),
      sum(
        [...counted, ...deleted].map((product: { id: number; total_sold: number }) =>
          isListedWhole(product.id) ? product.total_sold : 0,
        ),
      ),
    ],
    'units reserved': [
      goods.supply.committed.units,
      sum(summary.by_warehouse.map((one: { total_reserved: number }) => one.total_reserved)),
      sum(stocks.map((row: { reserved: number }) => row.reserved)),
    ],
    'units in the warehouses': [
      summary.total_quantity,
      sum(places.map((one: { stock_totals: { total_quantity: number } }) => one.stock_totals.total_quantity)),
    ],
    wasted: [waste.net_value, history.performance.waste_value.value],
    'wasted and missing': [
      sum([waste.net_value, ...missing.map(({ cost, quantity }) => -cents(cost) * quantity)]),
      sum(
        postings(shop)
          .where((row) => !row.entry)
          .map((row) => row.lines.cost_of_goods_sold),
      ),
    ],
    'expired lots': [
      goods.supply.at_risk.expired_lots,
      expiry.expired.length,
      batches.filter((lot: { days_left: number | null }) => lot.days_left !== null && lot.days_left < 0).length,
    ],
    'stock at cost': [
      summary.total_stock_value,
      goods.position.stock_value,
      cards.inventory_value,
      books.position.inventory_value,
      shelves.value,
    ],
    'with couriers': [
      cards.cod_receivable,
      books.future_revenue.invoiced.with_courier,
      sum((await read('delivery/settlements')).data.map((one: { gross: string }) => one.gross)),
    ],
    'owed for what came back whole': [
      sum(
        placed
          .filter((one) => one.items.every((item) => item.returned === item.quantity))
          .map((one) => duesOf(one).due),
      ),
      0,
    ],
    'owed for what came back without a parcel': [
      sum(
        placed
          .filter((one) => one.fulfillment_status === 'returned')
          .filter((one) => !consignments(shop).first((parcel) => parcel.order_id === one.id))
          .map((one) => duesOf(one).due),
      ),
      0,
    ],
    'owed by orders': [sum(dues), sum(ofOrders.map((one) => Math.max(0, one.due)))],
    'committed by customers': [
      sum(
        placed
          .filter((order) => order.fulfillment_status !== 'returned')
          .map((order) => openOf(shop, order))
          .map(({ held, open }) => held + open),
      ),
      trade.position.committed_value,
      books.future_revenue.order_book.total.value,
      sum(Object.values(books.future_revenue.order_book.stages).map((stage) => (stage as { value: string }).value)),
    ],
    'owed by customers': [
      sum(customers.map((one: { outstanding_balance: string }) => one.outstanding_balance)),
      sum(buyers.map((one: { due: string }) => one.due)),
    ],
    sold: [
      sales.revenue,
      channels.revenue,
      team.revenue,
      trade.performance.revenue.value,
      salesInAll.sales_value,
      home.sales_value_total,
      sum(ofOrders.map((one) => one.total)),
      sum(sold.map(worthOf)),
    ],
    'number of sales': [
      sales.orders,
      channels.orders,
      team.orders,
      salesInAll.orders_count,
      sum(home.top_sources.map((one: { orders: number }) => one.orders)),
      sold.length,
    ],
    "today's sales": [home.sales_value_today, tradeToday.revenue.value],
    "today's orders in the list": [
      home.orders_today,
      await listed(`sales/orders?from=${shop.today()}&to=${shop.today()}`),
    ],
    ...Object.fromEntries(
      sellers.map(({ name, sold }) => [
        `sold by ${name}`,
        [sold, inReport('staff-sales', 'revenue', (row) => row.employee === name)],
      ]),
    ),
    'gross profit': [sales.profit, inReport('sales-by-product', 'profit')],
    customers: [home.customers_total, await listed('customers')],
    'payments to approve': [
      home.pending_payment_approvals,
      waiting.manual_claims,
      (await read('accounting/manual-claims')).data.length,
    ],
    'paid for orders': [
      sum(placed.map((order) => duesOf(order).paid)),
      sum(bookedFor.map((row) => row.lines.cash)),
      trade.performance.collected.value,
    ],
    income: [
      home.income_total,
      incomes.total_income,
      books.performance.income.value,
      inReport('financial-profit-and-loss', 'amount', (row) => row.kind === 'Income'),
    ],
    'net profit': [
      profit.net,
      home.income_total - home.expense_total,
      (await read('reports/financial-summary')).net,
      books.performance.net_profit.value,
      books.performance.income.value - books.performance.expense.value,
    ],
    VAT: [
      profit.vat,
      home.vat_total,
      sum(
        sold.map((order) => {
          const [tax, shipping, total] = [order.tax, order.shipping, order.total].map(cents)
          return total > shipping ? (tax * Math.max(0, worthOf(order) - shipping)) / (total - shipping) : 0
        }),
      ),
    ],
    "today's profit": [cards.today_profit, today.performance.net_profit.value],
    "today's collections": [cards.today_cash_in, today.performance.collected.value],
    'cost of what was sold': [sales.cost, sum(bookedFor.map((row) => row.lines.cost_of_goods_sold))],
    orders: [placed.length, trade.performance.orders.value, books.performance.orders.value],
    'orders in the list': [home.orders_total, await listed('sales/orders')],
    'running low': [summary.low_stock_count, home.low_stock_count, goods.position.low_stock_count, low.low_stock],
    'out of stock': [summary.out_of_stock_count, goods.position.out_of_stock_count, low.out_of_stock],
    receivable: [
      cards.total_receivable,
      books.position.total_receivable,
      books.future_revenue.invoiced.due,
      incomes.receivable,
    ],
    payable: [
      cards.total_payable,
      books.position.total_payable,
      // Goods that were put in order by hand are owed for, and nobody said to whom.
      sum([...parties.map((one: Party) => one.owe), ...unnamed.map(({ due }) => due)]),
    ],
    'money in hand': [
      cards.total_balance,
      opening + cents(cards.total_cash_in) - cents(cards.total_cash_out),
      opening + cents(payments.in) - cents(payments.out),
      sum(books.charts.method_balances.series.balance),
    ],
    'owed for goods that came': [
      sum(
        purchaseOrders(shop)
          .all()
          .map((one) => one.booked),
      ),
      sum(bills.map((row) => row.lines.inventory)),
    ],
    'paid to suppliers': [
      sum(purchases.map((one: { paid: string }) => one.paid)),
      -sum(bills.map((row) => row.lines.cash)),
    ],
    'owed to suppliers': [
      sum(suppliers.map((one) => cents(one.owe) - cents(one.due))),
      sum([
        ...(await read('purchasing/suppliers')).data.map((one: Supplier) => one.opening_balance),
        ...purchaseOrders(shop)
          .all()
          .map((one) => one.booked),
        ...aboutSuppliers.flatMap(({ lines }) => [lines.expenses, lines.cash]),
      ]),
    ],
    'paid ahead beside bills': [
      sum(
        parties.map((one: Party) => {
          const ahead = postings(shop).where((row) => !row.entry && row.party_id === (one.party_id ?? one.id))
          const bills = bookedEntries(shop, 'expense').filter(
            ({ entry, isLocked }) => entry.party_id === (one.party_id ?? one.id) && !isLocked,
          )
          const due = sum(bills.map((bill) => Math.max(0, bill.due)))
          return Math.min(due, Math.max(0, sum(ahead.map((row) => row.lines.accounts_payable))))
        }),
      ),
      0,
    ],
    'working capital': [
      cards.net_working_capital,
      sum([cards.total_balance, cards.total_receivable, cards.inventory_value, -cards.total_payable]),
    ],
  }
}

/** What each stock row and each open drawer holds, beside what its own ledger and the orders say. */
function holdings(shop: ReturnType<typeof platformClient>['shop']) {
  const lines = orders(shop)
    .all()
    .flatMap((order) => order.stock)
  const units = (values: number[]) => values.reduce((all, one) => all + one, 0)
  const shelves = stockRows(shop)
    .all()
    .flatMap((row) => {
      const name = `${row.product_id}/${row.product_variant_id}/${row.warehouse_id}`
      const moved = units(
        movements(shop)
          .where((one) => isAt(one, row))
          .map((one) => one.quantity),
      )
      const reserved = units(lines.filter((one) => isAt(one, row)).map((one) => one.reserved))
      const inLots = units(lotsOf(shop, row).map((one) => one.quantity))
      return [
        [`on hand ${name}`, [row.quantity, moved]],
        [`reserved ${name}`, [row.reserved, reserved]],
        [`in lots beyond the stock of ${name}`, [Math.max(0, inLots - Math.max(0, row.quantity)), 0]],
      ] as const
    })
  const soldAndNotBack = [...new Set(lines.map(({ product_id }) => product_id))].map((id) => {
    const moved = movements(shop).where(
      (one) => one.product_id === id && Boolean(one.reference) && ['sale', 'return'].includes(one.type),
    )
    const taken = lines.filter((one) => one.product_id === id).map((one) => one.taken)
    return [`held by orders of product ${id}`, [units(taken), -units(moved.map((one) => one.quantity))]] as const
  })
  const drawers = tills(shop)
    .where((till) => !till.closed_at)
    .map((till) => {
      const taken = orders(shop)
        .where((order) => !order.archived_at)
        .flatMap((order) => order.payments)
      const isCash = (id: number | null) => (paymentMethods(shop).get(id)?.type ?? 'cash') === 'cash'
      const cash = taken
        .filter((payment) => payment.till_id === till.id && isCash(payment.payment_method_id))
        .map((payment) => payment.amount)
      const kept = movementsOf(shop, till).filter((one) => one.reason === 'Change kept')
      return [
        `cash in till ${till.id}`,
        [reportOn(shop, till).cash_sales, sum([...cash, ...kept.map((one) => one.amount)])],
      ] as const
    })
  return Object.fromEntries([...shelves, ...soldAndNotBack, ...drawers])
}

/** The figures on which two places don't agree, each with what every place says. */
export async function disagreements(client: ReturnType<typeof platformClient>) {
  const all: Record<string, readonly unknown[]> = { ...(await figures(client)), ...holdings(client.shop) }
  return Object.fromEntries(Object.entries(all).filter(([, values]) => new Set(values.map(cents)).size > 1))
}
