import { settings } from 'platform/records/settings'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { Order } from '@/data/orders/orders'
import type { List } from '@/data/query'
import { get, post, remove } from '@/lib/api'

/** What a new order of one towel at 480.00 is taxed. */
async function newOrderTax() {
  await post('/v1/sales/orders/bulk', { rows: [{ fulfillment_type: 'pickup', product: 'TOW-BTH', quantity: '1' }] })
  const { data } = await get<List<Order>>('/v1/sales/orders?per_page=1')
  return Number(data[0].tax)
}

test('orders carry the chosen rate, and the default one once that is deleted', async () => {
  const { platform } = await visit('/dashboard/settings/tax')
  await page.getByRole('switch', { name: 'Enable tax' }).click()
  await page.getByLabelText('Tax classes applied').click()
  await page.getByRole('option', { name: 'Supplementary duty (10%)' }).click()
  await page.getByRole('heading', { name: 'Tax configuration' }).click()
  await press('Save changes')
  await message('Tax settings saved')
  expect(await newOrderTax()).toBe(48)

  await press('Delete Supplementary duty')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await message('Tax rate deleted')
  expect(await newOrderTax()).toBe(24)

  // The page still holds that choice, and gets another one that a colleague deletes.
  await page.getByLabelText('Tax classes applied').click()
  await page.getByRole('option', { name: 'VAT (5%)' }).click()
  await page.getByRole('heading', { name: 'Tax configuration' }).click()
  await remove('/v1/tax/rates/1')
  await press('Save changes')
  const [shop] = platform.world.shops.values()
  await expect
    .poll(() => platform.requests.filter(({ call }) => call === 'PUT /v1/settings').at(1)?.body)
    .toMatchObject({ order_tax_rate_ids: [] })
  expect(settings(shop).order_tax_rate_ids).toEqual([])
})

test('a changed rate stands in the list, and another one becomes the default one', async () => {
  await visit('/dashboard/settings/tax')
  await press('Edit VAT')
  await page.getByLabelText('Name').fill('Sales tax')
  await press('Update tax rate')
  await expect.element(page.getByRole('button', { name: 'Edit Sales tax' })).toBeVisible()
  await press('Set default Supplementary duty')
  await message('"Supplementary duty" set as default')
  await expect.element(page.getByRole('button', { name: 'Set default Sales tax' })).toBeVisible()
})

test('a tax that is on, and yet on no order, is told', async () => {
  await visit('/dashboard/settings/tax', { before: () => remove('/v1/tax/rates/1') })
  await page.getByRole('switch', { name: 'Enable tax' }).click()
  await message('Orders are not taxed: no active rate below is the default.')
  await press('Set default Supplementary duty')
  await expect.element(page.getByText(/not taxed/)).not.toBeInTheDocument()
})
