import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('a filter of the ledger asks for its first page, and another product forgets the variant', async () => {
  const { platform } = await visit('/dashboard/inventory/movements')
  await page.getByRole('button', { name: 'Next page' }).click()
  await page.getByRole('button', { name: 'Filter' }).click()
  const panel = page.getByRole('dialog', { name: 'Filters' })
  const choose = async (field: string, option: string) => {
    await panel.getByLabelText(field, { exact: true }).click()
    if (field === 'Product') await page.getByPlaceholder('Search…').last().fill(option)
    await page.getByRole('option', { name: option }).click()
  }
  const asked = () => platform.requests.filter(({ call }) => call.includes('/inventory/movements')).at(-1)?.call ?? ''

  await choose('Product', 'Basic T-shirt')
  await choose('Variant', 'Red / L')
  await choose('Type', 'Sale')
  await expect.poll(asked).toMatch(/\?product_id=\d+&product_variant_id=\d+&type=sale&page=1&per_page=20$/)
  await choose('Product', 'Ceramic mug')
  await expect.poll(asked).toMatch(/\?product_id=\d+&type=sale&page=1&per_page=20$/)
  await expect.element(panel.getByText('Variant')).not.toBeInTheDocument()
  await panel.getByRole('button', { name: 'Clear filters' }).click()
  await expect.element(panel.getByText('All products')).toBeVisible()
  await expect.element(panel.getByText('All types')).toBeVisible()
})
