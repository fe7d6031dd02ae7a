import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/lib/navigation'

const reports = (calls: { call: string }[]) =>
  calls.flatMap(({ call }) => call.match(/\/v1\/reports\/(inventory-\S+|sales-\S+)/)?.[1] ?? [])

test('a report sends only the filters that were changed, and the next one starts without them', async () => {
  const { platform } = await visit('/dashboard/reports/view?slug=inventory-stock-summary')
  await press('Filter')
  await page.getByLabelText('Warehouse').click()
  await page.getByRole('option', { name: 'Mirpur depot' }).click()
  await press('Done')
  await expect.element(page.getByRole('button', { name: 'Filter (Filters)' })).toBeVisible()
  navigate('/dashboard/reports/view?slug=inventory-low-stock')
  await expect.element(page.getByRole('heading', { name: 'Low stock' })).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Filter', exact: true })).toBeVisible()
  expect(reports(platform.requests)).toEqual([
    'inventory-stock-summary',
    expect.stringMatching(/^inventory-stock-summary\?warehouse_id=\d+$/),
    'inventory-low-stock',
  ])
})

test('a report that could not be read says so, and shows no zeros', async () => {
  await visit('/dashboard/reports/view?slug=sales-trends', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/reports/sales-trends', status: 403 }),
  })
  await expect.element(page.getByText('Sales over time could not be loaded')).toBeVisible()
  await expect.element(page.getByText('—').first()).toBeVisible()
  await expect.element(page.getByText(/^(0|৳0.00)$/)).not.toBeInTheDocument()
  await press('Try again')
  await expect.element(page.getByRole('row').nth(1)).toBeVisible()
})

test('a report that is not in the catalogue is not asked for', async () => {
  const { platform } = await visit('/dashboard/reports/view?slug=sales-by-moon')
  await expect.element(page.getByRole('heading', { name: 'Report not found' }).first()).toBeVisible()
  expect(reports(platform.requests)).toEqual([])
})
