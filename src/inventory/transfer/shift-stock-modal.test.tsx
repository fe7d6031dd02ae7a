import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'

const dialog = page.getByRole('dialog', { name: 'Shift stock' })
const transfer = dialog.getByRole('button', { name: 'Transfer' })

async function choose(field: string, option: string) {
  await dialog.getByLabelText(field, { exact: true }).click()
  await page.getByRole('option', { name: option }).first().click()
}

test('after a refusal in the middle only what is left is moved', async () => {
  const { platform } = await visit('/dashboard/inventory/adjustments')
  await page.getByRole('button', { name: 'Transfer', exact: true }).click()
  await choose('Product 1', 'Table fan, 12 inch')
  await dialog.getByRole('button', { name: 'Add another product' }).click()
  await choose('Product 2', 'Steam iron')
  await choose('From', 'Dhanmondi shop')
  await choose('To', 'Mirpur depot')
  await dialog.getByLabelText('Quantity').last().fill('5000')
  // A scanner ends with Enter, which moves nothing yet.
  await userEvent.keyboard('{Enter}')
  await expect.element(dialog.getByText(/^Only \d+ at source$/)).toBeVisible()
  await transfer.click()
  await expect.element(page.getByText(/^Only \d+ of Steam iron are on hand/)).toBeVisible()
  await expect.element(dialog.getByText('Table fan, 12 inch')).not.toBeInTheDocument()

  await dialog.getByLabelText('Quantity').fill('2')
  await transfer.click()
  await expect.element(page.getByText('Stock transferred')).toBeVisible()
  const moves = platform.requests.filter(({ call }) => call === 'POST /v1/inventory/stocks/transfer')
  expect(moves.map(({ body }) => (body as { quantity: number }).quantity)).toEqual([1, 5000, 2])
})

test('a product with variants moves from the map only once its variant is known', async () => {
  const { platform } = await visit('/dashboard/inventory')
  await page.getByRole('tab', { name: 'SKU map' }).click()
  await page.getByRole('button', { name: /shift stock of Basic T-shirt from Dhanmondi shop/ }).click()
  await choose('To', 'Mirpur depot')
  await expect.element(transfer).toBeDisabled()
  await dialog.getByLabelText(/^Variant/).click()
  await page.getByRole('option', { name: 'Red / L' }).click()
  const stocks = dialog.getByText(/in stock$/)
  // Until both are known, the other warehouse's may stand alone.
  await expect.poll(() => stocks.elements().length).toBe(2)
  const atSource = stocks.first()
  const all = Number.parseInt(atSource.element().textContent ?? '', 10)
  await dialog.getByLabelText('Quantity').fill(String(all))
  platform.switches.drop({ on: 'POST /v1/inventory/stocks/transfer', at: 'answered' })
  await transfer.click()
  // The shelf is empty by now, since they have left it: another transfer would be refused, the same one is not.
  await expect.element(atSource).toHaveTextContent(/^0/)
  await transfer.click()
  await expect.element(page.getByText('Stock transferred')).toBeVisible()
  const [{ body }] = platform.requests.filter(({ call }) => call === 'POST /v1/inventory/stocks/transfer')
  expect(body).toMatchObject({ product_variant_id: expect.any(Number), from_warehouse_id: 1, to_warehouse_id: 2 })
})
