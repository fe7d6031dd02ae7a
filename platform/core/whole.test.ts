import { platformClient } from 'tests/platform-client'
import { recordsOf } from 'tests/records-of'
import { expect, test, vi } from 'vitest'
import { wallet } from '../engines/billing/wallet'
import { orderCounts } from '../engines/orders/order-numbers'
import { postings } from '../records/books'
import { orders } from '../records/orders'
import { products, stockRows } from '../records/stock'
import { invalid } from './refusal'
import { whole } from './whole'

test('a change that breaks off leaves every record, single value and event as it was', async () => {
  const { shop, world } = platformClient()
  const heard = vi.fn()
  world.onEvent(heard)
  const order = orders(shop).all()[7]
  const [item] = order.items
  const before = recordsOf(world)

  const change = () => {
    item.quantity += 1
    order.payments = []
    Object.assign(order, { extra: true })
    order.events.unshift(order.events[0])
    orders(shop).remove(order.id)
    orders(shop).add({ ...order, id: undefined })
    wallet(shop).balance -= 5
    orderCounts(shop)[''] += 1
    shop.timezone = 'Asia/Kolkata'
    shop.value('taken-carts', () => new Set<number>()).add(3)
    world.sessions.clear()
    world.publish({ shop_id: shop.id, name: 'notification.created', data: {} })
  }
  const refused = () => {
    change()
    throw invalid('No.')
  }
  expect(() => whole(world, refused)).toThrow('No.')
  expect(recordsOf(world)).toBe(before)
  expect(orders(shop).get(order.id)).toBe(order)
  expect(order.items[0]).toBe(item)

  // One that tries another keeps its own part.
  whole(world, () => {
    wallet(shop).balance += 1
    expect(() => whole(world, refused)).toThrow('No.')
    change()
  })
  expect(recordsOf(world)).not.toBe(before)
  await vi.waitFor(() => expect(heard).toHaveBeenCalledTimes(1))
})

test('a refused sale takes no stock, no order number and no money, and neither does one that crashes', async () => {
  const { send, shop, world } = platformClient()
  const row = stockRows(shop).first((one) => one.quantity - one.reserved > 9)
  const sell = (payment: object) =>
    send('POST /v1/sales/pos', { items: [{ ...row, quantity: 1 }], fulfillment_type: 'pickup', payments: [payment] })
  await send('GET /v1/sales/orders')
  const before = recordsOf(world)

  expect(await sell({ method: 'Cash', amount: 5, payment_method_id: 999 })).toMatchObject({ status: 404 })
  expect(recordsOf(world)).toBe(before)

  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const crash = vi.spyOn(postings(shop), 'add').mockImplementation(() => {
    throw new Error('A fault')
  })
  expect(await sell({ method: 'Cash', amount: 5 })).toMatchObject({ status: 500 })
  crash.mockRestore()
  log.mockRestore()
  expect(recordsOf(world)).toBe(before)
  expect(await sell({ method: 'Cash', amount: 5 })).toMatchObject({ status: 200 })
})

test('a refused row of many leaves only the other rows', async () => {
  const { send, shop } = platformClient()
  const before = products(shop).all().length
  const rows = [
    { name: 'Clay cup', price: 40 },
    { name: 'Clay pot', price: 90, current_stock: 1.5 },
    { name: 'Clay lamp', price: 30 },
    { name: '', price: 30 },
    { name: 'Clay dish', price: 30, current_stock: 0.5 },
  ]
  const { created, errors } = await send('POST /v1/catalog/products/bulk-store', { rows })
  expect(created).toEqual([{ row_index: 0 }, { row_index: 2 }])
  expect(errors).toMatchObject([{ row_index: 1 }, { row_index: 3 }, { row_index: 4 }])
  expect(products(shop).all()).toHaveLength(before + 2)
})
