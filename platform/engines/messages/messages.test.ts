import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { wallet } from '../billing/wallet'

const TEMPLATES = '/v1/notifications/templates'
const newOrders = { action: 'order.placed', channel: 'sms' }

/** A shop, and a way to sell one mug to Fatema Tuz Zohra, who has a phone and an e-mail address. */
async function atShop() {
  const client = platformClient()
  const { send } = client
  const [mug] = (await send('GET /v1/sales/pos/products?q=MUG-CER')).data
  const [fatema] = (await send('GET /v1/customers?search=Fatema')).data
  const sell = async (more: object = {}) => {
    const items = [{ product_id: mug.id, product_variant_id: null, quantity: 1, is_wholesale: false }]
    const sale = {
      items,
      fulfillment_type: 'pickup',
      customer: { id: fatema.id },
      status: 'pending',
      payments: [],
      ...more,
    }
    return (await send('POST /v1/sales/pos', sale)).data
  }
  const lastMessage = async (channel: string) => (await send(`GET /v1/notifications/logs?channel=${channel}`)).data[0]
  const balance = async () => Number((await send('GET /v1/billing/wallet')).data.balance)
  return { ...client, sell, lastMessage, balance }
}

test('a new order sends the shop’s own wording for ৳0.50, and nothing once that is switched off', async () => {
  const { send, sell, lastMessage, balance } = await atShop()
  await send('PUT /v1/settings', { currency: 'USD' })
  await send(`DELETE ${TEMPLATES}`, { action: 'order.placed', channel: 'email' })
  await send(`PUT ${TEMPLATES}`, { action: 'order.placed', channel: 'email', is_active: false })
  const body = 'Dear {{ customer_name }}, {{order_number}} costs {{total}}.{{nickname}}'
  await send(`PUT ${TEMPLATES}`, { ...newOrders, subject: null, body, is_active: true })

  const before = await balance()
  const { order_number } = await sell()
  expect(await lastMessage('sms')).toMatchObject({
    status: 'sent',
    recipient: '8801712345678',
    body: `Dear Fatema Tuz Zohra, ${order_number} costs $220.00.`,
  })
  expect(await lastMessage('email')).toMatchObject({
    status: 'skipped',
    error: 'Switched off: “Order placed” by Email.',
  })
  expect(await balance()).toBeCloseTo(before - 0.5)

  await send('PUT /v1/settings', { sms_notifications_enabled: false })
  await sell()
  expect(await lastMessage('sms')).toMatchObject({
    status: 'skipped',
    sent_at: null,
    error: 'SMS notifications are off.',
  })
  expect(await balance()).toBeCloseTo(before - 0.5)
})

test('a template knows whether it was worded anew or only switched off', async () => {
  const { send } = platformClient()
  const read = async () => {
    const { data } = await send(`GET ${TEMPLATES}`)
    expect(data).toHaveLength(12)
    return data.find((one: typeof newOrders) => one.action === newOrders.action && one.channel === 'sms')
  }
  const standard = await read()
  expect(standard).toMatchObject({ is_active: true, is_customized: false, is_override: false })
  await send(`PUT ${TEMPLATES}`, { ...standard, is_active: false })
  expect(await read()).toEqual({ ...standard, is_active: false, is_override: true })
  await send(`PUT ${TEMPLATES}`, { ...standard, body: 'Thanks!' })
  expect(await read()).toMatchObject({ body: 'Thanks!', is_customized: true })
  await send(`DELETE ${TEMPLATES}`, newOrders)
  expect(await read()).toEqual(standard)
})

test('without money a sale goes on untold, but a link that somebody sends is refused', async () => {
  const { shop, send, sell, lastMessage } = await atShop()
  const { id } = await sell({ status: 'draft' })
  const recipients = { recipient_phone: '8801712345678', recipient_email: 'fatema@example.com' }
  const { data: link } = await send(`POST /v1/sales/pos/held/${id}/order-link`, recipients)
  const sendLink = () => send(`POST /v1/sales/pos/held/${id}/order-link/send`, { channels: ['email', 'sms'] })

  // Enough for one of the two.
  wallet(shop).balance = 0.5
  expect(await sendLink()).toMatchObject({ status: 422, message: expect.stringContaining('balance is too low') })
  expect(wallet(shop).balance).toBe(0.5)
  wallet(shop).balance = 0.6
  expect((await sendLink()).status).toBe(200)
  expect((await lastMessage('sms')).body).toContain(link.public_url)
  expect(wallet(shop).balance).toBe(0)

  await sell()
  expect(await lastMessage('sms')).toMatchObject({ status: 'skipped', error: expect.stringContaining('too low') })
})

test('a payment by hand is confirmed to its buyer once it was checked', async () => {
  const { send, sell, lastMessage } = await atShop()
  const order = await sell()
  const { data: methods } = await send('GET /v1/accounting/payment-methods')
  const { id: payment_method_id } = methods.find((one: { type: string }) => one.type === 'manual')
  await send(`POST /v1/sales/orders/${order.id}/payments`, { payment_method_id, amount: '100' })
  expect((await lastMessage('sms')).action).toBe('order.placed')
  const [claim] = (await send('GET /v1/accounting/manual-claims?status=pending')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect(await lastMessage('sms')).toMatchObject({
    action: 'payment.received',
    body: expect.stringContaining('৳100.00'),
  })
})

test('an event that one user mutes still pushes to a colleague', async () => {
  const { platform, world, shop, send, sell } = await atShop()
  const colleague = world.users.find(shop.members.all()[1].user_id)
  const asColleague = (method: string, path: string, body?: object) =>
    platform.fetch(
      new Request(`http://platform.test/api/v1/notifications/${path}`, {
        method,
        headers: { Authorization: `Bearer ${world.signIn(colleague)}`, 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      }),
    )
  await send('POST /v1/notifications/push-subscriptions', { endpoint: 'https://push.example/1' })
  await asColleague('POST', 'push-subscriptions', { endpoint: 'https://push.example/2' })
  await send('PUT /v1/notifications/push-preferences', { muted: ['order.placed', 'from.later'] })

  expect((await send('GET /v1/notifications/push-preferences')).muted).toEqual(['order.placed', 'from.later'])
  expect((await (await asColleague('GET', 'push-preferences')).json()).muted).toEqual([])
  await sell()
  const { data } = await send('GET /v1/notifications/logs?channel=push')
  expect(data.map((one: { recipient: string; status: string }) => [one.recipient, one.status])).toEqual(
    expect.arrayContaining([
      [world.users.first((one) => one.email === 'owner@demo.test')?.name, 'skipped'],
      [colleague.name, 'sent'],
    ]),
  )
})
