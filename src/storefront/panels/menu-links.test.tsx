import { menus } from 'platform/records/storefront'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { List } from '@/data/query'
import type { StorefrontMenu } from '@/data/storefront/menus'
import { get, put } from '@/lib/api'

const openEditor = async (options?: Parameters<typeof visit>[1]) => {
  const visited = await visit('/dashboard/storefront/customize', options)
  await visited.screen.getByRole('button', { name: /^Header/ }).click()
  await visited.screen.getByRole('button', { name: 'Edit header links' }).click()
  return visited
}

test('links are put in order, and a script is refused by its name', async () => {
  const { screen, platform } = await openEditor()
  const save = screen.getByRole('button', { name: 'Save links' })
  await screen.getByRole('button', { name: 'Move link 1 down' }).click()
  await screen.getByRole('button', { name: 'Add link' }).click()
  await expect.element(screen.getByLabelText('Label').last()).toHaveFocus()
  await save.click()
  await expect.element(screen.getByText('Link 3 needs a label')).toBeVisible()

  await screen.getByLabelText('Label').last().fill('Offers')
  await screen.getByLabelText('Link', { exact: true }).last().fill('java\tscript:alert(1)')
  await save.click()
  await expect.element(screen.getByText(/not a link to a page/)).toBeVisible()

  await screen.getByLabelText('Link', { exact: true }).last().fill('')
  await save.click()
  await expect.element(screen.getByText('Header saved')).toBeVisible()
  expect(platform.requests.findLast(({ call }) => call.startsWith('PUT'))?.body).toEqual({
    items: [
      { label: 'About us', url: '/page/about-us' },
      { label: 'All products', url: '/products' },
      { label: 'Offers', url: null },
    ],
  })
})

test('a link that a colleague adds meanwhile stays, and so does what either of them changes', async () => {
  const { screen } = await openEditor()
  await screen.getByLabelText('Label').first().fill('Shop')
  const read = async () => (await get<List<StorefrontMenu>>('/v1/storefront/menus')).data[0]
  const { id, items } = await read()
  const [all, about] = items
  const sale = { label: 'Sale', url: '/sale' }
  await put(`/v1/storefront/menus/${id}/items`, { items: [all, { ...about, label: 'Our story' }, sale] })
  await screen.getByRole('button', { name: 'Save links' }).click()
  await expect.element(screen.getByText('Header saved')).toBeVisible()
  expect((await read()).items).toEqual([{ ...all, label: 'Shop' }, { ...about, label: 'Our story' }, sale])
})

test('a shop without a menu starts from a ready set, and a refused save makes no second menu', async () => {
  const { screen, platform } = await openEditor({
    before: ({ world }) => {
      const [shop] = world.shops.values()
      for (const { id } of menus(shop).all()) menus(shop).remove(id)
    },
  })
  await expect
    .element(screen.getByText(/This set links to a page you haven't written yet — \/page\/contact/))
    .toBeVisible()
  await screen.getByRole('button', { name: 'Use these 3 links' }).click()
  platform.switches.fail({ on: 'PUT /v1/storefront/menus/3/items', status: 500, message: 'Not now.' })
  await screen.getByRole('button', { name: 'Save links' }).click()
  await expect.element(screen.getByText('Not now.')).toBeVisible()
  await screen.getByRole('button', { name: 'Save links' }).click()
  await expect.element(screen.getByText('Header saved')).toBeVisible()
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/storefront/menus')).toHaveLength(1)
})
