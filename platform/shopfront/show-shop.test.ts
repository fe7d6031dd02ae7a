import { settings } from 'platform/records/settings'
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'

function shopfront() {
  const client = platformClient()
  const open = async (path: string, edited?: object) => {
    const request = new Request(`http://shops.test${path}`, {
      method: edited ? 'POST' : 'GET',
      body: JSON.stringify(edited),
    })
    const response = await client.platform.visitShop(request)
    const page = new DOMParser().parseFromString(await response.text(), 'text/html')
    return { status: response.status, page, main: page.querySelector('main')?.textContent ?? '' }
  }
  return { ...client, open }
}

test.each([
  ['/demo', 200, 'New arrivals'],
  ['/demo/products?q=saree', 200, 'saree'],
  ['/demo/checkout', 200, 'takes no orders'],
  ['/demo/page/about-us', 200, 'twelve sarees'],
  ['/demo/page/return-policy', 404, 'not found'],
  ['/demo/product/demo-1', 404, 'not found'],
  ['/mitu-crafts/product/demo-1?preview=1', 200, 'Jamdani saree'],
  ['/demo/product/cotton-saree?preview=1&demo=1', 200, 'Jamdani saree'],
  ['/demo/products?category=99&demo=1', 200, 'Ceramic mug'],
  ['/demo/l/eid-panjabi', 200, 'ঈদের পাঞ্জাবি'],
  ['/demo/l/winter-bedding', 200, 'not available'],
  ['/mitu-crafts', 200, 'Nothing here yet'],
  ['/demo/page/আমাদের-কথা', 200, 'Mirpur'],
  ['/demo/%E0%A4%A', 404, 'not found'],
])('%s answers %i and says "%s"', async (path, status, text) => {
  const { open, send } = shopfront()
  await send('POST /v1/storefront/pages', { title: 'আমাদের কথা', content: 'From Mirpur', is_published: true })
  const shown = await open(path)
  expect([shown.status, shown.main]).toEqual([status, expect.stringContaining(text)])
})

test('a shop with a Bengali handle is at its subdomain, too', async () => {
  const { platform, shop, send } = platformClient()
  settings(shop).slug = 'মিতু-ক্রাফটস'
  const { subdomain_url } = (await send('GET /v1/storefront/config')).data
  const shown = await platform.visitShop(new Request(`${subdomain_url}/products`))
  expect([shown.status, await shown.text()]).toEqual([200, expect.stringContaining('href="/products"')])
})

test('what a merchant typed stays text, whatever it is', async () => {
  const { open, send } = shopfront()
  const nasty = '"><img src=x onerror=alert(1)>'
  const hero_cards = [{ title: nasty, button_text: nasty, button_link: '//elsewhere.test', bg_color: 'red;}</style>' }]
  await send('PUT /v1/storefront/themes/live/settings', {
    topbar_left: nasty,
    seo_title: nasty,
    ink: nasty,
    hero_cards,
  })
  const { page } = await open('/demo')
  expect(page.querySelector('[onerror]')).toBeNull()
  expect(page.querySelector('.hero-card h2')?.textContent).toBe(nasty)
})

test('customers see the contacts of the storefront alone, and links in texts lead through the shop', async () => {
  const { open, send } = shopfront()
  const content = '<a href="/products">Shop</a><a href="https://elsewhere.test/">Blog</a>'
  await send('POST /v1/storefront/pages', { title: 'Links', content, is_published: true })
  await send('PUT /v1/storefront/themes/live/settings', { contact_phone: '', contact_email: 'hello@shop.test' })
  const { page } = await open('/demo/page/links')
  const links = [...page.querySelectorAll('main a')].map((link) => link.getAttribute('href'))
  expect(links).toEqual(['/demo/products', 'https://elsewhere.test/'])
  expect(page.querySelector('address')?.textContent).toBe('Contacthello@shop.test')
})

test('a carousel has no end, though one was set while the products stood in rows', async () => {
  const { open, send } = shopfront()
  const shelf = async () => (await open('/demo')).page.querySelectorAll('.goods > li').length
  expect(await shelf()).toBe(8)
  await send('PUT /v1/storefront/themes/live/settings', { product_grid_template: 'carousel' })
  expect(await shelf()).toBeGreaterThan(8)
})

test('a preview shows what is not published, and leaves the shop as it is', async () => {
  const { open } = shopfront()
  const section = {
    id: 'rich-text-1',
    type: 'rich-text',
    settings: { title: 'Soon', content: '<b>New</b><script>x</script>' },
  }
  const edited = {
    settings: { thread: '#123456', logo: 'data:image/png;base64,AA', topbar_left: 'Tomorrow' },
    document: { order: ['rich-text-1'], sections: { 'rich-text-1': section } },
  }
  const preview = await open('/demo?preview=1', edited)
  expect(preview.main).toBe('SoonNew')
  expect(preview.page.querySelector('.logo img')?.getAttribute('src')).toBe(edited.settings.logo)
  expect(preview.page.body.style.getPropertyValue('--thread')).toBe('#123456')
  for (const [path, sent] of [['/demo'], ['/demo', edited]] as const) {
    const { main, page } = await open(path, sent)
    expect(main).toContain('New arrivals')
    expect(page.body.textContent).not.toContain('Tomorrow')
  }
})
