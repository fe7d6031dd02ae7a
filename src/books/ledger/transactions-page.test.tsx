/*
 * Drives the ledger page in a browser against a simulated platform that remembers its requests.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('a search begins again at the first page, and each posting shows how it was booked', async () => {
  const { platform } = await visit('/dashboard/accounting/transactions')
  await page.getByRole('button', { name: 'Page 2', exact: true }).click()
  await expect.element(page.getByText('Showing 26–50 of')).toBeVisible()
  await page.getByRole('searchbox').fill('PO-3')
  // The expected call has no page in it, so the search has dropped page 2.
  await expect
    .poll(() => platform.requests.map(({ call }) => call))
    .toContain('GET /v1/accounting/transactions?search=PO-3')
  const receipt = page.getByRole('row', { name: /Inventory receipt/ }).first()
  // Debit, credit and reference in the order of the columns, both sides with the same sum.
  await expect.element(receipt).toHaveTextContent(/Inventory৳10,280\.00Accounts Payable৳10,280\.00PO-3/)
  await receipt.getByRole('button', { name: 'View ledger detail' }).click()
  await expect.element(page.getByText('Cr ৳10,280.00')).toBeVisible()
})
