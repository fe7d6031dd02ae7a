/*
 * These tests drive the inventory, purchasing, catalogue, accounting and media routes through a
 * `platformClient`, and check the answers or the records of its shop. Most steps go through
 * `send`, as a browser's would; a few change records or call `moveStock` directly, to reach a
 * state quickly. Each client is made inside its test, and expectations lean on the seeded goods,
 * so seeded quantities are mostly read first and compared as differences. Steps run one after
 * another because later requests use the ids, stock and log entries that earlier ones left.
 * `pillowShelf` holds what the tests of cycle counts share, including the clock they move.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { ReportData } from '@/data/insights/reports'
import { type InventoryDashboard, movementDirection, STOCK_MOVEMENT_TYPES } from '@/data/inventory/inventory'
import { bookedEntries } from '../engines/books/book-figures'
import { availableStock, moveStock } from '../engines/inventory/stock'
import { findSku } from '../engines/orders/order-lines'
import { settings } from '../records/settings'
import { findStock, lots, products, stockRows } from '../records/stock'

test('goods of a purchase order come in line by line, and their cost is owed', async () => {
  const { shop, send } = platformClient()
  const mug = findSku(shop, 'MUG-CER')
  const soap = findSku(shop, 'SOA-NIM')
  // The seeded quantity is read first, so that the later check holds for whatever the seed puts on
  // the shelf.
  const before = availableStock(shop, mug?.product_id ?? 0) ?? 0
  const { data: order } = await send('POST /v1/purchasing/purchase-orders', {
    supplier_id: 1,
    warehouse_id: 1,
    shipping: 100,
    items: [
      { ...mug, quantity: 10, unit_cost: 90 },
      { ...soap, quantity: 20, unit_cost: 40, expiry_date: '2031-01-31' },
    ],
  })
  // 10 mugs at 90 make 900, 20 soaps at 40 make 800, and the shipping of 100 brings the total to
  // 1800. Nothing is paid yet, so all of it is due.
  expect(order).toMatchObject({ status: 'draft', total: '1800.00', due: '1800.00', receive_progress: 0 })
  const path = `/v1/purchasing/purchase-orders/${order.id}`
  // A draft can neither be received nor go straight to `order`. Both are refused with 422 until
  // the approval below, and the refused receipt must leave the stock as it was, or the check of
  // `before + 4` would fail.
  expect(await send(`POST ${path}/receive`, { receive_all: true })).toMatchObject({ status: 422 })
  expect(await send(`POST ${path}/transition`, { action: 'order' })).toMatchObject({ status: 422 })
  await send(`POST ${path}/transition`, { action: 'approve' })

  const [mugs] = order.items
  const { data: partly } = await send(`POST ${path}/receive`, { items: [{ id: mugs.id, quantity: 4 }] })
  expect(partly).toMatchObject({ status: 'partially_received', received_quantity: 4 })
  expect(availableStock(shop, mug?.product_id ?? 0)).toBe(before + 4)
  // 6 of the 10 mugs are still to come. A single 7 is too many, and so are two lines of 4 for the
  // same item: each would fit alone, but together they make 8. The limit therefore has to hold for
  // the sum per item, not per line.
  for (const quantities of [[7], [4, 4]]) {
    const items = quantities.map((quantity) => ({ id: mugs.id, quantity }))
    expect(await send(`POST ${path}/receive`, { items })).toMatchObject({ status: 422 })
  }

  // `receive_all` brings in what is left, here 6 mugs and 20 soaps, and not the ordered quantities
  // once more.
  const { data: done } = await send(`POST ${path}/receive`, { receive_all: true })
  expect(done).toMatchObject({ status: 'received', receive_progress: 100 })
  // The soaps came in one go, so one lot holds all 20, with the expiry date that was typed on the
  // order line.
  const { data: soaps } = await send(`GET /v1/inventory/lots?product_id=${soap?.product_id}&per_page=50`)
  expect(soaps).toContainEqual(expect.objectContaining({ quantity: 20, expiry_date: '2031-01-31' }))
  // The expense is found by the order's reference number. It covers the whole order, shipping
  // included, although the goods came in two receipts.
  const owed = bookedEntries(shop, 'expense').find(({ entry }) => entry.reference_number === order.reference_number)
  expect(owed?.total).toBe(1800)
})

test('units of a variant that was removed before they came can leave the shelf again', async () => {
  const { send } = platformClient()
  const variants = ['M', 'L'].map((name) => ({ name, price: 500 }))
  const { data: kurta } = await send('POST /v1/catalog/products', { name: 'Kurta', product_type: 'variable', variants })
  const [m, l] = kurta.variants
  // The quantity of 6 serves as a default: `change` spreads its own body over these goods, so a
  // call that names no quantity asks for 6.
  const goods = { product_id: kurta.id, product_variant_id: m.id, quantity: 6 }
  const items = [{ ...goods, unit_cost: 200 }]
  const { data } = await send('POST /v1/purchasing/purchase-orders', { supplier_id: 1, auto_approve: true, items })
  // Saving the product with only L removes M while its 6 units are still on order. The receipt
  // that follows must put them on the shelf all the same.
  await send(`PUT /v1/catalog/products/${kurta.id}`, { variants: [l] })
  await send(`POST /v1/purchasing/purchase-orders/${data.id}/receive`, { receive_all: true })

  const change = async (line: string, body: object) =>
    (await send(`POST /v1/inventory/stocks/${line}`, { ...goods, ...body })).status
  // The numbers use up the shelf exactly: of 6 units 2 go to warehouse 2, and the adjustment takes
  // the other 4 out.
  const to = { from_warehouse_id: 1, to_warehouse_id: 2, quantity: 2 }
  expect(await change('transfer', to)).toBe(200)
  expect(await change('adjust', { type: 'out', quantity: 4 })).toBe(200)
  // With nothing left on that shelf the removed variant is no longer found, so taking out one more
  // answers 404. Bringing units in by hand is refused in the same way.
  expect(await change('adjust', { type: 'out', quantity: 1 })).toBe(404)
  expect(await change('adjust', { type: 'in' })).toBe(404)
})

/** A warehouse of pillows, of which people take some while others count them. */
function pillowShelf() {
  const { shop, send, world } = platformClient()
  // The zero and the null come before the spread, so what `findSku` returns replaces them. They
  // are there for the types, because the lookup may find nothing.
  const pillow = { product_id: 0, product_variant_id: null, ...findSku(shop, 'PIL-FIB'), warehouse_id: 1 }
  // The row is looked up anew at each call, so `held()` tells the quantity at that moment and not
  // the one at the start.
  const held = () => findStock(shop, pillow)?.quantity ?? 0
  const sell = (quantity: number) => send('POST /v1/inventory/stocks/adjust', { ...pillow, type: 'out', quantity })
  const begin = async () => {
    const { data } = await send('POST /v1/inventory/cycle-counts', { warehouse_id: 1 })
    const line = data.items.find((one: { product_id: number }) => one.product_id === pillow.product_id)
    const path = `POST /v1/inventory/cycle-counts/${data.id}`
    return {
      // `seconds_ago` says how long before the sending somebody looked at the shelf. The clock
      // moves on by one second first, so that two entries, or an entry and a sale before it, do
      // not fall on the same moment.
      enter: (counted_qty: number, seconds_ago?: number) => {
        world.clock.advance(1000)
        return send(`${path}/counts`, { items: [{ id: line.id, counted_qty, seconds_ago }] })
      },
      complete: () => send(`${path}/complete`),
    }
  }
  return { held, sell, begin, world }
}

test('after a count the stock is what lies there, whatever was sold before, during and after the counting', async () => {
  const { held, sell, begin, world } = pillowShelf()
  const count = await begin()
  await sell(5)
  // Two pillows fewer lie there than the records say, which is the difference the count has to
  // find. With 50 at the start, 5 are sold, the records say 45 and `lying` is 43.
  const lying = held() - 2
  world.clock.advance(60_000)
  await sell(3)
  // The look was 30 seconds ago, so it falls after the sale of 5 but before the sale of 3, which
  // came 60 seconds after the first one. The 3 pillows were still on the shelf when it was
  // counted.
  await count.enter(lying, 30)
  await sell(1)
  await count.complete()
  // The sales of 3 and 1 came after the look and are taken off the counted figure: 43 - 3 - 1 =
  // 39. Setting the stock to 43 at completion would bring the sold pillows back.
  expect(held()).toBe(lying - 4)
  // A completed count cannot be completed again, otherwise its difference might be booked twice.
  expect(await count.complete()).toMatchObject({ status: 422 })
})

test.each([
  ['first', [0, 1]],
  ['last', [1, 0]],
])(
  'of two open counts the later look at a shelf is right, also when the earlier one is completed %s',
  async (_, order) => {
    const { held, begin } = pillowShelf()
    const before = held()
    // Both counts are opened before anything is entered, so they start from the same stock.
    const counts = [await begin(), await begin()]
    await counts[0].enter(before - 2)
    // This entry is one second later than the other, because `enter` moves the clock. If each
    // count booked its difference from the starting stock, 50 would become 50 - 2 - 3 = 45; the
    // right answer is 47, in either order of completion.
    await counts[1].enter(before - 3)
    for (const index of order) await counts[index].complete()
    expect(held()).toBe(before - 3)
  },
)

test('a figure that is saved after another count was completed books nothing once more', async () => {
  const { held, begin, world } = pillowShelf()
  const [one, other] = [await begin(), await begin()]
  const lying = held() - 2
  await one.enter(lying)
  await one.complete()
  world.clock.advance(60_000)
  // The look is dated 120 seconds back, which is before the first count was completed, although it
  // is saved a minute after that. Both counts saw the same two pillows missing, so the second one
  // must not take them off again.
  await other.enter(lying, 120)
  await other.complete()
  expect(held()).toBe(lying)
})

test('expired goods that are written off and taken back lie in their lot again', async () => {
  const { send } = platformClient()
  // The first expired lot is read afresh each time, and the whole object is kept, so that the last
  // check can compare all its fields.
  const expired = async () => (await send('GET /v1/inventory/expiry')).data.expired[0]
  const lot = await expired()
  // Half units are refused before anything is written off, so the lot is still whole for the next
  // request.
  expect(await send(`POST /v1/inventory/lots/${lot.id}/write-off`, { quantity: 1.5 })).toMatchObject({
    status: 422,
    message: 'Type a whole quantity.',
  })
  // Without a quantity the whole lot is written off, and it leaves the list of expired goods.
  await send(`POST /v1/inventory/lots/${lot.id}/write-off`)
  expect((await expired())?.id).not.toBe(lot.id)
  const { data: waste } = await send(`GET /v1/inventory/waste?product_id=${lot.product_id}`)
  const restock = (quantity: number) =>
    send('POST /v1/inventory/waste/restock', { waste_movement_id: waste[0].id, quantity })
  // The units come back in two parts, 1 and then the rest, both against the same waste movement.
  // Together they make the lot's old quantity, and the lot must equal what it was, not stand
  // beside a new one.
  await restock(1)
  await restock(lot.quantity - 1)
  expect(await expired()).toEqual(lot)
})

test('an expiry date that was cleared at the receipt stays cleared', async () => {
  const { shop, send } = platformClient()
  const items = [{ ...findSku(shop, 'SOA-NIM'), quantity: 7, unit_cost: 40, expiry_date: '2031-01-31' }]
  const { data: order } = await send('POST /v1/purchasing/purchase-orders', {
    supplier_id: 1,
    items,
    auto_approve: true,
  })
  // An explicit null differs from a field that is left out: it clears the date of the order line,
  // and the receipt must not fall back to 2031-01-31.
  const cleared = [{ id: order.items[0].id, expiry_date: null }]
  const path = `POST /v1/purchasing/purchase-orders/${order.id}/receive`
  // `receive_all` and `items` go together here: the first decides the quantity, which is all 7,
  // while the second only changes the expiry date.
  const { data } = await send(path, { receive_all: true, items: cleared })
  expect(data.items).toMatchObject([{ received_quantity: 7, expiry_date: null }])
  // The date has to be gone in the lot as well as in the answer, because the lot is what the
  // expiry lists go by.
  expect(lots(shop).newest()[0]).toMatchObject({ quantity: 7, expiry_date: null })
})

test('goods keep their age when they are moved', async () => {
  const { shop, send } = platformClient()
  const age = async () => (await send('GET /v1/inventory/dashboard')).data.charts.stock_age
  const before = await age()
  const route = { from_warehouse_id: 1, to_warehouse_id: 2 }
  // Were the 20 mugs to arrive in warehouse 2 as new goods, they would shift to the youngest group
  // of the age chart, and the comparison below would fail.
  await send('POST /v1/inventory/stocks/transfer', { ...findSku(shop, 'MUG-CER'), ...route, quantity: 20 })
  expect(await age()).toEqual(before)
})

test('goods whose stock is not counted are neither taken in nor moved by hand', async () => {
  const { shop, send } = platformClient()
  const wrapping = { ...findSku(shop, 'GIF-WRP'), quantity: 5 }
  // Both routes must give the same refusal, so it is written once. `toMatchObject` compares the
  // status and the message and lets other fields pass.
  const refusal = { status: 422, message: 'The stock of Gift wrapping is not counted.' }
  expect(await send('POST /v1/inventory/stocks/receive', wrapping)).toMatchObject(refusal)
  const route = { from_warehouse_id: 1, to_warehouse_id: 2 }
  expect(await send('POST /v1/inventory/stocks/transfer', { ...wrapping, ...route })).toMatchObject(refusal)
})

test('units come with a serial number each or with none, and a warehouse stays while something is on its way to it', async () => {
  const { shop, send } = platformClient()
  const cooker = { ...findSku(shop, 'RIC-18L'), warehouse_id: 1, quantity: 2 }
  const receive = async (serials?: string[]) =>
    (await send('POST /v1/inventory/stocks/receive', { ...cooker, serials })).status
  // The calls are awaited one by one, in the order of the array. For 2 units one serial number is
  // refused, two are accepted, and an empty list counts the same as none at all.
  expect([await receive(['A1']), await receive(['A1', 'A2']), await receive([]), await receive()]).toEqual([
    422, 200, 200, 200,
  ])

  const { data: annex } = await send('POST /v1/inventory/warehouses', { name: 'Annex' })
  const items = [{ ...cooker, quantity: 1, unit_cost: 900 }]
  const { data: order } = await send('POST /v1/purchasing/purchase-orders', {
    supplier_id: 1,
    warehouse_id: annex.id,
    items,
  })
  const remove = async () => (await send(`DELETE /v1/inventory/warehouses/${annex.id}`)).status
  // The order was never approved, yet it already keeps the annex from being deleted. Once it is
  // cancelled nothing is on its way, and the same request succeeds.
  expect(await remove()).toBe(422)
  await send(`POST /v1/purchasing/purchase-orders/${order.id}/transition`, { action: 'cancel' })
  expect(await remove()).toBe(204)
})

test('goods, deliveries and registers of a deleted warehouse go on in the default one', async () => {
  const { shop, send } = platformClient()
  const { data: stall } = await send('POST /v1/inventory/warehouses', { name: 'Stall' })
  const here = { warehouse_id: stall.id }
  const { data: kite } = await send('POST /v1/catalog/products', { name: 'Kite', price: 90, ...here })
  const { data: glue } = await send('POST /v1/catalog/products', { name: 'Glue', price: 20, current_stock: 4, ...here })
  // Glue has 4 units in the stall. After its stock is no longer counted, they must not stop the
  // warehouse from being deleted.
  await send(`PUT /v1/catalog/products/${glue.id}`, { track_inventory: false })
  const { data: register } = await send('POST /v1/pos/registers', { name: 'Stall' })
  await send(`PATCH /v1/pos/registers/${register.id}`, here)
  const { data: count } = await send('POST /v1/inventory/cycle-counts', here)
  const items = [{ product_id: kite.id, quantity: 2 }]
  const { data: order } = await send('POST /v1/purchasing/purchase-orders', {
    ...here,
    supplier_id: 1,
    auto_approve: true,
    items,
  })
  const receive = `POST /v1/purchasing/purchase-orders/${order.id}/receive`
  // One of the 2 kites is received and the other stays on its way, so the order is half done when
  // its warehouse goes. The transfer below then moves the received kite to warehouse 1.
  await send(receive, { items: [{ id: order.items[0].id, quantity: 1 }] })
  const route = { from_warehouse_id: stall.id, to_warehouse_id: 1 }
  await send('POST /v1/inventory/stocks/transfer', { product_id: kite.id, ...route, quantity: 1 })
  expect((await send(`DELETE /v1/inventory/warehouses/${stall.id}`)).status).toBe(204)

  // This route names no warehouse, and the kite's own one is gone, so the 3 units go to warehouse
  // 1.
  await send(`POST /v1/catalog/products/${kite.id}/adjust-stock`, { type: 'in', quantity: 3 })
  await send(receive, { receive_all: true })
  // The 5 are made up of 1 transferred, 3 added by hand and 1 from the rest of the delivery, which
  // was ordered for the stall.
  expect(findStock(shop, { product_id: kite.id, product_variant_id: null, warehouse_id: 1 })?.quantity).toBe(5)
  const { data: registers } = await send('GET /v1/pos/registers')
  // A null stands for no warehouse of its own: the register is kept and loses its tie to the
  // stall.
  expect(registers.at(-1)).toMatchObject({ name: 'Stall', warehouse_id: null })
  expect((await send(`GET /v1/inventory/cycle-counts/${count.id}`)).data.status).toBe('cancelled')
})

test('what is noted about stock, and pictures that are deleted, stand in the activity log', async () => {
  const { shop, send } = platformClient()
  const mug = { ...findSku(shop, 'MUG-CER'), warehouse_id: 1 }
  await send('POST /v1/inventory/stocks/storage-code', { ...mug, storage_code: 'K-12' })
  await send('POST /v1/inventory/thresholds', { ...mug, threshold: 25 })
  const { results } = await send('POST /v1/media/from-url', { urls: ['https://pictures.test/old-banner.jpg'] })
  await send(`DELETE /v1/media/${results[0].id}`)
  // The newest entries come first, so the three are in reverse order of the requests. Fetching the
  // picture must not leave an entry after the other two, or the storage code would fall off this
  // page of three.
  const { data } = await send('GET /v1/activity?per_page=3')
  expect(data.map((entry: { changed_fields: object }) => entry.changed_fields)).toEqual([
    {},
    { threshold: { old: null, new: 25 } },
    { storage_code: { old: 'K-11', new: 'K-12' } },
  ])
  expect(data[0]).toMatchObject({ event: 'deleted', subject_label: 'old-banner.jpg' })
})

test('an adjustment is recorded in the books when that is ticked, whatever the settings say', async () => {
  const { shop, send } = platformClient()
  // With the setting off, nothing but `sync_to_accounts` in the request can bring these
  // adjustments into the books.
  settings(shop).auto_sync_accounting = false
  const mug = { product_id: 0, ...findSku(shop, 'MUG-CER'), warehouse_id: 1, quantity: 2, unit_cost: 90 }
  products(shop).find(mug.product_id).discount_price = '200.00'
  await send('POST /v1/inventory/stocks/adjust', { ...mug, type: 'in', sync_to_accounts: true })
  await send('POST /v1/inventory/stocks/adjust', { ...mug, type: 'out', sync_to_accounts: true })
  const { data } = await send('GET /v1/accounting/log?search=ADJ-')
  // Two units at the cost of 90 make the expense of 180, and two at the discount price of 200 make
  // the income of 400. The price that counts is the discounted one, not the regular one.
  expect(data.map((entry: { type: string; total: string }) => [entry.type, entry.total])).toEqual([
    ['income', '400.00'],
    ['expense', '180.00'],
  ])
})

test('no more waste is taken back than there is', async () => {
  const { shop, send } = platformClient()
  const towel = findSku(shop, 'TOW-BTH')
  const { data: entry } = await send('POST /v1/inventory/waste', { ...towel, warehouse_id: 1, quantity: 3 })
  const restock = (quantity: number) =>
    send('POST /v1/inventory/waste/restock', { waste_movement_id: entry.id, quantity })
  // The message tells the range that is still open. A refused request takes nothing back, so all 3
  // units are available for the next one.
  expect(await restock(4)).toMatchObject({ status: 422, message: 'Between 1 and 3 units can be taken back.' })
  await restock(2)
  // The same request succeeds once and fails the second time, because only 3 - 2 = 1 unit is left.
  expect((await restock(2)).status).toBe(422)
  const { data: stats } = await send(`GET /v1/inventory/waste/stats?product_id=${towel?.product_id}`)
  // `count` covers both movements, the waste and the one restock that went through. One unit
  // remains wasted, so `net_value` is the worth of a single towel.
  expect(stats).toEqual({ wasted: 3, restocked: 2, net: 1, net_value: '250.00', count: 2 })
})

test('waste that names no warehouse is written off, and taken back, in the default one', async () => {
  const { shop, send } = platformClient()
  const towel = findSku(shop, 'TOW-BTH')
  // The product's own warehouse is set to 2, to tell it apart from the default one. If waste
  // followed the product, the entry would be in 2 instead of 1.
  products(shop).find(towel?.product_id ?? 0).warehouse_id = 2
  const { data: entry } = await send('POST /v1/inventory/waste', { ...towel, warehouse_id: null, quantity: 3 })
  expect(entry.warehouse_id).toBe(1)
  // No movement is named here, so the units are matched by the goods and the warehouse, and the
  // default one applies again.
  const { data: restock } = await send('POST /v1/inventory/waste/restock', { ...towel, quantity: 2 })
  expect(restock).toMatchObject({ warehouse_id: 1, quantity: 2 })

  // A warehouse that is named wins over the default, for the waste and for taking it back.
  const elsewhere = { ...towel, warehouse_id: 2, quantity: 1 }
  await send('POST /v1/inventory/waste', elsewhere)
  expect((await send('POST /v1/inventory/waste/restock', elsewhere)).data).toMatchObject({ warehouse_id: 2 })
})

test('the dashboard tells units sold from waste, and what did not sell in its range', async () => {
  const { shop, send } = platformClient()
  const today = shop.today()
  // The range is the single day of today, so older sales of the seed do not count and the pillow
  // starts as dead stock.
  const read = async () => (await send(`GET /v1/inventory/dashboard?from=${today}&to=${today}`)).data
  const before = await read()
  const pillow = findSku(shop, 'PIL-FIB')
  const nameOfDead = (data: { dead_stock: { product_id: number }[] }) =>
    data.dead_stock.some(({ product_id }) => product_id === pillow?.product_id)
  await send('POST /v1/inventory/waste', { ...pillow, warehouse_id: 1, quantity: 2, reason: 'Torn' })
  const wasted = await read()
  // Two torn pillows left the shelf, but they are not sold: the figure of units out stays the
  // same, and the pillow is still listed as dead stock.
  expect(wasted.performance.units_out.value).toBe(before.performance.units_out.value)
  expect(nameOfDead(wasted)).toBe(true)
  // A sale is booked directly as a movement with a negative quantity, without an order. It must
  // add exactly 3 to the units out.
  moveStock(shop, { product_id: 0, ...pillow, warehouse_id: 1, type: 'sale', quantity: -3 })
  const sold = await read()
  expect(sold.performance.units_out.value).toBe(before.performance.units_out.value + 3)
  expect(nameOfDead(sold)).toBe(false)
  const { available_units } = sold.supply.committed
  // The range has one day, so the units sold in it are also the daily average, and the available
  // units divided by it give the days. One decimal is compared, because the answer may be rounded.
  expect(sold.supply.cover_days).toBeCloseTo(available_units / sold.performance.units_out.value, 1)
})

test('a size that is gone is missed, and an empty shelf only where nothing lies elsewhere', async () => {
  const { shop, send } = platformClient()
  const read = async (path: string) => (await send(`GET /v1/${path}`)).data
  const size = findSku(shop, 'TSH-BAS-RED-M')
  const missing = async (path = '') => {
    const { rows }: ReportData = await read(`reports/inventory-low-stock${path}`)
    return rows.filter((row) => row.product_variant_id === size?.product_variant_id)
  }
  const shirt = async () => read(`catalog/products/${size?.product_id}`)
  const held = stockRows(shop).where((row) => row.product_variant_id === size?.product_variant_id)
  // The rows are changed in place, with no movement written. Clearing the threshold matters, since
  // a row with its own threshold is judged separately, as shown further down.
  for (const row of held) Object.assign(row, { quantity: 0, reserved: 0, threshold: null })
  for (const row of stockRows(shop).where((one) => one.product_id === size?.product_id)) {
    // The other sizes get plenty, so that the shirt as a whole is not out of stock while this one
    // size is.
    if (!held.includes(row)) Object.assign(row, { quantity: 99, reserved: 0, threshold: null })
  }
  // The sale takes the empty size to below zero, which `allowNegative` permits, and gives the size
  // a recent sale.
  moveStock(shop, { product_id: 0, ...size, type: 'sale', quantity: -3, allowNegative: true })
  expect(await missing()).toMatchObject([{ status: 'out_of_stock', name: 'Basic T-shirt (Red / M)' }])
  expect(await shirt()).toMatchObject({ is_low_stock: true, is_out_of_stock: false })
  const { reorder }: InventoryDashboard = await read('inventory/dashboard')
  expect(reorder.filter((row) => row.product_id === size?.product_id)).toMatchObject([
    { name: 'Basic T-shirt (Red / M)', reorder_suggested: expect.any(Number) },
  ])

  // The size needs two shelves. If the seed has only one, a copy of its row is added in warehouse
  // 2.
  const [empty, full] = [held[0], held[1] ?? stockRows(shop).add({ ...held[0], warehouse_id: 2 })]
  Object.assign(empty, { quantity: 0 })
  Object.assign(full, { quantity: 60 })
  // Across all warehouses 60 units are enough, so the empty shelf is not reported. Asking for that
  // warehouse alone leaves the 60 out, and the same shelf is reported.
  expect([await missing(), (await shirt()).is_low_stock]).toEqual([[], false])
  expect(await missing(`?warehouse_id=${empty.warehouse_id}`)).toHaveLength(1)
  // A threshold noted on the shelf itself changes this: the shelf is now reported although 60
  // units lie elsewhere.
  empty.threshold = 5
  expect(await missing()).toMatchObject([{ status: 'out_of_stock', threshold: 5 }])
  // A product that is not active is left out of the report, whatever its stock.
  products(shop).find(empty.product_id).is_active = false
  expect(await missing()).toEqual([])
})

test('what a supplier is bringing need not be ordered again', async () => {
  const { shop, send } = platformClient()
  const pillow = { product_id: 0, ...findSku(shop, 'PIL-FIB') }
  // Selling all that is available brings the pillow to zero, so that it needs reordering and the
  // dashboard suggests a quantity.
  moveStock(shop, {
    ...pillow,
    type: 'sale',
    quantity: -(availableStock(shop, pillow.product_id) ?? 0),
    allowNegative: true,
  })
  const suggested = async () => {
    const { reorder }: InventoryDashboard = (await send('GET /v1/inventory/dashboard')).data
    return reorder.find((row) => row.product_id === pillow.product_id)?.reorder_suggested
  }
  const before = (await suggested()) ?? 0
  const order = (quantity: number) =>
    send('POST /v1/purchasing/purchase-orders', {
      supplier_id: 1,
      auto_approve: true,
      items: [{ ...pillow, quantity, unit_cost: 50 }],
    })
  // Approved orders count as stock on its way. With one unit less than suggested on order, exactly
  // 1 is still missing.
  await order(before - 1)
  expect(await suggested()).toBe(1)
  await order(5)
  // Now 4 more than needed are coming. The suggestion stops at 0 instead of turning to -4, and the
  // row stays in the list.
  expect(await suggested()).toBe(0)
})

test('every read of stock answers', async () => {
  const { send } = platformClient()
  for (const path of ['dashboard', 'expiry', 'serial-numbers', 'waste', 'movements', 'stocks?low_stock=1']) {
    expect((await send(`GET /v1/inventory/${path}`)).status).toBe(200)
  }
  const { data } = await send('GET /v1/inventory/dashboard')
  expect(data.supply.incoming.overdue.purchase_orders).toBe(1)
  // Without dates in the request the dashboard covers 30 days, with one label for each.
  expect(data.charts.trend.labels).toHaveLength(30)
  const { data: expiry } = await send('GET /v1/inventory/expiry')
  // The seed has to fill all three groups, so that none of them is checked on an empty list.
  expect([expiry.expired, expiry.expiring_7, expiry.expiring_30].map((some) => some.length > 0)).toEqual([
    true,
    true,
    true,
  ])
})

test('movements say their direction', () => {
  expect(STOCK_MOVEMENT_TYPES.map(movementDirection).join(' ')).toBe('in out neutral neutral out in out in in')
  // Plain objects inherit a property of this name, so a lookup that did not ask for own keys would
  // return a function instead of 'neutral'.
  expect(movementDirection('constructor')).toBe('neutral')
})

test('an advance is booked by its methods, and one by hand once it is approved', async () => {
  const { shop, send } = platformClient()
  const { data: methods } = await send('GET /v1/accounting/payment-methods')
  const manual = methods.find((one: { type: string }) => one.type === 'manual')
  const place = (amount: number) =>
    send('POST /v1/purchasing/purchase-orders', {
      supplier_id: 1,
      paid: 200 + amount,
      splits: [{ amount: 200 }, { payment_method_id: manual.id, amount }],
      items: [{ ...findSku(shop, 'MUG-CER'), quantity: 10, unit_cost: 90 }],
    })
  const { data: order } = await place(300)
  // Of the 900 for ten mugs only the 200 are booked at once, which leaves 700 due. The 300 wait as
  // a claim and do not count as paid until it is approved.
  expect(order).toMatchObject({ warehouse_id: 1, paid: '200.00', due: '700.00' })

  const waiting = async () => (await send('GET /v1/accounting/manual-claims')).data
  const [claim] = await waiting()
  expect(claim).toMatchObject({ payable: { label: order.reference_number }, amount: '300.00' })
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  const path = '/v1/purchasing/purchase-orders'
  // The approval adds the 300: 200 + 300 = 500 paid, and 900 - 500 = 400 due.
  const half = { paid: '500.00', due: '400.00', payment_status: 'partial' }
  expect((await send(`GET ${path}/${order.id}`)).data).toMatchObject(half)

  // 3 × 33.35 is 100.05, an amount that binary fractions do not hold exactly. The order still has
  // to be paid in full, with no tiny remainder due.
  const items = [{ ...findSku(shop, 'MUG-CER'), quantity: 3, unit_cost: 33.35 }]
  const exact = { supplier_id: 1, paid: 100.05, items }
  expect((await send(`POST ${path}`, exact)).data).toMatchObject({ due: '0.00', payment_status: 'paid' })

  // The bank had sent it before the order was cancelled.
  const { data: gone } = await place(150)
  await send(`POST ${path}/${gone.id}/transition`, { action: 'cancel' })
  const { data: rest } = await send('GET /v1/accounting/manual-claims')
  const late = rest.find((one: { payable: { label: string } }) => one.payable.label === gone.reference_number)
  // The claim outlives the cancelled order and can still be approved. The order itself stays at
  // zero, paid and due.
  expect((await send(`POST /v1/accounting/manual-claims/${late.id}/approve`)).status).toBe(200)
  expect((await send(`GET ${path}/${gone.id}`)).data).toMatchObject({ paid: '0.00', due: '0.00' })
  const { data: bills } = await send('GET /v1/accounting/expenses?search=Opening')
  // So it has paid for what he is owed otherwise.
  expect(bills).toMatchObject([{ paid: '350.00', status: 'partial' }])

  // What waits for a draft goes with it.
  const before = (await waiting()).length
  const { data: draft } = await place(100)
  // Placing the draft adds one claim, the manual part of 100, and deleting the draft has to remove
  // it again.
  expect(await waiting()).toHaveLength(before + 1)
  await send(`DELETE ${path}/${draft.id}`)
  expect(await waiting()).toHaveLength(before)
})

test('lots are found by the days between which they expire, the first one included', async () => {
  const { send } = platformClient()
  const read = async (query: string) => (await send(`GET /v1/inventory/lots?per_page=100${query}`)).data
  // Lots without a date are dropped here, because a filter by expiry does not return them either.
  // Taking the first two dates relies on the list being sorted by expiry.
  const dated = (await read('')).filter((lot: { expiry_date: string | null }) => lot.expiry_date)
  const [first, second] = dated.map((lot: { expiry_date: string }) => lot.expiry_date)
  expect(await read(`&expiring_after=${first}`)).toHaveLength(dated.length)
  expect(await read(`&expiring_after=${second}`)).toHaveLength(dated.length - 1)
  // The start is included and the end is not: between the first and the second date only the first
  // lot is found.
  expect(await read(`&expiring_after=${first}&expiring_before=${second}`)).toHaveLength(1)
})

test('whoever may not see cost prices gets no figure of the stock that tells them', async () => {
  const read = async (as: string) => {
    const { send } = platformClient({ as })
    const paths = ['summary', 'dashboard', 'waste/stats?product_id=1']
    const answers = await Promise.all(paths.map((path) => send(`GET /v1/inventory/${path}`)))
    // The status is checked first, since a refused read would contain no cost figures either and
    // the test would pass for the wrong reason.
    expect(answers.map(({ status }) => status)).toEqual([200, 200, 200])
    // Searching the whole answer as text finds the keys at any depth. `match` with the `g` flag
    // returns a list of all hits, or null when there are none.
    return JSON.stringify(answers).match(/"\w*(stock|net|waste|received)_value"|value_by/g)
  }
  // The owner must see these figures, which shows that the pattern fits the keys in use. Without
  // this check a renamed key would let the null below pass unnoticed.
  expect((await read('owner@demo.test'))?.length).toBeGreaterThan(5)
  expect(await read('jahid@demo.test')).toBeNull()
})
