/*
 * Runs the page of held orders in a browser while the simulated platform changes behind it. The
 * first test lets a colleague judge an order after the list was loaded; the second lets the answer
 * to a judgement get lost. Both compare what the page says with the state of the order's record.
 */
import { heldOrders } from 'platform/records/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { post } from '@/lib/api'

test('an order that a colleague has released is not cancelled from an older list, nor the reverse', async () => {
  const { platform } = await visit('/dashboard/fraud/pending')
  const [shop] = platform.world.shops.values()
  await page.getByRole('button', { name: 'Reject ORD' }).first().click()
  // Newest first, which must match the order of the table: the first button pressed above has to
  // belong to the first order here.
  const [first, second] = heldOrders(shop).sort((a, b) => b.created_at.localeCompare(a.created_at))
  await message(
    `${first.order_number} will be cancelled, and the customer gets a message. No stock moves. Nothing was paid.`,
  )
  // Sent past the page, so its list still shows the order as held.
  await post(`/v1/fraud/pending/${first.id}/release`)
  await press('Reject order')
  await message(`Order ${first.order_number} is no longer held. Nothing was cancelled.`)
  // Released and not cancelled: the late rejection has changed nothing.
  expect(first.status).toBe('pending')

  await press('Cancel')
  await page.getByRole('row', { name: second.order_number }).getByRole('button', { name: 'Release' }).click()
  await post(`/v1/sales/orders/${second.id}/cancel`, { restock: true })
  await press('Release order')
  await message('This order is no longer held.')
  // The cancelled order still carries its held flag, so that flag alone doesn't tell whether an
  // order can be released.
  expect(second).toMatchObject({ status: 'cancelled', is_held: true })
})

test('an order whose release or rejection was carried out without an answer is known to be released or cancelled', async () => {
  const { platform } = await visit('/dashboard/fraud/pending')
  const [shop] = platform.world.shops.values()
  const [first, second] = heldOrders(shop).sort((a, b) => b.created_at.localeCompare(a.created_at))
  // The platform carries out the release but its answer never arrives. The page must still find
  // out that it worked.
  platform.switches.drop({ on: `POST /v1/fraud/pending/${first.id}/release`, at: 'answered' })
  await page.getByRole('row', { name: first.order_number }).getByRole('button', { name: 'Release' }).click()
  await press('Release order')
  await message(`Order ${first.order_number} released`)
  platform.switches.drop({ on: `POST /v1/sales/orders/${second.id}/cancel`, at: 'answered' })
  await page.getByRole('row', { name: second.order_number }).getByRole('button', { name: 'Reject' }).click()
  await press('Reject order')
  await message(`Order ${second.order_number} rejected`)
  // The messages alone could be wrong, so the records are checked as well.
  expect([first.status, second.status]).toEqual(['pending', 'cancelled'])
})
