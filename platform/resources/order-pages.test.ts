import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { DAY } from '@/lib/time'
import { orders } from '../records/orders'

test('a buyer turns a held cart into a delivery that can be sent', async () => {
  const { platform, shop, send, world } = platformClient()
  const order = orders(shop).find(orders(shop).first((one) => one.checkout !== null)?.id ?? 0)
  const address = `http://localhost/api/v1/public/checkouts/${order.checkout?.token}`
  const fill = (fields: Record<string, string>) =>
    platform.fetch(new Request(address, { method: 'POST', body: new URLSearchParams(fields) }))
  const buyer = { name: 'Nadia Islam', phone: '01999-123450', address: 'House 4, Road 2, Mirpur', district: 'Dhaka' }

  // Whoever types a regular's number buys in his name, but not at his discount.
  const label = { name: 'Neighbour', discount_type: 'fixed', discount_value: 50 }
  const { data: made } = await send('POST /v1/customer-labels', label)
  const { data: regular } = await send('POST /v1/customers', {
    name: 'Nadia',
    phone: buyer.phone,
    label_ids: [made.id],
  })
  order.customer_id = null

  world.clock.advance(3 * DAY)
  await fill({ ...buyer, phone: ' ' })
  expect(order.status).toBe('draft')
  await fill(buyer)
  await fill({ ...buyer, address: 'Elsewhere' })
  expect(order).toMatchObject({
    status: 'pending',
    fulfillment_type: 'delivery',
    fulfillment_status: 'unfulfilled',
    customer_id: regular.id,
    discount: '0.00',
    recipient_phone: '8801999123450',
    shipping_line1: 'House 4, Road 2, Mirpur',
    shipping: '60.00',
  })
  // It stands at the top of the list, where the shop looks for what is new.
  expect((await send('GET /v1/sales/orders?per_page=1')).data[0].id).toBe(order.id)
  const { data } = await send('POST /v1/delivery/dispatch/preflight', { order_ids: [order.id] })
  expect(data[0].blockers).toEqual([])
})
