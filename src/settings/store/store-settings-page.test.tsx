import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { get, put } from '@/lib/api'

const ADDRESS = '/dashboard/settings'
const stored = async () => (await get<{ data: StoreSettings }>('/v1/settings')).data

test('a save sends the keys of this page, and leaves what others store meanwhile', async () => {
  const { screen, platform } = await visit(ADDRESS)
  const title = screen.getByLabelText('Store title')
  await expect.element(title).toBeVisible()
  await put('/v1/settings', { tax_label: 'VAT' })
  await title.fill('New title')
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Store settings saved')).toBeVisible()
  const sent = platform.requests.findLast(({ call }) => call === 'PUT /v1/settings')
  const { store_title, name, slug, store_email, store_phone, store_address, ...region } = await stored()
  const { language, currency, currency_symbol_position, currency_decimals, timezone, tax_label } = region
  const regional = { language, currency, currency_symbol_position, currency_decimals, timezone }
  expect(sent?.body).toEqual({ store_title, name, slug, store_email, store_phone, store_address, ...regional })
  expect([store_title, tax_label]).toEqual(['New title', 'VAT'])
})

test('without the stored values nothing can be saved', async () => {
  const { screen } = await visit(ADDRESS, {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/settings', times: 20, status: 403 }),
  })
  await expect.element(screen.getByText('The settings could not be loaded')).toBeVisible()
  expect(screen.getByRole('button', { name: 'Save changes' }).elements()).toHaveLength(0)
})

test.each([
  ['', 'Slug cannot be empty', false],
  ['t.aken shop!', 'This link is already taken', false],
  ['another-name', 'Link is available!', true],
])('the handle "%s": %s', async (typed, note, saves) => {
  const { screen } = await visit(ADDRESS, {
    before: ({ world }) => {
      const [, other] = [...world.shops.values()]
      Object.assign(
        other.value('settings', () => ({})),
        { slug: 'takenshop' },
      )
    },
  })
  await screen.getByPlaceholder('my-store').fill(typed)
  await expect.element(screen.getByText(note)).toBeVisible()
  await expect.element(screen.getByText(/breaks any link already shared/)).toBeVisible()
  const save = screen.getByRole('button', { name: 'Save changes' })
  await (saves ? expect.element(save).toBeEnabled() : expect.element(save).toBeDisabled())
})
