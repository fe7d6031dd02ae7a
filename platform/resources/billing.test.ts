import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'

test('a plan is paid online once, and the payer comes back to the shop it was for', async () => {
  const { platform, send } = platformClient({ store: 2 })
  const { redirectUrl } = await send('POST /v1/billing/checkout', { plan_id: 4 })
  const pay = () => platform.fetch(new Request(`${redirectUrl}?result=success`, { method: 'POST' }))
  expect((await pay()).headers.get('Location')).toBe('/dashboard/billing?status=success&store_id=2')
  const first = await send('GET /v1/billing/checkout-options')
  expect(first.subscription).toMatchObject({ plan_id: 4, status: 'active' })
  await pay()
  expect((await send('GET /v1/billing/checkout-options')).subscription).toEqual(first.subscription)
  expect((await send('GET /v1/billing/wallet')).data.balance).toBe('300.00')
})

test('the wallet pays only what it holds', async () => {
  const { send } = platformClient()
  expect((await send('GET /v1/billing/wallet')).data).toMatchObject({ balance: '9.00', prices: { sms: '0.50' } })
  expect((await send('POST /v1/billing/checkout/wallet', { plan_id: 2 })).status).toBe(422)
  expect((await send('GET /v1/billing/wallet')).data.balance).toBe('9.00')
})

test('a store whose plan is paid online starts without zones, a free one with two', async () => {
  const { world, send } = platformClient()
  const zones = () => [...world.shops.values()].at(-1)?.table('shipping_zones').all().length
  expect((await send('POST /v1/stores', { name: 'Third', plan_id: 5 })).redirect_url).toContain('/public/payments/')
  expect(zones()).toBe(0)
  expect((await send('POST /v1/stores', { name: 'Fourth', plan_id: 1 })).data.id).toBe(4)
  expect(zones()).toBe(2)
})
