import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'

const ADDRESS = '/dashboard/storefront/configuration'

test('a new handle is checked, saved, and followed by every link to the storefront', async () => {
  const { platform, screen, loads } = await visit(ADDRESS)
  const handle = screen.getByLabelText('Store handle')
  const save = screen.getByRole('button', { name: 'Save address' })
  await expect.element(handle).toHaveValue('demo')
  await expect.element(save).toBeDisabled()

  await handle.fill('mitu-crafts')
  await expect.element(screen.getByText('This link is already taken')).toBeVisible()
  await expect.element(save).toBeDisabled()

  await handle.fill(' Nishat ')
  await expect.element(screen.getByText('This handle is available')).toBeVisible()
  await save.click()
  await expect.element(screen.getByText('Storefront address updated')).toBeVisible()
  const sent = platform.requests.find(({ call }) => call === 'PUT /v1/storefront/config')
  expect(sent?.body).toEqual({ url_mode: 'path', slug: 'nishat' })
  await expect.element(handle).toHaveValue('nishat')
  const address = expect.stringMatching(/^http.+\/nishat$/)
  await expect.element(screen.getByRole('link', { name: 'Open storefront' })).toHaveAttribute('href', address)
  // The message lies over it, and would stay for as long as the pointer does.
  screen.getByRole('button', { name: 'View storefront' }).element().focus()
  // It learns of the new address by a read of its own.
  await expect
    .poll(async () => {
      await userEvent.keyboard('{Enter}')
      return loads.open.mock.lastCall
    })
    .toEqual([address])
})

test('a custom domain needs a name, a refusal keeps what was typed, and a lost answer is looked after', async () => {
  const { screen, platform } = await visit(ADDRESS, {
    before: ({ switches }) =>
      switches.fail({ on: 'PUT /v1/storefront/config', status: 422, message: 'This domain is blocked.' }),
  })
  await screen.getByRole('button', { name: 'Custom domain' }).click()
  const save = screen.getByRole('button', { name: 'Save address' })
  await expect.element(save).toBeDisabled()
  await screen.getByLabelText('Domain').fill('shop.example.com')
  await expect.element(screen.getByText('This domain is available')).toBeVisible()
  await save.click()
  await expect.element(screen.getByText('This domain is blocked.')).toBeVisible()
  await expect.element(page.getByText('https://shop.example.com')).toBeVisible()
  platform.switches.drop({ on: 'PUT /v1/storefront/config', at: 'answered' })
  await save.click()
  await expect.element(screen.getByText('Storefront address updated')).toBeVisible()
})

test('an address that cannot be read is no placeholder without an end', async () => {
  const { screen } = await visit(ADDRESS, {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/storefront/config', status: 403 }),
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByLabelText('Store handle')).toBeVisible()
})
