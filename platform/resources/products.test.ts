/*
 * Tests the product routes through a client that sends requests as a dashboard would, and looks
 * into the shop's records where no route shows enough. Most tests create their own product and
 * follow its stock, codes or prices through several saves, so the figures expected late in a test
 * depend on each step before. A few rely on products and orders that the demo shop starts with.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { SerialNumber } from '@/data/inventory/serials'
import { reserveStock } from '../engines/inventory/stock'
import { duesOf, placedOrders } from '../records/orders'
import { lots } from '../records/stock'
import { products } from './products'

test('a scanned code finds its product first, a variant included', async () => {
  const { send } = platformClient()
  // Encoded, because the searches contain spaces and Bengali letters.
  const found = async (text: string) => (await send(`GET /v1/catalog/products?q=${encodeURIComponent(text)}`)).data
  // The code belongs to a variant, but the answer is the product that has it, with the product's
  // own SKU.
  expect((await found('TSH-BAS-RED-M'))[0].sku).toBe('TSH-BAS')
  expect((await found('জামদানি'))[0].sku).toBe('SAR-JAM')
  expect(await found('no such thing')).toEqual([])
})

test('another shop’s product is not there', async () => {
  const { send, world } = platformClient({ store: 2 })
  // The first shop of the world, not the client's own. Its product exists, so the 404 below comes
  // from the border between shops and not from a wrong id.
  const [demo] = world.shops.values()
  const [theirs] = products(demo).all()
  expect(await send(`GET /v1/catalog/products/${theirs.id}`)).toMatchObject({
    status: 404,
    message: 'This product was not found.',
  })
  // The list must keep to the same border as the single product.
  expect((await send('GET /v1/catalog/products')).data).toEqual([])
})

test('a form changes what it sends, and stock only when it says so', async () => {
  const { send } = platformClient()
  const input = {
    name: 'Rickshaw painting',
    price: 1200,
    product_type: 'variable',
    variants: [
      { name: 'Small', attributes: { Size: 'S' }, sku: 'RIK-S', price: 900, stock: 5 },
      { name: 'Large', attributes: { Size: 'L' }, sku: 'RIK-L', price: 1500, stock: 2 },
    ],
  }
  const { data: made } = await send('POST /v1/catalog/products', input)
  // The product's stock is the sum of its variants, 5 + 2.
  expect(made).toMatchObject({ slug: 'rickshaw-painting', stock: 7, price: '1200.00', is_active: true })
  const [small] = made.variants
  await send(`POST /v1/catalog/products/${made.id}/adjust-stock`, {
    product_variant_id: small.id,
    type: 'out',
    quantity: 4,
  })

  // Sends neither a name nor a stock, and both must stay. The list of variants, however, counts as
  // the whole list: Large is missing from it and is removed.
  const { data: saved } = await send(`PUT /v1/catalog/products/${made.id}`, {
    discount_price: 1000,
    variants: [{ id: small.id, name: 'Small', attributes: { Size: 'S' }, sku: 'RIK-S', price: 950 }],
  })
  // Small had 5 and gave 4 away. Sending it without a stock must not bring the 5 back.
  expect(saved).toMatchObject({ name: 'Rickshaw painting', discount_price: '1000.00', stock: 1 })
  expect(saved.variants).toHaveLength(1)

  const { movements } = await send(`GET /v1/catalog/products/${made.id}/movements`)
  // Latest first: the 2 of Large that left with it, the 4 taken out, then the opening stocks of
  // Large and Small.
  expect(movements.map((one: { quantity: number }) => one.quantity)).toEqual([-2, -4, 2, 5])
  // Codes are shared between products and variants, so a new product can't take the SKU of a
  // variant.
  expect(await send('POST /v1/catalog/products', { name: 'Copy', price: 1, sku: 'RIK-S' })).toMatchObject({
    status: 422,
    errors: { sku: ['Another product uses the SKU RIK-S already.'] },
  })
})

test('units divided among variants stay in their warehouses, and reserved ones with their order', async () => {
  const { send, shop } = platformClient()
  // Goes into warehouse 1, as the rows below show. With the 28 of warehouse 2 there are 78 units.
  const { data } = await send('POST /v1/catalog/products', { name: 'Eid shirt', price: 500, current_stock: 50 })
  const path = `/v1/catalog/products/${data.id}`
  await send(`POST ${path}/adjust-stock`, { warehouse_id: 2, type: 'in', quantity: 28 })
  // Reserved before there are variants, so these 3 belong to the undivided product and must stay
  // there.
  reserveStock(shop, { product_id: data.id, quantity: 3 })
  const stocks = async () => {
    const { warehouses } = await send(`GET ${path}/stocks`)
    return warehouses.map((row: Record<string, unknown>) => [row.product_variant_id, row.warehouse_id, row.quantity])
  }

  // 65 units are asked for, while 75 are free. The 10 left over go out of stock.
  const variants = [
    { name: 'M', attributes: { Size: 'M' }, price: 500, stock: 45 },
    { name: 'L', attributes: { Size: 'L' }, price: 500, stock: 20 },
  ]
  const { data: shirt } = await send(`PUT ${path}`, { product_type: 'variable', variants })
  const [m, l] = shirt.variants
  // Warehouse 1 has 47 free units: M takes 45 and L the last 2. The other 18 of L come from
  // warehouse 2. Each row is variant, warehouse, quantity.
  const kept = [
    [null, 1, 3],
    [l.id, 1, 2],
    [l.id, 2, 18],
  ]
  expect(await stocks()).toEqual([kept[0], [m.id, 1, 45], ...kept.slice(1)])

  // Leaves out M, and sends L without a stock, so only the row of M may go.
  await send(`PUT ${path}`, { variants: [{ id: l.id, name: 'L', attributes: { Size: 'L' }, price: 500 }] })
  expect(await stocks()).toEqual(kept)
  const { movements } = await send(`GET ${path}/movements`)
  // 3 reserved units and 20 of L remain, hence 23 after the 45 of M have left.
  expect(movements[0]).toMatchObject({ quantity: -45, balance: 23, reason: 'Variant removed' })
})

test('batches keep their dates when their product is divided into variants, and when it is sold as one thing again', async () => {
  const { send, shop } = platformClient()
  const { data: milk } = await send('POST /v1/catalog/products', { name: 'Milk', price: 90, tracks_expiry: true })
  const path = `/v1/catalog/products/${milk.id}`
  // The later date is received first, so that the order of arrival can't pass for the order of
  // expiry.
  for (const [quantity, expiry_date] of [
    [10, '2026-05-01'],
    [5, '2026-04-01'],
  ]) {
    await send('POST /v1/inventory/stocks/receive', { product_id: milk.id, quantity, expiry_date })
  }
  // Used up batches are left out, so that only what is on hand is compared.
  const batches = () =>
    lots(shop)
      .where((lot) => lot.product_id === milk.id && lot.quantity > 0)
      .map(({ product_variant_id, quantity, expiry_date }) => [product_variant_id, quantity, expiry_date])

  // 8 + 7 is exactly the 15 on hand, so nothing is added or lost. The earliest date is dealt out
  // first: Cup takes all 5 of April and 3 of May, and Jug gets the other 7 of May.
  const sizes = [
    { name: 'Cup', price: 20, stock: 8 },
    { name: 'Jug', price: 90, stock: 7 },
  ]
  const { data: divided } = await send(`PUT ${path}`, { product_type: 'variable', variants: sizes })
  const [cup, jug] = divided.variants
  expect(batches()).toEqual([
    [cup.id, 5, '2026-04-01'],
    [cup.id, 3, '2026-05-01'],
    [jug.id, 7, '2026-05-01'],
  ])
  // Back to one product: the 3 and 7 of May come together as 10 again, and the 5 of April keep
  // their date.
  const { data: whole } = await send(`PUT ${path}`, { product_type: 'simple', variants: [] })
  expect(whole.stock).toBe(15)
  // Sorted, because the order of the batches is not what is tested here.
  expect(batches().sort()).toEqual([
    [null, 10, '2026-05-01'],
    [null, 5, '2026-04-01'],
  ])
})

test('serial numbers go with their units into a single variant, and claim nothing where there are several', async () => {
  const { send } = platformClient()
  const input = { name: 'Phone', price: 9000, tracks_serial: true }
  const { data: phone } = await send('POST /v1/catalog/products', input)
  const path = `/v1/catalog/products/${phone.id}`
  const numbers = ['IMEI-1', 'IMEI-2', 'IMEI-3']
  await send('POST /v1/inventory/stocks/receive', { product_id: phone.id, quantity: 3, serials: numbers })
  // The third number is marked as sold before any variant exists, so no later division may claim
  // it.
  const { data: units } = await send('GET /v1/inventory/serial-numbers?search=IMEI-3')
  await send(`PUT /v1/inventory/serial-numbers/${units[0].id}`, { ...units[0], status: 'sold' })

  // Saves the product with the given variants, or as a simple one if there are none, and returns
  // the variant's name for each number. The list comes newest first and is reversed, so the
  // results stand in the order IMEI-1, IMEI-2, IMEI-3.
  const save = async (...variants: [string, number][]) => {
    const product_type = variants.length > 0 ? 'variable' : 'simple'
    const body = { product_type, variants: variants.map(([name, stock]) => ({ name, stock, price: 9000 })) }
    await send(`PUT ${path}`, body)
    const { data } = await send('GET /v1/inventory/serial-numbers?search=IMEI')
    return data.map((one: SerialNumber) => one.variant?.name).reverse()
  }
  // The third one was sold as what it was then.
  expect(await save(['64 GB', 2])).toEqual(['64 GB', '64 GB', undefined])
  // Nothing tells which of the two variants a number now belongs to, so the numbers keep the name
  // that they had.
  expect(await save(['64 GB, red', 1], ['64 GB, blue', 1])).toEqual(['64 GB', '64 GB', undefined])
  // As a simple product again, its numbers name no variant.
  expect(await save()).toEqual([undefined, undefined, undefined])
  // Divided into two at once, from a product without variants: no number is given to either.
  expect(await save(['Red', 1], ['Blue', 1])).toEqual([undefined, undefined, undefined])
})

test('a product with a history is deactivated, one without is gone', async () => {
  const { send } = platformClient()
  const { data: fresh } = await send('POST /v1/catalog/products', { name: 'Never stocked', price: 10 })
  // Comes with the demo shop and has a history, unlike the product made above.
  const sold = (await send('GET /v1/catalog/products?q=SAR-TNG')).data[0]
  const remove = (id: number) => send(`DELETE /v1/catalog/products/${id}`)
  expect(await remove(fresh.id)).toMatchObject({ deactivated: false })
  // The preview must announce what the deletion then does.
  expect((await send(`GET /v1/catalog/products/${sold.id}/deletion-preview`)).will_deactivate).toBe(true)
  expect(await remove(sold.id)).toMatchObject({ deactivated: true })
  const archived = (await send('GET /v1/catalog/products?status=archived')).data
  expect(archived.find((one: { sku: string }) => one.sku === 'SAR-TNG')).toMatchObject({ is_active: false })
  // The ordinary search no longer finds it, though the archived list does.
  expect((await send('GET /v1/catalog/products?q=SAR-TNG')).data).toEqual([])
  // It can't be sold before it is back, nor can anything else take its code.
  expect((await send('POST /v1/catalog/products/bulk', { ids: [sold.id], action: 'activate' })).status).toBe(422)
  // Sent in small letters and with a space at the end: it still counts as the same code, and the
  // message names the deleted product that holds it.
  expect(await send('POST /v1/catalog/products', { name: 'Saree', price: 1, sku: 'sar-tng ' })).toMatchObject({
    errors: { sku: [expect.stringContaining(`The deleted product “${sold.name}”`)] },
  })
  // Restoring also makes it active again, with no second step.
  expect((await send(`POST /v1/catalog/products/${sold.id}/restore`)).data).toMatchObject({ is_active: true })
})

test('a copy is a draft with codes and prices of its own, and stands in the stock', async () => {
  const { send } = platformClient()
  const size = (name: string) => ({ name, attributes: { Size: name }, sku: `EID-${name}`, price: 500, stock: 10 })
  const input = { name: 'Eid shirt', price: 0, product_type: 'variable', variants: [size('M'), size('L')] }
  const { data: shirt } = await send('POST /v1/catalog/products', input)
  const path = `/v1/catalog/products/${shirt.id}`
  const [m, l] = shirt.variants
  // Each tier is tied to a variant by its id, which is what a copy has to translate.
  const tier = (id: number, price: number) => ({ product_variant_id: id, min_qty: 5, max_qty: null, price })
  await send(`PUT ${path}`, { wholesale_price_tiers: [tier(m.id, 400), tier(l.id, 100)] })
  // Removes L, whose tier of 100 must then not turn up in the copy. M is sent without SKU and
  // price and keeps both.
  await send(`PUT ${path}`, { variants: [{ id: m.id, name: 'M' }] })

  const { data: copy } = await send(`POST ${path}/duplicate`)
  const [only] = copy.variants
  // The copy gets a code of its own and the price of M, but none of its units.
  expect(copy).toMatchObject({ is_active: false, stock: 0, variants: [{ sku: 'EID-M-COPY', price: '500.00' }] })
  // The tier must point to the copy's variant. With the id of M it would belong to the original.
  expect(copy.wholesale_tiers).toEqual([{ ...tier(only.id, 400), price: '400.00' }])
  // A row exists although the stock is 0, so the copy can be seen and filled.
  expect((await send(`GET /v1/catalog/products/${copy.id}/stocks`)).warehouses).toHaveLength(1)
})

test('the counter offers a product as long as one of its variants is sold', async () => {
  const { send } = platformClient()
  const variants = [
    { name: 'M', price: 500 },
    { name: 'L', price: 500 },
  ]
  const { data } = await send('POST /v1/catalog/products', { name: 'Rain coat', product_type: 'variable', variants })
  const offered = async () => (await send('GET /v1/sales/pos/products?q=rain coat')).data.length
  // Checked before each switch: first with both variants on, then with one. Only after the loop
  // are both off.
  for (const { id } of data.variants) {
    expect(await offered()).toBe(1)
    await send(`POST /v1/catalog/products/${data.id}/variants/${id}/toggle-status`)
  }
  expect(await offered()).toBe(0)
})

test.each([
  { price: 'many' },
  { discount_price: -5 },
  { cost_price: 'x' },
  { low_stock_threshold: 'few' },
  { wholesale_price_tiers: [{ product_variant_id: null, min_qty: 0, max_qty: null, price: 5 }] },
])('a product keeps its figures where somebody sends %o', async (figure) => {
  const { send } = platformClient()
  const { data: fan } = await send('POST /v1/catalog/products', { name: 'Hand fan', price: 100, cost_price: 60 })
  const path = `/v1/catalog/products/${fan.id}`
  // Each case has one key, and the error must stand under that same key. toHaveProperty reads the
  // array as a path, here of one step.
  expect((await send(`PUT ${path}`, figure)).errors).toHaveProperty(Object.keys(figure))
  // Taken out because the answer to the creation does not have it. All the rest must equal what
  // was saved before the refused change.
  const { stock_summary: _, ...now } = (await send(`GET ${path}`)).data
  expect(now).toEqual(fan)
})

test('what a product costs leaves only with the right to see it', async () => {
  const { send } = platformClient()
  const rafi = platformClient({ as: 'rafi@demo.test' })
  // Shows that the cost is there for the first client; without this the check below could pass on
  // a product that has none.
  expect((await send('GET /v1/catalog/products?q=TSH-BAS')).data[0].variants[0].cost_price).toBe('210.00')
  const [product] = (await rafi.send('GET /v1/catalog/products?q=TSH-BAS')).data
  // Searches the whole answer as text, so that a cost inside a variant is found as well as one at
  // the top.
  expect(JSON.stringify(product)).not.toContain('cost_price')
})

test('a product shows its own share of the payments for an order', async () => {
  const { send, shop } = platformClient()
  // Counts different products, not lines: two variants of one product don't make an order mixed.
  const isMixed = (order: { items: { product_id: number }[] }) =>
    new Set(order.items.map((item) => item.product_id)).size > 1
  // Only a paid order has shares that must add up to the full sale, and only a mixed one has a
  // total greater than this product's part.
  const order = placedOrders(shop).find((one) => isMixed(one) && duesOf(one).payment_status === 'paid')
  const { entries } = await send(`GET /v1/catalog/products/${order?.items[0].product_id}/accounting`)
  // Adds up one kind of entry for this order alone, since the product may have been sold in others
  // too.
  const total = (kind: string) =>
    entries
      .filter((one: { kind: string; reference: string }) => one.kind === kind && one.reference === order?.order_number)
      .reduce((sum: number, one: { amount: string }) => sum + Number(one.amount), 0)
  expect(total('sale')).toBeGreaterThan(0)
  // Equal to the cent, however the payments were divided.
  expect(total('payment')).toBe(total('sale'))
  expect(total('sale')).toBeLessThan(Number(order?.total))
})

test('a refused product leaves nothing behind', async () => {
  const { send } = platformClient()
  const input = { name: 'Hand fan', sku: 'FAN-PALM', price: 100, current_stock: 5 }
  // The discount of 120 is above the price of 100.
  const raised = await send('POST /v1/catalog/products', { ...input, discount_price: 120 })
  expect(raised).toMatchObject({ status: 422, errors: { discount_price: [expect.any(String)] } })
  expect((await send('POST /v1/catalog/products', { ...input, warehouse_id: 999 })).status).toBe(422)
  // The same SKU, and the slug without a number, are still free. Had a refused attempt left a
  // product behind, this one would fail or be called hand-fan-2.
  const { data } = await send('POST /v1/catalog/products', input)
  expect(data).toMatchObject({ sku: 'FAN-PALM', slug: 'hand-fan', stock: 5 })
  const namesake = { name: 'Hand fan', price: 90 }
  // A slug that was sent is refused when it is taken, while one that is made from the name gets a
  // number, as the next line shows.
  expect((await send('POST /v1/catalog/products', { ...namesake, slug: 'hand-fan' })).errors).toHaveProperty('slug')
  expect((await send('POST /v1/catalog/products', namesake)).data.slug).toBe('hand-fan-2')
  // Only the discount is sent, so it has to be checked against the saved price of 100.
  expect((await send(`PUT /v1/catalog/products/${data.id}`, { discount_price: 120 })).status).toBe(422)
})

test('a variant that was removed and is offered again gets back what orders had of it', async () => {
  const { send } = platformClient()
  const size = (name: string) => ({ name, attributes: { Size: name }, price: 500, stock: 10 })
  const input = { name: 'Eid shirt', price: 0, product_type: 'variable', variants: [size('M'), size('L')] }
  const { data: shirt } = await send('POST /v1/catalog/products', input)
  const [m, l] = shirt.variants
  // Two of each size, which leaves 8 of each in stock.
  const lines = [m, l].map(({ id }) => ({ product_id: shirt.id, product_variant_id: id, quantity: 2 }))
  const { data: order } = await send('POST /v1/sales/pos', { items: lines, fulfillment_type: 'delivery' })

  const path = `/v1/catalog/products/${shirt.id}`
  // M is removed while the order still holds 2 of it.
  await send(`PUT ${path}`, { variants: [{ id: l.id, name: 'L', price: 500 }] })
  // The rest of the order can still be changed.
  const items = [order.items[0], { ...order.items[1], quantity: 3 }]
  // 2 of M and 3 of L at 500 make 2500. The line of the removed variant keeps its price, and L is
  // down to 7.
  expect((await send(`PUT /v1/sales/orders/${order.id}`, { items })).data.subtotal).toBe('2500.00')

  // M comes back without an id, at a new price and with 4 units. The check at the end expects its
  // old id, because the order's line points to that.
  await send(`PUT ${path}`, {
    variants: [
      { id: l.id, name: 'L', price: 500 },
      { name: 'M', price: 550, stock: 4 },
    ],
  })
  // Cancelling gives back 3 of L, 7 + 3 = 10, and 2 of M, 4 + 2 = 6. With a new id for M, its 2
  // units would have no variant to return to.
  await send(`POST /v1/sales/orders/${order.id}/cancel`, {})
  const { data: after } = await send(`GET ${path}`)
  expect(after.variants).toMatchObject([
    { id: l.id, stock: 10 },
    { id: m.id, price: '550.00', stock: 6 },
  ])
})
