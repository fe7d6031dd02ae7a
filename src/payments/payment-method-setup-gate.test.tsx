import { paymentMethods } from 'platform/records/payment-methods'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

test('an account set up inside an expense is chosen there, and the expense waits', async () => {
  const { screen, platform } = await visit('/dashboard/accounting/expenses', {
    before: ({ world }) => {
      for (const method of paymentMethods([...world.shops.values()][0]).all()) method.context_income = false
    },
  })
  await screen.getByRole('button', { name: 'Add Expense' }).click()
  await screen.getByRole('button', { name: 'Quick setup' }).click()
  await screen.getByLabelText('Bank / provider name').fill('Eastern Bank')
  await screen.getByLabelText('Account holder name').fill('Nusrat Jahan')
  await screen.getByLabelText('Account number').fill('1041')
  await screen.getByRole('button', { name: 'Add', exact: true }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Method' })).toHaveTextContent('Eastern Bank')
  // The expense is in reach again.
  await screen.getByRole('button', { name: 'Split payment' }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Method' }).nth(1)).toBeVisible()
  expect(platform.requests.filter(({ call }) => call.startsWith('POST'))).toEqual([
    { call: 'POST /v1/accounting/payment-methods', body: expect.objectContaining({ label: 'Eastern Bank' }) },
  ])
})
