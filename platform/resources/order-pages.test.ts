/*
 * Plays a buyer on the two public pages, one that completes a held cart and one that shows a
 * shared order and leads to its payment. Between the steps that succeed, each test tries some that
 * must change nothing, such as an unfinished form, a price for another district, a second press or
 * an altered amount. Whether something has changed is read from the shop's records and not only
 * from the page that comes back.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { DAY } from '@/lib/time'
import { pendingClaims } from '../records/claims'
import { orders } from '../records/orders'
import { toPay } from './payment-pages'

test('a buyer turns a held cart into a delivery that can be sent', async () => {
  const { platform, shop, send, world } = platformClient()
  // The checks below read this object again after each request, so it has to be the stored record
  // itself.
  const order = orders(shop).find(orders(shop).first((one) => one.checkout !== null)?.id ?? 0)
  const address = `http://localhost/api/v1/public/checkouts/${order.checkout?.token}`
  // Without an amount in the address the post cannot match the price, so it asks for the page that
  // shows it.
  const fill = async (fields: Record<string, string>, due = '') => {
    const request = new Request(`${address}?due=${due}`, { method: 'POST', body: new URLSearchParams(fields) })
    return (await platform.fetch(request)).text()
  }
  const buyer = { name: 'Nadia Islam', phone: '01999-123450', address: 'House 4, Road 2, Mirpur', district: 'Dhaka' }

  // Whoever types a regular's number buys in his name, but not at his discount.
  const label = { name: 'Neighbour', discount_type: 'fixed', discount_value: 50 }
  const { data: made } = await send('POST /v1/customer-labels', label)
  const { data: regular } = await send('POST /v1/customers', {
    name: 'Nadia',
    phone: buyer.phone,
    label_ids: [made.id],
  })
  // With no customer on the cart, only the typed number can lead to the regular.
  order.customer_id = null

  // The cart is three days old by the time it is placed, and still has to come first in the list
  // afterwards.
  world.clock.advance(3 * DAY)
  // A phone number of spaces counts as left out, so the cart stays a draft.
  await fill({ ...buyer, phone: ' ' })
  expect(order.status).toBe('draft')
  expect(await fill({ ...buyer, phone: 'call me' })).toContain('Enter a valid phone number')
  // The last press takes what was shown, and nothing else: another district costs more.
  const [, inDhaka] = /\?due=([\d.]+)/.exec(await fill(buyer)) ?? []
  expect(await fill({ ...buyer, district: 'Sylhet' }, inDhaka)).toContain('Is all of it right?')
  expect(order.status).toBe('draft')
  await fill(buyer, inDhaka)
  // By now the order is placed, so this press must not move it to the other address.
  await fill({ ...buyer, address: 'Elsewhere' }, inDhaka)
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

test('a buyer sees how far his order is, and pays by hand only what he has sent', async () => {
  const { platform, shop } = platformClient()
  // Something must still be due, or the page would offer no payment.
  const order = orders(shop).where((one) => one.status === 'pending' && toPay(shop, one) > 0)[0]
  Object.assign(order, { share_token: 'shared', fulfillment_status: 'dispatch_failed' })
  const open = async (address: string, fields?: Record<string, string>) => {
    const body = fields && new URLSearchParams(fields)
    const response = await platform.fetch(
      new Request(new URL(address, 'http://localhost'), { method: fields ? 'POST' : 'GET', body }),
    )
    return response.headers.get('Location') ?? response.text()
  }
  expect(await open('/api/v1/public/orders/shared')).toMatch(/Nishat.*Being prepared.*Pay ৳/s)
  const link = await open('/api/v1/public/orders/shared', {})
  // Asking a second time leads to the same payment page and does not open another.
  expect(await open('/api/v1/public/orders/shared', {})).toBe(link)

  const [, byHand] = /action="([^"]+)"><button>Pay by bKash Personal/.exec(await open(link)) ?? []
  // The address was cut out of HTML, where "&" is written as "&amp;".
  const payment = `${link}${byHand.replace('&amp;', '&')}`
  const claims = pendingClaims(shop).length
  // An empty form only shows how to send the money; a claim needs the transaction number.
  expect(await open(payment, {})).toMatch(/Send Money.*Transaction number/s)
  expect(pendingClaims(shop)).toHaveLength(claims)
  // The amount in the address has been changed to 1.00, so even with a number no claim may come of
  // it.
  await open(payment.replace(/amount=.*/, 'amount=1.00'), { reference: 'BK7X' })
  expect(pendingClaims(shop)).toHaveLength(claims)
  await open(payment, { reference: 'BK7X' })
  expect(pendingClaims(shop).filter((one) => one.transaction_ref === 'BK7X')).toHaveLength(1)
  expect(await open(link)).toContain('The shop is checking your payment.')
})
