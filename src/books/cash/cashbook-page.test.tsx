import { visit } from 'tests/visit'
import { expect, onTestFinished, test } from 'vitest'
import type { Cashbook } from '@/data/books/cashbook'
import type { AccountingEntry } from '@/data/books/entries'
import type { List, One } from '@/data/query'
import { get } from '@/lib/api'
import { hearTime } from '@/lib/clock'
import { toNumber } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

const PATH = '/dashboard/accounting/cashbook'

test('the day is closed with 50 taka missing, and never without a count', async () => {
  const { screen, platform } = await visit('/dashboard/accounting')
  const { cards } = (await get<One<Cashbook>>('/v1/accounting/cashbook')).data
  const closing = toNumber(cards.closing_balance)
  await screen.getByRole('button', { name: "Close today's books" }).click()
  const counted = screen.getByLabelText('Counted amount (৳)')
  await expect.element(screen.getByText('Matches the computed closing balance exactly.')).toBeVisible()
  await counted.fill('')
  await expect.element(screen.getByRole('button', { name: 'Close books' })).toBeDisabled()
  await counted.fill(String(closing - 50))
  await screen.getByRole('button', { name: 'Close books' }).click()
  await expect.element(screen.getByText("Today's books are closed").first()).toBeVisible()
  await expect
    .element(screen.getByRole('status').filter({ hasText: `Counted ${formatExactCurrency(closing - 50)}` }))
    .toHaveTextContent(`৳50.00 less than the computed closing balance (${formatExactCurrency(closing)})`)
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/accounting/daily-close')).toHaveLength(1)

  // Tomorrow begins with what the books say.
  const advice = screen.getByText('Write ৳50.00 down as Cash out, or it shows again tomorrow.')
  await advice.getByRole('button').click()
  await screen.getByRole('button', { name: 'Save expense' }).click()
  await expect.element(advice).not.toBeInTheDocument()
  const { cards: now } = (await get<One<Cashbook>>('/v1/accounting/cashbook')).data
  expect(toNumber(now.closing_balance)).toBe(closing - 50)
  const written = await get<List<AccountingEntry>>('/v1/accounting/expenses?search=cash count')
  expect(written.data).toMatchObject([{ total: '50.00' }])
})

/** By what an answer tells, as on a device whose clock is wrong. */
function passTime(hours: number) {
  const tell = (time: number) => hearTime(new Headers({ Date: new Date(time).toUTCString() }))
  tell(Date.now() + hours * 3_600_000)
  onTestFinished(() => tell(Date.now()))
}

test('whoever counts over midnight is told which day that closes', async () => {
  const { screen, platform } = await visit(PATH)
  await screen.getByRole('button', { name: "Close today's books" }).click()
  const sheet = screen.getByRole('dialog')
  await expect.element(sheet).toHaveAccessibleName('Close the books of 11 Mar 2026')
  passTime(10)
  await screen.getByRole('button', { name: 'Close books' }).click()
  await expect.element(sheet.getByText('It is past midnight')).toBeVisible()
  await expect.element(sheet).toHaveAccessibleName('Close the books of 12 Mar 2026')
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/accounting/daily-close')).toEqual([])
})

test('an entry that is corrected from one of its payments keeps its day and its other payments', async () => {
  const { screen } = await visit(PATH)
  const read = async () => (await get<List<AccountingEntry>>('/v1/accounting/incomes?search=Gift')).data[0]
  const before = await read()
  await screen.getByRole('tab', { name: 'Cash Flow' }).click()
  await screen.getByPlaceholder('Search notes/reference…').fill('Tailoring')
  const rows = screen.getByRole('row', { name: /Tailoring/ })
  await rows.first().getByRole('button', { name: 'Edit entry' }).click()
  await screen.getByLabelText('Note', { exact: true }).fill('Tailoring for a wedding')
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Income updated')).toBeVisible()
  expect(await read()).toEqual(before)
  const [after] = (await get<List<AccountingEntry>>('/v1/accounting/incomes?search=wedding')).data
  expect(after).toMatchObject({ received_on: '2025-12-26', total: '8500.00', paid: '5000.00', due: '3500.00' })
})

test('balances that can’t be read are not zero', async () => {
  const { screen } = await visit(PATH, {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/accounting/cashbook', status: 429 }),
  })
  await expect.element(screen.getByText('The balances could not be loaded')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: "Close today's books" })).toBeDisabled()
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByText('Money in hand', { exact: true })).toBeVisible()
  await expect.element(screen.getByRole('button', { name: "Close today's books" })).toBeEnabled()
})

test('whoever may not see the books is told so once', async () => {
  const { screen } = await visit(PATH, { as: 'rafi.demo' })
  await expect.element(screen.getByText('The cash book could not be loaded')).toBeVisible()
  await expect.element(screen.getByText('You do not have permission to do this.')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Cash in' })).not.toBeInTheDocument()
})
