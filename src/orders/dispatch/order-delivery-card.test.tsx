import { dispatch } from 'platform/engines/delivery/dispatch'
import { payOrder } from 'platform/engines/orders/orders'
import { currentParcel } from 'platform/records/delivery'
import { orders } from 'platform/records/orders'
import { choose, payByHand } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('an order goes out by a courier that was connected on the way, and saved once', async () => {
  const { platform } = await visit('/dashboard/orders/detail?id=172')
  const dispatch = page.getByRole('button', { name: 'Dispatch to courier' })
  // The address is being changed: the parcel would go to the old one.
  await press('Edit')
  await expect.element(dispatch).toBeDisabled()
  await press('Cancel')
  await expect.element(dispatch).toBeEnabled()

  await page.getByRole('combobox', { name: 'Courier', exact: true }).click()
  await page.getByText('Connect a new courier').click()
  const sheet = page.getByRole('dialog', { name: 'Connect a courier' })
  await sheet.getByLabelText('Name').fill('Pathao')
  await choose('Provider', 'RedX')
  await sheet.getByRole('button', { name: 'Clear selection' }).click()
  await expect.element(sheet.getByRole('button', { name: 'Save', exact: true })).toBeDisabled()
  await choose('Provider', 'Pathao')
  await sheet.getByLabelText('Client ID').fill('wrong')
  await sheet.getByLabelText('Client secret').fill('secret')
  await press('Save & connect')
  await message('Invalid credentials')
  await sheet.getByLabelText('Client ID').fill('right')
  const letGo = platform.switches.hold({ on: 'PUT /v1/sales/orders/172' })
  await press('Save & connect')
  // Until then it would go by the courier of its zone.
  await expect.element(dispatch).toBeDisabled()
  letGo()
  await message('Courier assigned')
  const couriers = platform.requests.filter(({ call }) => /^(POST|PUT) .*couriers/.test(call))
  expect(couriers.map(({ call }) => call.replace('/v1/delivery', '').replace(/\d+/, 'N'))).toEqual([
    'POST /couriers',
    'POST /couriers/N/connect',
    'PUT /couriers/N',
    'POST /couriers/N/connect',
  ])

  await press('Dispatch to courier')
  await expect.poll(() => platform.requests.some(({ call }) => call === 'POST /v1/delivery/dispatch')).toBe(true)
  platform.world.clock.advance(5000)
  await message(/^Dispatched — tracking PA/)
  await message(/^Tracking:/)
})

test('an order that was paid since its page was read stays until somebody has seen that', async () => {
  const { platform } = await visit('/dashboard/orders/detail?id=172')
  await expect.element(page.getByRole('button', { name: 'Dispatch to courier' })).toBeEnabled()
  platform.switches.fail({ on: 'GET /v1/sales/orders/172', times: 3 })
  await press('Dispatch to courier')
  await message('Not sent yet: what was paid meanwhile could not be read. Try again.')
  payByHand(platform, 'ORD-10464')
  await press('Dispatch to courier')
  await message(/^A payment has come in meanwhile/)
  await message(/^A payment awaits verification/)
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/delivery/dispatch')).toEqual([])
})

test("what the shop's own rider carries is moved on by hand", async () => {
  const { platform } = await visit('/dashboard/orders/detail?id=172', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      // The service for which it was meant has refused it.
      const order = Object.assign(orders(shop).find(172), { shipping_line1: 'FAIL Road' })
      dispatch(shop, [order.id], true)
      world.clock.advance(10_000)
      order.courier_id = 3
    },
  })
  await press('Dispatch to courier')
  const fulfillment = page.getByLabelText('Fulfillment', { exact: true })
  await expect.element(fulfillment).toHaveTextContent('Processing')
  await fulfillment.click()
  await page.getByRole('option', { name: 'Shipped', exact: true }).click()
  await press('Confirm')
  await expect.element(fulfillment).toHaveTextContent('Shipped')
  expect(currentParcel([...platform.world.shops.values()][0], 172)?.status).toBe('in_transit')
})

test('whoever changes an order that a courier has learns what the courier still goes by', async () => {
  await visit('/dashboard/orders/detail?id=172', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      dispatch(shop, [172], true)
      payOrder(shop, orders(shop).find(172), { amount: 100 }, null)
      world.clock.advance(10_000)
    },
  })
  await message(/^The courier was told to collect/)
  const address = page.getByText(/with the address as it was/)
  await press('Edit')
  await page.getByLabelText('Notes').fill('Call first')
  await expect.element(address).not.toBeInTheDocument()
  await page.getByLabelText('Address', { exact: true }).fill('House 9')
  await expect.element(address).toBeVisible()
  await press('Cancel')
  await press('Refund')
  await message(/^The parcel will still be delivered/)
})

test('an address that is being changed while its parcel leaves is saved only after a warning', async () => {
  const { platform } = await visit('/dashboard/orders/detail?id=172')
  const [shop] = platform.world.shops.values()
  const order = orders(shop).find(172)
  const before = order.shipping_line1
  await press('Edit')
  await page.getByLabelText('Address', { exact: true }).fill('House 9')
  // The courier answers after a few seconds, however slow this test is.
  platform.world.clock.freeze()
  dispatch(shop, [172], true)
  await press('Save')
  await message(/with the address as it was/)
  expect(order.shipping_line1).toBe(before)
  await press('Save')
  await message('Order updated')
  expect(order.shipping_line1).toBe('House 9')
})

test('money that a courier has collected is not recorded by hand without a warning', async () => {
  await visit('/dashboard/orders/detail?id=172', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      dispatch(shop, [172], true)
      world.clock.advance(48 * 3_600_000)
    },
  })
  await press('Add payment')
  await message(/^The courier has collected/)
})
