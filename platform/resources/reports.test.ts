/*
 * Checks the report, dashboard and navigation figures against the single records they are drawn
 * from. Each test makes its own client with platformClient and reads the answers through send.
 * Where a case needs records that requests don't make, such as a shared name or a denied right,
 * the test changes them directly through shop or world, and the next request then answers from the
 * changed records. Expected figures are built from other endpoints or from the records, not from
 * fixed numbers, so the tests don't depend on how much the shop has sold.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import type { InventoryStock } from '@/data/inventory/inventory'
import type { Order } from '@/data/orders/orders'
import { addDays } from '../core/clock'
import { cents, sum } from '../core/money'
import { orders } from '../records/orders'

/** Adds up one amount for each key. */
function tally(entries: [key: string | number, amount: number][]) {
  // Object keys are strings, so a product id of 7 from a record and '7' from a report row land
  // under one key. Entries may come in any order and repeat a key, because the amounts are added
  // up and toEqual ignores the order of keys.
  const totals: Record<string, number> = {}
  for (const [key, amount] of entries) totals[key] = cents((totals[key] ?? 0) + amount)
  return totals
}

test('three reports agree with their single records, counted one by one', async () => {
  const { send, shop } = platformClient()
  // Takes a path, the column to group by and the column to add up. Number lets amounts arrive
  // either as numbers or as strings such as '180.00'.
  const report = async (path: string, key: string, amount: string) => {
    const { rows } = (await send(`GET /v1/reports/${path}`)).data
    return tally(rows.map((row: Record<string, string>) => [row[key], Number(row[amount])]))
  }

  const listed: Order[] = (await send('GET /v1/sales/orders?per_page=1000')).data
  // There must be held orders in the shop, or the comparison below would not show that the list
  // and the report treat them alike.
  expect(orders(shop).where((order) => order.is_held)).not.toEqual([])
  expect(await report('order-status', 'status', 'orders')).toEqual(tally(listed.map(({ status }) => [status, 1])))

  // The same first day limits the lines picked by hand and goes into the report's query. Days are
  // compared as strings, and no upper limit is needed by hand because the report runs to today.
  const from = addDays(shop.today(), -60)
  const lines = listed
    .filter(({ status }) => ['pending', 'processing', 'completed'].includes(status))
    .filter(({ created_at }) => shop.dayOf(created_at) >= from)
    .flatMap(({ id }) => orders(shop).find(id).items)
  const byProduct = `sales-by-product?from=${from}&to=${shop.today()}`
  // Units are net of what came back: a line of 3 with 1 returned counts as 2, and at a price of 90
  // it brings 180 in the revenue check below.
  expect(await report(byProduct, 'product_id', 'units')).toEqual(
    tally(lines.map((line) => [line.product_id, line.quantity - line.returned])),
  )
  expect(await report(byProduct, 'product_id', 'revenue')).toEqual(
    tally(lines.map((line) => [line.product_id, Number(line.price) * (line.quantity - line.returned)])),
  )

  const [{ id: warehouse }] = (await send('GET /v1/inventory/warehouses')).data
  const stocks: InventoryStock[] = (await send(`GET /v1/inventory/stocks?per_page=1000&warehouse_id=${warehouse}`)).data
  expect(await report(`inventory-stock-summary?warehouse_id=${warehouse}`, 'product_id', 'on_hand')).toEqual(
    tally(stocks.map((stock) => [stock.product_id, stock.quantity])),
  )
})

test('what is taken off an order is missing from the profit on its goods', async () => {
  // Profit is read twice, from the summary of the trends and as a sum over products, so a discount
  // that reached one but not the other would show.
  const { send } = platformClient()
  const profits = async () => {
    const { summary } = (await send('GET /v1/reports/sales-trends')).data
    const { rows } = (await send('GET /v1/reports/sales-by-product')).data
    return [summary.profit, sum(rows.map((row: { profit: string }) => row.profit))].map(cents)
  }
  const products = (await send('GET /v1/catalog/products?per_page=100')).data
  // More than 5 in stock leaves enough for both sales, which take one unit of each product.
  const items = products
    .filter((product: Product) => product.product_type === 'simple' && product.stock > 5)
    .slice(0, 3)
    .map((product: Product) => ({ product_id: product.id, quantity: 1 }))
  const sell = (discount: number) => send('POST /v1/sales/pos', { items, discount, fulfillment_type: 'pickup' })
  const start = await profits()
  expect((await sell(0)).status).toBeLessThan(300)
  const full = await profits()
  await sell(100)
  const reduced = await profits()
  // The first sale shows what this basket earns without a discount. If it gains 250, the same
  // basket with 100 taken off must gain 150, in both figures.
  const gained = full.map((profit, index) => cents(profit - start[index]))
  expect(reduced.map((profit, index) => cents(profit - full[index]))).toEqual(gained.map((profit) => profit - 100))
})

test('employees of the same name are not taken for one', async () => {
  const { send, world } = platformClient()
  const sales = async () => (await send('GET /v1/reports/staff-sales')).data.rows
  const employees = (await sales()).filter((row: { employee: string }) => row.employee !== 'Online')
  // With one name for every user, a report that grouped by name would shrink to a single row. The
  // number of rows must stay what it was before.
  for (const user of world.users.all()) user.name = 'Md. Rahim'
  const renamed = (await sales()).filter((row: { employee: string }) => row.employee === 'Md. Rahim')
  expect(renamed).toHaveLength(employees.length)
})

test('a day without a sale has its place among the others', async () => {
  const { send, shop } = platformClient()
  // The range ends five days ahead, yet 41 rows are expected: the 40 days before today and today
  // itself. Days to come get no row.
  const [from, to] = [addDays(shop.today(), -40), addDays(shop.today(), 5)]
  const { rows } = (await send(`GET /v1/reports/sales-trends?group_by=day&from=${from}&to=${to}`)).data
  expect(rows.map((row: { period: string }) => row.period)).toEqual(
    Array.from({ length: 41 }, (_, day) => addDays(from, day)),
  )
  expect(rows).toContainEqual(expect.objectContaining({ orders: 0, revenue: '0.00', profit: '0.00' }))
})

test('the home page counts and names what the order list shows', async () => {
  const { send } = platformClient()
  const { data, meta } = await send('GET /v1/sales/orders?per_page=5')
  const home = await send('GET /v1/reports/dashboard')
  expect(home.orders_total).toBe(meta.total)
  // The trailing undefined turns a null recipient into what the optional chain gives for an order
  // without a customer, since toEqual tells null from undefined inside an array.
  const named = ({ id, customer, recipient_name }: Order) => [id, customer?.name ?? recipient_name ?? undefined]
  expect(home.recent_orders.map((order: Order) => [order.id, order.customer?.name])).toEqual(data.map(named))
})

test('what the shop earns is told on the home page only to who may see its books', async () => {
  const { send, shop } = platformClient({ as: 'sumon@demo.test' })
  const told = async () =>
    Object.keys(await send('GET /v1/reports/dashboard')).filter((key) => /income|expense/.test(key))
  expect(await told()).toEqual(['income_total', 'expense_total'])
  // The right is withdrawn between two requests of the same client. The keys must then be gone
  // altogether, not merely empty.
  for (const member of shop.members.all()) member.denied = ['accounting.view']
  expect(await told()).toEqual([])
})

test('what goods cost is told only to who may see it, in reports, stock figures and the activity log', async () => {
  const { send, shop } = platformClient({ as: 'sumon@demo.test' })
  const [gamcha] = (await send('GET /v1/catalog/products?q=GAM-COT')).data
  const items = [{ product_id: gamcha.id, quantity: 1, unit_cost: 90 }]
  await send('POST /v1/purchasing/purchase-orders', { supplier_id: 1, items })
  const costs = {
    'reports/sales-trends': 'profit',
    'reports/inventory-stock-summary': 'value',
    'inventory/dashboard': 'stock_value',
    'inventory/summary': 'total_stock_value',
    'inventory/waste/stats': 'net_value',
    activity: 'unit_cost',
  }
  // Searches the whole answer as text, so a figure is found at any depth. The opening quote
  // matters: "value" must not match inside "stock_value".
  const telling = async () => {
    const answers: [string, string][] = []
    for (const path of Object.keys(costs)) answers.push([path, JSON.stringify(await send(`GET /v1/${path}`))])
    return answers
      .filter(([path, text]) => text.includes(`"${costs[path as keyof typeof costs]}":`))
      .map(([path]) => path)
  }
  // First all the paths have to tell their figure, otherwise the empty list after the right is
  // withdrawn would prove nothing.
  expect(await telling()).toEqual(Object.keys(costs))
  for (const member of shop.members.all()) member.denied = ['catalog.products.cost_price.view']
  expect(await telling()).toEqual([])
})
