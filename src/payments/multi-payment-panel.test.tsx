import { QueryClientProvider } from '@tanstack/react-query'
import { createPlatform, type Platform } from 'platform/platform'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import type { PaymentContext } from '@/data/payments/payment-methods'
import { createQueryClient } from '@/lib/query-client'
import { beginSession } from '@/lib/session'
import { MultiPaymentPanel } from './multi-payment-panel'
import { BLANK_LINE, type PaymentLine } from './payment-lines'

afterEach(() => void vi.restoreAllMocks())

interface PageProps {
  context: PaymentContext
  onReport: (lines: PaymentLine[]) => void
}

function Page({ context, onReport }: PageProps) {
  const [lines, setLines] = useState<PaymentLine[]>([])
  const report = (next: PaymentLine[]) => {
    setLines(next)
    onReport(next)
  }
  return <MultiPaymentPanel value={lines} onChange={report} total="150000" context={context} />
}

async function open({ context = 'expense' as PaymentContext, store = 1, before = (_: Platform) => {} } = {}) {
  const platform = createPlatform()
  const owner = platform.world.users.all()[0]
  beginSession(platform.world.signIn(owner), platform.world.shopsOf(owner)[store - 1].id)
  vi.spyOn(window, 'fetch').mockImplementation((input, init) => platform.fetch(new Request(input, init)))
  before(platform)
  const onReport = vi.fn()
  const screen = await render(
    <QueryClientProvider client={createQueryClient()}>
      <Page {...{ context, onReport }} />
    </QueryClientProvider>,
  )
  const choose = async (name: string) => {
    await screen.getByRole('combobox', { name: 'Method' }).first().click()
    await screen.getByRole('option', { name }).click()
  }
  return { screen, onReport, choose, lines: () => onReport.mock.lastCall?.[0] }
}

test('an amount is paid in two parts, exact to the last digit', async () => {
  const { screen, lines, choose } = await open()
  await expect.element(screen.getByText('Balance due')).toBeVisible()
  await choose('Cash')
  await screen.getByLabelText('Amount').fill('149000')
  await screen.getByRole('button', { name: 'Split payment' }).click()
  await screen.getByLabelText('Amount').nth(1).fill('1000.01')
  await expect.element(screen.getByText('Change')).toBeVisible()
  await expect.element(screen.getByText('৳150,000.01')).toBeVisible()
  expect(lines()).toEqual([
    { ...BLANK_LINE, payment_method_id: expect.stringMatching(/^\d+$/), amount: '149000.00' },
    { ...BLANK_LINE, amount: '1000.01' },
  ])
})

test('a line that was only passed through is not reported, and the last one is emptied, not removed', async () => {
  const { screen, onReport, lines } = await open()
  await screen.getByLabelText('Amount').click()
  await userEvent.tab()
  expect(onReport).not.toHaveBeenCalled()
  await screen.getByLabelText('Reference').fill('Cheque 88213')
  await screen.getByRole('button', { name: 'Remove payment line' }).click()
  expect(lines()).toEqual([BLANK_LINE])
})

test('a manual method asks for proof, which outlasts a change of mind', async () => {
  const { screen, lines, choose } = await open()
  await choose('City Bank')
  await screen.getByLabelText('Transaction ID (optional)').fill('9GH2K')
  await choose('Cash')
  await expect.element(screen.getByLabelText('Transaction ID (optional)')).not.toBeInTheDocument()
  await screen.getByRole('button', { name: 'Clear selection' }).click()
  expect(lines()).toEqual([{ ...BLANK_LINE, transaction_ref: '9GH2K' }])
})

test('methods that could not be read are not taken for none', async () => {
  const { screen } = await open({
    before: ({ switches }) => switches.fail({ on: 'GET /v1/accounting/payment-methods', status: 403 }),
  })
  await expect.element(screen.getByText('Payment methods could not be loaded')).toBeVisible()
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByRole('combobox', { name: 'Method' })).toBeVisible()
})

test('a shop without a method for the place is led to the settings', async () => {
  const { screen } = await open({ store: 2, context: 'payment_link' })
  await expect
    .element(screen.getByRole('link', { name: 'Payment settings' }))
    .toHaveAttribute('href', '/dashboard/settings/payments')
})
