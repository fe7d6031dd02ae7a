/*
 * Drives the order routes through a test client and checks what a shop sees afterwards: figures,
 * delivery charges, status moves, stock, dues, coupons and the archive. A shared helper imports an
 * order of two towels at 480.00 and hands back its path together with functions that read the
 * order and the stock again, so many expected amounts are multiples of 480. Where a change is
 * refused, several tests read the order once more to see that no part of it was kept. Some reach
 * past the routes into settings, stock or the clock to set up what they need.
 */
import { platformClient } from 'tests/platform-client'
import { describe, expect, test } from 'vitest'
import { DAY } from '@/lib/time'
import { coupons } from '../records/coupons'
import { paymentMethods } from '../records/payment-methods'
import { settings } from '../records/settings'
import { stockRows } from '../records/stock'

type Send = ReturnType<typeof platformClient>['send']

/** A platform with one new order of two towels at 480.00 each, entered in the dashboard. */
async function withOrder(row: object = {}) {
  const client = platformClient()
  const { send } = client
  // A function and not a value, so that a test can ask for the stock again after each step.
  const towels = async () => {
    const { data } = await send('GET /v1/sales/pos/products?q=TOW-BTH')
    return { id: data[0].id as number, stock: data[0].stock as number }
  }
  // Read before the order exists, so the stock with the order in place is two less than this.
  const before = await towels()
  // The given fields come last and win over the defaults: a quantity of "4" makes an order of
  // 1920.00.
  const answer = await send('POST /v1/sales/orders/bulk', {
    rows: [{ fulfillment_type: 'pickup', product: 'TOW-BTH', quantity: '2', ...row }],
  })
  // The import reports a wrong row in its answer and does not fail, so without this check a test
  // would go on with some other order.
  expect(answer.errors).toEqual([])
  // The newest order comes first in the list, so a page of one holds the order just made.
  const { data } = await send('GET /v1/sales/orders?with_items=1&per_page=1')
  const path = `/v1/sales/orders/${data[0].id}`
  const read = async () => (await send(`GET ${path}`)).data
  return { ...client, order: data[0], path, read, towels, before }
}

describe('figures', () => {
  test('follow every change of lines, discount, coupon and tax', async () => {
    // A pickup has no delivery charge: the 60 sent here do not show up in the total of 960.
    const { send, shop, order, path } = await withOrder({ shipping: '60' })
    const [line] = order.items
    // The routes give amounts as text, such as "960.00"; as numbers they can be compared with
    // plain figures.
    const figures = (answer: { data: typeof order }) => {
      const { subtotal, discount, tax, total, due } = answer.data
      return [subtotal, discount, tax, total, due].map(Number)
    }
    expect(figures(await send(`GET ${path}`))).toEqual([960, 0, 0, 960, 960])
    // Eight towels come to 3840. A tenth of that would be 384, so the limit of 300 applies and
    // 3540 is left.
    await send(`PUT ${path}`, { items: [{ ...line, quantity: 8 }] })
    // A tenth, and 300 at most.
    expect(figures(await send(`POST ${path}/coupon`, { code: 'WELCOME10' }))).toEqual([3840, 300, 0, 3540, 3540])
    await send(`DELETE ${path}/coupon`)
    // Four towels at 480 make 1920, and with the first coupon gone nothing is taken off.
    expect(figures(await send(`PUT ${path}`, { items: [{ ...line, quantity: 4 }] }))).toEqual([1920, 0, 0, 1920, 1920])
    // The code is found although it is typed in small letters; 1920 less 200 leaves 1720.
    expect(figures(await send(`POST ${path}/coupon`, { code: 'eid200' }))).toEqual([1920, 200, 0, 1720, 1720])
    // The discount comes with the coupon's 200 in it.
    expect(figures(await send(`PUT ${path}`, { discount: 220 }))).toEqual([1920, 220, 0, 1700, 1700])
    // Below the coupon's minimum only the 20 by hand are left.
    expect(figures(await send(`PUT ${path}`, { items: [{ ...line, quantity: 1 }] }))).toEqual([480, 20, 0, 460, 460])
    // Switching taxes on now must not reach an order that was placed without them, so the next
    // figures still show a tax of 0.
    Object.assign(settings(shop), { tax_enabled: true, order_tax_inclusive: true })
    expect(figures(await send(`DELETE ${path}/coupon`))).toEqual([480, 20, 0, 460, 460])
    // A tax that is typed by hand counts all the same, and on top: 480 less 20 plus 40 is 500.
    expect(figures(await send(`PUT ${path}`, { tax: 40 }))).toEqual([480, 20, 40, 500, 500])
  })

  test('keep the taxes with which the order was placed; until then a draft follows the settings', async () => {
    const { send, shop, order, path, read } = await withOrder({ status: 'draft' })
    const taxes = (changes: object) => Object.assign(settings(shop), { tax_enabled: true, ...changes })
    taxes({ order_tax_inclusive: true })
    await send(`PUT ${path}`, { status: 'pending' })
    // 45.71 is 960 × 5 / 105, a tax of 5 percent that the prices already hold, so the total stays
    // 960.00.
    expect(await read()).toMatchObject({ tax: '45.71', total: '960.00' })

    // The setting is turned round once the order is placed. If it still followed, 24.00 would be
    // added to one towel and the total would be 504.00.
    taxes({ order_tax_inclusive: false })
    const [line] = order.items
    const { data } = await send(`PUT ${path}`, { items: [{ ...line, quantity: 1 }] })
    // 480 × 5 / 105 is 22.857, rounded to 22.86, and still inside the total.
    expect(data).toMatchObject({ tax: '22.86', total: '480.00' })
  })

  test('keep the label with which the order was placed, whatever changes later', async () => {
    const { send, shop, world, order, path } = await withOrder()
    // The label ends with the current day, so moving the clock on by a day below makes it expire.
    const expires_at = `${shop.today()}T23:59`
    const label = { name: 'Today', discount_type: 'percent', discount_value: 10, is_active: true, expires_at }
    const { data: made } = await send('POST /v1/customer-labels', label)
    const { data: buyer } = await send('POST /v1/customers', { name: 'Rina', label_ids: [made.id] })
    // The label is granted here, while it still takes off 10 percent.
    await send(`PUT ${path}`, { customer_id: buyer.id })

    await send(`PUT /v1/customer-labels/${made.id}`, { ...label, discount_value: 50 })
    world.clock.advance(DAY)
    const [line] = order.items
    const { data } = await send(`PUT ${path}`, { items: [{ ...line, quantity: 1 }] })
    // Still 10 percent, 48 of 480. The new value would take off 240.00 and an expired label
    // nothing.
    expect(data).toMatchObject({ subtotal: '480.00', discount: '48.00', total: '432.00' })
  })

  test.each([
    ['NOSUCH', 'There is no coupon NOSUCH.'],
    ['WINTER23', 'The coupon WINTER23 has expired.'],
    ['LEAFLET', 'The coupon LEAFLET is switched off.'],
    ['EID200', 'The coupon EID200 needs an order of at least ৳1,500.00.'],
  ])('the coupon %s is refused with its reason', async (code, message) => {
    // The order comes to 960.00, which is below the 1,500.00 that the last of these coupons asks
    // for.
    const { send, path } = await withOrder()
    expect(await send(`POST ${path}/coupon`, { code })).toMatchObject({ status: 422, message })
  })

  test('payments lower the due, and those by hand once they are approved', async () => {
    const { send, path, read } = await withOrder()
    const methods = (await send('GET /v1/accounting/payment-methods?context=pos')).data
    const pay = (type: string, amount: number) => {
      const { id, label } = methods.find((method: { type: string }) => method.type === type)
      return send(`POST ${path}/payments`, { method: label, payment_method_id: id, amount })
    }
    // A payment above the due is refused as a whole and not cut down to what fits.
    expect(await pay('cash', 1000)).toMatchObject({ status: 422, message: 'Only ৳960.00 is due.' })
    await pay('cash', 460)
    // A payment by hand waits as a claim, so only the 460 in cash count and 500 stay due until it
    // is approved.
    await pay('manual', 500)
    expect(await read()).toMatchObject({ paid: '460.00', due: '500.00', payment_status: 'partial' })
    const [claim] = (await send('GET /v1/accounting/manual-claims')).data
    await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
    expect(await read()).toMatchObject({ paid: '960.00', due: '0.00', payment_status: 'paid' })

    await send(`POST ${path}/refund`, {})
    // After the refund nothing is paid and nothing is due either, so the order does not ask for
    // its 960 again.
    expect(await read()).toMatchObject({ status: 'refunded', payment_status: 'refunded', paid: '0.00', due: '0.00' })
    // There is nothing left to give back, so a second refund is refused.
    expect((await send(`POST ${path}/refund`, {})).status).toBe(422)
  })
})

describe('the delivery charge', () => {
  const buyer = { customer_name: 'Mitu', customer_phone: '01711223344', address: 'House 4' }
  // 60 is also what the shop itself asks for Dhaka, so this charge counts as the usual one. A
  // charge of 75 or 0 differs from it and is taken as typed on purpose.
  const dhaka = { fulfillment_type: 'delivery', ...buyer, district: 'Dhaka', city: 'Dhanmondi', shipping: '60' }
  // The area is cleared along with the move, so that the old one does not stay behind in the new
  // city.
  const to = (shipping_city: string) => ({
    fulfillment_type: 'delivery',
    shipping_area: null,
    shipping_city,
    shipping_district: shipping_city,
  })

  test.each([
    ['follows the order to another place', dhaka, '120.00'],
    ['comes with a pickup that is delivered after all', {}, '120.00'],
    ['stays as it was typed', { ...dhaka, shipping: '75' }, '75.00'],
    ['stays free where somebody made it so', { ...dhaka, shipping: '0' }, '0.00'],
  ])('%s', async (_, row, shipping) => {
    const { send, path } = await withOrder(row)
    const { data } = await send(`PUT ${path}`, to('Sylhet'))
    // The goods stay at 960, so the total is 1080.00 with a charge of 120 and 960.00 where
    // delivery is free.
    expect(data).toMatchObject({ shipping, total: (960 + Number(shipping)).toFixed(2) })
  })

  test('stays once the parcel has left, and where nobody can quote', async () => {
    const { send, path } = await withOrder(dhaka)
    const chargeTo = async (city: string) => (await send(`PUT ${path}`, to(city))).data.shipping
    // The shop has no charge for Kolkata, and the order then keeps its 60.00 and does not fall to
    // 0. Back in Dhaka it is 60.00 as well.
    expect([await chargeTo('Kolkata'), await chargeTo('Dhaka')]).toEqual(['60.00', '60.00'])
    await send(`PUT ${path}`, { fulfillment_status: 'shipped' })
    // Sylhet would cost 120.00, but the parcel is already on its way.
    expect(await chargeTo('Sylhet')).toBe('60.00')
  })

  test('follows the order also once deliveries cost more, and only then', async () => {
    const { send, path } = await withOrder(dhaka)
    const { data: zones } = await send('GET /v1/delivery/zones')
    // The first method of each zone becomes 20 dearer, which takes Sylhet from 120 to 140.
    for (const { id, methods } of zones) {
      const method = {
        shipping_zone_id: id,
        name: 'Home delivery',
        cost: Number(methods[0].cost) + 20,
        is_active: true,
      }
      await send(`PUT /v1/delivery/methods/${methods[0].id}`, method)
    }
    // A change that leaves the address alone keeps the charge as it was agreed, although the shop
    // now asks more.
    expect((await send(`PUT ${path}`, { notes: 'Call first' })).data.shipping).toBe('60.00')
    // Moving to another place asks for a new quote, and that comes at the new price.
    expect((await send(`PUT ${path}`, to('Sylhet'))).data.shipping).toBe('140.00')
  })

  test('comes with the address, where a pickup had none', async () => {
    const { send, path } = await withOrder()
    // The type alone gives no place to quote for, so the charge stays 0.00 until an address
    // follows.
    const { data } = await send(`PUT ${path}`, { fulfillment_type: 'delivery' })
    expect(data.shipping).toBe('0.00')
    expect((await send(`PUT ${path}`, to('Dhaka'))).data.shipping).toBe('60.00')
  })

  test('is asked for again once a coupon no longer pays for it', async () => {
    const { send, order } = await withOrder()
    // Two towels at 960 reach the minimum of 900, a single one at 480 does not.
    const free = { code: 'FREE', title: 'Free', coupon_type: 'free_shipping', min_order: 900, is_active: true }
    expect((await send('POST /v1/marketing/coupons', free)).status).toBe(200)
    const { data: places } = await send('GET /v1/delivery/locations?q=Dhaka&type=district')
    const [{ product_id }] = order.items
    const cart = { items: [{ product_id, quantity: 2 }], fulfillment_type: 'delivery', location_id: places[0].id }
    const { data: sale } = await send('POST /v1/sales/pos', { ...cart, coupon_code: 'FREE', shipping: 0 })
    // While the coupon applies, the goods alone make up the total.
    expect(sale).toMatchObject({ shipping: '0.00', total: '960.00' })
    const items = sale.items.map((item: object) => ({ ...item, quantity: 1 }))
    // One towel is below the minimum, so the coupon no longer pays for the delivery and the 60.00
    // for Dhaka come back.
    expect((await send(`PUT /v1/sales/orders/${sale.id}`, { items })).data).toMatchObject({ shipping: '60.00' })
  })
})

test('an order only moves as its two status tables allow, and half a move is none', async () => {
  const { send, path, read } = await withOrder()
  await send(`PUT ${path}`, { status: 'processing', fulfillment_status: 'shipped' })
  // The second move pairs a new status with a step back in the fulfillment. It is refused as a
  // whole, so the order must not be found completed afterwards.
  for (const move of [{ status: 'draft' }, { status: 'completed', fulfillment_status: 'unfulfilled' }]) {
    expect(await send(`PUT ${path}`, move)).toMatchObject({ status: 422, message: expect.stringContaining('cannot') })
  }
  expect(await read()).toMatchObject({ status: 'processing', fulfillment_status: 'shipped' })
  const { data: events } = await send(`GET ${path}/timeline`)
  // The newest event comes first. The refused moves have left none, and for a pickup the status
  // "shipped" reads as ready for pickup.
  expect(events.map((event: { description: string }) => event.description)).toEqual([
    'Status changed from Pending to Processing',
    'Fulfillment changed from Unfulfilled to Ready for pickup',
    'Order placed',
  ])
})

test.each([
  { restock: true, left: 0 },
  { restock: false, left: -2 },
])('cancelling with restock $restock changes the stock once', async ({ restock, left }) => {
  const { send, path, towels, before } = await withOrder()
  // Placing the order has already taken two towels off the stock.
  expect((await towels()).stock).toBe(before.stock - 2)
  expect((await send(`POST ${path}/cancel`, { restock })).data).toMatchObject({ status: 'cancelled', due: '0.00' })
  // Only the first cancelling counts. If the second one went through with restock, two towels too
  // many would come back.
  expect((await send(`POST ${path}/cancel`, { restock })).status).toBe(422)
  // With restock the stock is where it was before the order; without it the two towels stay gone.
  expect((await towels()).stock).toBe(before.stock + left)
})

test('a refund puts goods back on the shelf that lie in the shop, and none that a courier has', async () => {
  // Gives the change against the stock before the order: 0 means that both towels are back, -2
  // that they are still away.
  const stockAfter = async (row: object, move: (send: Send, id: number) => Promise<unknown>) => {
    const { send, order, path, towels, before } = await withOrder(row)
    await move(send, order.id)
    expect((await send(`POST ${path}/refund`, {})).data).toMatchObject({ status: 'refunded' })
    return (await towels()).stock - before.stock
  }
  // On a pickup this status only says that the goods are ready, so they are still in the shop and
  // go back on the shelf.
  const isReady = (send: Send, id: number) => send(`PUT /v1/sales/orders/${id}`, { fulfillment_status: 'shipped' })
  expect(await stockAfter({}, isReady)).toBe(0)

  const buyer = { customer_name: 'Mitu', customer_phone: '01711223344', address: 'House 4' }
  const row = { fulfillment_type: 'delivery', ...buyer, district: 'Dhaka', city: 'Dhanmondi' }
  const isSent = async (send: Send, id: number) => {
    await send(`PUT /v1/sales/orders/${id}`, { courier_id: 1 })
    const { data } = await send('POST /v1/delivery/dispatch', { order_ids: [id], acknowledge_flagged: true })
    // The answer lists an order that could not be sent and does not fail, so the test has to look
    // for itself.
    expect(data.blocked).toEqual([])
  }
  expect(await stockAfter(row, isSent)).toBe(-2)
})

test('more than there is cannot be added, and then nothing has changed', async () => {
  const { send, order, path, read, towels, before } = await withOrder()
  // The note travels with a quantity that cannot be met. That it is still null afterwards shows
  // that the change was refused as a whole.
  const answer = await send(`PUT ${path}`, { notes: 'All of them', items: [{ ...order.items[0], quantity: 5000 }] })
  expect(answer).toMatchObject({ status: 422, message: expect.stringContaining('of Bath towel can be sold') })
  expect(await read()).toMatchObject({ notes: null, total: '960.00' })
  expect((await towels()).stock).toBe(before.stock - 2)
})

test('the books follow an order from one customer to another, and forget it when it is cancelled', async () => {
  const { send, path } = await withOrder()
  const newCustomer = async (name: string) => (await send('POST /v1/customers', { name })).data.id as number
  const dues = async () => {
    const { data } = await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')
    // A name that is missing from the list counts as owing nothing.
    return ['Nadia Islam', 'Farid Uddin'].map(
      (name) => data.find((party: { name: string }) => party.name === name)?.due ?? '0.00',
    )
  }
  await send(`PUT ${path}`, { customer_id: await newCustomer('Nadia Islam') })
  await send(`POST ${path}/payments`, { method: 'Cash', amount: 60 })
  // 960 less the 60 in cash.
  expect(await dues()).toEqual(['900.00', '0.00'])
  await send(`PUT ${path}`, { customer_id: await newCustomer('Farid Uddin') })
  // The payment moves along with the order. If it stayed behind, the first customer would not be
  // back at exactly 0.00.
  expect(await dues()).toEqual(['0.00', '900.00'])
  await send(`POST ${path}/refund`, {})
  expect(await dues()).toEqual(['0.00', '0.00'])
})

test('an archived order is listed only among the archived, takes no change, and comes back as it was', async () => {
  const { send, order, path, towels, before, read } = await withOrder()
  const { data: methods } = await send('GET /v1/accounting/payment-methods')
  const payment_method_id = methods.find(({ type }: { type: string }) => type === 'manual').id
  // A payment by hand leaves a claim, so that approving one can be tried while the order is
  // archived.
  await send(`POST ${path}/payments`, { payment_method_id, amount: 100 })
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  const isListed = async (query: string) =>
    (await send(`GET /v1/sales/orders?q=${order.order_number}${query}`)).data.length === 1
  await send(`DELETE ${path}`)
  expect([await isListed(''), await isListed('&archived=1')]).toEqual([false, true])
  // Archiving has put the two towels back into the stock.
  expect((await towels()).stock).toBe(before.stock)
  // The whole order is kept for comparison, so that any trace of the five refused changes below
  // would show.
  const deleted = await read()
  for (const [change, body] of [
    [`POST ${path}/payments`, { method: 'Cash', amount: 100 }],
    [`POST ${path}/refund`, {}],
    [`PUT ${path}`, { notes: 'Call first' }],
    [`DELETE ${path}`],
    [`POST /v1/accounting/manual-claims/${claim.id}/approve`],
  ] as const) {
    expect(await send(change, body)).toMatchObject({
      status: 422,
      message: expect.stringContaining('Restore it first'),
    })
  }
  expect(await read()).toEqual(deleted)
  await send(`POST ${path}/restore`)
  expect(await isListed('')).toBe(true)
  // Restoring takes the two towels out of the stock again.
  expect((await towels()).stock).toBe(before.stock - 2)
})

test('a deleted order comes back though its goods were sold meanwhile, if somebody has paid for it', async () => {
  const { send, path, shop, towels } = await withOrder()
  const { id } = await towels()
  // Sets the stock directly, as if other sales had used it up. With nothing reserved, the whole
  // quantity can be sold.
  const leave = (quantity: number) => {
    for (const row of stockRows(shop).where(({ product_id }) => product_id === id)) {
      Object.assign(row, { quantity, reserved: 0 })
    }
  }
  await send(`DELETE ${path}`)
  leave(0)
  // Nobody has paid yet, so the order can only come back if its goods are there.
  expect((await send(`POST ${path}/restore`)).message).toBe('Only 0 of Bath towel can be sold. Add stock first.')
  // Two towels are just enough to restore the order, which then gets its payment and is deleted
  // once more.
  leave(2)
  await send(`POST ${path}/restore`)
  await send(`POST ${path}/payments`, { method: 'Cash', amount: 60 })
  await send(`DELETE ${path}`)
  leave(0)
  expect((await send(`POST ${path}/restore`)).data).toMatchObject({ paid: '60.00', archived_at: null })
  // A paid order comes back even from an empty shelf, and the stock falls to two below zero to
  // show what is missing.
  expect((await towels()).stock).toBe(-2)
})

test.each([
  ['cancelled', 'POST', '/cancel'],
  ['deleted', 'DELETE', ''],
])('a payment that waits for an order that was %s can only be sent back', async (end, method, action) => {
  const { send, path, shop } = await withOrder()
  const bank = paymentMethods(shop).first(({ type }) => type === 'manual')
  await send(`POST ${path}/payments`, { payment_method_id: bank?.id, amount: 100 })
  // The claim is made before the order ends, so it is still waiting when the order is gone.
  await send(`${method} ${path}${action}`, {})
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  // An approval would book money on an order that is over, so the refusal says what became of the
  // order and points to sending the money back.
  const approval = await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect(approval).toMatchObject({
    status: 422,
    message: expect.stringMatching(`^Order .+ ${end}\\. .*end the money back`),
  })
  expect((await send(`POST /v1/accounting/manual-claims/${claim.id}/reject`)).status).toBe(200)
  // Changes to an archived order are refused until it is restored; this also shows that the
  // rejected payment does not return with it.
  if (end === 'deleted') await send(`POST ${path}/restore`)
  expect((await send(`GET ${path}`)).data.payments).toEqual([])
})

test('another store’s order is not there', async () => {
  const { world, path, platform } = await withOrder()
  const owner = world.users.find(1)
  // Signs in as a real user and changes only the store, so the 404 comes from the order belonging
  // elsewhere and does not tell that it exists.
  const request = new Request(`http://platform.test/api${path}`, {
    headers: { Authorization: `Bearer ${world.signIn(owner)}`, 'X-Store-Id': '2' },
  })
  expect((await platform.fetch(request)).status).toBe(404)
})

test('each row of an import stands alone', async () => {
  const { send } = platformClient()
  const buyer = { customer_name: 'Nadia Islam', customer_phone: '01999123456', address: 'House 4' }
  const place = { district: 'Dhaka', city: 'Dhanmondi' }
  // The first and the last row are good, and the two between them each have a single wrong field.
  const rows = [
    {
      fulfillment_type: 'delivery',
      ...buyer,
      ...place,
      product: 'MUG-CER',
      items: [{ product: 'KUR-COT-M', quantity: 2 }],
    },
    { fulfillment_type: 'delivery', ...buyer, ...place, product: 'KUR-COT' },
    { fulfillment_type: 'delivery', ...buyer, district: 'Dhaka', city: 'Atlantis', product: 'MUG-CER' },
    { fulfillment_type: 'pickup', product: 'MUG-CER', status: 'draft' },
  ]
  const { created, errors } = await send('POST /v1/sales/orders/bulk', { rows })
  // The index is the row's place in the sheet, counted from 0, so the good rows keep 0 and 3
  // although the ones between them failed.
  expect(created).toEqual([{ row_index: 0 }, { row_index: 3 }])
  expect(errors.map((error: { row_index: number; field: string }) => [error.row_index, error.field])).toEqual([
    [1, 'product'],
    [2, 'city'],
  ])
  // The number is found although it is typed with a hyphen here and was imported without one. A
  // single hit also shows that the failed rows with the same number have left no order behind.
  const { data } = await send('GET /v1/sales/orders?q=01999-123456')
  expect(data).toMatchObject([{ total: '2720.00', customer: { name: 'Nadia Islam' }, location: { name: 'Dhanmondi' } }])
})

test.each([
  ['discount', { discount: 1021 }, 'At most ৳1,020.00 can be taken off: what goods and delivery come to.'],
  ['discount', { discount: -1 }, 'Type an amount of 0 or more.'],
  ['discount', { discount: '৫০' }, 'Type an amount of 0 or more.'],
  ['tax', { tax: '৫' }, 'Type an amount of 0 or more.'],
  ['tax', { tax: -5 }, 'Type an amount of 0 or more.'],
  ['items', { items: [{ product_id: 1, price: 5, quantity: 'two' }] }, 'Enter a quantity.'],
])('a %s as in %j is refused at its field, in the order and in the sheet', async (field, change, message) => {
  // Two towels at 480 and a delivery of 60 make 1020.00, the most that a discount may take off, so
  // 1021 is one too many.
  const delivered = { fulfillment_type: 'delivery', customer_name: 'Mitu', customer_phone: '01711223344' }
  const place = { address: 'House 4', district: 'Dhaka', city: 'Dhanmondi', shipping: '60' }
  const { send, path, read } = await withOrder({ ...delivered, ...place })
  expect(await send(`PUT ${path}`, change)).toMatchObject({ status: 422, errors: { [field]: [message] } })
  // The refused value has not been stored, not even for a moment that the total would show.
  expect(await read()).toMatchObject({ discount: '0.00', total: '1020.00' })
  // Only the discount is tried in the sheet as well, where the same message has to appear with the
  // row's index.
  if (field !== 'discount') return
  const row = { ...delivered, ...place, product: 'TOW-BTH', quantity: '2', ...change }
  const { errors } = await send('POST /v1/sales/orders/bulk', { rows: [row] })
  expect(errors).toEqual([{ row_index: 0, field, message }])
})

test('a typed discount counts as typed, and what coupon and label add never takes off more than there is', async () => {
  const { send, order, path } = await withOrder()
  const { data: found } = await send('GET /v1/customers?search=Sharmin')
  const discount = async (line: string, body?: object) => (await send(line, body)).data.discount
  // This customer's label takes off 50, and it does so as soon as he is put on the order.
  expect(await discount(`PUT ${path}`, { customer_id: found[0].id })).toBe('50.00')
  // The typed 30 replaces the label's 50 and is not added to it.
  expect(await discount(`PUT ${path}`, { discount: 30 })).toBe('30.00')
  const items = [{ ...order.items[0], quantity: 4 }]
  // More goods sent in the same request leave the typed amount alone.
  expect(await discount(`PUT ${path}`, { items, discount: 30 })).toBe('30.00')
  expect(await discount(`PUT ${path}`, { discount: 1900 })).toBe('1900.00')
  // 1900 and the coupon's 200 would be 2100, but the four towels come to only 1920, so the
  // discount stops there.
  expect(await discount(`POST ${path}/coupon`, { code: 'EID200' })).toBe('1920.00')
  // The typed amount was kept apart from the limit, so it comes back whole and not as 1720.
  expect(await discount(`DELETE ${path}/coupon`)).toBe('1900.00')
  // Typed in place of a label's, it stays what it is for a customer without one.
  expect(await discount(`PUT ${path}`, { discount: 0 })).toBe('0.00')
  // A typed 0 holds as well: only the coupon's 200 are taken off, without the label's 50.
  expect(await discount(`POST ${path}/coupon`, { code: 'EID200' })).toBe('200.00')
  expect(await discount(`PUT ${path}`, { customer_id: null })).toBe('200.00')
  await send(`PUT ${path}`, { customer_id: found[0].id })
  // The typed 230 include the coupon's 200, so 30 are by hand.
  expect(await discount(`PUT ${path}`, { discount: 230 })).toBe('230.00')
  // Taking the customer away leaves the amount alone, because no part of it came from his label.
  expect(await discount(`PUT ${path}`, { customer_id: null })).toBe('230.00')
})

test('an order keeps its coupon as it was granted, whatever becomes of the coupon', async () => {
  // Four towels at 1920.00 are enough for the coupon's minimum of 1,500.00.
  const { send, shop, order, path, read } = await withOrder({ quantity: '4' })
  await send(`POST ${path}/coupon`, { code: 'EID200' })
  const coupon = coupons(shop).first(({ code }) => code === 'EID200')
  // The coupon now has another code and would take off 900, neither of which may reach the order.
  await send(`PUT /v1/marketing/coupons/${coupon?.id}`, { code: 'PUJA', value: 900 })
  await send(`PUT ${path}`, { items: [{ ...order.items[0], quantity: 5 }], discount: 200 })
  // Five towels make 2400.00, and the discount is still the 200.00 that was granted.
  expect(await read()).toMatchObject({ subtotal: '2400.00', discount: '200.00' })
  expect((await send(`GET ${path}`)).meta.coupon).toEqual({ code: 'EID200', discount: '200.00' })
  // Searched by the new code, since the coupon itself still counts the order that used its old
  // one.
  const uses = async () => (await send('GET /v1/marketing/coupons?search=PUJA')).data[0].used_count
  expect(await uses()).toBe(2)
  await send(`DELETE ${path}`)
  // Archiving the order gives its use of the coupon back, from 2 to 1.
  expect(await uses()).toBe(1)
})

test('whoever had an order imported hears that it has come only while it is on its way', async () => {
  const { send } = platformClient()
  const row = { fulfillment_type: 'pickup', customer_name: 'Mitu', customer_phone: '01711223344', product: 'TOW-BTH' }
  // Looks for the end of the number only, so that it is found both as 01711223344 and with a
  // country code in front.
  const told = async () => {
    const { data } = await send('GET /v1/notifications/logs?per_page=100')
    return data.filter((one: { recipient: string | null }) => one.recipient?.includes('1711223344')).length
  }
  // Three of these orders are already over and the draft is not placed yet, so none of them may
  // send a message.
  await send('POST /v1/sales/orders/bulk', {
    rows: ['completed', 'cancelled', 'refunded', 'draft'].map((status) => ({ ...row, status })),
  })
  expect(await told()).toBe(0)
  // Without a status the row becomes an order that is still on its way, and this time the customer
  // is told.
  await send('POST /v1/sales/orders/bulk', { rows: [row] })
  expect(await told()).toBeGreaterThan(0)
})

test('the team hears what a refund gave back, and from then on no coupon changes the order', async () => {
  const { send, order, path, read } = await withOrder({ quantity: '4' })
  await send(`POST ${path}/payments`, { method: 'Cash', amount: 100 })
  await send(`POST ${path}/refund`, {})
  const [{ body }] = (await send('GET /v1/notifications')).data
  // The message names the 100.00 that had been paid and not the 1920.00 of the order.
  expect(body).toBe(`Refund ৳100.00 paid for order ${order.order_number}`)
  // At 1920.00 the order would be large enough for this coupon, so the refusal comes from the
  // refund.
  expect((await send(`POST ${path}/coupon`, { code: 'EID200' })).status).toBe(422)
  expect((await read()).total).toBe('1920.00')
})

test('an order passes for a copy only as long as the first one stands', async () => {
  const { send } = platformClient()
  const row = { fulfillment_type: 'pickup', product: 'TOW-BTH', customer_name: 'Mitu', customer_phone: '01711223344' }
  // Two rows that are the same in all their fields, sent in one import, are enough to make a pair.
  await send('POST /v1/sales/orders/bulk', { rows: [row, row] })
  const { data } = await send('GET /v1/sales/orders?per_page=2')
  // The newest comes first, so the second row of the import is the copy and points to the first.
  const [copy, first] = data
  expect(copy).toMatchObject({ is_possible_duplicate: true, duplicate_of: { id: first.id } })
  await send(`POST /v1/sales/orders/${first.id}/cancel`, {})
  const { data: now } = await send(`GET /v1/sales/orders/${copy.id}`)
  // Only the first order was cancelled. The mark is gone from the copy although nothing was done
  // to the copy itself.
  expect(now).toMatchObject({ is_possible_duplicate: false, duplicate_of: null })
})
