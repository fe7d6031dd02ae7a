/*
 * Visits the orders dashboard in a browser against a test platform, once with working data and
 * once with a refused request. The requests that the platform recorded show what was asked for,
 * and the links and texts show what became of the answer.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const ADDRESS = '/dashboard/orders/dashboard'

test('a chosen range is asked for, and the figures of today lead to the orders behind them', async () => {
  const { platform, address } = await visit(ADDRESS)
  await expect.element(page.getByText(/· 30 days$/)).toBeVisible()
  await page.getByRole('button', { name: 'Today' }).click()
  await expect.element(page.getByText(/· 1 day$/)).toBeVisible()
  const asked = platform.requests.map(({ call }) => call).filter((call) => call.includes('/sales/dashboard'))
  // The first request names no dates and still shows 30 days. `\1` repeats what `from` matched, so
  // "Today" has to start and end on the same day.
  expect(asked).toEqual([
    'GET /v1/sales/dashboard',
    expect.stringMatching(/^GET \/v1\/sales\/dashboard\?from=(\S+)&to=\1$/),
  ])
  await page.getByRole('link', { name: 'Awaiting dispatch' }).click()
  await expect.poll(address).toContain('fulfillment_status=unfulfilled,processing')
})

test('what could not be read is not taken for "nothing is stuck"', async () => {
  // The failure is set before the page opens, so the very first request is refused. The later
  // click on "Try again" gets through without the switch being reset.
  await visit(ADDRESS, { before: ({ switches }) => switches.fail({ on: 'GET /v1/sales/dashboard', status: 403 }) })
  await expect.element(page.getByText('The orders dashboard could not be loaded')).toBeVisible()
  await expect.element(page.getByText(/^Nothing is stuck/)).not.toBeInTheDocument()
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByRole('link', { name: 'Held for verification' })).toBeVisible()
})
