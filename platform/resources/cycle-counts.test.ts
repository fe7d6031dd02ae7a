import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { orderLine } from '../engines/orders/order-lines'
import { newOrder } from '../engines/orders/order-new'
import { placeOrder } from '../engines/orders/orders'
import type { OrderRecord } from '../records/orders'

const POINTS: StoreSettings['stock_deduction_point'][] = ['order_created', 'order_paid', 'order_fulfilled']

test.each(POINTS)(
  'a count finds what is sold and still there: once all parcels have left, system and shelf agree (%s)',
  async (stock_deduction_point) => {
    const { send, shop, world } = platformClient()
    await send('PUT /v1/settings', { stock_deduction_point })
    const { data: place } = await send('GET /v1/delivery/match-location?text=Mirpur, Dhaka')
    const { data: mug } = await send('POST /v1/catalog/products', { name: 'Clay mug', price: 90, current_stock: 12 })
    const address = { recipient_name: 'Nadia', shipping_line1: 'House 4, Road 2', location_id: place.id }
    let lying = 12

    const order = (quantity: number) => {
      const items = [orderLine(shop, { product_id: mug.id, quantity })]
      return placeOrder(shop, newOrder(shop, { ...address, recipient_phone: '8801999120001', items }), null)
    }
    const pickUp = async (...some: OrderRecord[]) => {
      const body = { order_ids: some.map(({ id }) => id), acknowledge_flagged: true }
      expect((await send('POST /v1/delivery/dispatch', body)).data.blocked).toEqual([])
      for (const { items } of some) lying -= items[0].quantity
      world.clock.advance(60_000)
    }

    const [early, late, last] = [order(1), order(2), order(3)]
    await pickUp(early)
    const { data: count } = await send('POST /v1/inventory/cycle-counts', { warehouse_id: 1 })
    const isMug = (line: { product_id: number }) => line.product_id === mug.id
    const { id, system_qty } = count.items.find(isMug)
    expect(system_qty).toBe(lying)

    // One was stolen. Between the look at the shelf and "Save counts" a parcel leaves, and somebody orders.
    lying -= 1
    const found = { id, counted_qty: lying, seconds_ago: 90 }
    world.clock.advance(60_000)
    await pickUp(late)
    const next = order(1)
    await send(`POST /v1/inventory/cycle-counts/${count.id}/counts`, { items: [found] })
    const { data: done } = await send(`POST /v1/inventory/cycle-counts/${count.id}/complete`)
    expect(done.items.find(isMug).variance).toBe(-1)

    await pickUp(last, next)
    world.clock.advance(48 * 3_600_000)
    const { data: rows } = await send(`GET /v1/inventory/stocks?product_id=${mug.id}`)
    expect(rows).toMatchObject([{ available: lying }])
  },
)

test('what a count missed comes back at the cost at which it went, and only what was never there before is a gain', async () => {
  const { send } = platformClient({ store: 2 })
  const product = { name: 'Rope', price: 90, cost_price: 60, current_stock: 10 }
  const { data: rope } = await send('POST /v1/catalog/products', product)
  const [{ id: warehouse_id }] = (await send('GET /v1/inventory/warehouses')).data
  const profitAfter = async (counted_qty: number) => {
    const { data: count } = await send('POST /v1/inventory/cycle-counts', { warehouse_id })
    const items = [{ id: count.items[0].id, counted_qty }]
    await send(`POST /v1/inventory/cycle-counts/${count.id}/counts`, { items })
    await send(`POST /v1/inventory/cycle-counts/${count.id}/complete`)
    return Number((await send('GET /v1/accounting/cashbook')).data.cards.today_profit)
  }
  expect(await profitAfter(7)).toBe(-180)
  await send(`PUT /v1/catalog/products/${rope.id}`, { cost_price: 80 })
  expect(await profitAfter(6)).toBe(-260)
  expect(await profitAfter(8)).toBe(-120)
  expect(await profitAfter(11)).toBe(80)
})

/** A shop with two warehouses, and fans that cost 100 each. */
async function fanShop(current_stock: number) {
  const { send } = platformClient({ store: 2 })
  const { data: fan } = await send('POST /v1/catalog/products', {
    name: 'Fan',
    price: 150,
    cost_price: 100,
    current_stock,
  })
  const [{ id: shop }] = (await send('GET /v1/inventory/warehouses')).data
  const { data: godown } = await send('POST /v1/inventory/warehouses', { name: 'Godown' })
  const cards = async () => (await send('GET /v1/accounting/cashbook')).data.cards
  return {
    send,
    fan,
    places: { shop, godown: godown.id as number },
    sell: async (quantity: number) => {
      const items = [{ product_id: fan.id, quantity, price: 150 }]
      const { data: order } = await send('POST /v1/sales/pos', { items, warehouse_id: shop, payments: [] })
      return `/v1/sales/orders/${order.id}`
    },
    count: async (warehouse_id: number, counted_qty: number) => {
      const { data: count } = await send('POST /v1/inventory/cycle-counts', { warehouse_id })
      const [{ id, system_qty }] = count.items
      await send(`POST /v1/inventory/cycle-counts/${count.id}/counts`, { items: [{ id, counted_qty }] })
      await send(`POST /v1/inventory/cycle-counts/${count.id}/complete`)
      return system_qty
    },
    profit: async () => Number((await cards()).today_profit),
    worth: async () => Number((await cards()).inventory_value),
  }
}

test.each(['counted', 'added by hand'])(
  'what comes back of a refunded or a deleted sale is no gain, and only a restored one takes it again (%s)',
  async (way) => {
    const { send, fan, places, sell, count, profit, worth } = await fanShop(5)
    const [refunded, deleted] = [await sell(2), await sell(3)]
    await send(`PUT ${refunded}`, { status: 'refunded' })
    await send(`DELETE ${deleted}`)
    expect(await profit()).toBe(0)
    if (way === 'counted') expect(await count(places.shop, 5)).toBe(0)
    else await send('POST /v1/inventory/stocks/adjust', { product_id: fan.id, type: 'adjustment', quantity: 5 })
    expect([await profit(), await worth()]).toEqual([0, 500])
    await send(`PUT ${refunded}`, { notes: 'Brought back' })
    expect(await worth()).toBe(500)
    await send(`POST ${deleted}/restore`)
    expect([await profit(), await worth()]).toEqual([150, 200])
  },
)

test('what the shop has sold out of the godown is not lost', async () => {
  const { send, fan, places, sell, count, profit, worth } = await fanShop(22)
  await send('POST /v1/inventory/stocks/receive', { product_id: fan.id, warehouse_id: places.godown, quantity: 30 })
  await sell(25)
  const earned = await profit()
  expect(await worth()).toBe(2700)
  await count(places.godown, 27)
  expect(await count(places.shop, 0)).toBe(-3)
  expect([await profit(), await worth()]).toEqual([earned, 2700])
})
