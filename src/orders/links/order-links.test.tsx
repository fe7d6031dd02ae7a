/*
 * Walks through making an order link in a real browser page, against a platform that records the
 * requests it gets. Each test starts from the same open form and then checks one outcome: sent and
 * listed, sent after the dialog was closed, or refused. The platform's switches hold back or drop
 * the request that makes the link.
 */
import { findOrder } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

/** Opens the form for the link of Rumana's cart. */
async function askForLink() {
  const visited = await visit('/dashboard/orders/links')
  await press('Generate from held cart')
  const cart = page.getByRole('listitem').filter({ hasText: 'Rumana Haque' })
  await expect.element(cart).toBeVisible()
  // The number is read from the screen, so that the order's id can be looked up on the platform.
  const [number] = cart.element().textContent.match(/ORD-\d+/) ?? []
  await cart.getByRole('button', { name: 'Get link' }).click()
  // Waiting for the filled-in phone makes sure that the dialog is open with this cart before a
  // test goes on.
  await expect.element(page.getByLabelText('Phone')).toHaveValue('01552-667711')
  const { order } = findOrder(visited.platform, number ?? '')
  // Names the one request that makes this cart's link, for the tests that hold or drop it.
  return { ...visited, making: `POST /v1/sales/pos/held/${order.id}/order-link` }
}

/**
 * Matches the call for any order id, with the given ending: "/send" is the sending, not the
 * making.
 */
const sent = (call: string) => expect.stringMatching(new RegExp(`^POST /v1/sales/pos/held/\\d+/order-link${call}$`))

test('a held cart gets a link, which is sent and then listed', async () => {
  const { platform } = await askForLink()
  await page.getByLabelText('Email', { exact: true }).fill('notanemail')
  await press('Generate & send')
  await message('Enter a valid email')
  // Its switch stays on, but there is nowhere to send it.
  await page.getByLabelText('Email', { exact: true }).clear()
  await press('Generate & send')
  await message('Sent via SMS.')
  // Only SMS is named, as the email was cleared before the second try.
  expect(platform.requests).toContainEqual({ call: sent('/send'), body: { channels: ['sms'] } })
  await press('Done')
  await expect.element(page.getByRole('row', { name: /Rumana Haque/ })).toBeVisible()
})

test('a link that arrives after its dialog was closed is sent, but not shown', async () => {
  const { platform, making } = await askForLink()
  // Has to be in place before the button is pressed, or the answer could arrive while the dialog
  // is still open.
  const letGo = platform.switches.hold({ on: making })
  await press('Generate & send')
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
  letGo()
  // Polled, because the sending starts only after the held answer is let go, and no dialog is left
  // to show it.
  await expect
    .poll(() => platform.requests)
    .toContainEqual({ call: sent('/send'), body: { channels: ['sms', 'email'] } })
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
})

test('a refused link keeps what was typed', async () => {
  const { platform, making } = await askForLink()
  await page.getByLabelText('Phone').fill('01999123450')
  platform.switches.drop({ on: making })
  await press('Generate & send')
  await message('Could not generate order link')
  // The same digits as typed, with the hyphen that the field puts in.
  await expect.element(page.getByLabelText('Phone')).toHaveValue('01999-123450')
})
