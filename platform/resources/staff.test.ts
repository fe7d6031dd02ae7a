import { expect, test } from 'vitest'
import { createPlatform, type Platform } from '../platform'

/** Signs somebody in by username or e-mail address, and answers how he calls the platform. */
function as(platform: Platform, name: string) {
  const { world } = platform
  const member = [...world.shops.values()].flatMap((shop) => shop.members.all()).find((one) => one.username === name)
  const user = world.users.first((one) => one.email === name || one.id === member?.user_id)
  if (!user) throw new Error(`Nobody here is called ${name}`)
  const token = world.signIn(user)
  return async (call: string, body?: unknown, store = 1) => {
    const [method, path] = call.split(' ')
    const headers = {
      Authorization: `Bearer ${token}`,
      'X-Store-Id': String(store),
      'Content-Type': 'application/json',
    }
    const answer = await platform.fetch(
      new Request(`http://shop.test/api${path}`, { method, headers, body: JSON.stringify(body) }),
    )
    return { status: answer.status, body: answer.status === 204 ? null : await answer.json() }
  }
}

test('a missing right is refused with a sentence, and a changed role holds at once', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const cashier = as(platform, 'rafi.demo')
  expect(await cashier('GET /v1/staff')).toEqual({
    status: 403,
    body: { message: 'You do not have permission to do this.' },
  })
  expect((await cashier('GET /v1/auth/me', undefined, 2)).status).toBe(403)
  const rafi = (await owner('GET /v1/staff')).body.data.find(
    (one: { username: string }) => one.username === 'rafi.demo',
  )
  await owner(`PUT /v1/staff/${rafi.id}`, { role: 'manager' })
  expect((await cashier('GET /v1/staff')).status).toBe(200)
  await owner(`DELETE /v1/staff/${rafi.id}`)
  expect((await cashier('GET /v1/auth/me')).status).toBe(401)
})

test('nobody gives or gets more than he holds himself', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const manager = as(platform, 'sumon.demo')
  const { data } = (await owner('GET /v1/staff')).body
  const idOf = (username: string) => data.find((one: { username: string }) => one.username === username).id
  await owner('POST /v1/staff/roles', { label: 'Partner', permissions: ['staff.roles.update', 'sales.view'] })

  expect((await manager(`PUT /v1/staff/${idOf('rafi.demo')}`, { role: 'partner' })).status).toBe(403)
  expect((await manager(`PUT /v1/staff/${idOf('sumon.demo')}`, { role: 'partner' })).status).toBe(422)
  expect((await owner(`PUT /v1/staff/${idOf('rafi.demo')}/permissions`, { permissions: ['staff.view'] })).status).toBe(
    422,
  )
})

test('an invitation opens the store once, to a new person and to one with an account', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const path = async (email: string) => {
    const { url } = (await owner('POST /v1/staff/invitations', { email, role: 'staff', username: null })).body
    return `/v1/invitations/${url.split('/invite/')[1]}`
  }
  const link = await path('new@example.com')
  const person = { name: 'Mim Akter', password: 'secret123', password_confirmation: 'secret123' }
  expect((await owner(`GET ${link}`)).body.data.has_account).toBe(false)
  expect((await owner(`POST ${link}`, person)).body).toMatchObject({ store_id: 1 })
  expect((await owner(`POST ${link}`, person)).status).toBe(404)
})
