import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'

test('a unit is registered, found by its serial and sold', async () => {
  const { screen, platform } = await visit('/dashboard/inventory/serials', { as: 'mehedi.demo' })
  await screen.getByRole('button', { name: 'New serial' }).click()
  await expect.element(screen.getByPlaceholder('e.g. 354637120485376')).toHaveFocus()
  await userEvent.keyboard('354637120485376')
  await screen.getByRole('button', { name: 'Create' }).click()
  await expect.element(screen.getByText('Product is required')).toBeVisible()
  await screen.getByRole('combobox', { name: 'Product' }).click()
  await screen.getByPlaceholder('Search…').last().fill('FAN')
  await screen.getByRole('option', { name: /Table fan/ }).click()
  await screen.getByRole('button', { name: 'Create' }).click()
  await expect.element(screen.getByText('Serial number created')).toBeVisible()

  await screen.getByPlaceholder('Search serial / IMEI…').fill('354637')
  await screen.getByRole('button', { name: 'Edit 354637120485376' }).click()
  await screen.getByRole('button', { name: 'Status' }).click()
  await screen.getByRole('option', { name: 'Sold' }).click()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Serial number updated')).toBeVisible()
  const sent = platform.requests.find(({ call }) => call.startsWith('PUT'))
  expect(sent?.body).toMatchObject({ serial: '354637120485376', status: 'sold', warehouse_id: null, notes: null })
})
