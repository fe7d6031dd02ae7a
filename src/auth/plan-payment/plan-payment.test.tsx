/*
 * Opens the public payment and receipt pages through signed links and checks them against a
 * simulated platform. A link is made from a shop of that platform, so most tests visit a plain
 * address first and follow the link from inside it. Outcomes are read from the screen, from the
 * requests the platform recorded, and from the mock that stands for a full page load.
 */
import type { Shop } from 'platform/core/world'
import { planPayLink, receiptLink } from 'platform/resources/billing'
import { visit } from 'tests/visit'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/lib/navigation'

/** Opens an address that only the platform can sign. */
async function open(sign: (shop: Shop) => string, options: Parameters<typeof visit>[1] = { as: null }) {
  const page = await visit('/impersonate', options)
  navigate(sign([...page.platform.world.shops.values()][0]))
  return page
}

test('a plan is paid by its link, and whoever was signed in is not any more', async () => {
  // Empty options replace the signed-out default, so this visit starts with a session. Without
  // one, the two null checks below would prove nothing.
  const { screen, loads } = await open((shop) => planPayLink(shop, 3), {})
  await expect.element(screen.getByText('20% off')).toBeVisible()
  await expect.element(screen.getByText('৳900.00')).toBeVisible()
  expect(localStorage.getItem('auth_token')).toBeNull()
  expect(localStorage.getItem('store_id')).toBeNull()
  // The discount is worked into the button: 900.00 less 20% is 900 × 0.8 = 720.00.
  await screen.getByRole('button', { name: 'Pay ৳720.00' }).click()
  await expect.poll(() => loads.load).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('/payments/'))
})

test('a payment that does not start can be tried again, and one already made says so', async () => {
  const { screen, platform, loads } = await open((shop) => planPayLink(shop, 5))
  const pay = screen.getByRole('button', { name: 'Pay ৳24,000.00' })
  await expect.element(pay).toBeVisible()
  // The path ends in shop 1 and plan 5. The drop hits the first attempt, and the second press goes
  // through without the switch being touched again.
  platform.switches.drop({ on: 'POST /v1/public/subscription-pay-link/1/5' })
  await pay.click()
  await expect
    .element(screen.getByText('Could not start the payment. Nothing was charged. Please try again.'))
    .toBeVisible()
  await expect.element(screen.getByText(/It may have been done/)).not.toBeInTheDocument()
  await pay.click()
  await expect.poll(() => loads.load).toHaveBeenCalledOnce()
  const paymentPage = vi.mocked(loads.load).mock.calls[0][0]
  // Settles the payment at the platform while the tab still shows its old Pay button, as when the
  // payer finished elsewhere.
  await platform.fetch(new Request(`${paymentPage}?result=success`, { method: 'POST' }))
  // Whoever comes back to the tab is not asked for the money again: the link is read once.
  window.dispatchEvent(new Event('visibilitychange'))
  await pay.click()
  await expect.element(screen.getByText('The package is active. Sign in to start using it.')).toBeVisible()
  expect(platform.requests.filter(({ call }) => call.startsWith('GET /v1/public/subscription-pay-link'))).toHaveLength(
    1,
  )
})

const NOT_VALID = 'This payment link is not valid or has expired. Please ask Marquelo for a new one.'

// The first two spoil the signature, by cutting it off or by changing plan 3 to 2 beneath it. The
// third is signed properly but names a plan that is not there, so it gets a reason of its own.
test.each([
  ['without its signature', (shop: Shop) => planPayLink(shop, 3).replace(/&signature.*/, ''), NOT_VALID],
  ['with another plan', (shop: Shop) => planPayLink(shop, 3).replace('plan=3', 'plan=2'), NOT_VALID],
  ['for a plan that is gone', (shop: Shop) => planPayLink(shop, 99), 'This package is no longer offered.'],
])('a link %s is refused', async (_, sign, reason) => {
  const { screen } = await open(sign)
  await expect.element(screen.getByRole('alert')).toHaveTextContent(`Link unavailable${reason}`)
})

test.each([
  [1, 'Payment received', 'Growth is now active on Nishat Fashion House.'],
  [3, 'Payment was not completed', 'Nothing was charged.'],
  [4, 'Payment not confirmed yet', 'no need to pay again'],
])('the receipt of payment %i says: %s', async (payment, title, text) => {
  const { screen } = await open((shop) => receiptLink(shop, payment))
  await expect.element(screen.getByRole('heading', { name: title })).toBeVisible()
  await expect.element(screen.getByText(text)).toBeVisible()
})

test('a receipt link without all its parts is unavailable at once', async () => {
  // `expires` is missing, so the link is refused before any request is made.
  const { screen, platform } = await visit('/pay/subscription/done?payment=1&signature=x', { as: null })
  await expect.element(screen.getByRole('heading', { name: 'Receipt unavailable' })).toBeVisible()
  expect(platform.requests).toEqual([])
})

test.each([
  ['signing up', () => '/register'],
  ['paying a plan', (shop: Shop) => planPayLink(shop, 3)],
  ['the receipt', (shop: Shop) => receiptLink(shop, 1)],
])('%s fits a small phone with enlarged text', async (_, sign) => {
  const { screen } = await open(sign, { as: null, phone: true })
  const { documentElement: root } = document
  await page.viewport(360, 780)
  root.style.fontSize = '24px'
  // Registered before the assertions, so the enlarged text does not leak into later tests when one
  // of them fails.
  onTestFinished(() => void root.style.removeProperty('font-size'))
  await expect.element(screen.getByRole('link', { name: /Download Android App/ })).toBeVisible()
  // Each page is awaited by something of its own, since measuring during loading would measure the
  // wrong content.
  await expect
    .element(screen.getByRole('button', { name: /^(Continue|Pay )/ }).or(screen.getByText('Amount paid')))
    .toBeVisible()
  expect(root.scrollWidth).toBe(360)
})
