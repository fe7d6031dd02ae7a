/*
 * Drives the platform through its HTTP routes as different members of the demo shop, and checks
 * what each may do and see. Tests that alter roles build a platform of their own, so nothing
 * carries over, and sign in through as(), which returns a function that sends calls with that
 * person's token. Two tests go through platformClient instead. The usual course is that the owner
 * changes a role and the member's next call shows the effect, so the awaited calls have to stay in
 * their order.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { newUser } from '../core/people'
import { totp } from '../core/totp'
import { createPlatform, type Platform } from '../platform'

/** Signs somebody in by username or e-mail address, and answers how he calls the platform. */
function as(platform: Platform, name: string) {
  const { world } = platform
  const member = [...world.shops.values()].flatMap((shop) => shop.members.all()).find((one) => one.username === name)
  // An e-mail address matches the user directly, a username by way of the membership found above.
  // That is how somebody who belongs to no shop can still be signed in by address.
  const user = world.users.first((one) => one.email === name || one.id === member?.user_id)
  if (!user) throw new Error(`Nobody here is called ${name}`)
  // The token comes straight from the world, so no password or second factor is asked for here.
  const token = world.signIn(user)
  // Calls go to store 1 unless a third argument names another.
  return async (call: string, body?: unknown, store = 1) => {
    const [method, path] = call.split(' ')
    const headers = {
      Authorization: `Bearer ${token}`,
      'X-Store-Id': String(store),
      'Content-Type': 'application/json',
    }
    // Without a body JSON.stringify gives undefined, which leaves the request without one. A GET
    // request with a body would throw.
    const answer = await platform.fetch(
      new Request(`http://shop.test/api${path}`, { method, headers, body: JSON.stringify(body) }),
    )
    // An answer with status 204 has no content, and reading it as JSON would throw.
    return { status: answer.status, body: answer.status === 204 ? null : await answer.json() }
  }
}

test('a missing right is refused by its name, and a changed role holds at once', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const cashier = as(platform, 'rafi.demo')
  expect(await cashier('GET /v1/staff')).toEqual({
    status: 403,
    body: { message: 'You do not have permission to do this. It needs the right "Users: View".' },
  })
  // The same token is refused in store 2, so access depends on the store in the header as well as
  // on the person. The undefined only fills the place of the body.
  expect((await cashier('GET /v1/auth/me', undefined, 2)).status).toBe(403)
  const rafi = (await owner('GET /v1/staff')).body.data.find(
    (one: { username: string }) => one.username === 'rafi.demo',
  )
  await owner(`PUT /v1/staff/${rafi.id}`, { role: 'manager' })
  // The cashier keeps his old token here. The new role has to count without another sign-in.
  expect((await cashier('GET /v1/staff')).status).toBe(200)
  await owner(`DELETE /v1/staff/${rafi.id}`)
  // DELETE switches the member off, and as no shop is left to him, change() signs him out too.
  // That is why the answer is 401 and not 403.
  expect((await cashier('GET /v1/auth/me')).status).toBe(401)
})

// Each row names a member, a call he may make, its body, and the one field that reaches into stock
// or books beyond his rights.
test.each([
  [
    'shirin',
    'POST /v1/purchasing/purchase-orders',
    { supplier_id: 1, items: [{ product_id: 2, quantity: 1 }] },
    'auto_receive',
  ],
  ['jahid', 'POST /v1/catalog/products/2/adjust-stock', { type: 'in', quantity: 1 }, 'sync_to_accounts'],
])('what %s sends by %s changes neither stock nor books that are not his', async (name, call, body, field) => {
  const { send } = platformClient({ as: `${name}@demo.test` })
  // The refused call comes first, and the same body without the field passes after it. Together
  // they show that the field alone causes the 403.
  expect((await send(call, { ...body, [field]: true })).status).toBe(403)
  expect((await send(call, body)).status).toBe(200)
})

test('nobody gives or gets more than he holds himself', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const manager = as(platform, 'sumon.demo')
  const { data } = (await owner('GET /v1/staff')).body
  const idOf = (username: string) => data.find((one: { username: string }) => one.username === username).id
  // This role is the probe for the test: it holds staff.roles.update, which the manager may not
  // hand on.
  await owner('POST /v1/staff/roles', { label: 'Partner', permissions: ['staff.roles.update', 'sales.view'] })

  expect((await manager(`PUT /v1/staff/${idOf('rafi.demo')}`, { role: 'partner' })).status).toBe(403)
  // Changing oneself is refused by other() before any rights are compared, hence 422 where the
  // line above gets 403.
  expect((await manager(`PUT /v1/staff/${idOf('sumon.demo')}`, { role: 'partner' })).status).toBe(422)
  // Even the owner can't add a right by this route. It only takes away from what the roles hold,
  // and a cashier's role has no staff.view.
  expect((await owner(`PUT /v1/staff/${idOf('rafi.demo')}/permissions`, { permissions: ['staff.view'] })).status).toBe(
    422,
  )

  const lamia = `PUT /v1/staff/${idOf('lamia.demo')}`
  // Lamia is switched off in the demo team and stays so, because only the role is sent.
  await owner(lamia, { role: 'partner' })
  // Somebody switched off counts as holding nothing, so switching her on hands out all of Partner,
  // more than the manager may give.
  expect((await manager(lamia, { is_active: true })).status).toBe(403)
  // With the role changed back in the same call, only a cashier's rights are handed out, and those
  // the manager may give.
  expect((await manager(lamia, { role: 'cashier', is_active: true })).status).toBe(200)

  const { url } = (await owner('POST /v1/staff/invitations', { email: 'a@example.com', role: 'partner' })).body
  // An invitation to a role that is deleted meanwhile can no longer be opened. The last part of
  // its link is what the route takes.
  await owner('DELETE /v1/staff/roles/partner')
  expect((await owner(`GET /v1/invitations/${url.split('/invite/')[1]}`)).status).toBe(404)
})

test('who works with stock and orders sees and changes what that takes, and no cost prices', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const rafi = as(platform, 'rafi.demo')
  const { data } = (await owner('GET /v1/staff')).body
  const { id } = data.find((one: { username: string }) => one.username === 'rafi.demo')
  const permissions = ['catalog.view', 'catalog.products.create', 'inventory.view', 'activity.logs.view', 'sales.view']
  await owner('POST /v1/staff/roles', { label: 'Helper', permissions })
  // The additional roles are emptied too, so that the five rights above are all he has.
  await owner(`PUT /v1/staff/${id}`, { role: 'helper', extra_roles: [] })
  const statusOf = async (call: string, body?: unknown) => (await rafi(call, body)).status

  expect(await statusOf('POST /v1/catalog/products/bulk', { ids: [1], action: 'delete' })).toBe(403)
  // Being allowed to create products covers neither deleting nor deactivating them in bulk.
  expect(await statusOf('POST /v1/catalog/products/bulk', { ids: [1], action: 'deactivate' })).toBe(403)
  const { data: pictures } = (await owner('GET /v1/media?per_page=100')).body
  // A picture in use might be refused for that reason. With an unused one the 403 can only come
  // from the missing right.
  const unused = pictures.find((one: { in_use: boolean }) => !one.in_use)
  expect(await statusOf(`DELETE /v1/media/${unused.id}`)).toBe(403)
  // What customers have sent as proof of a payment is not for everybody who looks for a picture.
  const proofs = async (call: typeof owner) => [
    (await call('GET /v1/media?collection=payment_proof')).body.data.length,
    (await call('GET /v1/media/collections')).body.filter((one: { name: string }) => one.name === 'payment_proof')
      .length,
  ]
  // Each pair holds the number of proofs listed and the number of collections by that name. The
  // owner gets 2 and 1. The helper gets 0 and 0, so he doesn't even learn that the collection
  // exists.
  expect([await proofs(owner), await proofs(rafi)]).toEqual([
    [2, 1],
    [0, 0],
  ])
  // Consignments are open to him for orders he names, but not as a whole list.
  expect(await statusOf('GET /v1/delivery/consignments?order_ids=1,2')).toBe(200)
  expect(await statusOf('GET /v1/delivery/consignments')).toBe(403)
  expect(await statusOf('GET /v1/reports/inventory-low-stock')).toBe(200)
  expect(await statusOf('GET /v1/reports/financial-profit-and-loss')).toBe(403)

  const product = (await owner('GET /v1/catalog/products/1')).body.data
  // The owner changes the cost price of the product and of each variant, so that the log has
  // something to hide.
  const variants = product.variants.map((variant: object) => ({ ...variant, cost_price: '77.00' }))
  await owner('PUT /v1/catalog/products/1', { ...product, variants, cost_price: '77.00' })
  const log = (await rafi('GET /v1/activity?subject_type=product')).body.data
  // The entry must still name the variants as changed. Otherwise the next check would also pass on
  // a log that left out the whole change.
  expect(log[0].changed_fields).toHaveProperty('variants')
  expect(JSON.stringify(log)).not.toContain('cost_price')
  const { dead_stock } = (await rafi('GET /v1/inventory/dashboard')).body.data
  expect(dead_stock[0]).not.toHaveProperty('value')
})

test('a main role that was an additional one counts once', async () => {
  const owner = as(createPlatform(), 'owner@demo.test')
  const jahid = async () =>
    (await owner('GET /v1/staff')).body.data.find((one: { name: string }) => one.name.startsWith('Jahid'))
  const { id, extra_roles } = await jahid()
  // The demo team gives Jahid the main role staff and cashier as an additional one.
  expect(extra_roles).toEqual(['cashier'])
  // Only the main role is sent, so the route starts from the stored ["cashier"] and has to drop it
  // from the additional roles itself.
  await owner(`PUT /v1/staff/${id}`, { role: 'cashier' })
  expect(await jahid()).toMatchObject({ role: 'cashier', extra_roles: [] })
})

test('the name that a renamed role has given up is free again', async () => {
  const owner = as(createPlatform(), 'owner@demo.test')
  const permissions = ['sales.view']
  await owner('POST /v1/staff/roles', { label: 'Packers', permissions })
  // The path takes the role's key, made from its first label.
  await owner('PUT /v1/staff/roles/packers', { label: 'Night packers', permissions })
  expect((await owner('POST /v1/staff/roles', { label: 'Packers', permissions })).status).toBe(200)
  const { roles } = (await owner('GET /v1/staff/roles')).body.data
  const keys = roles.map((role: { key: string }) => role.key)
  // A set drops duplicates, so its size equals the list's length only if the second Packers got a
  // key that no other role has.
  expect(new Set(keys).size).toBe(keys.length)
})

test('who may change campaigns but not their videos leaves those as they are', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const rafi = as(platform, 'rafi.demo')
  const { data } = (await owner('GET /v1/staff')).body
  const { id } = data.find((one: { username: string }) => one.username === 'rafi.demo')
  const permissions = ['sales.view', 'sales.campaign_links.update']
  await owner('POST /v1/staff/roles', { label: 'Seller', permissions })
  await owner(`PUT /v1/staff/${id}`, { role: 'seller', extra_roles: [] })
  const [campaign] = (await owner('GET /v1/sales/order-links')).body.data
  const save = async (changes: object) => {
    // The whole campaign is sent back as it was read, with only the given settings replaced, so
    // each status below answers for those settings alone.
    const settings = { ...campaign.settings, ...changes }
    return (await rafi(`PUT /v1/sales/order-links/${campaign.id}`, { ...campaign, settings })).status
  }
  const video_url = 'https://www.youtube.com/watch?v=other'
  expect(await save({ video_url })).toBe(403)
  expect(await save({ videos: [{ url: video_url, title: null }] })).toBe(403)
  // Removing videos counts as changing them, so an empty list is refused like a new one.
  expect(await save({ videos: [] })).toBe(403)
  // A video can also hang on a review, and is guarded there as well.
  expect(await save({ reviews: [{ ...campaign.settings.reviews[0], video_url }] })).toBe(403)
  // A new headline and an emptied list of reviews go through, which shows that the role can save
  // campaigns at all.
  expect(await save({ headline: 'Eid', reviews: [] })).toBe(200)
})

test('an invitation opens the store once, to a new person and to one with an account', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  // Invites somebody as the owner and turns the link in the answer into the path of the API, by
  // the part after /invite/.
  const path = async (email: string) => {
    const { url } = (await owner('POST /v1/staff/invitations', { email, role: 'staff', username: null })).body
    return `/v1/invitations/${url.split('/invite/')[1]}`
  }
  const link = await path('new@example.com')
  const person = { name: 'Mim Akter', password: 'secret123', password_confirmation: 'secret123' }
  expect((await owner(`GET ${link}`)).body.data.has_account).toBe(false)
  expect((await owner(`POST ${link}`, person)).body).toMatchObject({ store_id: 1 })
  // The first acceptance has used the invitation up, so the same link is not found again.
  expect((await owner(`POST ${link}`, person)).status).toBe(404)

  const { world } = platform
  // Tania has an account but no shop, so what lets her in below is the invitation.
  world.users.add(newUser({ first_name: 'Tania', last_name: 'Rahman', email: 'tania@example.com' }))
  // Both invitations are made before either is used, and their addresses differ only in the case
  // of one letter.
  const [first, second] = [await path('tania@example.com'), await path('Tania@example.com')]
  // An invitation for an existing account must be accepted by that account, and the owner's
  // session is not hers.
  expect((await owner(`POST ${first}`, {})).status).toBe(403)
  const tania = as(platform, 'tania@example.com')
  expect((await tania(`POST ${first}`, {})).body).toMatchObject({ store_id: 1 })
  // Accepting the first closed the second too, although its address was written differently.
  expect((await tania(`POST ${second}`, {})).status).toBe(404)
})

test('a new authenticator key replaces the working one once it was confirmed', async () => {
  const platform = createPlatform()
  const { world } = platform
  const owner = as(platform, 'owner@demo.test')
  // The code is worked out at the time of the platform's own clock, which the test must share for
  // it to be accepted.
  const codeOf = (secret: string) => totp(secret, world.clock.now())
  const { secret: first } = (await owner('POST /v1/auth/2fa/setup')).body
  expect((await owner('POST /v1/auth/2fa/enable', { code: await codeOf(first) })).status).toBe(200)
  const { secret: second } = (await owner('POST /v1/auth/2fa/setup')).body
  // The second key was set up but never enabled, so its code is refused with 422 and the first key
  // still works.
  expect((await owner('DELETE /v1/auth/2fa', { code: await codeOf(second) })).status).toBe(422)
  expect((await owner('DELETE /v1/auth/2fa', { code: await codeOf(first) })).status).toBe(200)
})

test('a till that somebody left open keeps nobody else from the register', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const cashier = as(platform, 'rafi.demo')
  const open = { register_id: 1, opening_float: 500 }
  await cashier('POST /v1/pos/sessions', open)
  expect((await owner('POST /v1/pos/sessions', open)).body.message).toBe('Front counter is open already.')
  const { data } = (await owner('GET /v1/staff')).body
  const rafi = data.find((one: { username: string }) => one.username === 'rafi.demo')
  // An accountant can no longer run the till he left open, which frees the register for the owner
  // on the next line.
  await owner(`PUT /v1/staff/${rafi.id}`, { role: 'accountant' })
  expect((await owner('POST /v1/pos/sessions', open)).status).toBe(200)
  await owner(`PUT /v1/staff/${rafi.id}`, { role: 'cashier' })
  // Getting his old role back doesn't bring the old session back.
  expect((await cashier('GET /v1/pos/me/session')).body.data).toBeNull()
})

test('a till is read, changed and sold into by whoever has opened it, and by nobody else', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const cashier = as(platform, 'rafi.demo')
  const { data: till } = (await owner('POST /v1/pos/sessions', { register_id: 1, opening_float: 500 })).body
  const path = `/v1/pos/sessions/${till.id}`
  const sale = { items: [{ product_id: 2, quantity: 1 }], fulfillment_type: 'pickup', payments: [] }
  const calls: [string, object?][] = [
    [`GET ${path}/report`],
    [`GET ${path}/cash-movements`],
    [`POST ${path}/cash-movements`, { type: 'pay_in', amount: 4000 }],
    [`PUT ${path}/cart`, {}],
    [`POST ${path}/close`, { counted_cash: 0 }],
    ['POST /v1/sales/pos', { ...sale, pos_session_id: till.id }],
  ]
  // The call stands on both sides of the comparison, so a failure names the one that was let
  // through.
  for (const [call, body] of calls) expect([call, (await cashier(call, body)).status]).toEqual([call, 403])
  // The refused calls must also have left no trace: the till equals what opening it answered.
  expect((await owner('GET /v1/pos/me/session')).body.data).toEqual(till)
})

test('who may change products but no stock leaves that of their sizes as it is', async () => {
  const platform = createPlatform()
  const owner = as(platform, 'owner@demo.test')
  const { data } = (await owner('GET /v1/staff')).body
  const { id } = data.find((one: { username: string }) => one.username === 'rafi.demo')
  await owner('POST /v1/staff/roles', { label: 'Catalogue', permissions: ['catalog.view', 'catalog.products.update'] })
  await owner(`PUT /v1/staff/${id}`, { role: 'catalogue', extra_roles: [] })
  const [{ id: product }] = (await owner('GET /v1/catalog/products?q=TSH-BAS')).body.data
  const read = async () => (await owner(`GET /v1/catalog/products/${product}`)).body.data
  const before = await read()
  // Each size is sent with a stock of 1, which a person without rights to stock must not bring
  // about.
  const variants = before.variants.map((variant: object) => ({ ...variant, stock: 1 }))
  const change = (changes: object) =>
    as(platform, 'rafi.demo')(`PUT /v1/catalog/products/${product}`, { ...before, name: 'Shirt', ...changes })
  // Leaving out a size would take its stock away, so this is refused as a whole, and the new name
  // isn't saved either.
  expect((await change({ variants: variants.slice(1) })).status).toBe(403)
  expect(await read()).toEqual(before)
  expect((await change({ variants })).status).toBe(200)
  // Here the call passes and the name changes, while the stock that was sent is ignored without an
  // error.
  expect(await read()).toMatchObject({ name: 'Shirt', variants: before.variants })
})

test('a cashier sends payment links for orders, and sees no others', async () => {
  const { send } = platformClient({ as: 'rafi@demo.test' })
  const [{ id: product_id }] = (await send('GET /v1/sales/pos/products?q=TOW-BTH')).data
  // Nothing is paid at the sale, so the order has an amount due for the link to ask for.
  const sale = { items: [{ product_id, quantity: 1 }], fulfillment_type: 'pickup', payments: [] }
  const { data: order } = await send('POST /v1/sales/pos', sale)
  const link = { payable_type: 'order', payable_id: order.id, amount: order.due, customer_phone: '8801712345678' }
  const { data: made } = await send('POST /v1/accounting/payment-links', link)
  expect((await send(`POST /v1/accounting/payment-links/${made.id}/send`)).data.status).toBe('sent')
  const ofOrder = await send(`GET /v1/accounting/payment-links?payable_type=order&payable_id=${order.id}`)
  expect(ofOrder.data).toHaveLength(1)

  // Without an order to narrow it, the list is refused, and so are links for income and marking a
  // link as paid.
  expect((await send('GET /v1/accounting/payment-links')).status).toBe(403)
  expect((await send('POST /v1/accounting/payment-links', { ...link, payable_type: 'income' })).status).toBe(403)
  expect((await send(`POST /v1/accounting/payment-links/${made.id}/mark-paid`, {})).status).toBe(403)
})
