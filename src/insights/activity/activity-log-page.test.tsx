import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('a colleague’s price change is found by person, and its product’s whole history opens and closes', async () => {
  const { platform } = await visit('/dashboard/activity')
  await press('Filter')
  await page.getByLabelText('Staff member').click()
  await page.getByRole('option', { name: 'Sumon Barua' }).click()
  await press('Done')
  await expect.element(page.getByText('Rafi Ahmed')).not.toBeInTheDocument()
  const change = page.getByRole('row').filter({ hasText: 'Price and Stock' })
  await change.getByRole('button', { name: 'Details' }).click()
  await expect.element(page.getByRole('dialog', { name: 'Sumon Barua updated product' })).toBeVisible()
  await expect.element(page.getByText('1250.00')).toBeVisible()
  await expect.element(page.getByText('1190.00')).toBeVisible()

  await press("Show this record's history")
  await expect.element(page.getByText(/^History of /)).toBeVisible()
  await expect.element(page.getByText('Credit limit')).not.toBeInTheDocument()
  const history = expect.stringMatching(/per_page=25&subject_type=product&subject_id=\d+$/)
  expect(platform.requests).toContainEqual(expect.objectContaining({ call: history }))
  await press('Show all activity')
  await expect.element(page.getByText(/^History of /)).not.toBeInTheDocument()
  await expect.element(page.getByText('Rafi Ahmed')).not.toBeInTheDocument()
})
