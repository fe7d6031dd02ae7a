/*
 * Drives the order settings page through its visible labels and checks what reaches the server. A
 * visit yields the screen and a platform that records requests, so the assertions read the body or
 * the number of `PUT /v1/settings` calls. The tests cover which keys a tab sends, how typed values
 * are turned into stored ones, and what the save button does while a save is running.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

test('each tab saves its own keys, whatever was changed on the others', async () => {
  const { screen, platform } = await visit('/dashboard/settings/orders')
  // This change on the first tab is left unsaved on purpose: if saves were not limited to a tab's
  // keys, it would turn up in the credit bodies below.
  await screen.getByRole('switch', { name: 'Require an open register' }).click()
  await screen.getByRole('tab', { name: 'Customer credit' }).click()
  // A fraction is kept, a negative amount is raised to 0, and an empty field is stored as null,
  // not as 0.
  for (const [typed, stored] of [
    ['2500.5', 2500.5],
    ['-300', 0],
    ['', null],
  ] as const) {
    await screen.getByLabelText('Default credit limit').fill(typed)
    await screen.getByRole('button', { name: 'Save changes' }).click()
    // The request goes out some time after the click, hence the poll. Taking the last match skips
    // the saves of earlier rounds.
    await expect
      .poll(() => platform.requests.findLast(({ call }) => call === 'PUT /v1/settings')?.body)
      .toEqual({ default_customer_credit_limit: stored })
  }
})

test('a save is under way from the press on, while the stored settings are still read', async () => {
  const { screen, platform } = await visit('/dashboard/settings/orders')
  await screen.getByRole('switch', { name: 'Require an open register' }).click()
  // Held once the page has loaded, so what waits here is the read that the save itself makes
  // before it writes.
  const letGo = platform.switches.hold({ on: 'GET /v1/settings' })
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByRole('button', { name: 'Saving…' })).toBeDisabled()
  expect(platform.requests.some(({ call }) => call === 'PUT /v1/settings')).toBe(false)
  letGo()
  await expect.element(screen.getByRole('button', { name: 'Save changes' })).toBeEnabled()
  expect(platform.requests.filter(({ call }) => call === 'PUT /v1/settings')).toHaveLength(1)
})

test('a random number is never shorter than four characters, and the preview shows it', async () => {
  const { screen, platform } = await visit('/dashboard/settings/orders', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      // Two digits are enough for a running count, where 1 is padded to 01, but lie below the
      // minimum of the random style.
      Object.assign(
        shop.value('settings', () => ({})),
        { invoice_number_digits: 2, invoice_number_prefix: 'NF-' },
      )
    },
  })
  await screen.getByRole('tab', { name: 'Order numbering' }).click()
  await expect.element(screen.getByText('NF-01', { exact: true })).toBeVisible()
  await screen.getByLabelText('Numbering style').click()
  await screen.getByRole('option', { name: 'Random (no running count)' }).click()
  await expect.element(screen.getByText(/^NF-[A-Z2-9]{4}$/)).toBeVisible()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Order numbering saved')).toBeVisible()
  // The body carries the whole tab: the prefix is sent though nobody touched it, and digits has
  // gone from the stored 2 to 4.
  expect(platform.requests.findLast(({ call }) => call === 'PUT /v1/settings')?.body).toEqual({
    invoice_number_strategy: 'random',
    invoice_number_prefix: 'NF-',
    invoice_number_digits: 4,
    invoice_number_reset_period: 'never',
  })
})
