/*
 * Checks through the API what happens to stock when goods or variants change between a sale and
 * its payment, and which warehouse a sale draws on. Each test asks for its own client and shop,
 * sets the stock rules on that shop directly, and then sells through the same requests that a till
 * would send. The results are read back from the stock records and, for variants, from the API
 * too.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { settings } from '../resources/settings'
import { availableStock } from './stock'
import { adjustStock } from './stock-adjustments'
import { products, stockRows, warehouses } from './stock-records'

const CASH = { method: 'Cash', payment_method_id: 1 }

test('a payment is never refused for goods that are gone meanwhile: the missing ones stand below zero', async () => {
  const { send, shop } = platformClient()
  // Stock leaves at payment, not at sale, which opens the gap in which the goods can vanish.
  settings(shop).stock_deduction_point = 'order_paid'
  const { data: mug } = await send('POST /v1/catalog/products', { name: 'Clay mug', price: 90, current_stock: 3 })
  const sale = { items: [{ product_id: mug.id, quantity: 2 }], fulfillment_type: 'delivery', payments: [] }
  const { data: order } = await send('POST /v1/sales/pos', sale)
  // All 3 mugs go, including the 2 that the unpaid order is waiting for.
  adjustStock(shop, { product_id: mug.id, type: 'waste', quantity: 3 })

  expect(await send(`POST /v1/sales/orders/${order.id}/payments`, { ...CASH, amount: 180 })).toMatchObject({
    status: 200,
    data: { payment_status: 'paid' },
  })
  // 3 received, 3 wasted and 2 sold leave -2, and the paid order keeps nothing reserved.
  expect(stockRows(shop).first((row) => row.product_id === mug.id)).toMatchObject({ quantity: -2, reserved: 0 })
})

test('a sale takes its goods from the warehouse in which they lie', async () => {
  const { send, shop } = platformClient()
  const [first, second] = warehouses(shop).all()
  const { data: mug } = await send('POST /v1/catalog/products', { name: 'Mug', price: 90, warehouse_id: first.id })
  adjustStock(shop, { product_id: mug.id, warehouse_id: first.id, type: 'in', quantity: 2 })
  // Without blocking, the third mug could be oversold and the 422 below would prove nothing.
  settings(shop).pos_oversell_policy = 'block'
  const sell = (quantity: number) =>
    send('POST /v1/sales/pos', {
      items: [{ product_id: mug.id, quantity }],
      warehouse_id: second.id,
      fulfillment_type: 'pickup',
      payments: [{ ...CASH, amount: 90 * quantity }],
    })
  expect(await sell(2)).toMatchObject({ status: 200 })
  expect(await sell(1)).toMatchObject({ status: 422 })
  // The match also compares the array's length, so a row opened for the second warehouse would
  // fail here.
  expect(stockRows(shop).where((row) => row.product_id === mug.id)).toMatchObject([
    { warehouse_id: first.id, quantity: 0 },
  ])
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
  // Read after the variant is gone but before payment: the unpaid unit is already out of what is
  // available, so paying must not lower it again.
  const left = availableStock(shop, product?.id ?? 0) ?? 0

  const payment = { ...CASH, amount: Number(order.total) }
  expect(await send(`POST /v1/sales/orders/${order.id}/payments`, payment)).toMatchObject({ status: 200 })
  expect(availableStock(shop, product?.id ?? 0)).toBe(left)
  expect((await send(`GET ${path}`)).data.stock).toBe(left)
  // The sale must come first in the list and still name the removed variant.
  const [latest] = (await send(`GET /v1/inventory/movements?product_id=${product?.id}`)).data
  expect(latest).toMatchObject({ type: 'sale', quantity: -1, variant: { name: variant.name } })
})
