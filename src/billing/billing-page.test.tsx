import type { Shop } from 'platform/core/world'
import { currentPlan } from 'platform/engines/billing/plans'
import { wallet } from 'platform/engines/billing/wallet'
import { zones } from 'platform/records/delivery'
import { addPayment } from 'platform/resources/billing'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'

const openTab = (name: string) => page.getByRole('tab', { name }).click()

const PLAN = { type: 'subscription', description: 'Growth', plan_id: 3, amount: 720 } as const

test('a plan is renewed from the wallet once, though the answer got lost and the checkout was closed', async () => {
  const { platform } = await visit('/dashboard/billing', {
    before: ({ world }) => {
      wallet([...world.shops.values()][0]).balance = 2000
    },
  })
  const [shop] = platform.world.shops.values()
  const before = Date.parse(currentPlan(shop)?.ends_at ?? '')
  const openCheckout = () => page.getByRole('tabpanel').getByRole('button', { name: 'Renew' }).click()
  const fromWallet = page.getByRole('button', { name: /^Pay from wallet/ })

  await openCheckout()
  await expect.element(fromWallet).toHaveTextContent('Balance ৳2,000.00 → ৳1,280.00 after')
  const letGo = platform.switches.hold({ on: 'POST /v1/billing/checkout/wallet' })
  platform.switches.drop({ on: 'POST /v1/billing/checkout/wallet', at: 'answered' })
  await fromWallet.click()
  await press('Close')
  await openTab('Payments')
  await openTab('Plans')
  await openCheckout()
  await expect.element(page.getByRole('button', { name: /^Pay online/ })).toBeDisabled()
  letGo()
  await message('Wallet payment failed. Please try again.')
  await expect.element(fromWallet).toHaveTextContent('Balance ৳1,280.00 → ৳560.00 after')
  await fromWallet.click()
  await message('Growth is active — paid from your wallet.')

  expect(Date.parse(currentPlan(shop)?.ends_at ?? '') - before).toBe(30 * 86_400_000)
  expect(wallet(shop).balance).toBe(1280)
})

test('a top-up leaves for the payment page, and nothing can be pressed until it has', async () => {
  const { loads } = await visit('/dashboard/billing')
  await press('Add funds')
  const amount = page.getByLabelText('Amount')
  const go = page.getByRole('button', { name: 'Continue to payment' })
  await amount.fill('5')
  await message('Minimum top-up is ৳10.00.')
  await expect.element(go).toBeDisabled()
  await press('৳500.00')
  await message('Roughly 1,000 more SMS, or put it toward your package.')
  await go.click()
  await expect.poll(() => loads.load).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('/payments/'))
  await expect.element(go).toBeDisabled()
})

test('a spending limit is set, shown and taken away', async () => {
  const { platform } = await visit('/dashboard/billing')
  await press('Set limit')
  await page.getByLabelText('Period').click()
  await page.getByRole('option', { name: 'Yearly' }).click()
  await expect.element(page.getByRole('button', { name: 'Save limit' })).toBeDisabled()
  await page.getByLabelText('Limit amount').fill('500')
  await press('Save limit')
  await message('Spending limit updated')
  await message('Used this year')
  await press('Edit')
  await page.getByLabelText('Period').click()
  await page.getByRole('option', { name: 'Unlimited' }).click()
  await press('Save limit')
  await message('No cap — the wallet can be debited up to its full balance.')
  expect(platform.requests.filter(({ call }) => call === 'PUT /v1/settings').map(({ body }) => body)).toEqual([
    { wallet_spending_limit_period: 'yearly', wallet_spending_limit_amount: 500 },
    { wallet_spending_limit_period: 'unlimited', wallet_spending_limit_amount: null },
  ])
})

test('whoever paid for another store finds it open, hears how it went, and sets up its delivery', async () => {
  const { platform, address } = await visit('/dashboard/billing?status=success&store_id=2', {
    before: ({ world }) => {
      const second = world.shops.get(2) as Shop
      for (const { id } of zones(second).all()) zones(second).remove(id)
      addPayment(second, PLAN, { confirmed_at: new Date(world.clock.now().getTime() + 60_000).toISOString() })
    },
  })
  await message('Payment received — waiting for the gateway to confirm it. This page updates automatically.')
  expect(address()).toBe('/dashboard/billing')
  expect(localStorage.getItem('store_id')).toBe('2')

  const goOn = page.getByRole('button', { name: 'Continue to Dashboard' })
  await expect.element(goOn).toBeDisabled()
  await press('Add a shipping zone')
  await page.getByLabelText('Zone name').fill('Sylhet')
  await press('Quick add')
  await page.getByRole('menuitem', { name: /^Sylhet/ }).click()
  await page.getByLabelText('Cost of Standard').fill('120')
  await press('Save zone')
  await message('Standard ৳120.00')

  platform.world.clock.advance(60_000)
  await expect.element(page.getByText('Payment successful! Your subscription is now active.')).toBeVisible()
  await goOn.click()
  await expect.poll(address).toBe('/dashboard')
})

test('whoever gave up paying for a new store can choose a plan again', async () => {
  await visit('/dashboard/billing?status=cancel&store_id=2', {
    before: ({ world }) => {
      const second = world.shops.get(2) as Shop
      for (const { id } of zones(second).all()) zones(second).remove(id)
    },
  })
  await message('Payment was cancelled.')
  await page.getByRole('button', { name: 'Subscribe' }).first().click()
  await expect.element(page.getByRole('dialog', { name: /^Subscribe to/ })).toBeVisible()
})

test('a payment for a store that is not the user’s own opens nothing and is not judged by another one', async () => {
  await visit('/dashboard/billing?wallet_status=success&store_id=2', { as: 'rafi.demo' })
  await expect.element(page.getByRole('heading', { name: 'Growth' })).toBeVisible()
  expect(localStorage.getItem('store_id')).toBe('1')
  expect(document.querySelector('[data-sonner-toast]')).toBeNull()
})

test('what could not be read says so, and never passes for no plan or an empty wallet', async () => {
  const refuse = (on: string) => ({ on: `GET /v1/billing/${on}`, status: 403, message: 'Not today.' })
  await visit('/dashboard/billing', {
    before: ({ switches }) => {
      switches.fail(refuse('checkout-options'))
      switches.fail(refuse('wallet'))
    },
  })
  await message('Your plan could not be loaded')
  await message('The plans could not be loaded')
  await message('Your wallet could not be loaded')
  await page.getByRole('button', { name: 'Try again' }).first().click()
  await message('18 days left')
})

test('an invoice prints by itself once it names the shop', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  await visit('/dashboard/billing')
  await openTab('Payments')
  await page.getByRole('button', { name: 'Download invoice' }).last().click()
  await expect.poll(() => print).toHaveBeenCalledOnce()
  const sheet = document.querySelector('#billing-invoice-print')
  expect(sheet?.textContent).toMatch(/INV-1.*Nishat Fashion House.*Growth \(Subscription\)৳720.00/)
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).first().click()
  await page.getByRole('button', { name: 'Invoice', exact: true }).last().click()
  await expect.element(page.getByRole('dialog', { name: 'Invoice INV-1' })).toBeVisible()
  expect(print).toHaveBeenCalledOnce()
})
