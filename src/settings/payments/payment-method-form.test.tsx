/*
 * Tests how the form treats a gateway's saved credentials, against a simulated platform. Each test
 * starts with openGateway, which seeds four known credentials, mounts a small host with a
 * Configure button and opens the sheet. From there the tests look at three things: the fields on
 * the page, the record and requests held by the platform, and the mutation cache of the client
 * that openGateway returns.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import type { Platform } from 'platform/platform'
import { paymentMethods } from 'platform/records/payment-methods'
import { useState } from 'react'
import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { type PaymentMethod, usePaymentMethods } from '@/data/payments/payment-methods'
import PaymentMethodForm from './payment-method-form'

const SECRETS = { app_key: 'key-1', app_secret: 'secret-1', username: 'shop', password: 'pass-1' }

/**
 * Keeps the open state that the sheet needs from a parent. The button is disabled until bKash is
 * found in the list, so a press can't open the sheet without its method, which would make it a
 * form for a new gateway.
 */
function Gateway() {
  const [open, setOpen] = useState(false)
  const method = usePaymentMethods(undefined, true).data?.data.find(({ label }) => label === 'bKash')
  return (
    <>
      <button type="button" disabled={!method} onClick={() => setOpen(true)}>
        Configure
      </button>
      <PaymentMethodForm open={open} onOpenChange={setOpen} type="gateway" method={method} />
    </>
  )
}

/** The sheet alone, in a shop that is no demo. */
async function openGateway() {
  const { platform } = await visit('/dashboard/settings/payments', {
    before: (platform) => {
      for (const shop of platform.world.shops.values()) shop.isDemo = false
      Object.assign(stored(platform), { credentials: { ...SECRETS } })
    },
  })
  // A client made here rather than the page's own, so that the tests can count the mutations of
  // this sheet alone.
  const cache = new QueryClient()
  await render(
    <QueryClientProvider client={cache}>
      <Gateway />
    </QueryClientProvider>,
  )
  await press('Configure')
  return { platform, cache }
}

/**
 * Looks the record up afresh at each call, so the tests see what a save has changed. Seeding
 * writes onto the object that this returns.
 */
function stored({ world }: Platform) {
  const method = paymentMethods([...world.shops.values()][0]).first(({ label }) => label === 'bKash')
  return method as PaymentMethod & { credentials: Record<string, string> }
}

/**
 * Body of the latest PATCH, or undefined if none was sent.
 */
const sent = ({ requests }: Platform) => requests.findLast(({ call }) => call.startsWith('PATCH'))?.body

test('a gateway is changed without its secrets, which only show when they are asked for', async () => {
  const { platform, cache } = await openGateway()
  await page.getByRole('switch', { name: 'Sandbox mode' }).click()
  await page.getByLabelText('Username').fill('new-shop')
  // Typed in and emptied again: a secret left blank has to count as unchanged, not as erased.
  await page.getByLabelText('App Key').fill('x')
  await page.getByLabelText('App Key').fill('')
  await press('Save changes')
  await expect.element(page.getByText('Payment method updated')).toBeVisible()
  expect(sent(platform)).toMatchObject({
    config: { gateway_slug: 'bkash', sandbox: false, credentials: { username: 'new-shop' } },
  })
  // The check above lets extra keys pass, so this exact one is what proves that app_key is still
  // key-1 after its field was emptied.
  expect(stored(platform).credentials).toEqual({ ...SECRETS, username: 'new-shop' })

  await press('Configure')
  await expect.element(page.getByLabelText('App Secret')).toHaveValue('')
  await press('Reveal saved credentials')
  await expect.element(page.getByLabelText('App Secret')).toHaveValue('secret-1')
  await press('Cancel')
  await expect.element(page.getByLabelText('App Secret')).not.toBeInTheDocument()
  // The answer to a reveal would stay readable in the state of its mutation. Closing the sheet has
  // to leave no mutation in the cache at all, and the poll gives that time to happen.
  await expect
    .poll(() =>
      JSON.stringify(
        cache
          .getMutationCache()
          .getAll()
          .map(({ state }) => state),
      ),
    )
    .toBe('[]')
  await press('Configure')
  await expect.element(page.getByLabelText('App Secret')).toHaveValue('')
})

test('a reveal that answers after the sheet was closed shows nothing in the next one', async () => {
  const { platform, cache } = await openGateway()
  // Holds back the answer to the reveal until letGo is called, so that the sheet can be closed and
  // opened again in between.
  const letGo = platform.switches.hold({
    on: `POST /v1/accounting/payment-methods/${stored(platform).id}/reveal-credentials`,
  })
  await press('Reveal saved credentials')
  await press('Cancel')
  await press('Configure')
  // Makes sure that the reveal is still under way in the second sheet. Without this the test could
  // pass without a late answer ever arriving.
  expect(cache.isMutating()).toBe(1)
  letGo()
  await expect.poll(() => cache.isMutating()).toBe(0)
  await expect.element(page.getByLabelText('App Secret')).toHaveValue('')
})
