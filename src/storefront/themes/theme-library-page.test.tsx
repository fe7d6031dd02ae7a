import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { List } from '@/data/query'
import type { StoreTheme } from '@/data/storefront'
import { get, post } from '@/lib/api'

const themes = async () => (await get<List<StoreTheme>>('/v1/storefront/themes')).data

test('a theme is made from a preset, copied, reset, put live and deleted', async () => {
  const { screen } = await visit('/dashboard/storefront/themes')
  const card = (name: string) =>
    screen.getByRole('listitem').filter({ has: screen.getByRole('heading', { name, exact: true }) })

  await screen.getByRole('button', { name: 'New theme' }).click()
  await screen.getByRole('button', { name: /^Voltage/ }).click()
  await screen.getByRole('button', { name: 'Create theme' }).click()
  await expect.element(screen.getByText('"Voltage" created as a draft')).toBeVisible()

  await card('Voltage').getByRole('button', { name: 'Duplicate' }).click()
  await expect.element(card('Voltage copy')).toHaveTextContent('Voltage · duplicated')

  await card('Voltage').getByRole('button', { name: 'Publish' }).click()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Publish' }).click()
  await expect.element(card('Voltage').getByRole('link', { name: 'Customize' })).toBeVisible()
  await expect.element(card('Voltage').getByRole('button', { name: 'Delete' })).not.toBeInTheDocument()

  await card('Voltage copy').getByRole('button', { name: 'Delete' }).click()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await expect.element(card('Voltage copy')).not.toBeInTheDocument()
  expect((await themes()).filter((theme) => theme.is_live).map((theme) => theme.name)).toEqual(['Voltage'])
})

test('a reset brings back the look of the preset and leaves the rest alone', async () => {
  const { screen } = await visit('/dashboard/storefront/themes', {
    before: async () => {
      await post('/v1/storefront/themes', {
        name: 'Winter',
        preset_key: 'verdant',
        settings: { thread: '#000000', footer_text: 'Since 1998' },
      })
    },
  })
  const card = screen
    .getByRole('listitem')
    .filter({ has: screen.getByRole('heading', { name: 'Winter', exact: true }) })
  await card.getByRole('button', { name: 'Reset to original' }).click()
  await expect.element(screen.getByRole('alertdialog')).toHaveTextContent('its Verdant look restored')
  await screen.getByRole('button', { name: 'Reset', exact: true }).click()
  await expect.element(screen.getByText('Theme reset')).toBeVisible()
  const { settings } = (await themes()).find((theme) => theme.name === 'Winter') as StoreTheme
  expect(settings).toMatchObject({ thread: '#15803d', grid_columns: 5, footer_text: 'Since 1998' })
})
