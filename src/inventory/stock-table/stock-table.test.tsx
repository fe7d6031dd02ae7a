import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'

test('a storage code is changed where it stands, and a refused threshold stays in its field', async () => {
  const { platform } = await visit('/dashboard/inventory')
  await page.getByRole('button', { name: 'Set code' }).first().click()
  await userEvent.keyboard(' B2-07 {Enter}')
  await expect.element(page.getByRole('button', { name: 'B2-07' })).toHaveFocus()

  const threshold = page.getByTitle('Set per-warehouse low-stock threshold').first()
  await threshold.click()
  const field = page.getByRole('textbox', { name: 'threshold' })
  await field.fill('2.5')
  await page.getByRole('button', { name: 'Save threshold' }).click()
  await expect.element(page.getByText('Threshold must be a whole number of 0 or more')).toBeVisible()
  await field.fill('40')
  await page.getByRole('button', { name: 'Save threshold' }).click()
  await expect.element(threshold).toHaveTextContent('40')
  await expect.element(page.getByText('Low', { exact: true }).first()).toBeVisible()

  const sent = platform.requests.filter(({ call }) => /storage-code|thresholds/.test(call)).map(({ body }) => body)
  expect(sent).toEqual([
    expect.objectContaining({ storage_code: 'B2-07', warehouse_id: 1 }),
    expect.objectContaining({ threshold: 40, warehouse_id: 1 }),
  ])
})

test('figures that could not be read are not taken for an empty shop', async () => {
  await visit('/dashboard/inventory', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/inventory/summary', status: 404 }),
  })
  await expect.element(page.getByText('The stock figures could not be loaded')).toBeVisible()
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByText('Units on hand')).toBeVisible()
})
