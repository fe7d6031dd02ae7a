import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { findSku } from '../engines/orders/order-lines'
import { settings } from '../records/settings'
import { isSame, stockRows } from '../records/stock'

test('a save changes what it names, and refuses what does not fit', async () => {
  const { send } = platformClient()
  const { data: before } = await send('GET /v1/settings')
  const { data: after } = await send('PUT /v1/settings', { tax_label: 'VAT', wallet_spending_limit_amount: 100 })
  expect(after).toEqual({ ...before, tax_label: 'VAT' })
  for (const body of [
    { invoice_number_digits: 99 },
    { tax_mode: 'both' },
    { slug: 'MITU-crafts' },
    { slug: 'Nishat_House' },
    { slug: '-' },
    { name: ' ' },
    { colour: 'red' },
  ]) {
    expect((await send('PUT /v1/settings', body)).status, JSON.stringify(body)).toBe(422)
  }
  expect((await send('GET /v1/settings')).data).toEqual(after)
})

test('each period keeps its own count of orders', async () => {
  const { shop, send } = platformClient()
  const place = async (invoice_number_reset_period: string) => {
    await send('PUT /v1/settings', { invoice_number_reset_period })
    const row = { fulfillment_type: 'pickup', product: 'TOW-BTH', customer_name: 'Rima', customer_phone: '01712345678' }
    await send('POST /v1/sales/orders/bulk', { rows: [row] })
    return (await send('GET /v1/sales/orders?per_page=1')).data[0].order_number
  }
  const month = shop.today().slice(0, 7)
  const numbers = []
  for (const period of ['never', 'monthly', 'never', 'monthly']) numbers.push(await place(period))
  expect(numbers).toEqual(['ORD-10487', `ORD-${month}-00001`, 'ORD-10488', `ORD-${month}-00002`])
})

test('two shops never see each other’s records', async () => {
  const { world, send } = platformClient({ store: 2 })
  const [demo] = world.shops.values()
  const lists = ['sales/orders', 'customers', 'catalog/products', 'accounting/incomes', 'accounting/transactions']
  for (const list of lists) expect((await send(`GET /v1/${list}`)).data, list).toEqual([])
  const order = demo.table('orders').all()[0]
  expect((await send(`GET /v1/sales/orders/${order.id}`)).status).toBe(404)
})

test('a logo comes from the media library, which keeps it while it is one', async () => {
  const { send } = platformClient()
  const file = (await send('GET /v1/media')).data.find((one: { in_use: boolean }) => !one.in_use)
  expect((await send('PUT /v1/settings', { store_logo_media_id: file.id })).data.store_logo_url).toBe(file.url)
  expect((await send(`DELETE /v1/media/${file.id}`)).status).toBe(422)
  expect((await send('PUT /v1/settings', { remove_store_logo: true })).data.store_logo_url).toBeNull()
  expect((await send(`DELETE /v1/media/${file.id}`)).status).toBe(204)
})

test('orders, stock, purchases and the cashbook follow the settings', async () => {
  const { shop, send } = platformClient()
  await send('PUT /v1/settings', {
    invoice_number_prefix: 'NF-',
    invoice_number_digits: 3,
    invoice_number_reset_period: 'yearly',
    duplicate_detection_enabled: true,
    stock_deduction_point: 'order_fulfilled',
    auto_approve_purchase_orders: true,
    daily_opening_balance_mode: 'fixed',
    daily_opening_balance_amount: 750,
  })
  const towel = findSku(shop, 'TOW-BTH') ?? { product_id: 0, product_variant_id: null }
  const onShelf = () =>
    stockRows(shop)
      .where((row) => isSame(row, towel))
      .map(({ quantity }) => quantity)
  const before = onShelf()
  const row = { fulfillment_type: 'pickup', product: 'TOW-BTH', customer_name: 'Rima', customer_phone: '01712345678' }
  await send('POST /v1/sales/orders/bulk', { rows: [row, row] })
  const { data: orders } = await send('GET /v1/sales/orders?per_page=2')
  const [year] = shop.today().split('-')
  expect(orders.map((order: Record<string, unknown>) => [order.order_number, order.is_possible_duplicate])).toEqual([
    [`NF-${year}-002`, true],
    [`NF-${year}-001`, false],
  ])
  expect(onShelf()).toEqual(before)

  const items = [{ ...towel, quantity: 1, unit_cost: 300 }]
  const { data: purchase } = await send('POST /v1/purchasing/purchase-orders', { supplier_id: 1, items })
  expect(purchase.status).toBe('approved')
  expect((await send('GET /v1/accounting/cashbook')).data.cards.opening_balance).toBe('750.00')

  const incomes = async () => (await send('GET /v1/accounting/incomes?per_page=1')).meta.total
  const sell = async () => {
    await send('POST /v1/sales/orders/bulk', { rows: [{ ...row, customer_phone: '01812345678' }] })
    return (await send('GET /v1/sales/orders?per_page=1')).data[0].id
  }
  const booked = await incomes()
  await send('PUT /v1/settings', { auto_sync_accounting: false, auto_receive_purchase_orders: true })
  await sell()
  expect(await incomes()).toBe(booked)
  expect((await send('POST /v1/purchasing/purchase-orders', { supplier_id: 1, items })).data.status).toBe('received')

  await send('PUT /v1/settings', { auto_sync_accounting: true, revenue_recognition_point: 'order_delivered' })
  const id = await sell()
  expect(await incomes()).toBe(booked)
  await send(`PUT /v1/sales/orders/${id}`, { fulfillment_status: 'delivered' })
  expect(await incomes()).toBe(booked + 1)
})

test('what is sold or bought while the books are kept by hand stays out of them', async () => {
  const { send, shop } = platformClient()
  const count = async (what: string) => (await send(`GET /v1/accounting/${what}?per_page=1`)).meta.total
  const booked = async () => [await count('incomes'), await count('expenses')]
  const { data: lamp } = await send('POST /v1/catalog/products', { name: 'Lamp', price: 500, stock: 5 })
  const product_id = lamp.id
  const before = await booked()

  settings(shop).auto_sync_accounting = false
  const items = [{ product_id, quantity: 2, unit_cost: 300 }]
  const { data: bought } = await send('POST /v1/purchasing/purchase-orders', {
    supplier_id: 1,
    items,
    auto_approve: true,
  })
  const receive = (quantity: number) =>
    send(`POST /v1/purchasing/purchase-orders/${bought.id}/receive`, { items: [{ id: bought.items[0].id, quantity }] })
  await receive(1)
  const { data: sold } = await send('POST /v1/sales/pos', { items: [{ product_id, quantity: 1, price: 500 }] })
  settings(shop).auto_sync_accounting = true
  await receive(1)
  await send(`PUT /v1/sales/orders/${sold.id}`, { notes: 'Rings twice' })
  expect(await booked()).toEqual(before)
})
