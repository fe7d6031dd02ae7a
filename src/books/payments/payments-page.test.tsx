/*
 * Drives the payments page in a browser against a simulated platform that logs requests and can
 * drop answers. The tests record payments, judge claims and settle a link through the visible
 * controls, then check the screen and, for the most part, the requests sent. Much of this concerns
 * lost answers and repeated presses: a payment must count once in its sheet, and a verdict must
 * hold though no answer comes.
 */
import { pendingClaims } from 'platform/records/claims'
import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { toast } from '@/lib/toast'

const ADDRESS = '/dashboard/accounting/payments'
const press = (name: string | RegExp) => page.getByRole('button', { name }).click()

test('a payment is recorded against what is due, never beyond it, and then listed', async () => {
  const { platform } = await visit(ADDRESS)
  await press('Record payment')
  const sheet = page.getByRole('dialog', { name: 'Record payment' })
  await sheet.getByLabelText('Income').click()
  await page.getByPlaceholder('Search…', { exact: true }).last().fill('shapla 3,500')
  await page.getByRole('option', { name: /^#\d+ · Shapla Boutique · ৳3,500\.00 due$/ }).click()
  await sheet.getByLabelText('Method').click()
  await page.getByRole('option', { name: 'Cash', exact: true }).click()
  // One hundred more than the 3,500 due, so the form has to refuse it.
  await sheet.getByLabelText('Amount').last().fill('3600')
  await sheet.getByRole('button', { name: 'Record payment' }).click()
  await message('Splits must sum to an amount between 0 and the due (৳3,500.00)')
  await sheet.getByLabelText('Amount').last().fill('1500')
  await sheet.getByRole('button', { name: 'Record payment' }).click()
  await message('Payment recorded')
  await expect.element(page.getByRole('row', { name: /Shapla Boutique.*\+৳1,500\.00/ })).toBeVisible()
  // Exactly one request shows that the refused 3,600 was never sent.
  expect(platform.requests.filter(({ call }) => /^POST .*\/payments$/.test(call))).toHaveLength(1)
})

test('a payment whose answer got lost counts once in its sheet, and anew when that opens again', async () => {
  const { platform } = await visit(ADDRESS)
  const sheet = page.getByRole('dialog', { name: 'Record payment' })
  const record = () => sheet.getByRole('button', { name: 'Record payment' }).click()
  /** Answers the income's id. */
  const choose = async (due: string) => {
    await press('Record payment')
    await sheet.getByLabelText('Income').click()
    await page.getByPlaceholder('Search…', { exact: true }).last().fill(`shapla ${due}`)
    const income = page.getByRole('option', { name: `Shapla Boutique · ৳${due}.00 due` })
    // element() below reads the page at once and does not wait, so the option must be there first.
    await expect.element(income).toBeVisible()
    // The first digits in the option's text are the income's id, as in "#12 · Shapla Boutique".
    const [id] = /\d+/.exec(income.element().textContent) ?? []
    await income.click()
    return id
  }
  // Records a payment that the platform carries out but whose answer is dropped, so the sheet sees
  // a failure.
  const losePayment = async (due: string, amount: string) => {
    // The last one's message would pass for this one's.
    toast.dismiss()
    await expect.element(page.getByText('Failed to record payment')).not.toBeInTheDocument()
    const id = await choose(due)
    await sheet.getByLabelText('Method').click()
    await page.getByRole('option', { name: 'Cash', exact: true }).click()
    await sheet.getByLabelText('Amount').last().fill(amount)
    // Set before the press, as the drop must be waiting when the request arrives. It names the
    // income by its id, which is why choose answers one.
    platform.switches.drop({ on: `POST /v1/accounting/incomes/${id}/payments`, at: 'answered' })
    await record()
    await message('Failed to record payment')
  }
  const close = async () => {
    await sheet.getByRole('button', { name: 'Close' }).click()
    await expect.element(sheet).not.toBeInTheDocument()
  }
  // By now less is due than is paid again.
  await losePayment('3,500', '2000')
  // Repeats the 2,000 in the same sheet though only 1,500 is left. It must pass as the same
  // payment, so the sheet closes instead of complaining about the due.
  await record()
  await expect.element(sheet).not.toBeInTheDocument()

  // Finding 1,500 due proves that the 2,000 counted once. The two payments of 500 come from
  // separate openings and both count, taking the due from 1,500 to 1,000 and then to 500.
  await losePayment('1,500', '500')
  await close()
  await losePayment('1,000', '500')
  await close()
  await choose('500')
})

test('a bank claim is rejected with a reason, and another one approved, though no answer comes', async () => {
  const { platform } = await visit('/dashboard/accounting/manual-claims')
  const [shop] = platform.world.shops.values()
  // Both verdicts are dropped for every pending claim, so the test need not know which claim's
  // card it presses.
  for (const { id } of pendingClaims(shop)) {
    for (const verdict of ['approve', 'reject']) {
      platform.switches.drop({ on: `POST /v1/accounting/manual-claims/${id}/${verdict}`, at: 'answered' })
    }
  }
  await page.getByRole('button', { name: 'Reject' }).last().click()
  await page.getByLabelText('Reason (optional)').fill('  Not on our statement ')
  await press('Reject claim')
  await message('Claim rejected')
  // The spaces typed around the reason are gone.
  expect(platform.requests.find(({ call }) => call.endsWith('/reject'))?.body).toEqual({ note: 'Not on our statement' })
  await page.getByRole('tab', { name: 'Rejected' }).click()
  await message('"Not on our statement"')
  await page.getByRole('tab', { name: 'Pending' }).click()
  await page.getByRole('button', { name: 'Approve' }).last().click()
  await message('Claim approved — the payment has been posted.')
  // The badge has followed both verdicts, with one claim still waiting.
  await expect.element(page.getByRole('tab', { name: 'Approvals 1' })).toBeVisible()
})

test('quick presses on "Approve" approve one claim, though the next one slides under the pointer', async () => {
  const { platform } = await visit('/dashboard/accounting/manual-claims')
  const approve = page.getByRole('button', { name: 'Approve' })
  await expect.element(approve.nth(1)).toBeVisible()
  // Measured once, so that later presses hit the same spot even after the list has moved.
  const { x, y } = approve.first().element().getBoundingClientRect()
  for (let presses = 0; presses < 3; presses++) {
    // Clicks whatever lies at that spot, as a pointer at rest would; a disabled button ignores
    // click().
    document
      .elementFromPoint(x + 5, y + 5)
      ?.closest('button')
      ?.click()
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  expect(platform.requests.filter(({ call }) => call.endsWith('/approve'))).toHaveLength(1)
  // Then the next one may be approved.
  await approve.first().click()
  // The request may leave a moment after the click, hence the poll.
  await expect.poll(() => platform.requests.filter(({ call }) => call.endsWith('/approve'))).toHaveLength(2)
})

test('a link is marked as paid by hand, and offers nothing more', async () => {
  const { platform } = await visit('/dashboard/accounting/payment-links')
  await press('More actions for ORD-10482')
  await page.getByRole('menuitem', { name: 'Mark as paid' }).click()
  await page.getByLabelText('Reference (optional)').fill('BK7X')
  await page.getByRole('dialog').getByRole('button', { name: 'Mark as paid' }).click()
  await message('Marked as paid')
  const sent = platform.requests.find(({ call }) => call.endsWith('/mark-paid'))
  // The untouched date is sent as null, not as blank text.
  expect(sent?.body).toMatchObject({ reference: 'BK7X', paid_on: null })
  await expect.element(page.getByRole('row', { name: /ORD-10482.*Paid/ })).toBeVisible()
  // A paid link is no longer open, so its row loses the menu.
  await expect.element(page.getByRole('button', { name: 'More actions for ORD-10482' })).not.toBeInTheDocument()
})
