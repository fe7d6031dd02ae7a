/*
 * Walks through both ways of restocking in a browser: from a row, with the quantity filled in, and
 * from the page header, where a wrong quantity and a missing product are refused before the save
 * succeeds. The requests recorded along the way are compared at the end.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const sheet = page.getByRole('dialog', { name: 'Restock waste' })
const save = sheet.getByRole('button', { name: 'Restock' })

test('the warehouse keeper takes back what was written off, from its entry or by name', async () => {
  const { platform } = await visit('/dashboard/inventory/waste', { as: 'mehedi.demo' })
  const row = page.getByRole('row', { name: /Spice jars/ })
  await row.getByRole('button', { name: 'Restock' }).click()
  await expect.element(sheet.getByLabelText(/^Quantity/)).toHaveValue('1')
  await save.click()
  await expect.element(page.getByText('Stock restocked')).toBeVisible()

  // Rows have buttons of the same name; the header's comes first in the page.
  await page.getByRole('button', { name: 'Restock', exact: true }).first().click()
  await sheet.getByLabelText(/^Quantity/).fill('-2')
  await save.click()
  await expect.element(sheet.getByText('Enter a whole quantity above zero')).toBeVisible()
  await sheet.getByLabelText(/^Quantity/).fill('2')
  // The quantity must be valid by now, since the product is checked only after the form's rules
  // have passed.
  await save.click()
  await expect.element(sheet.getByText('Select a product to restock')).toBeVisible()
  await sheet.getByLabelText(/^Product/).click()
  await page.getByPlaceholder('Search…').last().fill('ceramic')
  await page.getByRole('option', { name: 'Ceramic mug (MUG-CER)' }).click()
  await save.click()
  await expect.element(sheet).not.toBeInTheDocument()

  const sent = platform.requests.filter(({ call }) => call === 'POST /v1/inventory/waste/restock')
  // Comparing the whole list also proves that the two refused saves sent nothing.
  expect(sent.map(({ body }) => body)).toEqual([
    expect.objectContaining({ waste_movement_id: expect.any(Number), quantity: 1 }),
    expect.objectContaining({ product_id: expect.any(Number), warehouse_id: null, quantity: 2 }),
  ])
})
