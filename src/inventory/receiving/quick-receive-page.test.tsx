import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'

const type = (keys: string) => userEvent.keyboard(keys)

test('a delivery comes in with scanner and keyboard alone, and stays in one warehouse', async () => {
  const { screen, platform } = await visit('/dashboard/inventory/receive', { as: 'mehedi.demo' })
  await expect.element(screen.getByLabelText('Scan or search a product to receive')).toHaveFocus()
  await type('SOA-NIM{Enter}')
  await expect.element(screen.getByLabelText('Quantity')).toHaveFocus()
  await screen.getByRole('combobox', { name: 'Warehouse' }).click()
  await screen.getByRole('option', { name: /Mirpur/ }).click()
  await screen.getByLabelText('Quantity').click()
  // The next code, scanned before the quantity was typed, is no quantity.
  await type('8941100512046{Enter}')
  await expect.element(screen.getByText('8941100512046 looks like a barcode. Enter the quantity first.')).toBeVisible()
  await screen.getByLabelText('Quantity').fill('12')
  // What expires is not taken in before its date could be said.
  await type('{Enter}B7{Enter}')
  await expect.element(screen.getByLabelText('Expiry date')).toHaveFocus()
  await screen.getByRole('button', { name: 'Receive stock' }).click()
  await expect.element(screen.getByText('Received 12 × Neem soap, 100 g.')).toBeVisible()

  await type('KID-PAN{Enter}')
  await expect.element(screen.getByRole('button', { name: 'Variant' })).toHaveFocus()
  await type('{Enter}')
  await expect.element(screen.getByRole('option').first()).toHaveFocus()
  await type('{ArrowDown}{Enter}')
  await screen.getByLabelText('Quantity').click()
  await type('3{Enter}')
  await expect.element(screen.getByText(/^Received 3 × /)).toBeVisible()
  const received = platform.requests.filter(({ call }) => call.endsWith('/stocks/receive')).map(({ body }) => body)
  expect(received).toEqual([
    expect.objectContaining({ product_variant_id: null, warehouse_id: 2, quantity: 12, lot_number: 'B7' }),
    expect.objectContaining({ product_variant_id: expect.any(Number), warehouse_id: 2, quantity: 3 }),
  ])
})
