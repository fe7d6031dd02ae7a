import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { AccountingEntry } from '@/data/books/entries'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { List } from '@/data/query'
import { get, post } from '@/lib/api'

type Visited = Awaited<ReturnType<typeof visit>>

const sent = ({ platform }: Visited, call: string) =>
  platform.requests.filter((request) => request.call.startsWith(call)).map(({ body }) => body)

async function choose({ screen }: Visited, picker: string, option: string, position = 0) {
  await screen.getByRole('combobox', { name: picker }).nth(position).click()
  await screen.getByRole('option', { name: option }).click()
}

test('an expense is paid in part by two methods, owed to a new party, and corrected once its proof was approved', async () => {
  const page = await visit('/dashboard/accounting/expenses')
  const { screen, platform } = page
  await screen.getByRole('button', { name: 'Add Expense' }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Method' })).toHaveTextContent('Cash')
  await screen.getByLabelText('Amount (৳)').fill('6500')
  await expect.element(screen.getByText('Fully paid.')).toBeVisible()
  await screen.getByLabelText('Amount', { exact: true }).fill('2500')
  await screen.getByRole('button', { name: 'Split payment' }).click()
  await choose(page, 'Method', 'bKash Personal', 1)
  await screen.getByLabelText('Amount', { exact: true }).nth(1).fill('3000')
  await choose(page, 'Category', 'Marketing')
  await screen.getByRole('button', { name: 'Save expense' }).click()
  await expect.element(screen.getByText('Required — there’s a balance due')).toBeVisible()
  expect(sent(page, 'POST /v1/accounting/expenses')).toEqual([])

  await screen.getByRole('combobox', { name: 'Party' }).click()
  await screen.getByRole('option', { name: 'Create new party' }).click()
  await screen.getByLabelText('Name').fill('Rahman Printing')
  await screen.getByRole('button', { name: 'Save', exact: true }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Party' })).toHaveTextContent('Rahman Printing')

  platform.switches.drop({ on: 'POST /v1/accounting/expenses', at: 'answered' })
  await screen.getByRole('button', { name: 'Save expense' }).click()
  await expect.element(screen.getByText('Failed to record expense')).toBeVisible()
  await screen.getByRole('button', { name: 'Save expense' }).click()
  await expect.element(screen.getByText('Expense recorded')).toBeVisible()
  const [claim] = (await get<List<{ id: number }>>('/v1/accounting/manual-claims')).data
  await post(`/v1/accounting/manual-claims/${claim.id}/approve`)
  platform.world.clock.advance(7 * 86_400_000)

  await screen.getByPlaceholder('Search expenses…').fill('Rahman')
  await screen
    .getByRole('row', { name: /Rahman/ })
    .getByRole('button', { name: 'More actions' })
    .click()
  await screen.getByRole('menuitem', { name: 'Edit' }).click()
  await screen.getByLabelText('Amount (৳)').fill('5500')
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Expense updated')).toBeVisible()
  const { data } = await get<List<AccountingEntry>>('/v1/accounting/expenses?search=Rahman')
  expect(data).toMatchObject([
    {
      paid_on: '2026-03-11',
      total: '5500.00',
      paid: '5500.00',
      splits: [{ amount: '3000.00' }, { amount: '2500.00' }],
    },
  ])
})

test('an expense that is typed and saved before the payment methods have come is paid by the usual one', async () => {
  const letGo: (() => void)[] = []
  const { screen } = await visit('/dashboard/accounting/expenses', {
    before: ({ switches }) => letGo.push(switches.hold({ on: 'GET /v1/accounting/payment-methods', times: 9 })),
  })
  await screen.getByRole('button', { name: 'Add Expense' }).click()
  await screen.getByLabelText('Amount (৳)').fill('650')
  await screen.getByLabelText('Amount', { exact: true }).fill('650')
  await screen.getByRole('button', { name: 'Save expense' }).click()
  letGo[0]()
  await expect.element(screen.getByText('Expense recorded')).toBeVisible()
  const { data } = await get<List<AccountingEntry>>('/v1/accounting/expenses')
  expect(data[0].splits).toMatchObject([{ method_label: 'Cash', amount: '650.00' }])
})

test('until another page has come, the rows keep their own numbers, and none are exported for it', async () => {
  const { screen, platform } = await visit('/dashboard/accounting/income')
  const shown = screen.getByText(/^Showing/)
  await expect.element(shown).toHaveTextContent('Showing 1–20')
  const letGo = platform.switches.hold({ on: 'GET /v1/accounting/incomes' })
  await screen.getByRole('button', { name: 'Next page' }).click()
  await expect.element(screen.getByRole('button', { name: 'Page 2' })).toHaveAttribute('aria-current')
  await expect.element(shown).toHaveTextContent('Showing 1–20')
  await expect.element(screen.getByRole('button', { name: 'Export page' })).toBeDisabled()
  letGo()
  await expect.element(shown).toHaveTextContent('Showing 21–40')
  await expect.element(screen.getByRole('button', { name: 'Export page' })).toBeEnabled()
})

test('what a customer owed before the books began is entered as his due', async () => {
  const page = await visit('/dashboard/accounting/income')
  const { screen } = page
  await screen.getByRole('button', { name: 'Add Income' }).click()
  await screen.getByLabelText('Amount (৳)').fill('1250')
  await screen.getByLabelText('Amount', { exact: true }).fill('0')
  await choose(page, 'Party', 'Imran Chowdhury')
  await screen.getByRole('button', { name: 'Save income' }).click()
  await expect.element(screen.getByText('Income recorded')).toBeVisible()
  const { data } = await get<List<AccountingEntry>>('/v1/accounting/incomes')
  expect(data[0]).toMatchObject({ due: '1250.00', party: { name: 'Imran Chowdhury' } })
})

test('a due is paid in part, and never beyond', async () => {
  const page = await visit('/dashboard/accounting/expenses')
  const { screen } = page
  await screen.getByRole('button', { name: 'Record payment' }).first().click()
  await screen.getByLabelText('Amount', { exact: true }).fill('3000.01')
  await expect.element(screen.getByText('Splits cannot exceed 3000.00')).toBeVisible()
  await screen.getByRole('button', { name: 'Record payment' }).last().click()
  await expect.element(screen.getByText(/^Splits must sum to an amount between 0 and the due/)).toBeVisible()
  await screen.getByLabelText('Amount', { exact: true }).fill('1000')
  await choose(page, 'Method', 'Cash')
  await screen.getByRole('button', { name: 'Record payment' }).last().click()
  await expect.element(screen.getByText('Payment recorded')).toBeVisible()
  await expect.element(screen.getByText('৳2,000.00', { exact: true }).first()).toBeVisible()
})

test('a correction knows the payment that a colleague has recorded meanwhile, and counts once though its answer got lost', async () => {
  const { screen, platform } = await visit('/dashboard/accounting/income')
  await screen.getByPlaceholder('Search incomes…').fill('Tailoring')
  const row = screen.getByRole('row', { name: /Tailoring for Shapla/ })
  await expect.element(row).toBeVisible()
  const read = async () => (await get<List<AccountingEntry>>('/v1/accounting/incomes?search=Tailoring')).data[0]
  const { id, splits } = await read()
  await post(`/v1/accounting/incomes/${id}/payments`, {
    splits: [{ payment_method_id: splits[0].payment_method_id, amount: 1500 }],
  })
  await row.getByRole('button', { name: 'More actions' }).click()
  await screen.getByRole('menuitem', { name: 'Edit' }).click()
  await screen.getByLabelText('Note', { exact: true }).fill('Tailoring for a wedding')
  await screen.getByLabelText('Amount', { exact: true }).last().fill('1400')
  platform.switches.drop({ on: `PATCH /v1/accounting/incomes/${id}`, at: 'answered' })
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Failed to record income')).toBeVisible()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Income updated')).toBeVisible()
  expect(await read()).toMatchObject({ paid: '6400.00', due: '2100.00' })
})

test('only a payment that was changed waits for approval again, and meanwhile the entry stays as it was', async () => {
  const { screen } = await visit('/dashboard/accounting/income')
  const { data: methods } = await get<List<PaymentMethod>>('/v1/accounting/payment-methods')
  const idOf = (label: string) => methods.find((one) => one.label === label)?.id
  const splits = [
    { payment_method_id: idOf('Cash on delivery'), amount: 300 },
    { payment_method_id: idOf('City Bank'), amount: 500 },
  ]
  await post('/v1/accounting/incomes', { total: 800, note: 'Stall at the fair', splits })
  const [claim] = (await get<List<{ id: number }>>('/v1/accounting/manual-claims')).data
  await post(`/v1/accounting/manual-claims/${claim.id}/approve`)

  await screen.getByPlaceholder('Search incomes…').fill('fair')
  await screen.getByRole('button', { name: 'More actions for Stall at the fair' }).click()
  await screen.getByRole('menuitem', { name: 'Edit' }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Method' }).first()).toHaveTextContent('Cash on delivery')
  const warning = screen.getByText(/^Held for staff verification/)
  await expect.element(warning).not.toBeInTheDocument()
  await screen.getByLabelText('Amount (৳)').fill('750')
  await screen.getByLabelText('Amount', { exact: true }).last().fill('450')
  await expect.element(warning).toBeVisible()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Correction saved. It counts once its payment is approved.')).toBeVisible()

  const row = screen.getByRole('row', { name: /Stall at the fair/ })
  await expect.element(row.getByRole('link', { name: 'A payment awaits approval' })).toBeVisible()
  await expect.element(row).toHaveTextContent('৳800.00')
  await expect.element(row.getByRole('button', { name: 'Record payment' })).not.toBeInTheDocument()
})

test('what comes down stays paid as it was, and beside a payment that waits only the rest is asked for', async () => {
  const page = await visit('/dashboard/accounting/income')
  const { screen } = page
  const { data: methods } = await get<List<PaymentMethod>>('/v1/accounting/payment-methods')
  const payment_method_id = methods.find(({ type }) => type === 'cod')?.id
  await post('/v1/accounting/incomes', {
    total: 650,
    note: 'Stall at the fair',
    splits: [{ payment_method_id, amount: 650 }],
  })
  await screen.getByPlaceholder('Search incomes…').fill('fair')
  await screen.getByRole('button', { name: 'More actions for Stall at the fair' }).click()
  await screen.getByRole('menuitem', { name: 'Edit' }).click()
  await screen.getByLabelText('Amount (৳)').fill('560')
  await screen.getByRole('button', { name: 'Paid in full' }).click()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Income updated')).toBeVisible()
  const { data } = await get<List<AccountingEntry>>('/v1/accounting/incomes?search=fair')
  expect(data[0]).toMatchObject({ paid: '560.00', splits: [{ payment_method_id, amount: '560.00' }] })

  await screen.getByPlaceholder('Search incomes…').fill('ORD-10486')
  const row = screen.getByRole('row', { name: /ORD-10486/ })
  await row.getByRole('button', { name: 'Record payment' }).click()
  await expect.element(screen.getByText('Enter only what is not part of it.')).toBeVisible()
  await expect.element(screen.getByLabelText('Amount', { exact: true })).toHaveValue('')
})
