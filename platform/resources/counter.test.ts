/*
 * Plays a cashier's day against the platform: sales, credit, courier bookings, the drawer and
 * carts put aside. Each test opens a till of its own through atCounter and reads the outcome from
 * the answers or from later requests. Where no route gives the situation, a test changes the
 * shop's settings or records directly. Most sums follow from two numbers: a mug costs 220.00, and
 * a cart takes 20 off its whole total, not off each mug.
 */
import { platformClient } from 'tests/platform-client'
import { describe, expect, test } from 'vitest'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { installedFeatures } from '../engines/billing/addons'
import { reportOn, tills } from '../engines/counter/tills'
import { refundOrder } from '../engines/orders/orders'
import { orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'
import { settings } from '../records/settings'

/** An open till and a way to sell mugs, 220.00 each, for cash. */
async function atCounter() {
  const client = platformClient()
  const { send } = client
  const find = async (code: string) => (await send(`GET /v1/sales/pos/products?q=${code}`)).data[0]
  const mug = await find('MUG-CER')
  const { data: register } = await send('POST /v1/pos/registers', { name: 'Till', code: null })
  const { data: till } = await send('POST /v1/pos/sessions', { register_id: register.id, opening_float: '500' })
  // The lines carry no price, since the shop sets it. Whatever is passed as more comes last and so
  // replaces a default, also items, in which case quantity has no effect.
  const cart = (quantity: number, more: object = {}) => ({
    items: [{ product_id: mug.id, product_variant_id: null, quantity, is_wholesale: false }],
    order_type: 'retail',
    fulfillment_type: 'pickup',
    channel: 'pos',
    discount: '20',
    tax: 0,
    tax_is_manual: false,
    shipping: 0,
    pos_session_id: till.id,
    status: 'pending',
    ...more,
  })
  const sell = (quantity: number, amount: string, more: object = {}) =>
    send('POST /v1/sales/pos', { ...cart(quantity, more), payments: [{ method: 'Cash', amount }] })
  return { ...client, till, mug, find, cart, sell }
}

describe('a sale', () => {
  test('takes prices and totals from the shop, hands change back and fills the drawer', async () => {
    const { send, sell, till, mug, find } = await atCounter()
    // 3 × 220 - 20 = 640, so 360 of the 1000 goes back.
    const { data, meta } = await sell(3, '1000.00')
    expect(data).toMatchObject({ status: 'completed', fulfillment_status: 'delivered', total: '640.00', due: '0.00' })
    expect(meta).toMatchObject({
      change: '360.00',
      receipt: { paid: '1000.00', change: '360.00', due: '0.00', credit: '0.00' },
    })
    expect((await find('MUG-CER')).stock).toBe(mug.stock - 3)

    const path = `/v1/pos/sessions/${till.id}`
    await send(`POST ${path}/cash-movements`, { type: 'pay_out', amount: '40', reason: 'Tea' })
    // More than the drawer holds cannot be paid out, and the refused movement must not show in the
    // figures below.
    expect((await send(`POST ${path}/cash-movements`, { type: 'pay_out', amount: '5000' })).status).toBe(422)
    // The float of 500 plus 640 from the sale minus 40 for tea makes 1100 expected; 1090 counted
    // is 10 short. The change handed back is not part of the sum.
    expect((await send(`POST ${path}/close`, { counted_cash: '1090' })).data).toMatchObject({
      cash_sales: '640.00',
      expected_cash: '1100.00',
      variance: '-10.00',
      order_count: 1,
    })
    expect((await send('GET /v1/pos/me/session')).data).toBeNull()
  })

  test.each([
    [5, '180.00'],
    [24, '180.00'],
    [200, '140.00'],
  ])('of %i at the wholesale price takes the tier reached, or the smallest one', async (quantity, price) => {
    const { send, cart, find } = await atCounter()
    const { id: product_id } = await find(quantity === 200 ? 'GAM-COT' : 'MUG-CER')
    const items = [{ product_id, product_variant_id: null, quantity, is_wholesale: true }]
    // An empty list of payments is enough here, as only the price of the line matters.
    const { data } = await send('POST /v1/sales/pos', cart(1, { items, payments: [] }))
    expect(data.items[0]).toMatchObject({ price, is_wholesale: true })
  })

  test.each([
    ['block', 422, undefined],
    ['warn', 200, 1],
    ['allow', 200, 0],
  ] as const)('beyond the stock follows the policy "%s"', async (policy, status, warnings) => {
    const { shop, sell } = await atCounter()
    settings(shop).pos_oversell_policy = policy
    const answer = await sell(5000, '0')
    // A refusal has no meta, hence undefined in the first row. With "allow" the sale goes through
    // without a word, while "warn" lets it through with one warning.
    expect([answer.status, answer.meta?.stock_warnings.length]).toEqual([status, warnings])
  })

  test('gives change for cash alone, and keeps off its receipt what staff must verify first', async () => {
    const { send, cart } = await atCounter()
    const { data: methods } = await send('GET /v1/accounting/payment-methods?context=pos')
    const bank = methods.find((method: PaymentMethod) => method.type === 'manual')
    const byBank = (amount: string) => ({ method: bank.label, payment_method_id: bank.id, amount })
    const sell = (payments: object[]) => send('POST /v1/sales/pos', cart(1, { payments }))
    // One mug comes to 200 after the discount. A transfer of 201 is refused, since only cash can
    // be given back.
    expect(await sell([byBank('201')])).toMatchObject({ status: 422, errors: { payments: [expect.any(String)] } })
    // The transfer covers 50 of the 200, so 150 of the cash is needed and 350 goes back. The
    // receipt still shows those 50 as due, because nobody has verified them yet.
    const { data: order, meta } = await sell([{ method: 'Cash', amount: '500' }, byBank('50')])
    expect(meta).toMatchObject({
      change: '350.00',
      receipt: { payments: [{ method: 'Cash', amount: '500.00' }], paid: '500.00', due: '50.00' },
    })
    // Approving the claim is what settles the order: it goes from pending to completed without
    // another request for the order itself.
    const [claim] = (await send('GET /v1/accounting/manual-claims')).data
    await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
    const { data: verified } = await send(`GET /v1/sales/orders/${order.id}`)
    expect([order.status, verified.status, verified.payment_status]).toEqual(['pending', 'completed', 'paid'])
  })

  test('that costs nothing is complete at once', async () => {
    const { sell } = await atCounter()
    // The discount equals the price of one mug, so there is nothing to wait for although nothing
    // was paid.
    expect((await sell(1, '0', { discount: '220' })).data).toMatchObject({ total: '0.00', status: 'completed' })
  })

  test('on credit stays within what the customer may owe', async () => {
    const { send, sell } = await atCounter()
    const { data: buyer } = await send('POST /v1/customers', { name: 'Nadia Islam', credit_limit: 1000 })
    const credit = { customer: { id: buyer.id }, due_date: '2099-01-01' }
    // 4 × 220 - 20 = 860 fits the limit of 1000. A second sale like it would bring the debt to
    // 1720.
    expect((await sell(4, '0', credit)).data).toMatchObject({ due: '860.00', payment_status: 'unpaid' })
    expect(await sell(4, '0', credit)).toMatchObject({ status: 422, errors: { customer: [expect.any(String)] } })
    // Credit needs a day by which it is due. The same sale paid in full passes, as it adds no
    // debt.
    expect((await sell(4, '0', { ...credit, due_date: undefined })).status).toBe(422)
    expect((await sell(4, '860', credit)).status).toBe(200)

    // What a bill becomes later counts, too.
    const { data: bill } = await sell(1, '0', { due_date: '2099-01-01' })
    const path = `PUT /v1/sales/orders/${bill.id}`
    expect(await send(path, { customer_id: buyer.id })).toMatchObject({ status: 422, message: expect.any(String) })
    await send(`PUT /v1/customers/${buyer.id}`, { credit_limit: 1100 })
    expect((await send(path, { customer_id: buyer.id })).status).toBe(200)
    const [line] = bill.items
    // A second mug makes the bill 420, and 860 + 420 = 1280 is beyond 1100.
    expect((await send(path, { items: [{ ...line, quantity: 2 }] })).errors).toHaveProperty('customer')
    // He pays 520 ahead.
    const { data: parties } = await send('GET /v1/accounting/parties?include_customers_suppliers=1')
    const { party_id } = parties.find((party: { name: string }) => party.name === 'Nadia Islam')
    // He owes 1060 by now, so 1580 leaves 520 in his favour. Eight mugs (1740) would put him 1220
    // in debt, above the limit, while seven (1520) make it just 1000.
    await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'in', amount: 1580 })
    expect((await sell(8, '0', credit)).status).toBe(422)
    expect((await sell(7, '0', credit)).status).toBe(200)
  })
})

test.each([
  ['at once, if asked to', { instant_dispatch: true }, {}, 'processing'],
  [
    'only once somebody has seen its flag',
    { instant_dispatch: true, recipient_phone: '8801999123459' },
    { fraud_check_enabled: true },
    'dispatch_failed',
  ],
  ['later, as the shop wants it', {}, { auto_dispatch_pos: true }, 'unfulfilled'],
  ['by itself, without a wait', {}, { auto_dispatch_pos: true, auto_dispatch_delay_minutes: 0 }, 'processing'],
])('a delivery books its courier %s', async (_, asked, automation, status) => {
  const { shop, send, sell } = await atCounter()
  Object.assign(settings(shop), automation)
  // The tests switch on the automation settings, but the feature has to be installed in the shop
  // as well.
  installedFeatures(shop).add('delivery_automation')
  const { data: places } = await send('GET /v1/delivery/locations?q=Dhaka&type=district')
  const buyer = { recipient_name: 'Nadia Islam', recipient_phone: '8801999123450', shipping_line1: 'House 4, Road 2' }
  const place = { fulfillment_type: 'delivery', location_id: places[0].id }
  const { data } = await sell(1, '0', { ...buyer, ...place, ...asked })
  expect(data.fulfillment_status).toBe(status)
})

test('the drawer follows a refund while it is open, and change is kept once, up to what was due', async () => {
  const { send, sell, till } = await atCounter()
  const path = `/v1/pos/sessions/${till.id}`
  const expected = async () => (await send(`GET ${path}/report`)).data.expected_cash
  const { data: order } = await sell(3, '1000.00')
  const keep = async (amount: number) => (await send(`POST /v1/sales/pos/${order.id}/retain-change`, { amount })).status
  // 360 of change was due, so 361 is too much. Keeping 60 uses up the whole right to keep change:
  // the second 60 is refused although 300 were not claimed.
  expect([await keep(361), await keep(60), await keep(60)]).toEqual([422, 200, 422])
  // 500 + 640 + 60 kept = 1200. The refund takes back the 640 only, so the kept 60 stays and 560
  // remain.
  expect(await expected()).toBe('1200.00')
  await send(`POST /v1/sales/orders/${order.id}/refund`, {})
  expect(await expected()).toBe('560.00')
  // An empty count is refused instead of being read as 0, and the till stays open for the real
  // one.
  expect((await send(`POST ${path}/close`, { counted_cash: '' })).status).toBe(422)
  expect((await send(`POST ${path}/close`, { counted_cash: '560' })).data.variance).toBe('0.00')
})

test('cash of an earlier sale goes through the drawer of whoever takes it or gives it back', async () => {
  const { send, sell, till, shop, world } = await atCounter()
  const report = async () => (await send('GET /v1/pos/me/session')).data.cash_on_hand
  const bank = paymentMethods(shop).first(({ type }) => type === 'manual')
  const { data: buyer } = await send('POST /v1/customers', { name: 'Rina' })
  // The sales bring 200, 200 and 100 into the first drawer. With its float of 500 that makes the
  // 1000 counted at closing. The third order comes to 420, so 320 of it is still owed.
  const [paid, older, owed] = [
    await sell(1, '200'),
    await sell(1, '200'),
    await sell(2, '100', { customer: buyer }),
  ].map(({ data }) => data.id)
  await send(`POST /v1/pos/sessions/${till.id}/close`, { counted_cash: '1000' })
  // A new session on the same register, so that whatever moves from here on belongs to sales of a
  // session that is closed.
  await send('POST /v1/pos/sessions', { register_id: till.register_id, opening_float: '1000' })

  await send(`POST /v1/sales/orders/${owed}/payments`, { method: 'Cash', amount: 220 })
  // A bank payment settles the order but never touches the drawer: 1000 + 220 = 1220.
  await send(`POST /v1/sales/orders/${owed}/payments`, { payment_method_id: bank?.id, amount: 50 })
  expect(await report()).toBe('1220.00')
  await send(`POST /v1/sales/orders/${paid}/refund`, {})
  expect(await report()).toBe('1020.00')
  // Who has no till, or one of his own, moves nobody else's: its cashier writes down what he has given.
  const { id: _, ...own } = tills(shop).find(till.id)
  // The colleague's till is a copy of the closed one under another user, reopened by clearing
  // closed_at. It starts with no cash to expect, so the refund of 200 alone takes it to -200.
  const colleague = tills(shop).add({ ...own, user_id: 4, closed_at: null })
  // With no user there is no drawer to take from, so the cashier's 1020 must not change.
  refundOrder(shop, orders(shop).find(owed), null)
  refundOrder(shop, orders(shop).find(older), world.users.find(4))
  const drawers = async () => [await report(), reportOn(shop, colleague).expected_cash]
  expect(await drawers()).toEqual(['1020.00', '-200.00'])
  // What was given back stays so when its order is deleted.
  for (const id of [older, owed]) await send(`DELETE /v1/sales/orders/${id}`)
  expect(await drawers()).toEqual(['1020.00', '-200.00'])
})

test('a loan leaves the drawer only by "Pay out", as a bill does', async () => {
  const { send } = await atCounter()
  const report = async () => (await send('GET /v1/pos/me/session')).data.cash_on_hand
  const { data: friend } = await send('POST /v1/accounting/parties', { name: 'Babul', type: 'other' })
  const settle = (direction: string) =>
    send(`POST /v1/accounting/parties/${friend.id}/settle`, { direction, amount: '5000' })
  // Money borrowed goes into the drawer at once, 500 + 5000. Paying it back is booked with the
  // party alone, so the drawer stays at 5500 until a pay-out is written down.
  await settle('in')
  expect(await report()).toBe('5500.00')
  await settle('out')
  expect(await report()).toBe('5500.00')
})

test('a held cart moves nothing, and comes back to one till only', async () => {
  const { send, cart, find, mug, till } = await atCounter()
  const { data: held } = await send('POST /v1/sales/pos', cart(2, { status: 'draft', discount_percent: '5' }))
  // A draft takes nothing from the stock, unlike a sale.
  expect((await find('MUG-CER')).stock).toBe(mug.stock)
  const { data: link } = await send(`POST /v1/sales/pos/held/${held.id}/order-link`, { recipient_phone: '01999123456' })
  const { data: linked } = await send('GET /v1/sales/orders?status=draft&has_link=1')
  expect(linked[0]).toMatchObject({ id: held.id, order_link_url: link.public_url })

  const { data: resumed } = await send(`POST /v1/pos/held/${held.id}/resume`)
  // Both discounts come back as they were sent: the percentage is kept beside the amount and does
  // not replace it.
  expect(resumed).toMatchObject({ discount: '20.00', discount_percent: '5' })
  expect(resumed.items).toMatchObject([{ name: 'Ceramic mug', price: '220.00', quantity: 2 }])
  expect((await send('GET /v1/pos/me/session')).data).toMatchObject({ id: till.id, cart: resumed })
  // The first resume handed the cart to the open till, so a second one meets a conflict. Otherwise
  // two tills could sell the same cart.
  expect((await send(`POST /v1/pos/held/${held.id}/resume`)).status).toBe(409)
})

test('a cart that was put aside unheard of goes once it is put aside again, or sold', async () => {
  const { send, sell, cart } = await atCounter()
  const countHeld = async () => (await send('GET /v1/sales/pos/held')).data.length
  const before = await countHeld()
  // The sale key ties the attempts together. A till that never heard back sends the cart again
  // under the same key, and the later draft takes the place of the earlier one.
  const hold = (quantity: number) => send('POST /v1/sales/pos', cart(quantity, { status: 'draft', sale_key: 'a-cart' }))
  await hold(1)
  await hold(2)
  expect(await countHeld()).toBe(before + 1)
  // 2 × 220 - 20 = 420 pays the cart in full, and the draft with the same key disappears with the
  // sale.
  await sell(2, '420', { sale_key: 'a-cart' })
  expect(await countHeld()).toBe(before)
})

test('a cart that was put aside unheard of, and made an order there, is not sold again', async () => {
  const { send, cart } = await atCounter()
  const { data: held } = await send('POST /v1/sales/pos', cart(2, { status: 'draft', sale_key: 'a-cart' }))
  // The draft becomes a real order elsewhere. Selling under its key would then charge the goods
  // twice, so the answer is a conflict that names the order.
  await send(`PUT /v1/sales/orders/${held.id}`, { status: 'pending' })
  const again = await send('POST /v1/sales/pos', cart(2, { sale_key: 'a-cart' }))
  expect(again).toMatchObject({ status: 409, message: expect.stringContaining(held.order_number) })
})

test('a held cart stays with its payment, also while somebody has yet to check it', async () => {
  const { send, cart } = await atCounter()
  const { data: held } = await send('POST /v1/sales/pos', cart(2, { status: 'draft' }))
  const { data: methods } = await send('GET /v1/accounting/payment-methods?context=pos')
  const payment_method_id = methods.find(({ type }: { type: string }) => type === 'manual').id
  // A manual payment only makes a claim at first. Even unverified it holds the cart back, since
  // resuming it could lose track of the money. Rejecting the claim frees the cart.
  await send(`POST /v1/sales/orders/${held.id}/payments`, { payment_method_id, amount: 100 })
  const resume = async () => (await send(`POST /v1/pos/held/${held.id}/resume`)).status
  expect(await resume()).toBe(409)
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/reject`)
  expect(await resume()).toBe(200)
})
