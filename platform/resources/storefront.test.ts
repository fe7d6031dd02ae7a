import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { cleanHtml } from '../core/clean-html'

test.each([
  ['<p onclick="x()">a <b>b</b></p><script>steal()</script>', '<p>a <b>b</b></p>'],
  ['<a href="java\nscript:x()">x</a> <a href="/products">y</a>', '<a>x</a> <a href="/products">y</a>'],
  ['<ul><li>one<li>two &lt;b&gt;', '<ul><li>one</li><li>two &lt;b&gt;</li></ul>'],
  ['<h2>Head</h2><svg><style><img src=x onerror=y></style></svg>', 'Head'],
])('%s is stored as %s', (typed, stored) => {
  expect(cleanHtml(typed)).toBe(stored)
})

test('one theme is live, and publishing keeps what the dashboard did not send', async () => {
  const { send } = platformClient()
  const [live, draft] = (await send('GET /v1/storefront/themes')).data
  expect([live.is_live, draft.is_live]).toEqual([true, false])

  const { data } = await send('PUT /v1/storefront/themes/live/settings', { ink: '#000000' })
  expect(data.settings).toEqual({ ...live.settings, ink: '#000000' })
  const refused = await send('PUT /v1/storefront/themes/live/settings', { topbar_link: ' JavaScript:x()' })
  expect([refused.status, refused.message]).toEqual([422, expect.stringContaining('JavaScript:x()')])

  expect((await send(`DELETE /v1/storefront/themes/${live.id}`)).status).toBe(422)
  await send(`POST /v1/storefront/themes/${draft.id}/activate`)
  expect((await send('GET /v1/storefront/themes')).data.map((theme: { is_live: boolean }) => theme.is_live)).toEqual([
    false,
    true,
  ])
  expect((await send(`POST /v1/storefront/themes/${live.id}/duplicate`, {})).data).toMatchObject({
    name: `${live.name} copy`,
    source_theme_id: live.id,
    is_live: false,
  })
})

test('layouts wait as drafts until all are published or discarded', async () => {
  const { send } = platformClient()
  const home = '/v1/storefront/themes/live/templates/home'
  const page = '/v1/storefront/themes/live/templates/page'
  const { document } = (await send(`GET ${home}`)).data
  const shorter = { order: document.order.slice(1), sections: document.sections }
  const content = { order: ['page-content'], sections: { 'page-content': { type: 'page-content' } } }

  expect((await send(`PUT ${home}`, { document: shorter, draft: true })).data).toMatchObject({ has_draft: true })
  await send('POST /v1/storefront/themes/live/discard')
  expect((await send(`GET ${home}`)).data).toEqual({ document, has_draft: false })

  await send(`PUT ${home}`, { document: shorter, draft: true })
  await send(`PUT ${page}`, { document: content, draft: true })
  await send('POST /v1/storefront/themes/live/publish')
  expect((await send(`GET ${home}`)).data).toMatchObject({ document: { order: shorter.order }, has_draft: false })
  expect((await send(`GET ${page}`)).data).toMatchObject({ document: { order: ['page-content'] }, has_draft: false })
  expect((await send(`PUT ${home}`, { document: content, draft: true })).status).toBe(422)
})

test.each([
  [{ url_mode: 'path', slug: ' New-Name ' }, 200, /\/new-name$/],
  [{ url_mode: 'subdomain', slug: 'new-name' }, 200, /^https?:\/\/new-name\./],
  [{ url_mode: 'custom', custom_domain: 'shop.example.com' }, 200],
  [{ url_mode: 'path', slug: '' }, 422],
  [{ url_mode: 'path', slug: 'two words' }, 422],
  [{ url_mode: 'path', slug: 'mitu-crafts' }, 422],
  [{ url_mode: 'custom' }, 422],
])('the address %j answers %i', async (change, status, address?) => {
  const { send } = platformClient()
  expect((await send('PUT /v1/storefront/config', change)).status).toBe(status)
  const { public_url } = (await send('GET /v1/storefront/config')).data
  expect(public_url).toMatch(address ?? /\/demo$/)
})

test('pages and menus keep only safe text, and an address never changes', async () => {
  const { send } = platformClient()
  const made = await send('POST /v1/storefront/pages', { title: 'About us', content: '<h2>Hi</h2><script>x</script>' })
  expect(made.data).toMatchObject({ slug: 'about-us-2', content: '<h2>Hi</h2>', is_published: false })
  const changed = await send(`PUT /v1/storefront/pages/${made.data.id}`, { title: 'We', is_published: true })
  expect(changed.data).toEqual({ ...made.data, title: 'We', is_published: true })
  expect((await send('POST /v1/storefront/pages', { title: ' ' })).status).toBe(422)

  const [menu] = (await send('GET /v1/storefront/menus')).data
  const items = [{ label: 'x', url: 'javascript:x()' }]
  expect((await send(`PUT /v1/storefront/menus/${menu.id}/items`, { items })).status).toBe(422)
})

test('the shop shows what is for sale online', async () => {
  const { send } = platformClient()
  const categories = (await send('GET /v1/shop/demo/categories')).data
  const products = (await send('GET /v1/shop/demo/products')).data
  const used = new Set(products.map((product: { category_id: number }) => product.category_id))
  expect(categories.length).toBeGreaterThan(2)
  expect(categories.every((category: { id: number }) => used.has(category.id))).toBe(true)
  expect((await send('GET /v1/shop/nobody/products')).status).toBe(404)
})
