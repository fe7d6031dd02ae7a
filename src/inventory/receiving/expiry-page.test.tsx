import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

test('an expired lot is written off, and part of another one moves', async () => {
  const { screen, platform } = await visit('/dashboard/inventory/expiry')
  const doWith = async (lot: string, action: string) => {
    await screen.getByRole('button', { name: `More actions for ${lot}` }).click()
    await screen.getByRole('menuitem', { name: action }).click()
  }
  await expect.element(screen.getByRole('tab', { name: 'Expired (2)' })).toBeVisible()
  await doWith('SOA-1', 'Write off')
  await expect.element(screen.getByText(/^This wastes 8 unit\(s\) of Neem soap, 100 g \(lot SOA-1\)/)).toBeVisible()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Write off' }).click()
  await expect.element(screen.getByRole('tab', { name: 'Expired (1)' })).toBeVisible()

  await screen.getByRole('tab', { name: 'Next 30 days (2)' }).click()
  await doWith('OIL-2', 'Transfer')
  const dialog = screen.getByRole('dialog')
  await dialog.getByRole('combobox', { name: 'Destination warehouse' }).click()
  await expect.element(screen.getByRole('option', { name: 'Dhanmondi shop' })).not.toBeInTheDocument()
  await screen.getByRole('option', { name: 'Mirpur depot' }).click()
  await dialog.getByLabelText('Quantity').fill('13')
  await expect.element(dialog.getByText('Only 12 in this lot.')).toBeVisible()
  await expect.element(dialog.getByRole('button', { name: 'Transfer' })).toBeDisabled()
  await dialog.getByLabelText('Quantity').fill('5')
  await dialog.getByRole('button', { name: 'Transfer' }).click()
  await expect.element(screen.getByRole('tab', { name: 'Next 30 days (3)' })).toBeVisible()
  const sent = platform.requests.filter(({ call }) => /\/lots\/\d+\//.test(call)).map(({ body }) => body)
  expect(sent).toEqual([{}, { to_warehouse_id: 2, quantity: 5 }])
})
