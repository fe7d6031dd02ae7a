import type { Platform } from 'platform/platform'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { CampaignLink } from '@/data/orders/order-links'
import type { Paged } from '@/data/query'
import { get } from '@/lib/api'

const LIST = '/dashboard/orders/campaign-links'
const row = (name: string) => page.getByRole('row', { name: new RegExp(name) })
const changes = ({ requests }: Platform) => requests.filter(({ call }) => /^(POST|PUT) .*order-links/.test(call))

const newest = async () => (await get<Paged<CampaignLink>>('/v1/sales/order-links')).data[0]

async function more(name: string, action: string) {
  await row(name).getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: action }).click()
}

test('a campaign is built from a preset and shared', async () => {
  const { platform, address } = await visit(`${LIST}/new`)
  await press('Presets')
  await page.getByRole('button', { name: /^Build Your Own Box/ }).click()
  await press('Apply “Build Your Own Box”')
  await message('Applied “Build Your Own Box”')
  await press('Create campaign')
  await message('Fix the highlighted fields')
  await message('Give the campaign a name')
  await message('Add at least one product')

  await page.getByLabelText('Campaign name').fill('Box week')
  await page.getByRole('searchbox', { name: 'Search products' }).fill('panjabi')
  await userEvent.keyboard('{Enter}')
  await page.getByRole('button', { name: 'Choose variant' }).first().click()
  await page.getByRole('button', { name: 'Add', exact: true }).first().click()
  await expect.element(page.getByText('In this campaign · 1')).toBeVisible()
  // It starts with what the shop itself has paid.
  await message('No profit at this campaign price')
  await page.getByLabelText('Minimum items to pick').fill('1')
  await page.getByLabelText('utm_source').fill('facebook')
  await page.getByLabelText('Total order cap').fill('0')
  await press('Create campaign')
  await message('Type a whole number of at least 1, or leave it empty')
  await expect.element(page.getByLabelText('Total order cap')).toHaveValue('0')
  await page.getByLabelText('Total order cap').clear()
  await press('Create campaign')
  await message('Campaign is live')
  await message(/\/l\/\w+\?utm_source=facebook$/)
  const [{ call, body }] = changes(platform)
  expect(call).toBe('POST /v1/sales/order-links')
  expect(body).toMatchObject({ name: 'Box week', settings: { selection_mode: 'multi', min_select: 1 } })
  await press('Done')
  await expect.poll(address).toBe(LIST)
  await expect.element(row('Box week')).toHaveTextContent('1 item')
})

test('a campaign saved untouched sends back what was stored', async () => {
  const { platform } = await visit(LIST)
  const { id, token, status, order_count, revenue, cover_url, media_urls, ...stored } = await newest()
  await row(stored.name).getByRole('link', { name: 'Edit' }).click()
  await page.getByRole('textbox', { name: 'Campaign price' }).first().click()
  await page.getByLabelText('Headline', { exact: true }).click()
  await expect.element(page.getByText('Unsaved changes')).not.toBeInTheDocument()
  await press('Save changes')
  await message('Campaign updated')
  expect(changes(platform)).toEqual([{ call: `PUT /v1/sales/order-links/${id}`, body: stored }])
})

test('an earlier campaign replaces what was chosen only after a question', async () => {
  await visit(`${LIST}/new`)
  await page.getByRole('button', { name: 'Add', exact: true }).first().click()
  await press('Copy from previous')
  await press('Use as template')
  await press('Cancel')
  await expect.element(page.getByText('In this campaign · 1')).toBeVisible()
  await press('Copy from previous')
  await press('Use as template')
  await press('Apply')
  await expect.element(page.getByText('In this campaign · 2')).toBeVisible()
  await expect.element(page.getByLabelText('Headline', { exact: true })).toHaveValue('ঈদের পাঞ্জাবি, এক ক্লিকে')
  await expect.element(page.getByLabelText('Campaign name')).toHaveValue('')
})

test('a campaign is paused and deleted from the list, which tells when it can be neither read nor changed', async () => {
  const { platform } = await visit(LIST, {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/sales/order-links', status: 403 }),
  })
  await message('Campaign links could not be loaded')
  await press('Try again')
  await more('Eid panjabi', 'Pause')
  await message('Campaign link paused')
  await expect.element(row('Eid panjabi')).toHaveTextContent('Paused')
  await more('Eid panjabi', 'Delete')
  const { id } = await newest()
  platform.switches.fail({ on: `DELETE /v1/sales/order-links/${id}`, message: 'Somebody is ordering.' })
  await press('Delete')
  await message('Somebody is ordering.')
  await press('Delete')
  await message('Campaign link deleted')
  await expect.element(row('Eid panjabi')).not.toBeInTheDocument()
})

test.each(['?id=x', '?id=999999'])('there is no campaign at "edit%s"', async (query) => {
  await visit(`${LIST}/edit${query}`)
  await message('Campaign not found')
})
