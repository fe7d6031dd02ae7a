import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { List } from '@/data/query'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import type { StoreTheme } from '@/data/storefront/themes'
import { get, post, put } from '@/lib/api'

const themes = async () => (await get<List<StoreTheme>>('/v1/storefront/themes')).data

test('a theme is made from a preset, copied, put live and deleted', async () => {
  const { screen, platform } = await visit('/dashboard/storefront/themes')
  const button = (name: string) => screen.getByRole('button', { name, exact: true })

  await button('New theme').click()
  await screen.getByRole('button', { name: /^Voltage/ }).click()
  await button('Create theme').click()
  await expect.element(screen.getByText('"Voltage" created as a draft')).toBeVisible()

  await button('Duplicate Voltage').click()
  await expect.element(screen.getByText('Voltage · duplicated')).toBeVisible()

  const voltage = (await themes()).find((theme) => theme.name === 'Voltage')
  platform.switches.drop({ on: `POST /v1/storefront/themes/${voltage?.id}/activate`, at: 'answered' })
  await button('Publish Voltage').click()
  await button('Publish').click()
  await expect.element(screen.getByText('Theme published')).toBeVisible()
  await expect.element(button('Publish Voltage')).not.toBeInTheDocument()
  await expect.element(button('Delete Voltage')).not.toBeInTheDocument()

  await button('Delete Voltage copy').click()
  await button('Delete').click()
  await expect.element(button('Delete Voltage copy')).not.toBeInTheDocument()
  expect((await themes()).filter((theme) => theme.is_live).map((theme) => theme.name)).toEqual(['Voltage'])
})

test('a reset brings back the look of the preset and leaves the rest alone', async () => {
  const settings = { thread: '#000000', footer_text: 'Since 1998' }
  const { screen } = await visit('/dashboard/storefront/themes', {
    before: () => post('/v1/storefront/themes', { name: 'Winter', preset_key: 'verdant', settings }),
  })
  await screen.getByRole('button', { name: 'Reset to original Winter', exact: true }).click()
  await expect.element(screen.getByRole('alertdialog')).toHaveTextContent('its Verdant look restored')
  await screen.getByRole('button', { name: 'Reset', exact: true }).click()
  await expect.element(screen.getByText('Theme reset')).toBeVisible()
  const winter = (await themes()).find((theme) => theme.name === 'Winter')
  expect(winter?.settings).toMatchObject({ thread: '#15803d', grid_columns: 5, footer_text: 'Since 1998' })
})

test('a theme without a preset gets its first look back, and keeps what the merchant wrote', async () => {
  const written = { footer_text: 'Since 1998', hero_headline: 'Eid sarees' }
  const { screen } = await visit('/dashboard/storefront/themes', {
    before: () => put('/v1/storefront/themes/live/settings', { ...written, thread: '#123456' }),
  })
  await screen.getByRole('button', { name: 'Reset to original Nishat, all year' }).click()
  await screen.getByRole('button', { name: 'Reset', exact: true }).click()
  await expect.element(screen.getByText('Theme reset')).toBeVisible()
  const live = (await themes()).find((theme) => theme.is_live)
  expect(live?.settings).toMatchObject({ ...written, thread: THEME_DEFAULTS.thread })
})
