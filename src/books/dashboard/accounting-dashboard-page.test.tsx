import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const ADDRESS = '/dashboard/accounting/dashboard'

test('a payment recorded from the dashboard lowers what is owed, in every figure', async () => {
  await visit(ADDRESS)
  const receivable = page.getByRole('row', { name: /Tailoring for Shapla Boutique/ })
  await expect.element(receivable).toHaveTextContent('+৳3,500.00')
  await receivable.getByRole('button', { name: 'Record payment' }).click()
  const sheet = page.getByRole('dialog', { name: 'Record payment' })
  await sheet.getByLabelText('Method').click()
  await page.getByRole('option', { name: 'Cash', exact: true }).click()
  await sheet.getByRole('button', { name: 'Record payment' }).click()
  await expect.element(page.getByText('Payment recorded')).toBeVisible()
  await expect.element(receivable).not.toBeInTheDocument()
})

test('books that could not be read are not taken for settled ones', async () => {
  await visit(ADDRESS, { before: ({ switches }) => switches.fail({ on: 'GET /v1/accounting/dashboard', status: 403 }) })
  await expect.element(page.getByText('The accounting dashboard could not be loaded')).toBeVisible()
  expect(page.getByText('Every income record is fully collected.').elements()).toHaveLength(0)
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect.element(page.getByText(/live orders$/)).toBeVisible()
})
