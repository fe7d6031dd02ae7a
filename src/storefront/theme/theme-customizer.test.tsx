import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { BUILT_IN_PRESETS } from '@/data/storefront/built-in-presets'
import { toThemeSettings } from '@/data/storefront/theme-settings'
import type { StoreTheme } from '@/data/storefront/themes'
import { get, put } from '@/lib/api'

const ADDRESS = '/dashboard/storefront/customize'
const PUBLISH = 'PUT /v1/storefront/themes/live/settings'

const published = async () => {
  const { data } = await get<{ data: StoreTheme[] }>('/v1/storefront/themes')
  return toThemeSettings(data.find((theme) => theme.is_live)?.settings)
}

async function open(options?: Parameters<typeof visit>[1]) {
  const visited = await visit(ADDRESS, options)
  const { screen } = visited
  const button = (name: string) => screen.getByRole('button', { name, exact: true })
  return {
    ...visited,
    button,
    openPanel: (title: string) => screen.getByRole('button', { name: new RegExp(`^${title}`) }).click(),
    publish: async () => {
      await button('Publish now').click()
      await button('Publish').click()
    },
  }
}

test('publishes what was changed, and leaves what others have published meanwhile', async () => {
  const { screen, platform, button, openPanel, publish } = await open()
  const before = await published()
  await button('Change theme').click()
  await screen.getByRole('radio', { name: /^Verdant/ }).click()
  await openPanel('Colours')
  await screen.getByLabelText('Brand', { exact: true }).fill('#123456')
  await put('/v1/storefront/themes/live/settings', { ...before, seo_title: 'Nishat' })
  platform.switches.fail({ on: PUBLISH, status: 422, message: 'Try later' })
  await publish()
  await expect.element(screen.getByText('Try later')).toBeVisible()
  await button('Publish').click()
  await expect.element(screen.getByText('Published to your storefront')).toBeVisible()
  expect(await published()).toEqual({
    ...before,
    ...BUILT_IN_PRESETS[0].settings,
    seo_title: 'Nishat',
    thread: '#123456',
  })
  await expect.element(screen.getByText('No unsaved changes.')).toBeVisible()
  await expect.element(screen.getByLabelText('Brand', { exact: true })).toHaveValue('#123456')
})

test('a publication whose answer got lost is seen to be live, or says that nobody knows and counts once', async () => {
  const { screen, platform, openPanel, publish, button } = await open()
  await openPanel('Colours')
  const brand = screen.getByLabelText('Brand', { exact: true })
  await brand.fill('#123456')
  platform.switches.drop({ on: PUBLISH, at: 'answered' })
  await publish()
  await expect.element(screen.getByText('Published to your storefront')).toBeVisible()
  expect(platform.requests.filter(({ call }) => call === PUBLISH)).toHaveLength(1)

  await brand.fill('#654321')
  platform.switches.drop({ on: PUBLISH })
  await publish()
  await expect.element(screen.getByText(/^No answer came, though it may have worked/)).toBeVisible()
  await button('Publish').click()
  await expect.element(screen.getByText('No unsaved changes.')).toBeVisible()
  expect((await published()).thread).toBe('#654321')
})

test('what is not fit to be published yet stays with its editor', async () => {
  const { screen, button, openPanel, publish } = await open()
  await openPanel('Footer')
  const { social_links } = await published()
  await button('Add social link').click()
  const link = screen.getByRole('textbox', { name: / link$/ }).last()
  await link.fill('nishat.example/shop')
  await publish()
  await expect.element(screen.getByText('Published to your storefront')).toBeVisible()
  expect((await published()).social_links).toEqual(social_links)
  await expect.element(link).toHaveValue('nishat.example/shop')
  await link.fill('https://nishat.example/shop')
  await publish()
  await expect.element(screen.getByText('No unsaved changes.')).toBeVisible()
  expect((await published()).social_links).toHaveLength(social_links.length + 1)
})

test('changes wait for publishing: they can be taken back, and leaving asks first', async () => {
  const { screen, button, openPanel, address } = await open()
  const unsaved = screen.getByText('Unsaved', { exact: true })
  await openPanel('Colours')
  const brand = screen.getByLabelText('Brand', { exact: true })
  await brand.fill('#123456')
  await expect.element(unsaved).toBeVisible()
  await brand.fill('#ef4a23')
  await expect.element(unsaved).not.toBeVisible()
  await expect.element(button('Publish now')).toBeDisabled()
  await brand.fill('#123456')
  await screen.getByRole('link', { name: 'Custom Pages' }).click()
  await expect.element(screen.getByText('Discard changes?')).toBeVisible()
  await button('Cancel').click()
  expect(address()).toBe(ADDRESS)
  await button('Discard').click()
  await expect.element(brand).toHaveValue('#EF4A23')
})

test('a preset changes the look, and "Defaults" brings the stock look back', async () => {
  const { screen, button, openPanel } = await open()
  await button('Change theme').click()
  await screen.getByRole('radio', { name: /^Atelier/ }).click()
  await expect.element(screen.getByText('Serif · Spacious')).toBeVisible()
  await openPanel('Colours')
  await screen.getByLabelText('Brand', { exact: true }).fill('#123456')
  await button('Back').click()
  await expect.element(screen.getByText('Currently using Custom')).toBeVisible()
  await button('Defaults').click()
  await button('Reset').click()
  await expect.element(screen.getByText('Hind Siliguri · Comfortable')).toBeVisible()
  await expect.element(screen.getByText('No unsaved changes.')).toBeVisible()
})

test('a link that would run a program is refused by name, and nothing is sent', async () => {
  const { screen, platform, openPanel, publish } = await open()
  await openPanel('Header')
  await screen.getByRole('textbox', { name: 'Where it goes' }).fill('JavaScript:steal()')
  await publish()
  await expect.element(screen.getByText('This is not a link to a page: "JavaScript:steal()"')).toBeVisible()
  expect(platform.requests.some(({ call }) => call === PUBLISH)).toBe(false)
})

test('without the stored theme nothing can be edited', async () => {
  const { screen, button } = await open({
    before: ({ switches }) => switches.fail({ on: 'GET /v1/storefront/themes', times: 3, status: 403 }),
  })
  await expect.element(screen.getByText('The theme could not be loaded')).toBeVisible()
  expect(button('Publish now').elements()).toHaveLength(0)
})
