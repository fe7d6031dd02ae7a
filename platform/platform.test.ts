import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { CONSIGNMENT_STATUS_LABEL } from '@/data/orders/order-wording'

test('the demo shop has more to do than a badge can count, and parcels in every status', async () => {
  const { send } = platformClient()
  expect((await send('GET /v1/reports/nav-counts')).orders).toBeGreaterThan(99)
  const { data } = await send('GET /v1/delivery/consignments?per_page=500')
  const seen = new Set(data.map((parcel: { status: string }) => parcel.status))
  // A failed attempt is an event of a parcel, not a status of its own.
  const { dispatch_error: _, ...statuses } = CONSIGNMENT_STATUS_LABEL
  expect(Object.keys(statuses).filter((status) => !seen.has(status))).toEqual([])
})

test('a change repeated with its key after a lost answer is carried out once', async () => {
  const { platform, send } = platformClient()
  const { data: orders } = await send('GET /v1/sales/orders?status=processing&per_page=100')
  const { id, due } = orders.find((order: { due: string }) => Number(order.due) > 200)
  const path = `/v1/sales/orders/${id}/payments`
  const pay = (request_key: string) => send(`POST ${path}`, { method: 'Cash', amount: 100, request_key })
  const owed = async () => (await send(`GET /v1/sales/orders/${id}`)).meta.due

  platform.switches.drop({ on: `POST ${path}`, at: 'answered' })
  await expect(pay('first')).rejects.toThrow('Failed to fetch')
  const answers = await Promise.all([pay('first'), pay('first')])
  expect(answers.map(({ data }) => data.due)).toEqual([await owed(), await owed()])
  expect(Number(due) - Number(await owed())).toBe(100)
  expect(platform.requests.filter(({ call }) => call === `POST ${path}`).map(({ body }) => body)).toEqual(
    Array(3).fill({ method: 'Cash', amount: 100 }),
  )
  await pay('second')
  expect(Number(due) - Number(await owed())).toBe(200)
})

test('a record that was deleted is made again by the same change', async () => {
  const { send } = platformClient()
  const make = () => send('POST /v1/delivery/couriers', { name: 'Riverside', type: 'custom', request_key: 'one' })
  const { id } = (await make()).data
  expect((await make()).data.id).toBe(id)
  await send(`DELETE /v1/delivery/couriers/${id}`)
  const again = (await make()).data
  expect(again.id).not.toBe(id)
  expect((await send('GET /v1/delivery/couriers')).data).toContainEqual(expect.objectContaining({ id: again.id }))
})

test.each([
  ['/v1/customers/bulk', 'rows'],
  ['/v1/sales/orders/bulk', 'rows'],
  ['/v1/catalog/products/bulk-store', 'rows'],
  ['/v1/sales/orders/share-links', 'ids'],
  ['/v1/sales/pos/validate-coupon', 'items'],
  ['/v1/media/from-url', 'urls'],
])('%s says that it needs %s', async (path, field) => {
  const { send } = platformClient()
  expect(await send(`POST ${path}`, {})).toMatchObject({ status: 422, errors: { [field]: ['Send a list.'] } })
})

test('a changed password ends the sessions of whoever knew the old one', async () => {
  const { world, send } = platformClient()
  const [user] = world.users.all()
  const other = world.signIn(user)
  const password = { password: 'new secret', password_confirmation: 'new secret' }
  expect((await send('PUT /v1/auth/password', { ...password, current_password: 'wrong' })).status).toBe(422)
  expect(world.sessions.has(other)).toBe(true)
  await send('PUT /v1/auth/password', { ...password, current_password: 'demo1234' })
  expect(world.sessions.has(other)).toBe(false)
  expect((await send('GET /v1/auth/me')).status).toBe(200)
})
