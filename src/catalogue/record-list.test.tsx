import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { Brand } from '@/data/catalogue/brands'
import type { List } from '@/data/query'
import { get } from '@/lib/api'

const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()

test.each([
  ['/dashboard/categories', 'categories', 'Category updated'],
  ['/dashboard/brands', 'brands', 'Brand updated'],
  ['/dashboard/labels', 'labels', 'Label updated'],
  ['/dashboard/products/attributes', 'attributes', 'Attribute updated'],
])('what %s keeps stays as it was when it is saved untouched', async (address, path, done) => {
  await visit(address)
  const before = await get(`/v1/catalog/${path}`)
  await press(/^Edit /)
  await press(/^Update /)
  await message(done)
  expect(await get(`/v1/catalog/${path}`)).toEqual(before)
})

test('of a selection only what was refused stays, and is sent again', async () => {
  const { platform } = await visit('/dashboard/labels')
  platform.switches.fail({ on: 'DELETE /v1/catalog/labels/2', status: 422, message: 'This label is on sale.' })
  await page.getByRole('checkbox', { name: 'Select page' }).click()
  const question = page.getByRole('alertdialog')
  await press('Delete')
  await question.getByRole('button', { name: 'Delete' }).click()
  await message('This label is on sale.')
  await message('1 selected')
  await question.getByRole('button', { name: 'Delete' }).click()
  await message('No results.')
  const calls = platform.requests.map(({ call }) => call).filter((call) => call.startsWith('DELETE'))
  expect(calls).toEqual([4, 3, 2, 1, 2].map((id) => `DELETE /v1/catalog/labels/${id}`))
})

test('a record is switched off after a question that says what follows', async () => {
  const { platform } = await visit('/dashboard/products/attributes')
  await page.getByRole('switch', { name: 'Toggle active' }).first().click()
  await message('It will no longer be usable when building product variants.')
  await press('Deactivate')
  await message('Attribute deactivated')
  await expect.element(page.getByRole('switch', { name: 'Toggle active' }).first()).not.toBeChecked()
  const { body } = platform.requests.find(({ call }) => call.startsWith('PUT')) ?? {}
  expect(body).toEqual({ name: 'Size', values: ['S', 'M', 'L', 'XL', 'XXL'], is_active: false })
})

test('the address of a new brand follows its name until somebody types another one', async () => {
  const { platform } = await visit('/dashboard/brands')
  await press('New brand')
  const [name, slug] = [page.getByLabelText('Name'), page.getByLabelText('URL Slug')]
  await name.fill('Green  Leaf Tea')
  await expect.element(slug).toHaveValue('green-leaf-tea')
  await slug.fill(' Leaf Tea ')
  await name.fill('Green Tea')
  await expect.element(slug).toHaveValue('leaf-tea')
  await page.getByLabelText('Website').fill('leaf.example')
  await press('Save brand')
  await message('Enter the whole address, with https://')
  await page.getByLabelText('Website').fill('https://leaf.example/tea')
  // It is stored, but the answer is lost: a second try must not store another one.
  platform.switches.drop({ on: 'POST /v1/catalog/brands', at: 'answered' })
  await press('Save brand')
  await message('Failed to save brand')
  await press('Save brand')
  await message('Brand created')
  await expect.element(page.getByRole('link', { name: 'leaf.example/tea' })).toBeVisible()
  const { data } = await get<List<Brand>>('/v1/catalog/brands')
  expect(data.filter((brand) => brand.name === 'Green Tea')).toMatchObject([{ slug: 'leaf-tea', description: null }])
})
