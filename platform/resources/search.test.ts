import { expect, test } from 'vitest'
import { createPlatform } from '../platform'

/** What somebody finds, as "source: title". */
async function find(name: string, query: string) {
  const platform = createPlatform()
  const { world } = platform
  const [shop] = world.shops.values()
  const member = shop.members.first((one) => one.username === name || world.users.get(one.user_id)?.email === name)
  const headers = { Authorization: `Bearer ${world.signIn(world.users.find(member?.user_id))}` }
  const answer = await platform.fetch(new Request(`http://shop.test/api/v1/search?${query}`, { headers }))
  const { groups } = (await answer.json()) as { groups: { key: string; hits: { title: string }[] }[] }
  return groups.flatMap(({ key, hits }) => hits.map(({ title }) => `${key}: ${title}`))
}

test.each([
  ['an order number', 'q=10486', 'orders: ORD-10486'],
  ['a phone number as people write it', 'q=01712-345678', 'customers: Fatema Tuz Zohra'],
  ['a Bengali name typed in Latin letters', 'q=sharmin&types=orders', 'orders: ORD-10480'],
  ['a purchase order', 'q=PO-1', 'purchase_orders: PO-1'],
])('finds %s', async (_, query, found) => {
  expect(await find('owner@demo.test', query)).toContain(found)
})

test('looks only where the user may look', async () => {
  expect(await find('rafi.demo', 'q=PO-1')).toEqual([])
})
