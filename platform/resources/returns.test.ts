/*
 * Follows orders from the sale through dispatch, delivery and return, and checks after each step
 * what is owed, what is in stock and what the books say. Tests start from shopThatSends, whose
 * helpers sell, send and receive one product at fixed prices, so that the expected sums can be
 * worked out by hand. sell returns the order record itself, and tests read its status again after
 * later requests have changed it. The clock stands still except when dispatch or arrive moves it.
 * Where disagreements is asked, an empty object means that it found no figures at odds.
 */
import { disagreements } from 'tests/figures'
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { sum } from '../core/money'
import { availableStock } from '../engines/inventory/stock'
import { orderLine } from '../engines/orders/order-lines'
import { newOrder } from '../engines/orders/order-new'
import { placeOrder } from '../engines/orders/orders'
import { currentParcel } from '../records/delivery'
import { duesOf, type OrderRecord } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'
import { products } from '../records/stock'

const owed = (...orders: OrderRecord[]) => sum(orders.map((order) => duesOf(order).due))

/** A shop that sends parcels of three for 300, with the delivery. What goes to a phone that ends with 9 comes back. */
async function shopThatSends() {
  const client = platformClient()
  const { shop, send, world } = client
  // The clock must stand still first, so that couriers get ahead only when a helper advances it.
  world.clock.freeze()
  const { data: place } = await send('GET /v1/delivery/match-location?text=Mirpur, Dhaka')
  // A tracked product without variants keeps the counting simple: one order line, one stock to
  // watch.
  const product = products(shop).where((one) => one.variants.length === 0 && one.track_inventory && !one.deleted_at)[0]
  // 200 units are enough for the largest test, where sixty orders of three take 180.
  const goods = { product_id: product.id, warehouse_id: 1, quantity: 200 }
  await send('POST /v1/inventory/stocks/adjust', { ...goods, type: 'in' })

  const sell = (phone: string, input: Partial<OrderRecord> = {}) => {
    const items = [orderLine(shop, { product_id: product.id, quantity: 3, price: 90 })]
    const address = { recipient_name: 'Nadia Islam', shipping_line1: 'House 4, Road 2', location_id: place.id }
    // 3 × 90 is 270, plus 60 for delivery and less 30 of discount makes the 300 of each parcel.
    // The discount spreads over the units, so one unit that comes back is worth (270 - 30) / 3 =
    // 80.
    const charges = { delivery_charge: '60.00', manual_discount: '30.00', tax_is_manual: true }
    // The input comes after the defaults and can replace the address, the charges or the phone.
    // The items come last and can't be replaced, so every order holds three units.
    return placeOrder(shop, newOrder(shop, { ...address, ...charges, recipient_phone: phone, ...input, items }), null)
  }
  // Hands the orders over and moves the clock on by ten seconds. The answer to the settings
  // request is not used: it gives the platform a call in which to catch up with the new time. The
  // returned data is that of the dispatch itself, from before the clock moved.
  const dispatch = async (orders: OrderRecord[]) => {
    const order_ids = orders.map((order) => order.id)
    const { data } = await send('POST /v1/delivery/dispatch', { order_ids, acknowledge_flagged: true })
    world.clock.advance(10_000)
    await send('GET /v1/settings')
    return data
  }
  /** Asks for something to be done to an order's latest shipment. */
  const parcel = (order: OrderRecord, action: string, body = {}) =>
    send(`POST /v1/delivery/consignments/${currentParcel(shop, order.id)?.id}/${action}`, body)
  return {
    ...client,
    sell,
    dispatch,
    parcel,
    // Two days are enough for the courier to deliver a parcel or bring it back. As in dispatch, a
    // request follows so that the shop catches up.
    arrive: async () => {
      world.clock.advance(48 * 3_600_000)
      await send('GET /v1/settings')
    },
    change: (order: OrderRecord, body: object) => send(`PUT /v1/sales/orders/${order.id}`, body),
    // Restocked and damaged units both count as received, so 2 and 1 together bring a whole order
    // back. Only the first line is named, since an order here has just one.
    receive: (order: OrderRecord, restock_quantity: number, damaged_quantity = 0) => {
      const line_breakdown = [{ order_item_id: order.items[0].id, restock_quantity, damaged_quantity }]
      return parcel(order, 'confirm-return', { line_breakdown })
    },
    // This is the profit of the current day. Two readings can be compared only if the clock has
    // not passed into another day between them, so tests take their starting value after arrive.
    profit: async () => Number((await send('GET /v1/accounting/cashbook')).data.cards.today_profit),
  }
}

/** Phones of buyers who take their parcels, but for every sixth. */
const phone = (index: number) => `8801999${120_000 + index * 10 + (index % 6 === 0 ? 9 : 1)}`

test('of sixty parcels ten come back, and every figure of the shop follows', async () => {
  const client = await shopThatSends()
  const { shop, send, sell, dispatch, arrive, receive } = client
  // The indexes 0, 6, 12 and so on up to 54 get a phone that ends with 9, which makes ten of
  // sixty. Index 0 gives 8801999120009, index 1 gives 8801999120011.
  const sold = Array.from({ length: 60 }, (_, index) => sell(phone(index)))
  expect((await dispatch(sold)).dispatched).toHaveLength(60)
  await arrive()
  const back = sold.filter((order) => order.fulfillment_status === 'returned')
  expect(back).toHaveLength(10)
  for (const order of back) expect(await receive(order, 2, 1)).toMatchObject({ status: 200 })

  // The ten orders that came back owe nothing more, while the fifty delivered ones stay due until
  // the courier settles.
  expect(owed(...sold)).toBe(50 * 300)
  const consignment_ids = sold.map((order) => currentParcel(shop, order.id)?.id)
  await send('POST /v1/delivery/settlements', { consignment_ids })
  expect(owed(...sold)).toBe(0)
  expect(await disagreements(client)).toEqual({})
})

test('an old shipment that is put away or brought back leaves its order where it is', async () => {
  const { shop, send, sell, dispatch, arrive, parcel } = await shopThatSends()
  const order = sell(phone(1))
  await dispatch([order])
  // The id is kept now because currentParcel will give the second shipment once the order has gone
  // out again.
  const old = currentParcel(shop, order.id)?.id
  // Deleting the shipment sets the order free, which has to happen before it can be dispatched a
  // second time.
  await send(`DELETE /v1/delivery/consignments/${old}`)
  expect(order.fulfillment_status).toBe('unfulfilled')
  await dispatch([order])
  await arrive()
  await parcel(order, 'archive')
  // Goes by the old id on purpose: the parcel helper would reach the latest shipment, which has
  // just been archived too. Neither step may pull the order back from delivered.
  for (const action of ['archive', 'restore']) await send(`POST /v1/delivery/consignments/${old}/${action}`)
  expect(order.fulfillment_status).toBe('delivered')
})

test('a failed hand-over waits for the shop only until its order goes out again', async () => {
  const { send, sell, dispatch } = await shopThatSends()
  const waiting = async () => (await send('GET /v1/reports/nav-counts')).shipments
  // An address with FAIL in it makes the hand-over fail.
  const order = sell(phone(1), { shipping_line1: 'FAIL Road 1' })
  const before = await waiting()
  await dispatch([order])
  expect([order.fulfillment_status, await waiting()]).toEqual(['dispatch_failed', before + 1])
  order.shipping_line1 = 'House 4'
  await dispatch([order])
  // Still one more than before, not two: the new parcel is pending and waits in place of the
  // failed one.
  expect([order.fulfillment_status, await waiting()]).toEqual(['processing', before + 1])
})

test("the own rider's parcel follows its order, and his cash is counted once", async () => {
  const client = await shopThatSends()
  const { shop, send, sell, dispatch, arrive, change } = client
  const order = sell(phone(1), { courier_id: 3 })
  const held = async () => Number((await send('GET /v1/accounting/cashbook')).data.cards.cod_receivable)
  await dispatch([order])
  await arrive()
  const parcel = currentParcel(shop, order.id)
  // Two days have passed and the parcel is still pending. A rider of the shop's own gets ahead
  // when somebody changes the order, not when time goes by.
  expect([order.fulfillment_status, parcel?.status]).toEqual(['processing', 'pending'])
  for (const fulfillment_status of ['shipped', 'delivered']) await change(order, { fulfillment_status })
  await arrive()
  expect([order.fulfillment_status, parcel?.status]).toEqual(['delivered', 'delivered'])

  // Read after delivery, when the rider holds the 300. Recording the payment has to take the same
  // 300 off what he owes, or the cash would count both with him and in the drawer.
  const before = await held()
  await send(`POST /v1/sales/orders/${order.id}/payments`, { method: 'Cash', amount: 300 })
  expect(before - (await held())).toBeCloseTo(300)
  expect(await disagreements(client)).toEqual({})
})

test('what the own rider has paid out lies in the drawer, once it is known how much he has collected', async () => {
  const { shop, send, sell, dispatch, change } = await shopThatSends()
  const inDrawer = async () => Number((await send('GET /v1/accounting/cashbook')).data.cards.closing_balance)
  const order = sell(phone(1), { courier_id: 3 })
  await dispatch([order])
  // A partial delivery leaves open how much was collected, which is why the settlement below is
  // refused with 409 until the order is marked delivered.
  for (const fulfillment_status of ['shipped', 'partial_delivered']) await change(order, { fulfillment_status })
  const parcel = currentParcel(shop, order.id)
  const before = await inDrawer()
  const settle = () => send('POST /v1/delivery/settlements', { consignment_ids: [parcel?.id] })
  expect(await settle()).toMatchObject({ status: 409 })
  await change(order, { fulfillment_status: 'delivered' })
  await settle()
  // The reading before was taken ahead of the refused settlement, so that one must not have moved
  // any money. The accepted one brings 300 less the delivery fee.
  expect((await inDrawer()) - before).toBeCloseTo(300 - Number(parcel?.delivery_fee))
  expect(parcel).toMatchObject({ status: 'delivered', collected_amount: '300.00' })
})

test('what a buyer brings back after the courier has delivered it is received, also bit by bit', async () => {
  const client = await shopThatSends()
  const { sell, dispatch, arrive, receive, parcel, send } = client
  const order = sell(phone(1))
  await dispatch([order])
  // The parcel is still on its way, so there is nothing to receive yet.
  expect(await receive(order, 1)).toMatchObject({ status: 409 })
  await arrive()
  expect(await receive(order, 2)).toMatchObject({ data: { status: 'partial_delivered', return_confirmed_at: null } })
  // Two units of 80 are back, so 160 comes off the 300 and 140 stays due.
  expect((await send(`GET /v1/sales/orders/${order.id}`)).data).toMatchObject({ returned: '160.00', due: '140.00' })
  // The third unit is damaged and completes the return without going back on the shelf. What the
  // courier collected stays at 300, and a further unit is refused because none is left.
  expect(await receive(order, 0, 1)).toMatchObject({
    data: { status: 'returned', collected_amount: '300.00' },
  })
  expect(await receive(order, 1)).toMatchObject({ status: 409 })
  expect(owed(order)).toBe(0)

  // The courier still owes what the buyer had paid, which then is the buyer's.
  await send('POST /v1/delivery/settlements', { consignment_ids: [currentParcel(client.shop, order.id)?.id] })
  expect(owed(order)).toBe(0)
  expect(await parcel(order, 'archive')).toMatchObject({ status: 200 })
  expect(await disagreements(client)).toEqual({})
})

test('an order without a parcel is back in the shop as soon as somebody says so', async () => {
  const client = await shopThatSends()
  const { shop, send, sell, change, profit } = client
  const path = (order: OrderRecord) => `/v1/sales/orders/${order.id}`
  // The extra order placed here only supplies the product id. It is placed before the stock is
  // read, so its three units are already accounted for in the starting figure.
  const start = { left: availableStock(shop, sell(phone(1)).items[0].product_id), profit: await profit() }
  // Picked up and delivered at once, these orders never get a parcel, so the return is made by
  // changing the order's status.
  const sellHere = () =>
    sell(phone(1), { customer_id: 1, fulfillment_type: 'pickup', fulfillment_status: 'delivered', source: 'pos' })
  const [order, refunded, cancelled, corrected] = [sellHere(), sellHere(), sellHere(), sellHere()]
  const debt = async () => Number((await send('GET /v1/customers/1')).data.outstanding_balance)
  // Taken while all four orders are unpaid and whole, so the payments, the refund, the
  // cancellation and the correction all fall inside the comparison.
  const before = await debt()
  await send(`POST ${path(order)}/payments`, { method: 'Cash', amount: 100 })
  await send(`POST ${path(refunded)}/payments`, { method: 'Cash', amount: 100 })
  await send(`POST ${path(refunded)}/refund`)
  await send(`POST ${path(cancelled)}/cancel`, { restock: true })
  await change(corrected, { items: [{ ...corrected.items[0], quantity: 2 }] })

  // The first order comes twice. Saying again that it is back must be accepted, yet must not
  // restock or credit it a second time.
  for (const one of [order, refunded, cancelled, corrected, order]) {
    expect(await change(one, { fulfillment_status: 'returned' })).toMatchObject({ status: 200 })
  }
  expect(availableStock(shop, order.items[0].product_id)).toBe(start.left)
  // Each order is 3 × 90 less 30, which is 240, and all four leave the buyer's debt whole, 960 in
  // all. Profit ends where it began.
  expect([before - (await debt()), await profit()]).toEqual([4 * 240, start.profit])
  // The 100 paid stays on record after the return, while the due amount is zero. The refund
  // further down clears it.
  expect((await send(`GET ${path(order)}`)).data).toMatchObject({ returned: '240.00', paid: '100.00', due: '0.00' })
  // Once it is back, an order can neither be delivered again nor be made larger.
  expect(await change(order, { fulfillment_status: 'delivered' })).toMatchObject({ status: 422 })
  expect(await change(order, { items: [{ ...order.items[0], quantity: 4 }] })).toMatchObject({ status: 422 })
  expect(await disagreements(client)).toEqual({})

  await send(`POST ${path(order)}/refund`)
  expect(duesOf(order)).toMatchObject({ paid: '0.00', due: '0.00', payment_status: 'refunded' })
  expect(await disagreements(client)).toEqual({})
})

test('an order that is back before its courier was called off needs no parcel to be received', async () => {
  const { sell, dispatch, change, send, shop } = await shopThatSends()
  const order = sell(phone(1))
  await dispatch([order])
  await change(order, { fulfillment_status: 'returned' })
  // The order says returned, but its parcel is still with the courier, so the 300 stays due until
  // the shipment is deleted.
  expect(owed(order)).toBe(300)
  await send(`DELETE /v1/delivery/consignments/${currentParcel(shop, order.id)?.id}`)
  expect(owed(order)).toBe(0)
})

test('what came back is on the shelf again when its shipment is deleted before anybody received it', async () => {
  const client = await shopThatSends()
  const { shop, send, sell, dispatch, arrive, receive } = client
  // Index 0 gives a phone that ends with 9, so the courier brings this parcel back.
  const order = sell(phone(0))
  const left = () => Number(availableStock(shop, order.items[0].product_id))
  await dispatch([order])
  await arrive()
  const before = left()
  // Being returned is not enough: until somebody receives the goods or puts the shipment away, the
  // full 300 is still owed.
  expect([order.fulfillment_status, owed(order)]).toEqual(['returned', 300])
  const path = `POST /v1/delivery/consignments/${currentParcel(shop, order.id)?.id}`
  // Archiving the second time must succeed without effect, and restoring must not undo the first.
  // Stock therefore grows by 3, not by 6.
  for (const action of ['archive', 'archive', 'restore']) expect((await send(`${path}/${action}`)).status).toBe(200)
  expect([owed(order), left() - before]).toEqual([0, 3])
  expect(await receive(order, 1)).toMatchObject({ status: 409 })
  expect(await disagreements(client)).toEqual({})
})

test('what was paid for an order that came back whole stays in sight until it is given back', async () => {
  const { sell, dispatch, change, receive, send } = await shopThatSends()
  const order = sell(phone(1), { courier_id: 3 })
  await dispatch([order])
  // The buyer pays while the parcel is still out, so the later return leaves the shop with money
  // that belongs to him.
  await send(`POST /v1/sales/orders/${order.id}/payments`, { method: 'Cash', amount: 300 })
  await change(order, { fulfillment_status: 'returned' })
  await receive(order, 3)
  const listed = async () => (await send(`GET /v1/accounting/incomes?search=${order.order_number}`)).data
  // With all three units back the order is worth 0, and the 300 paid shows as a negative due
  // amount until the refund takes the order off this list.
  expect(await listed()).toMatchObject([{ total: '0.00', paid: '300.00', due: '-300.00' }])
  await send(`POST /v1/sales/orders/${order.id}/refund`)
  expect(await listed()).toEqual([])
})

test('what comes back in parts, is corrected, refunded or cancelled agrees at every step', async () => {
  const client = await shopThatSends()
  const { sell, dispatch, change, receive, send, profit, arrive } = client
  const [order, other] = [sell(phone(1), { courier_id: 3 }), sell(phone(2), { courier_id: 3 })]
  await dispatch([order, other])
  await arrive()
  // Read after arrive, which moved the clock by two days, so both profit figures belong to the
  // same day.
  const start = await profit()
  for (const one of [order, other]) {
    await change(one, { fulfillment_status: 'partial_delivered' })
    expect(await receive(one, 1)).toMatchObject({ status: 200 })
    // One of three units is back, so three more are refused with 422 and the figures below must
    // not reflect them.
    expect(await receive(one, 3)).toMatchObject({ status: 422 })
  }
  // A third of 240, while the delivery stays.
  expect(owed(order, other)).toBe(2 * 220)
  const cost = Number(order.items[0].cost)
  // For each order, a returned unit takes 80 off the income and brings its cost back into stock,
  // so profit changes by the cost less 80.
  expect((await profit()) - start).toBeCloseTo(2 * (cost - 80))

  // Dearer by 30: one unit of it is back.
  await change(order, { items: [{ ...order.items[0], price: 100 }] })
  // At 100 apiece the order comes to 300 + 60 - 30 = 330. The unit that is back is now worth (300
  // - 30) / 3 = 90, which leaves 240.
  expect(owed(order)).toBe(240)
  expect(await disagreements(client)).toEqual({})

  // What the rider has collected reaches the shop before the buyer gets it back.
  expect(await receive(order, 2)).toMatchObject({ status: 409 })
  await send('POST /v1/delivery/settlements', { consignment_ids: [currentParcel(client.shop, order.id)?.id] })
  expect(await receive(order, 2)).toMatchObject({ status: 200 })
  // With the last units back the delivery charge falls away too: 270 for the goods and 60 for the
  // delivery make 330. The 240 that the rider handed over stays recorded as paid.
  expect(duesOf(order)).toMatchObject({ paid: '240.00', returned: '330.00' })
  expect(owed(order)).toBe(0)
  await send(`POST /v1/sales/orders/${other.id}/payments`, { method: 'Cash', amount: 220 })
  await send(`POST /v1/sales/orders/${other.id}/refund`)
  // The money is back, and so are the goods now.
  expect(await receive(other, 2)).toMatchObject({ status: 200 })
  await send(`POST /v1/sales/orders/${order.id}/cancel`, {})
  expect(owed(order, other)).toBe(0)
  expect(await receive(order, 1)).toMatchObject({ status: 409 })
  expect(await disagreements(client)).toEqual({})
})

test('one order that is paid in three places and comes back in part agrees with a ledger kept by hand', async () => {
  const client = await shopThatSends()
  const { sell, dispatch, arrive, receive, send, shop } = client
  // The two methods behave differently: a manual payment waits for approval, while cash counts at
  // once.
  const bank = paymentMethods(shop).first(({ type }) => type === 'manual')
  const cash = paymentMethods(shop).first(({ type }) => type === 'cash')
  const { data: register } = await send('POST /v1/pos/registers', { name: 'Till', code: null })
  // The open session gives the cash payments a till to land in. Its float of 500 drops out, since
  // only changes from the start are compared.
  await send('POST /v1/pos/sessions', { register_id: register.id, opening_float: 500 })
  const order = sell(phone(1))
  const path = `/v1/sales/orders/${order.id}`
  const state = async () => {
    const { labels, series } = (await send('GET /v1/accounting/dashboard')).data.charts.method_balances
    const held = (id?: string) => series.balance[labels.indexOf(id)]
    const till = Number((await send('GET /v1/pos/me/session')).data.cash_on_hand)
    // The order of these four is the ledger's: the cash balance, the bank balance, the till and
    // what the buyer owes. The arrays below are read by position.
    return [held(cash?.label), held(bank?.label), till, owed(order)]
  }
  const start = await state()
  const since = async () => (await state()).map((amount, index) => amount - start[index])

  await send(`POST ${path}/payments`, { payment_method_id: bank?.id, amount: 100 })
  // The payment is only a claim so far, so neither the bank nor the debt has moved.
  expect(await since()).toEqual([0, 0, 0, 0])
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect(await since()).toEqual([0, 100, 0, -100])
  await dispatch([order])
  // 300 less the approved 100 is what the courier still has to collect.
  expect(currentParcel(shop, order.id)?.cod_amount).toBe('200.00')

  await send(`POST ${path}/payments`, { payment_method_id: cash?.id, amount: 200 })
  // The 200 in cash shows twice by design, in the balance of the method and in the till. With the
  // 100 from the bank, the order's 300 is paid in full.
  expect(await since()).toEqual([200, 100, 200, -300])
  // The courier was told.
  Object.assign(currentParcel(shop, order.id) ?? {}, { cod_amount: '0.00' })
  await arrive()
  await receive(order, 1)
  const { data: parties } = await send('GET /v1/accounting/parties?per_page=200')
  const buyer = parties.find(({ name }: { name: string }) => name === 'Nadia Islam')
  // The buyer had paid all 300 before one unit worth 80 came back, so the shop now owes him that
  // amount.
  expect(buyer.owe).toBe('80.00')
  await send(`POST /v1/accounting/parties/${buyer.id}/settle`, {
    direction: 'out',
    amount: 80,
    payment_method_id: cash?.id,
  })
  // Paying out 80 in cash lowers the cash balance and the till from 200 to 120 alike. The bank
  // keeps its 100, and the order owes nothing, 300 less than at the start.
  expect(await since()).toEqual([120, 100, 120, -300])
  expect(await disagreements(client)).toEqual({})
})
