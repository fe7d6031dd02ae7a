/*
 * Checks that the stock ledger follows an order through sale, payment, a change to its product,
 * return and cancellation. Each test gets a client and a shop from platformClient, drives the
 * order mostly through API requests, and compares stock rows, lots or responses with worked
 * numbers. Settings are written straight into the shop's record, before the request that depends
 * on them.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { orders } from '../../records/orders'
import { settings } from '../../records/settings'
import { lots, products, stockRows, warehouses } from '../../records/stock'
import { availableStock } from '../inventory/stock'
import { adjustStock } from '../inventory/stock-adjustments'
import { receiveReturn } from './fulfillment'

const CASH = { method: 'Cash', payment_method_id: 1 }

test('a payment is never refused for goods that are gone meanwhile: the missing ones stand below zero', async () => {
  const { send, shop } = platformClient()
  // Set before the sale, so that the unpaid order only reserves its 2 mugs and the payment is what
  // takes them.
  settings(shop).stock_deduction_point = 'order_paid'
  const { data: mug } = await send('POST /v1/catalog/products', { name: 'Clay mug', price: 90, current_stock: 3 })
  const sale = { items: [{ product_id: mug.id, quantity: 2 }], fulfillment_type: 'delivery', payments: [] }
  const { data: order } = await send('POST /v1/sales/pos', sale)
  adjustStock(shop, { product_id: mug.id, type: 'waste', quantity: 3 })

  expect(await send(`POST /v1/sales/orders/${order.id}/payments`, { ...CASH, amount: 180 })).toMatchObject({
    status: 200,
    data: { payment_status: 'paid' },
  })
  // The quantity goes from 3 to 0 by the waste, then to -2. Taking 2 while releasing 2 reserved
  // asks for nothing more on balance, so followStock sees no shortage.
  expect(stockRows(shop).first((row) => row.product_id === mug.id)).toMatchObject({ quantity: -2, reserved: 0 })
})

test('a sale takes its goods from the warehouse in which they lie', async () => {
  const { send, shop } = platformClient()
  const [first, second] = warehouses(shop).all()
  const { data: mug } = await send('POST /v1/catalog/products', { name: 'Mug', price: 90, warehouse_id: first.id })
  adjustStock(shop, { product_id: mug.id, warehouse_id: first.id, type: 'in', quantity: 2 })
  settings(shop).pos_oversell_policy = 'block'
  const sell = (quantity: number) =>
    send('POST /v1/sales/pos', {
      items: [{ product_id: mug.id, quantity }],
      warehouse_id: second.id,
      fulfillment_type: 'pickup',
      payments: [{ ...CASH, amount: 90 * quantity }],
    })
  // The second warehouse has no row for the mug, so moveTo falls back to the first one's, which
  // has enough free. That empties it, and the next sale is refused.
  expect(await sell(2)).toMatchObject({ status: 200 })
  expect(await sell(1)).toMatchObject({ status: 422 })
  expect(stockRows(shop).where((row) => row.product_id === mug.id)).toMatchObject([
    { warehouse_id: first.id, quantity: 0 },
  ])

  adjustStock(shop, { product_id: mug.id, warehouse_id: first.id, type: 'in', quantity: 4 })
  // Now the warehouse of the sale has a row of its own, which moveTo prefers even though the first
  // one has 4 free.
  adjustStock(shop, { product_id: mug.id, warehouse_id: second.id, type: 'in', quantity: 2 })
  const message = `Only 2 of Mug can be sold from ${second.name}. Move the others there first.`
  expect(await sell(3)).toMatchObject({ status: 422, message })
  // Others lie elsewhere, but these don't leave there.
  settings(shop).pos_oversell_policy = 'warn'
  // The refused sale moved nothing, so 2 are still available to the same request.
  expect((await sell(3)).meta.stock_warnings).toEqual([{ name: 'Mug', available: 2, requested: 3 }])
})

test('an order of a variant that is removed later can still be paid, and its units count', async () => {
  const { send, shop } = platformClient()
  settings(shop).stock_deduction_point = 'order_paid'
  const product = products(shop).first((one) => one.sku === 'TSH-BAS' && one.variants.length > 1)
  const [variant, ...others] = product?.variants ?? []
  const path = `/v1/catalog/products/${product?.id}`
  const { data: order } = await send('POST /v1/sales/pos', {
    items: [{ product_id: product?.id, product_variant_id: variant.id, quantity: 1 }],
    fulfillment_type: 'delivery',
    payments: [],
  })
  expect(await send(`PUT ${path}`, { variants: others })).toMatchObject({ status: 200 })
  // Read after the variant is gone but before the payment, so that only the payment could change
  // it. The unit was already promised when the order was made, so taking it must leave this figure
  // as it is.
  const left = availableStock(shop, product?.id ?? 0) ?? 0

  const payment = { ...CASH, amount: Number(order.total) }
  expect(await send(`POST /v1/sales/orders/${order.id}/payments`, payment)).toMatchObject({ status: 200 })
  expect(availableStock(shop, product?.id ?? 0)).toBe(left)
  expect((await send(`GET ${path}`)).data.stock).toBe(left)
  const [latest] = (await send(`GET /v1/inventory/movements?product_id=${product?.id}`)).data
  expect(latest).toMatchObject({ type: 'sale', quantity: -1, variant: { name: variant.name } })
})

test('damaged goods leave the lots to which they came back, and the rest returns to its own', async () => {
  const { send, shop } = platformClient()
  const { data: balm } = await send('POST /v1/catalog/products', { name: 'Balm', price: 90, tracks_expiry: true })
  const receive = (expiry_date: string) =>
    send('POST /v1/inventory/stocks/receive', { product_id: balm.id, quantity: 5, expiry_date })
  const held = () =>
    lots(shop)
      .where((lot) => lot.product_id === balm.id)
      .map((lot) => lot.quantity)
  // Awaited one by one, so that the lots stand in a known order in held(): August, then September.
  for (const day of ['2026-08-01', '2026-09-01']) await receive(day)
  const { data: order } = await send('POST /v1/sales/pos', {
    items: [{ product_id: balm.id, quantity: 7 }],
    fulfillment_type: 'delivery',
    payments: [],
  })
  // Received after the sale but first to expire, this lot would show it if units were returned or
  // written off by date instead of by the lots they came from. The 7 sold had emptied August and
  // taken 2 from September.
  await receive('2026-07-01')
  expect(held()).toEqual([0, 3, 5])

  const item = { order_item_id: order.items[0].id, restock_quantity: 0, damaged_quantity: 5 }
  receiveReturn(shop, orders(shop).find(order.id), [item], null)
  // The 5 damaged units come back and are written off again, so no lot changes.
  expect(held()).toEqual([0, 3, 5])
  await send(`POST /v1/sales/orders/${order.id}/cancel`, { restock: true })
  // Only 7 - 5 = 2 units are left to return, and they go to September: 3 + 2 = 5.
  expect(held()).toEqual([0, 5, 5])
})
