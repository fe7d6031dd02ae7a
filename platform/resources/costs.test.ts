/*
 * Checks through the platform's routes how a product's average cost and the day's profit move with
 * purchases, waste, cancelled orders and goods sent back. The rice tests share one set of helpers
 * that post a step and read cost or profit back from the catalog and the cashbook. Steps within a
 * test build on each other: a figure rests on the stock and cost that earlier calls left, so
 * moving one step changes the sums after it.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { settings } from '../records/settings'

/** A shop with nothing but rice, of which 10 sacks lie there that cost 370 each. */
async function riceShop() {
  const { send, shop } = platformClient({ store: 2 })
  const { data: rice } = await send('POST /v1/catalog/products', { name: 'Rice', price: 500, cost_price: 370 })
  const { data: supplier } = await send('POST /v1/purchasing/suppliers', { name: 'Miller' })
  await send('POST /v1/inventory/stocks/receive', { product_id: rice.id, quantity: 10 })
  const line = (quantity: number) => ({ product_id: rice.id, quantity, price: 500 })
  return {
    send,
    shop,
    rice,
    line,
    // The order is received at once, so the stock and the average have moved by the time this
    // resolves. Charges such as shipping, discount and tax belong to the whole order, not to a
    // unit.
    buy: (quantity: number, unit_cost: number, charges = {}) => {
      const items = [{ product_id: rice.id, quantity, unit_cost }]
      return send('POST /v1/purchasing/purchase-orders', {
        supplier_id: supplier.id,
        items,
        auto_receive: true,
        ...charges,
      })
    },
    throwAway: async (quantity: number) =>
      (await send('POST /v1/inventory/waste', { product_id: rice.id, quantity })).data.id as number,
    cost: async () => (await send(`GET /v1/catalog/products/${rice.id}`)).data.cost_price,
    profit: async () => Number((await send('GET /v1/accounting/cashbook')).data.cards.today_profit),
  }
}

test('what goods cost follows each purchase with its charges, and nothing else', async () => {
  const { buy, cost, throwAway, send, line } = await riceShop()
  // Shipping counts as cost: 20 × 400 + 300 = 8300, and with the 10 sacks at 370 that makes 12000
  // / 30 = 400.
  await buy(20, 400, { shipping: 300 })
  expect(await cost()).toBe('400.00')
  // Goods that came for nothing leave the average alone, or it would fall to 200 here.
  await buy(30, 0)
  expect(await cost()).toBe('400.00')
  // 60 × 500 - 3000 + 600 = 27600, on top of 60 sacks at 400: 51600 / 120 = 430.
  await buy(60, 500, { discount: 3000, tax: 600 })
  expect(await cost()).toBe('430.00')

  // Selling 100 leaves 20 sacks at 430, so the next 20 at 300 give 14600 / 40 = 365. The 100 that
  // come back with the cancelled sale do not shift that.
  const { data: sale } = await send('POST /v1/sales/pos', { items: [line(100)], payments: [] })
  await buy(20, 300)
  expect(await cost()).toBe('365.00')
  await send(`POST /v1/sales/orders/${sale.id}/cancel`, { restock: true })
  expect(await cost()).toBe('365.00')
  // This empties the stock (40 + 100 sacks), so the next purchase sets the cost alone.
  await throwAway(140)
  await buy(1, 290)
  expect(await cost()).toBe('290.00')
})

test('what is thrown away costs the shop what it had cost, until it is found again', async () => {
  const { send, shop, rice, line, buy, cost, profit, throwAway } = await riceShop()
  const restock = (body: object) => send('POST /v1/inventory/waste/restock', body)
  const torn = await throwAway(2)
  await send(`POST /v1/catalog/products/${rice.id}/adjust-stock`, { type: 'waste', quantity: 1 })
  expect(await profit()).toBe(-3 * 370)

  // An order's goods cost what they did when it was placed, however dear they are by now.
  const { data: sale } = await send('POST /v1/sales/pos', {
    items: [line(4)],
    fulfillment_type: 'delivery',
    payments: [],
  })
  // Raises the average to (3 × 370 + 7 × 570) / 10 = 510, so that the cancelled order's 4 sacks
  // show whether they are booked at 370 or at today's cost.
  await buy(7, 570)
  await send(`POST /v1/sales/orders/${sale.id}/cancel`, { restock: false })
  expect(await profit()).toBe(-7 * 370)
  await restock({ waste_movement_id: torn, quantity: 2 })
  expect(await profit()).toBe(-5 * 370)
  const dear = Number(await cost())
  await throwAway(1)
  expect(await profit()).toBe(-5 * 370 - dear)
  // Named by product instead of by movement, this finds all that is still lost: 1 adjusted away, 4
  // from the order and 1 thrown away last.
  await restock({ product_id: rice.id, quantity: 6 })
  expect(await profit()).toBe(0)

  // Waste that was never booked as a loss must not become a gain when it is found again, even with
  // the books switched on by then.
  settings(shop).auto_sync_accounting = false
  const unbooked = await throwAway(1)
  settings(shop).auto_sync_accounting = true
  await restock({ waste_movement_id: unbooked, quantity: 1 })
  expect(await profit()).toBe(0)
})

test.each([null, 100])(
  'goods that are added with a cost earn what is left of their price (cost price: %s)',
  async (cost_price) => {
    const { send } = platformClient({ store: 2 })
    const { data: lamp } = await send('POST /v1/catalog/products', { name: 'Lamp', price: 150, cost_price })
    // The cost given here wins over the product's own, be that null or 100, as no stock was there
    // before: 10 × (150 - 130) = 200.
    const added = { product_id: lamp.id, type: 'in', quantity: 10, unit_cost: 130, sync_to_accounts: true }
    await send('POST /v1/inventory/stocks/adjust', added)
    await send('POST /v1/sales/pos', { items: [{ product_id: lamp.id, quantity: 10, price: 150 }], payments: [] })
    expect((await send('GET /v1/accounting/cashbook')).data.cards.today_profit).toBe('200.00')
  },
)

test('goods that go back to their supplier take their price out of the average', async () => {
  const { send, buy, cost, rice } = await riceShop()
  await send(`PUT /v1/catalog/products/${rice.id}`, { tracks_expiry: true })
  await buy(10, 470)
  expect(await cost()).toBe('420.00')
  const [lot] = (await send(`GET /v1/inventory/lots?product_id=${rice.id}`)).data
  // The lot leaves at its own price of 470, not at the average: (20 × 420 - 10 × 470) / 10 = 370.
  await send(`POST /v1/inventory/lots/${lot.id}/return-supplier`)
  expect(await cost()).toBe('370.00')
})
