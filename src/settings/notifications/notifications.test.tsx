import type { Platform } from 'platform/platform'
import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

/**
 * Leaves the writes, in the order they were made. A call is written as method and path, such as
 * "PUT /v1/settings".
 */
const changes = ({ requests }: Platform) => requests.filter(({ call }) => !call.startsWith('GET'))

test('a message is reworded with a preview, reset, switched off and on again', async () => {
  const { screen, platform } = await visit('/dashboard/settings/notifications/sms')
  const press = (name: string) => screen.getByRole('button', { name }).click()
  const row = screen.getByRole('row', { name: 'Order placed' })
  const sms = { action: 'order.placed', channel: 'sms' }
  await expect.element(row.getByText('Default')).toBeVisible()
  // There is nothing to reset while the wording is the default.
  await expect.element(screen.getByRole('button', { name: 'Reset to default Order placed' })).toBeDisabled()

  await press('Edit Order placed')
  // Only email has a subject, so the form for an SMS must not offer one.
  await expect.element(screen.getByLabelText('Subject')).not.toBeInTheDocument()
  // Four cases in one text: a known variable with spaces inside the braces, one without, a name
  // this message does not have, and single braces.
  await screen.getByLabelText('Body').fill('Hi {{ customer_name }}, {{order_number}}{{nickname}} {order_number}!')
  // The two known variables are filled, {{nickname}} vanishes, and the single braces stay as
  // typed. That is why the two warnings below have different causes.
  await expect.element(screen.getByText(/^Hi \w+ \w+, ORD-1234 \{order_number\}!$/)).toBeVisible()
  await expect.element(screen.getByText("This message doesn't offer {{nickname}}")).toBeVisible()
  await expect.element(screen.getByText(/^Customers will read the braces/)).toBeVisible()
  // Both warnings are showing and the save still goes through: they inform, they don't block.
  await press('Save')
  await expect.element(row.getByText('Customized')).toBeVisible()

  await press('Reset to default Order placed')
  // Looked up inside the dialog, since the buttons in the rows have "Reset" in their names too.
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Reset' }).click()
  await expect.element(row.getByText('Default')).toBeVisible()

  await row.getByRole('switch').click()
  await expect.element(row.getByText('Off')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Reset to default Order placed' })).toBeDisabled()
  // Switching a message with default wording on again deletes the stored template instead of
  // saving an active one, as the last call shows.
  await row.getByRole('switch').click()
  await expect.element(row.getByText('Default')).toBeVisible()
  // Nothing of the switching off is kept.
  expect(changes(platform).at(-1)).toEqual({ call: 'DELETE /v1/notifications/templates', body: sms })
})

test('prices are taka in a dollar shop, and what can’t be read is not shown as on or empty', async () => {
  const { screen, platform } = await visit('/dashboard/settings/notifications/sms', {
    before: ({ switches, world }) => {
      // The shop is set to dollars without decimals, so the taka amounts with two decimals below
      // can't have come from its own currency.
      Object.assign([...world.shops.values()][0].value('settings', Object), { currency: 'USD', currency_decimals: 0 })
      // The read of the templates is refused, which must show as a failure and not as an empty
      // table. The retry further down gets the rows.
      switches.fail({ on: 'GET /v1/notifications/templates', status: 403 })
    },
  })
  await expect
    .element(screen.getByText('Order and payment updates sent by SMS — ৳0.50 each, from your wallet.'))
    .toBeVisible()
  await expect
    .element(screen.getByRole('paragraph').filter({ hasText: 'Wallet balance:' }))
    .toHaveTextContent('৳2,340.00')
  await expect.element(screen.getByText('The templates could not be loaded')).toBeVisible()
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByRole('row', { name: 'Order placed' })).toBeVisible()

  const channel = screen.getByRole('switch', { name: 'SMS notifications' })
  await channel.click()
  await expect.element(channel).not.toBeChecked()
  // Compares the whole list, so a second write or one with further settings in it would fail the
  // test.
  expect(changes(platform)).toEqual([{ call: 'PUT /v1/settings', body: { sms_notifications_enabled: false } }])
})

test('muting an event keeps the rest of the list, and the phone is called a phone', async () => {
  startPhone()
  const { screen, platform } = await visit('/dashboard/settings/notifications/push', {
    before: ({ world }) => {
      const owner = world.users.first((one) => one.email === 'owner@demo.test')
      // Mutes an event that the page has no switch for. Saving another one must not drop it.
      world.value('muted-push', () => new Map()).set(owner?.id, ['from.later'])
    },
  })
  await screen.getByRole('switch', { name: 'New order' }).click()
  await expect.element(screen.getByRole('switch', { name: 'New order' })).not.toBeChecked()
  // The full list is sent, the unknown event first and the newly muted one after it.
  expect(changes(platform).at(-1)?.body).toEqual({ muted: ['from.later', 'order.placed'] })
  // Either state will do here. What counts is that the text says "phone" and not "browser".
  await expect.element(screen.getByText(/^Push is (on|off) for this phone$/)).toBeVisible()
})

test('the delivery log begins at its first page with each filter, and says why nothing was sent', async () => {
  const { screen, platform } = await visit('/dashboard/settings/notifications/logs')
  // Leaves the first page before filtering, as otherwise page=1 at the end would prove nothing.
  await screen.getByRole('button', { name: 'Next page' }).click()
  await screen.getByRole('button', { name: 'Filter' }).click()
  await page.getByRole('dialog').getByLabelText('Status').click()
  await page.getByRole('option', { name: 'Failed' }).click()
  await page.getByRole('button', { name: 'Done' }).click()
  // Waits for a row of the filtered result, so the last recorded read is the one with the filter.
  await expect.element(screen.getByRole('row', { name: 'No operator serves this number.' })).toBeVisible()
  const reads = platform.requests.filter(({ call }) => call.includes('/logs'))
  expect(reads.at(-1)?.call).toBe('GET /v1/notifications/logs?page=1&per_page=20&status=failed')
})
