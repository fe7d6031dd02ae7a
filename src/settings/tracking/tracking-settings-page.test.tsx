import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { put } from '@/lib/api'

const ADDRESS = '/dashboard/settings/tracking'
const META = 'Meta Pixel + Conversions API'

const card = (name: string) => page.getByRole('form', { name })
const press = (name: string, button: string) => card(name).getByRole('button', { name: button }).click()
const message = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible()
const sent = ({ requests }: Platform) => requests.findLast(({ call }) => call.startsWith('PUT'))?.body

test('an account is connected, checked at its own console, and forgotten again', async () => {
  const { platform } = await visit(ADDRESS)
  await card(META).getByLabelText('Pixel ID').fill('12 34')
  await press(META, 'Save changes')
  await message('A pixel ID has digits only.')
  await card(META).getByLabelText('Pixel ID').fill(' 1234 ')
  await card(META).getByLabelText('Conversions API access token').fill('EAAGsecret')
  await press(META, 'Save changes')
  await message(`${META} saved`)
  expect(sent(platform)).toEqual({ config: { pixel_id: '1234', test_event_code: '' }, access_token: 'EAAGsecret' })
  await card(META).getByRole('switch').click()
  await message('Live')
  await message('No server events received yet.')
  await card(META).getByLabelText('Pixel ID').fill('9')
  await expect.element(card(META).getByRole('link')).toHaveAttribute('href', expect.stringContaining('/dataset/1234/'))
  await press(META, 'Disconnect')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Disconnect' }).click()
  await message('Needs setup')
  await expect.element(card(META).getByLabelText('Pixel ID')).toHaveValue('')
})

test('a stored token shows its end, stays with other changes, and goes when a blank one is saved', async () => {
  const { platform } = await visit(ADDRESS, {
    before: () =>
      put('/v1/marketing/tracking/meta', { config: { pixel_id: '1', dataset: 'old' }, access_token: 'EAAGsecret' }),
  })
  const token = card(META).getByLabelText('Conversions API access token')
  await expect.element(token).toHaveValue('••••cret')
  await press(META, 'Replace')
  await press(META, 'Cancel')
  await card(META).getByLabelText('Test event code').fill('TEST1')
  await press(META, 'Save changes')
  await message(`${META} saved`)
  expect(sent(platform)).toEqual({ config: { pixel_id: '1', test_event_code: 'TEST1' } })
  await press(META, 'Replace')
  await press(META, 'Save changes')
  await expect.poll(() => sent(platform)).toMatchObject({ access_token: '' })
  await expect.element(token).toHaveValue('')
})

test('a change whose answer got lost is not told as refused', async () => {
  const { platform } = await visit(ADDRESS)
  await card(META).getByLabelText('Pixel ID').fill('1234')
  platform.switches.drop({ on: 'PUT /v1/marketing/tracking/meta', at: 'answered' })
  await press(META, 'Save changes')
  await message('It may have been done all the same. Look before you try again.')
})
