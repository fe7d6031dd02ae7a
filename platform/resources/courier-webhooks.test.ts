/*
 * Checks what a courier's status reports do to a parcel, its order, the stock and the money the
 * courier holds. parcelUnderway picks a parcel in transit and gives tell, which posts a report to
 * the webhook as the courier would and sums up the effect in one row. The tests then send reports
 * in an awkward order, repeat them or take a delivery back, and look at settlements and stock
 * afterwards.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { consignments } from '../records/delivery'
import { orders } from '../records/orders'
import { isAt, isSame, stockRows } from '../records/stock'

/** A parcel on its way, and its courier who tells of it. */
function parcelUnderway() {
  const client = platformClient()
  const { shop, platform, world } = client
  // With the clock stopped, the minutes given to tell are exact distances between reports, so
  // "earlier" and "later" do not depend on how fast the test runs.
  world.clock.freeze()
  const parcel = consignments(shop).first((one) => one.status === 'in_transit' && one.provider === 'steadfast')
  const order = orders(shop).find(parcel?.order_id)
  const tell = async (status: string, minutes: number, more: { secret?: string; collected_amount?: string } = {}) => {
    const { secret = 'demo-webhook', ...rest } = more
    const updated_at = new Date(world.clock.now().getTime() + minutes * 60_000).toISOString()
    const response = await platform.fetch(
      new Request('http://platform.test/api/v1/webhooks/courier/steadfast', {
        method: 'POST',
        headers: { Authorization: `Bearer ${secret}`, 'Content-Type': 'application/json' },
        body: JSON.stringify({ consignment_id: parcel?.consignment_id, status, updated_at, ...rest }),
      }),
    )
    // In order: the status of the answer, the parcel's status, the order's fulfillment and the
    // number of events. The parcel and the order are read after the request, so they show what it
    // changed.
    return [response.status, parcel?.status, order.fulfillment_status, parcel?.events.length]
  }
  return { ...client, parcel, order, tell }
}

test('what a courier reports twice, or late, moves a parcel once', async () => {
  const { parcel, tell } = parcelUnderway()
  // A wrong secret gets 401 and leaves the parcel with its 4 events.
  expect(await tell('delivered', 0, { secret: 'guessed' })).toEqual([401, 'in_transit', 'shipped', 4])
  // The repeated report is answered with 200 as well, but adds no second event.
  for (const _ of [1, 2]) expect(await tell('out_for_delivery', 1)).toEqual([200, 'out_for_delivery', 'shipped', 5])
  const arrived = [200, 'partial_delivered', 'partial_delivered']
  expect(await tell('partial_delivered', 9, { collected_amount: '100' })).toEqual([...arrived, 6])
  // Dated minute 5, before the delivery of minute 9, so it is noted as an event without moving the
  // parcel back.
  expect(await tell('on_hold', 5)).toEqual([...arrived, 7])
  // Later than the delivery, yet a parcel that has arrived does not go back on its way; again only
  // the event is added. The repeat at minute 30 adds none, and the 100 collected stays.
  expect(await tell('in_transit', 20)).toEqual([...arrived, 8])
  expect(await tell('partial_delivered', 30)).toEqual([...arrived, 8])
  expect(parcel?.collected_amount).toBe('100.00')
})

test('a parcel that was not delivered after all leaves no cash with its courier', async () => {
  const { parcel, send, tell } = parcelUnderway()
  const held = async () => {
    const { data } = await send('GET /v1/delivery/settlements')
    return data.some(({ id }: { id: number }) => id === parcel?.id)
  }
  await tell('delivered', 1, { collected_amount: '500' })
  expect(await held()).toBe(true)
  // A day later the delivery turns into a return. The 500 reported before no longer counts as held
  // by the courier, so the settlement row goes.
  expect(await tell('returned', 24 * 60)).toEqual([200, 'returned', 'returned', 6])
  expect(await held()).toBe(false)
})

test('what a buyer has paid for a part of a parcel stays with its courier once the rest is back, and is not asked for again', async () => {
  const { parcel, order, send, tell } = parcelUnderway()
  // The payment link is made before the delivery, so it is still open when the courier has already
  // collected the money, and marking it paid has to be refused.
  const link = { payable_type: 'order', payable_id: order.id, amount: 100 }
  const { data: made } = await send('POST /v1/accounting/payment-links', link)
  await tell('partial_delivered', 1, { collected_amount: '100' })
  await tell('returned', 24 * 60)
  const { data } = await send('GET /v1/delivery/settlements')
  const row = data.find(({ id }: { id: number }) => id === parcel?.id)
  // Unlike a full return, the row stays and keeps the status of the partial delivery, since the
  // 100 was really paid.
  expect(row).toMatchObject({ status: 'partial_delivered', gross: '100.00' })
  expect(await send(`POST /v1/accounting/payment-links/${made.id}/mark-paid`, {})).toMatchObject({
    message: 'Its courier has collected the money already.',
  })
})

test('what a courier delivers has left the shop, though its stock was corrected away; by hand that is refused', async () => {
  const { shop, order, send, tell } = parcelUnderway()
  // As if it had been placed where stock leaves with the delivery.
  await send('PUT /v1/settings', { stock_deduction_point: 'order_fulfilled' })
  const [line] = order.stock
  // Turns the units already taken into reserved ones, so that delivery is the moment they leave
  // the stock. The items are cut down to the same line to keep the two in step.
  order.stock = [{ ...line, reserved: line.taken, taken: 0 }]
  order.items = order.items.filter((item) => isSame(item, line))
  const row = stockRows(shop).first((one) => isAt(line, one))
  // Nothing is on the shelf any more, so a delivery has to go below zero or be refused.
  if (row) row.quantity = 0
  expect(await send(`PUT /v1/sales/orders/${order.id}`, { fulfillment_status: 'delivered' })).toMatchObject({
    status: 422,
  })
  // The courier's word is a fact: the parcel has left, so the stock goes negative by the units of
  // the line instead of the report being turned down.
  expect(await tell('delivered', 1)).toEqual([200, 'delivered', 'delivered', 5])
  expect(row?.quantity).toBe(-line.taken)
})
