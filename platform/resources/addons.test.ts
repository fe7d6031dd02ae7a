import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { Addon } from '@/data/settings/addons'
import { wallet } from '../engines/billing/wallet'

const GATEWAYS = {
  bkash: { app_key: 'a', app_secret: 'b', username: 'c', password: 'd' },
  sslcommerz: { store_id: 'a', store_passwd: 'b' },
  nagad: { merchant_id: 'a', public_key: 'b', private_key: 'c' },
}

test.each([
  ['ai_assistant', 'AI assistant', 'POST /v1/ai/chat/stream', { conversation_id: null, content: 'Sales today?' }],
  ['ai_assistant', 'AI assistant', 'POST /v1/ai/product-copy', { details: 'Ceramic mug', fields: ['description'] }],
  ['fraud_protection', 'Fraud protection', 'POST /v1/sales/orders/1/recheck-fraud', {}],
  ['sms_notifications', 'SMS notifications', 'POST /v1/accounting/payment-links/{id}/send', {}],
  ['meta', 'Meta Pixel', 'PUT /v1/marketing/tracking/meta', { is_enabled: true }],
  ['ga4', 'Google Analytics', 'PUT /v1/marketing/tracking/ga4', { is_enabled: true }],
  ['gtm', 'Google Tag Manager', 'PUT /v1/marketing/tracking/gtm', { is_enabled: true }],
  ['google_ads', 'Google Ads', 'PUT /v1/marketing/tracking/google_ads', { is_enabled: true }],
])('an uninstalled add-on stops at once, and is named: %s', async (slug, name, line, body) => {
  const { send, shop } = platformClient()
  const { data: unpaid } = await send('GET /v1/sales/orders?payment_status=unpaid')
  const link = { payable_type: 'order', payable_id: unpaid[0].id, amount: '10', customer_phone: '8801999123456' }
  const { data: made } = await send('POST /v1/accounting/payment-links', link)
  await send(`DELETE /v1/billing/addons/${slug}`)
  const { balance } = wallet(shop)
  expect(await send(line.replace('{id}', made?.id), body)).toMatchObject({
    message: `“${name}” is not installed. You can install it from Addons.`,
  })
  expect(wallet(shop).balance).toBe(balance)
})

test.each(Object.entries(GATEWAYS))('%s is only installed with all of its credentials', async (slug, credentials) => {
  const { send } = platformClient({ store: 2 })
  const isInstalled = async () =>
    (await send('GET /v1/billing/addons')).data.find((addon: Addon) => addon.slug === slug).installed
  const gateway = (given: object, is_active = true) => ({
    type: 'gateway',
    label: slug,
    is_active,
    config: { gateway_slug: slug, sandbox: true, credentials: given },
  })
  const [first, ...rest] = Object.keys(credentials)
  const refusal = await send('POST /v1/accounting/payment-methods', gateway({ [first]: 'x', [rest[0]]: ' ' }))
  expect(refusal.status).toBe(422)
  expect(Object.keys(refusal.errors)).toEqual(rest.map((key) => `credentials.${key}`))
  expect(await isInstalled()).toBe(false)

  const { data: made } = await send('POST /v1/accounting/payment-methods', gateway({ [first]: 'x' }, false))
  const turnOn = (change: object) => send(`PATCH /v1/accounting/payment-methods/${made.id}`, change)
  expect((await turnOn({ is_active: true })).status).toBe(422)
  expect((await turnOn(gateway({ ...credentials, [first]: '' }))).status).toBe(200)
  expect(await isInstalled()).toBe(true)
  await send(`DELETE /v1/accounting/payment-methods/${made.id}`)
  expect(await isInstalled()).toBe(false)
  expect((await turnOn({ is_active: true })).status).toBe(200)
})
