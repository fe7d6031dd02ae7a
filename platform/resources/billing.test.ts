/*
 * Checks that each payment gives what was paid for once, however it is repeated, delayed or
 * refused. The tests go through the API as a client does, and open the payment page's address
 * directly where the payer would press a button. The wallet's balance and the end of the
 * subscription show whether something was counted twice.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { wallet } from '../engines/billing/wallet'

test('a plan is paid online once, and the payer comes back to the shop it was for', async () => {
  const { platform, send } = platformClient({ store: 2 })
  const { redirectUrl } = await send('POST /v1/billing/checkout', { plan_id: 4 })
  // Can be called again to play a payer who sends the same page twice.
  const pay = () => platform.fetch(new Request(`${redirectUrl}?result=success`, { method: 'POST' }))
  expect((await pay()).headers.get('Location')).toBe('/dashboard/billing?status=success&store_id=2')
  const first = await send('GET /v1/billing/checkout-options')
  expect(first.subscription).toMatchObject({ plan_id: 4, status: 'active' })
  await pay()
  expect((await send('GET /v1/billing/checkout-options')).subscription).toEqual(first.subscription)
  // Cancelling a payment that has gone through still leads to `status=success`.
  const cancelled = await platform.fetch(new Request(`${redirectUrl}?result=cancel`, { method: 'POST' }))
  expect(cancelled.headers.get('Location')).toBe('/dashboard/billing?status=success&store_id=2')
  expect((await send('GET /v1/billing/wallet')).data.balance).toBe('300.00')
})

test('the wallet pays only what it holds', async () => {
  const { shop, send } = platformClient()
  wallet(shop).balance = 9
  expect((await send('GET /v1/billing/wallet')).data).toMatchObject({ balance: '9.00', prices: { sms: '0.50' } })
  // The balance read afterwards shows that the refused payment took nothing, not even the 9 that
  // were there.
  expect((await send('POST /v1/billing/checkout/wallet', { plan_id: 2 })).status).toBe(422)
  expect((await send('GET /v1/billing/wallet')).data.balance).toBe('9.00')
})

test('a plan paid from the wallet counts once, though the payment is repeated after a lost answer', async () => {
  const { platform, shop, send } = platformClient()
  wallet(shop).balance = 2000
  const pay = () => send('POST /v1/billing/checkout/wallet', { plan_id: 3, request_key: 'one' })
  // The payment is carried out and its answer is lost, so the client cannot know that it has paid.
  platform.switches.drop({ on: 'POST /v1/billing/checkout/wallet', at: 'answered' })
  await expect(pay()).rejects.toThrow()
  const { ends_at } = (await send('GET /v1/billing/checkout-options')).subscription
  // The same request key gets the first answer again. Without it, the second call would meet the
  // refusal for a plan that has just been paid.
  expect(await pay()).toMatchObject({ status: 200 })
  expect((await send('GET /v1/billing/checkout-options')).subscription.ends_at).toBe(ends_at)
  // 2000 - 720 = 1280; a second charge would have left 560.
  expect((await send('GET /v1/billing/wallet')).data.balance).toBe('1280.00')
})

test('a payment that the provider confirms late gives what was paid for a minute later, once', async () => {
  const { platform, world, shop, send } = platformClient()
  wallet(shop).balance = 9
  const balance = async () => (await send('GET /v1/billing/wallet')).data.balance
  const { redirectUrl } = await send('POST /v1/billing/wallet/recharge', { amount: 500 })
  const back = await platform.fetch(new Request(`${redirectUrl}?result=late`, { method: 'POST' }))
  // The payer is told of success at once, though the balance stays at 9.00 until the provider
  // confirms.
  expect(back.headers.get('Location')).toBe('/dashboard/billing?wallet_status=success&store_id=1')
  expect(await balance()).toBe('9.00')
  expect((await send('GET /v1/billing/payments')).data[0]).toMatchObject({ status: 'pending', amount: '500.00' })
  // Exactly the minute that `endPayment` sets, which is enough because the comparison includes the
  // moment itself. Then 9 + 500 = 509.
  world.clock.advance(60_000)
  expect((await send('GET /v1/billing/payments')).data[0]).toMatchObject({ status: 'paid' })
  expect(await balance()).toBe('509.00')
})

// A limit of 0 stops nothing, while 100 is too little for this plan.
test.each([
  ['monthly', 0, 200],
  ['monthly', 100, 422],
  ['yearly', 10_000, 200],
])('a %s spending limit of %d answers a payment with %d', async (period, limit, status) => {
  const { shop, send } = platformClient()
  wallet(shop).balance = 2000
  await send('PUT /v1/settings', { wallet_spending_limit_period: period, wallet_spending_limit_amount: limit })
  expect((await send('POST /v1/billing/checkout/wallet', { plan_id: 2 })).status).toBe(status)
})

test('a store whose plan is paid online starts without zones, a free one with two', async () => {
  const { world, send } = platformClient()
  // Looks at the shop added last, since a Map keeps the order in which its entries were added.
  const zones = () => [...world.shops.values()].at(-1)?.table('shipping_zones').all().length
  expect((await send('POST /v1/stores', { name: 'Third', plan_id: 5 })).redirect_url).toContain('/public/payments/')
  expect(zones()).toBe(0)
  expect((await send('POST /v1/stores', { name: 'Fourth', plan_id: 1 })).data.id).toBe(4)
  expect(zones()).toBe(2)
})
