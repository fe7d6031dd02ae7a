import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { cents, money, sum } from '../core/money'
import { postings } from '../records/books'
import { orders } from '../records/orders'
import { settings } from '../records/settings'

test('a payout clears what the buyers owed, and counts each parcel once', async () => {
  const { send, shop } = platformClient()
  const { data: waiting } = await send('GET /v1/delivery/settlements')
  expect(waiting.length).toBeGreaterThan(2)
  const [{ id, order_id, gross, fee, net }] = waiting
  expect(cents(net)).toBe(cents(gross) - cents(fee))

  const cash = () =>
    sum(
      postings(shop)
        .all()
        .map((posting) => posting.lines.cash),
    )
  const before = cash()
  const body = { consignment_ids: [id, id], note: 'Cheque 14' }
  expect((await send('POST /v1/delivery/settlements', body)).data).toEqual({ settled: 1 })
  expect((await send('POST /v1/delivery/settlements', body)).data).toEqual({ settled: 0 })
  expect(cents(cash() - before)).toBe(cents(net))
  expect((await send(`GET /v1/sales/orders/${order_id}`)).meta.due).toBe('0.00')
  expect(orders(shop).find(order_id).payments.at(-1)).toMatchObject({ amount: gross, notes: 'Cheque 14' })
  const [kept] = (await send('GET /v1/accounting/expenses?search=COD-')).data
  expect(kept).toMatchObject({ total: fee, can_edit: false, can_delete: false })
  expect((await send('GET /v1/delivery/settlements?settled=1')).data.map((row: { id: number }) => row.id)).toContain(id)
})

test('a payout is booked as a whole where orders don’t get into the books by themselves', async () => {
  const { send, shop } = platformClient()
  const [{ id, order_id, net }] = (await send('GET /v1/delivery/settlements')).data
  settings(shop).auto_sync_accounting = false
  // As if the books had never heard of it.
  Object.assign(orders(shop).find(order_id), { order_number: 'INV-1', booked: null })
  const inHand = async () => cents((await send('GET /v1/accounting/cashbook')).data.cards.total_balance)
  const before = await inHand()
  await send('POST /v1/delivery/settlements', { consignment_ids: [id] })
  expect(cents((await inHand()) - before)).toBe(cents(net))
  expect((await send('GET /v1/accounting/incomes?search=INV-1')).data).toMatchObject([{ due: '0.00', status: 'paid' }])
})

test('what a courier kept is an expense, also when he was deleted before the payout', async () => {
  const { send } = platformClient()
  const { data: waiting } = await send('GET /v1/delivery/settlements')
  const { id, courier_name, fee } = waiting[0]
  const { data: couriers } = await send('GET /v1/delivery/couriers')
  for (const parcel of (await send('GET /v1/delivery/consignments?per_page=500')).data) {
    await send(`POST /v1/delivery/consignments/${parcel.id}/archive`)
  }
  const courier = couriers.find((one: { name: string }) => one.name === courier_name)
  expect((await send(`DELETE /v1/delivery/couriers/${courier.id}`)).status).toBeLessThan(300)
  await send('POST /v1/delivery/settlements', { consignment_ids: [id] })
  expect((await send('GET /v1/accounting/expenses?search=COD-')).data[0]).toMatchObject({ total: fee })
})

test('what a courier collected although it was paid meanwhile is the buyer’s, before the payout and after it', async () => {
  const { send } = platformClient()
  const { data: waiting } = await send('GET /v1/delivery/settlements')
  const { id, order_id, gross } = waiting.at(-1)
  const { data: order } = await send(`GET /v1/sales/orders/${order_id}`)
  await send(`POST /v1/sales/orders/${order_id}/payments`, { method: 'Cash', amount: 300 })
  const figures = async () => {
    const { data } = await send(`GET /v1/sales/orders/${order_id}`)
    return [data.due, cents(data.paid), data.overcollected]
  }
  expect(await figures()).toEqual([money(cents(gross) - 300), 300, '300.00'])
  await send('POST /v1/delivery/settlements', { consignment_ids: [id] })
  expect(await figures()).toEqual(['0.00', cents(gross) + 300, '0.00'])
  const { data: parties } = await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=500')
  const buyer = order.customer?.name ?? order.recipient_name
  expect(
    parties.find(({ name, owe }: { name: string; owe: string }) => name === buyer && cents(owe) === 300),
  ).toBeDefined()
})

test('what a rider brings for an order that was deleted meanwhile is in the drawer, too', async () => {
  const { send } = platformClient()
  const { data: till } = await send('POST /v1/pos/sessions', { register_id: 1, opening_float: 500 })
  const { data: cup } = await send('POST /v1/catalog/products', { name: 'Cup', price: 300, track_inventory: false })
  const sale = { items: [{ product_id: cup.id, quantity: 1 }], fulfillment_type: 'delivery', payments: [] }
  const to = {
    recipient_name: 'Rina',
    recipient_phone: '01712345678',
    shipping_line1: 'Road 2',
    shipping_city: 'Dhaka',
  }
  const { data: order } = await send('POST /v1/sales/pos', { ...sale, ...to })
  await send(`PUT /v1/sales/orders/${order.id}`, { courier_id: 3 })
  await send('POST /v1/delivery/dispatch', { order_ids: [order.id], acknowledge_flagged: true })
  for (const fulfillment_status of ['shipped', 'delivered'])
    await send(`PUT /v1/sales/orders/${order.id}`, { fulfillment_status })
  await send(`DELETE /v1/sales/orders/${order.id}`)
  const { data: held } = await send('GET /v1/delivery/settlements')
  const { id } = held.find((one: { order_id: number }) => one.order_id === order.id)
  await send('POST /v1/delivery/settlements', { consignment_ids: [id] })
  expect((await send(`GET /v1/pos/sessions/${till.id}/report`)).data.expected_cash).toBe('800.00')
})
