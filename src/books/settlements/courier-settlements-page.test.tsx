/*
 * Settles all listed parcels in a real page and compares the sum named in the confirm question
 * with what the cashbook gained.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { Cashbook } from '@/data/books/cashbook'
import { get } from '@/lib/api'
import { sumMoney } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

/**
 * Asks the API rather than the page, so the check doesn't lean on figures the screen worked out.
 */
const inHand = async () => (await get<{ data: Cashbook }>('/v1/accounting/cashbook')).data.cards.total_balance

test('a payout of the courier is cash in hand for exactly what the question said', async () => {
  const { platform } = await visit('/dashboard/accounting/courier-cod')
  const before = await inHand()
  // "Settle all" takes its parcels from the read list, not from the table's search, so it must
  // outlast a search that finds nothing.
  await page.getByRole('searchbox').fill('nothing like this')
  await page.getByRole('button', { name: /^Settle all \d+$/ }).click()
  const question = page.getByRole('alertdialog')
  await expect.element(question).toHaveTextContent(/as a delivery expense/)
  // Kept now, because the dialog closes once the payout is booked.
  const text = question.element().textContent ?? ''
  await question.getByRole('button', { name: 'Confirm received' }).click()
  await expect.element(page.getByText(/^\d+ parcel\(s\) settled$/)).toBeVisible()
  // After minus before: 1,000 that became 1,450 must have been announced as 450.
  expect(text).toContain(`This books ${formatExactCurrency(sumMoney([await inHand(), -Number(before)]))} as cash`)
  await expect.element(page.getByRole('button', { name: /^Settle all/ })).not.toBeInTheDocument()
  // All parcels go in a single request.
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/delivery/settlements')).toHaveLength(1)
})
