import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { orderLine } from '../engines/orders/order-lines'
import { newOrder } from '../engines/orders/order-new'
import { placeOrder } from '../engines/orders/orders'
import { customers, defaultAddress } from '../records/customers'
import { couriers, currentParcel } from '../records/delivery'
import { type OrderRecord, orders } from '../records/orders'
import { products, stockRows } from '../records/stock'

const ADDRESS = { recipient_name: 'Nadia Islam', recipient_phone: '8801999123450', shipping_line1: 'House 4, Road 2' }

/** The demo shop with a new order, and the calls about sending it. */
async function orderToSend(input: Partial<OrderRecord> = {}) {
  const client = platformClient()
  const { shop, send, world } = client
  const product = products(shop).first((one) => one.variants.length === 0 && one.is_active)
  const items = [orderLine(shop, { product_id: product?.id ?? 0, quantity: 1 })]
  const { data: place } = await send('GET /v1/delivery/match-location?text=Mirpur, Dhaka')
  const order = placeOrder(shop, newOrder(shop, { ...ADDRESS, location_id: place.id, ...input, items }), null)
  world.clock.freeze()
  return {
    ...client,
    order,
    check: async () => (await send('POST /v1/delivery/dispatch/preflight', { order_ids: [order.id] })).data[0],
    dispatch: async (acknowledge_flagged = false) =>
      (await send('POST /v1/delivery/dispatch', { order_ids: [order.id, order.id], acknowledge_flagged })).data,
    parcel: async () => (await send(`GET /v1/delivery/consignments?page=1&order_ids=${order.id}`)).data[0],
  }
}

test('a parcel travels by the clock, and its order follows', async () => {
  const { order, world, check, dispatch, parcel, send } = await orderToSend()
  expect(await check()).toMatchObject({ blockers: [], courier_name: 'Steadfast', estimated_fee: '60.00' })
  expect((await dispatch()).dispatched).toHaveLength(1)
  expect(await parcel()).toMatchObject({ status: 'claimed', tracking_code: null, cod_amount: order.total })
  expect(order.fulfillment_status).toBe('processing')
  expect(await dispatch()).toEqual({
    dispatched: [],
    blocked: [{ order_id: order.id, reason: 'A courier has this order already' }],
  })

  world.clock.advance(5000)
  const { tracking_code, status } = await parcel()
  expect([status, order.tracking_number]).toEqual(['pending', tracking_code])
  world.clock.advance(48 * 3_600_000)
  const delivered = await parcel()
  expect(delivered).toMatchObject({ status: 'delivered', collected_amount: order.total })
  expect(order.fulfillment_status).toBe('delivered')
  const { data: events } = await send(`GET /v1/delivery/consignments/${delivered.id}/events`)
  expect(events.map((event: { status: string }) => event.status)).toEqual([
    'delivered',
    'out_for_delivery',
    'in_transit',
    'picked_up',
    'pending',
    'claimed',
  ])
})

test('a deleted order comes back with its shipment, which its courier may have carried on', async () => {
  const { shop, order, world, dispatch, parcel, send, check } = await orderToSend({ courier_id: 2 })
  Object.assign(couriers(shop).find(2), { provider: 'pathao', is_connected: true })
  await dispatch()
  world.clock.advance(5000)
  const { id } = await parcel()
  const path = `/v1/sales/orders/${order.id}`
  expect(await send(`DELETE ${path}`)).toMatchObject({ status: 422, code: 'courier_cancel_refused' })
  await send(`DELETE ${path}?force=1`)
  expect(await parcel()).toBeUndefined()
  expect(await send(`POST /v1/delivery/consignments/${id}/restore`)).toMatchObject({ status: 422 })

  world.clock.advance(48 * 3_600_000)
  await send(`POST ${path}/restore`)
  expect(await parcel()).toMatchObject({ status: 'delivered' })
  // Or it would go out a second time.
  expect((await check()).blockers).toEqual(['The order is delivered already'])
})

test('a cancelled parcel frees its order, and only once', async () => {
  const { order, world, dispatch, parcel, send, check } = await orderToSend()
  await dispatch()
  const { id } = await parcel()
  expect((await send(`DELETE /v1/delivery/consignments/${id}`)).status).toBe(409)
  world.clock.advance(5000)
  expect((await send(`DELETE /v1/delivery/consignments/${id}`)).status).toBe(204)
  expect((await send(`DELETE /v1/delivery/consignments/${id}`)).status).toBe(409)
  expect([order.fulfillment_status, order.tracking_number]).toEqual(['unfulfilled', null])
  expect((await check()).blockers).toEqual([])
})

test.each([
  { order: { shipping_line1: null }, blockers: ['The street address is missing'], needs: 'needs_address' },
  { order: { location_id: null }, blockers: ['The delivery area is missing'], needs: 'needs_location' },
  { order: { fulfillment_type: 'pickup' as const }, blockers: ['The customer picks this order up'] },
])('what keeps an order in the shop: $blockers', async ({ order, blockers, needs }) => {
  const { check, dispatch } = await orderToSend(order)
  const row = await check()
  expect(row.blockers).toEqual(blockers)
  expect(needs === undefined || row[needs]).toBe(true)
  expect((await dispatch(true)).dispatched).toEqual([])
})

test('the street of a saved address is not taken for the district that an order names', async () => {
  const { shop, check } = await orderToSend({ shipping_line1: null, shipping_district: 'Chattogram' })
  const saved = customers(shop).first((one) => defaultAddress(one)?.district === 'Dhaka')
  const order = orders(shop).newest()[0]
  order.customer_id = saved?.id ?? null
  expect((await check()).blockers).toEqual(['The street address is missing'])
  order.shipping_district = null
  expect(await check()).toMatchObject({ blockers: [], customer_address: expect.stringContaining('Dhaka') })
})

test('flagged orders go only when somebody has seen the flag', async () => {
  const { dispatch, parcel, world } = await orderToSend({
    recipient_phone: '8801999123459',
    shipping_line1: 'FAIL Road',
  })
  expect((await dispatch()).blocked[0].reason).toContain('High risk')
  expect((await dispatch(true)).dispatched).toHaveLength(1)
  world.clock.advance(5000)
  expect(await parcel()).toMatchObject({ status: 'dispatch_failed', dispatch_error: expect.any(String) })
})

test('an order whose goods are gone keeps none of the others in the shop', async () => {
  const { shop, order, send } = await orderToSend()
  await send('PUT /v1/settings', { stock_deduction_point: 'order_fulfilled' })
  const other = products(shop).where((one) => one.variants.length === 0 && one.track_inventory && one.is_active)[1]
  const input = {
    ...ADDRESS,
    location_id: order.location_id,
    items: [orderLine(shop, { product_id: other.id, quantity: 1 })],
  }
  const short = placeOrder(shop, newOrder(shop, input), null)
  await send('PUT /v1/settings', { stock_deduction_point: 'order_created' })
  for (const row of stockRows(shop).where((one) => one.product_id === other.id)) row.quantity = 0

  const body = { order_ids: [short.id, order.id], acknowledge_flagged: true }
  expect((await send('POST /v1/delivery/dispatch', body)).data).toMatchObject({
    dispatched: [{ order_id: order.id }],
    blocked: [{ order_id: short.id, reason: expect.stringContaining('can be sold') }],
  })
  expect([currentParcel(shop, short.id), short.fulfillment_status]).toEqual([undefined, 'unfulfilled'])
})

test('nothing goes to a courier that was switched off', async () => {
  const { order, send, check } = await orderToSend()
  const { courier_id } = await check()
  await send(`PUT /v1/delivery/couriers/${courier_id}`, { is_active: false })
  expect(await check()).toMatchObject({ blockers: ['Steadfast is switched off'], needs_courier: true })
  // An order that names him goes with whom its zone has by now.
  order.courier_id = courier_id
  const { data: zone } = await send(`GET /v1/delivery/resolve?location_id=${order.location_id}`)
  await send(`PUT /v1/delivery/zones/${zone.id}`, { courier_id: 3 })
  expect(await check()).toMatchObject({ blockers: [], courier_name: 'Jamal (own rider)' })
})

test("the shop's own rider collects what the order owes by now, a service what it was told", async () => {
  const { order, send, dispatch, parcel, world } = await orderToSend()
  const pay = () => send(`POST /v1/sales/orders/${order.id}/payments`, { method: 'Cash', amount: 10 })
  await dispatch()
  world.clock.advance(5000)
  await pay()
  const { id, cod_amount } = await parcel()
  expect(cod_amount).toBe(order.total)
  await send(`DELETE /v1/delivery/consignments/${id}`)
  order.courier_id = 3
  await dispatch()
  await pay()
  expect(Number((await parcel()).cod_amount)).toBe(Number(order.total) - 20)
})

test('an order that was refused goes by the courier of the zone to which it is moved', async () => {
  const { order, send, dispatch, check, world } = await orderToSend({ shipping_line1: 'FAIL Road' })
  await dispatch()
  world.clock.advance(5000)
  expect((await check()).courier_name).toBe('Steadfast')
  const { data: place } = await send('GET /v1/delivery/match-location?text=Sylhet')
  const { data: zone } = await send(`GET /v1/delivery/resolve?location_id=${place.id}`)
  await send(`PUT /v1/delivery/zones/${zone.id}`, { courier_id: 3 })
  await send(`PUT /v1/sales/orders/${order.id}`, { shipping_district: 'Sylhet' })
  await send(`POST /v1/delivery/dispatch/orders/${order.id}/location`, { location_id: place.id })
  expect((await check()).courier_name).toBe('Jamal (own rider)')
})

test('nobody asks at the door for what was sold on credit', async () => {
  const { order, dispatch, parcel } = await orderToSend({ due_date: '2030-01-31' })
  await dispatch()
  expect([Number(order.total) > 0, (await parcel()).cod_amount]).toEqual([true, '0.00'])
})

test('an order that gets another phone number is judged by that one', async () => {
  const { order, send, check } = await orderToSend()
  await send(`POST /v1/sales/orders/${order.id}/recheck-fraud`)
  expect((await check()).fraud_risk_level).toBe('low')
  await send(`PUT /v1/sales/orders/${order.id}`, { recipient_phone: '8801999123459' })
  expect((await check()).fraud_risk_level).toBe('high')
})

test.each(['jahid@demo.test', 'shirin@demo.test'])('%s sees who carries the orders, but no credentials', async (as) => {
  const { send } = platformClient({ as })
  const { status, data } = await send('GET /v1/delivery/couriers')
  expect([status, data[0].name, data[0].credentials]).toEqual([200, 'Steadfast', undefined])
})

test('an area that was chosen once holds for the next order from there', async () => {
  const { shop, order, send, check } = await orderToSend()
  const { data: courier } = await send('POST /v1/delivery/couriers', { name: 'RedX', type: 'redx', is_active: true })
  const path = `/v1/delivery/couriers/${courier.id}/connect`
  expect(await send(`POST ${path}`, { provider: 'redx', credentials: { access_token: 'wrong' } })).toMatchObject({
    status: 422,
    message: 'Invalid credentials',
  })
  order.courier_id = courier.id
  expect((await check()).blockers).toEqual(['RedX is not connected'])
  await send(`POST ${path}`, { provider: 'redx', credentials: { access_token: 'right' } })

  expect(await check()).toMatchObject({ needs_courier_area: true, blockers: ['RedX needs to know the exact area'] })
  const areas = await send(`GET /v1/delivery/dispatch/orders/${order.id}/courier-areas`)
  expect(areas.data.map((area: { name: string }) => area.name)).toEqual(['Pallabi', 'Kazipara', 'Shewrapara'])
  const chosen = { courier_location_id: areas.data[1].id }
  await send(`POST /v1/delivery/dispatch/orders/${order.id}/courier-area`, chosen)
  expect(await check()).toMatchObject({
    blockers: [],
    resolved_courier_location: { name: 'Kazipara', level: 'area', source: 'override' },
  })

  // Another order to the same place may go to another area, and takes none with it.
  const { id: _, ...copy } = order
  const other = orders(shop).add(copy)
  const areaOf = async (id: number) =>
    (await send('POST /v1/delivery/dispatch/preflight', { order_ids: [id] })).data[0].resolved_courier_location.name
  expect(await areaOf(other.id)).toBe('Kazipara')
  const next = { courier_location_id: areas.data[2].id }
  await send(`POST /v1/delivery/dispatch/orders/${other.id}/courier-area`, next)
  expect([await areaOf(order.id), await areaOf(other.id)]).toEqual(['Kazipara', 'Shewrapara'])
})
