import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('what could not be read is not taken for "everything moved"', async () => {
  await visit('/dashboard/inventory/dashboard', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/inventory/dashboard', status: 403 }),
  })
  await expect.element(page.getByText('The inventory dashboard could not be loaded')).toBeVisible()
  await expect.element(page.getByText('Everything moved')).not.toBeInTheDocument()
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByText(/· 30 days$/)).toBeVisible()
  await expect.element(page.getByText(/units free · \d+ reserved$/)).toBeVisible()
})
