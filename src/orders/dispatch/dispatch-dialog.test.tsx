import { findOrder, payByHand, sentChanges } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const dialog = page.getByRole('dialog')

/** Chooses orders of the list by their numbers, and opens their dispatch. */
async function review(...numbers: string[]) {
  const visited = await visit('/dashboard/orders?status=pending&fulfillment_status=unfulfilled', {
    before: (made) => payByHand(made, 'ORD-10461'),
  })
  for (const number of numbers) {
    const row = page.getByRole('row', { name: new RegExp(number) })
    await row.getByRole('checkbox', { name: 'Select row' }).click()
  }
  await press('Send to delivery')
  await message(`Send ${numbers.length} orders to delivery`)
  return visited
}

test('the outcome is told though the dialog was closed at once and the list turned its page', async () => {
  // The address of the last one says FAIL.
  const { platform } = await review('ORD-10464', 'ORD-10463', 'ORD-10458')
  const letGo = platform.switches.hold({ on: 'POST /v1/delivery/dispatch' })
  await press('Dispatch 3')
  await dialog.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'Next page' }).click()
  letGo()
  await expect
    .poll(() => platform.requests)
    .toContainEqual(expect.objectContaining({ call: expect.stringContaining('GET /v1/delivery/consignments') }))
  platform.world.clock.advance(5000)
  await message('2 dispatched · 1 failed')
  await message('#ORD-10458: The courier does not serve this address.')
})

test('a flagged order goes only when somebody ticks it', async () => {
  const { platform } = await review('ORD-10485', 'ORD-10464')
  await message('1 of 2 selected to dispatch')
  await dialog.getByRole('checkbox', { name: 'Select order ORD-10485' }).click()
  // No courier answers before that was seen.
  platform.world.clock.freeze()
  await press('Dispatch 2')
  await message('Waiting for courier confirmation…')
  expect(platform.requests).toContainEqual({
    call: 'POST /v1/delivery/dispatch',
    body: {
      order_ids: ['ORD-10464', 'ORD-10485'].map((number) => findOrder(platform, number).order.id),
      acknowledge_flagged: true,
    },
  })
})

test('an order whose payment waits goes only when somebody ticks it, also one that was paid just now', async () => {
  const { platform } = await review('ORD-10464', 'ORD-10463', 'ORD-10461')
  await message('2 of 3 selected to dispatch')
  await expect
    .element(dialog.getByRole('row', { name: /ORD-10461/ }))
    .toHaveTextContent('A payment awaits verification. The courier would collect it again.')
  platform.world.clock.freeze()
  payByHand(platform, 'ORD-10464')
  await press('Dispatch 2')
  await message(/^#ORD-10464: A payment awaits verification/)
  await message('Waiting for courier confirmation…')
  expect(platform.requests).toContainEqual({
    call: 'POST /v1/delivery/dispatch',
    body: expect.objectContaining({ order_ids: [findOrder(platform, 'ORD-10463').order.id] }),
  })
})

test('an address is mended in place, and saved again when only its location was refused', async () => {
  const { platform } = await review('ORD-10462', 'ORD-10464')
  await press('Fix address')
  await dialog.getByRole('textbox', { name: /^Address ?\*?$/ }).fill(' House 7, Station Road ')
  platform.switches.fail({
    on: `POST /v1/delivery/dispatch/orders/${findOrder(platform, 'ORD-10462').order.id}/location`,
  })
  await press('Save address')
  await message('Something went wrong on the server.')
  await press('Save address')
  await message('Address updated for #ORD-10462')
  await message('2 of 2 selected to dispatch')
  const saved = sentChanges(platform).filter(({ call }) => call.startsWith('PUT'))
  expect(saved).toHaveLength(2)
  expect(saved[0].body).toMatchObject({ shipping_line1: 'House 7, Station Road', shipping_line2: null })
})
