import { orders } from 'platform/records/orders'
import { findOrder, payByHand } from 'tests/orders'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'

const printed = () =>
  [...document.querySelectorAll('#shipping-label-print .shipping-label')].filter(
    (label) => getComputedStyle(label).display !== 'none',
  )

test('a press prints the label of that parcel, the next one only that of the other', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  const { screen, platform } = await visit('/dashboard/orders/shipping-labels')
  const buttons = screen.getByRole('button', { name: 'Print label' })
  await expect.element(buttons.first()).toBeEnabled()
  let bringLetters = (_: FontFace[]) => {}
  const letters = new Promise<FontFace[]>((resolve) => {
    bringLetters = resolve
  })
  vi.spyOn(document.fonts, 'load').mockReturnValue(letters)
  await buttons.first().click()
  // Until its letters are there, no other label can take its place.
  await expect.element(buttons.nth(1)).toBeDisabled()
  bringLetters([])
  await expect.poll(() => print).toHaveBeenCalledTimes(1)
  expect(printed()).toHaveLength(1)

  const [first] = printed()
  // The page stands open all day, and buyers move.
  for (const order of orders([...platform.world.shops.values()][0]).all()) order.shipping_line1 = 'House 99'
  await buttons.nth(1).click()
  await expect.poll(() => print).toHaveBeenCalledTimes(2)
  expect(printed()).toHaveLength(1)
  expect(printed()[0].textContent).not.toBe(first.textContent)
  expect(printed()[0].textContent).toContain('House 99')
  expect(platform.requests.map(({ call }) => call)).toContain(
    'GET /v1/sales/orders?status=pending%2Cprocessing&fulfillment_type=delivery&fulfillment_status=unfulfilled%2Cprocessing%2Cdispatch_failed&per_page=20&page=1',
  )
})

test('all ticked labels print as their orders are by now, but none of what was cancelled, or sent', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  const { screen, platform } = await visit('/dashboard/orders/shipping-labels')
  await screen.getByRole('checkbox', { name: 'Select page' }).click()
  const button = screen.getByRole('button', { name: /^Print labels/ })
  const count = Number(/\d+/.exec(button.element().textContent)?.[0])
  expect(count).toBeGreaterThan(3)
  findOrder(platform, 'ORD-10485').order.status = 'cancelled'
  findOrder(platform, 'ORD-10484').order.fulfillment_status = 'shipped'
  await button.click()
  await expect.poll(() => print).toHaveBeenCalledOnce()
  expect(printed()).toHaveLength(count - 2)
  await expect
    .element(screen.getByText('#ORD-10485: status is Cancelled. #ORD-10484: fulfillment is Shipped.'))
    .toBeVisible()
})

test('no rider asks for money for what was sold on credit', async () => {
  const { screen } = await visit('/dashboard/orders/shipping-labels', {
    before: ({ world }) => {
      for (const order of orders([...world.shops.values()][0]).all()) order.due_date = '2030-01-31'
    },
  })
  const labels = () => [...document.querySelectorAll('.shipping-label')].map((label) => label.textContent).join()
  await expect.poll(labels).toContain('On creditDo not collect')
  expect(labels()).not.toContain('Cash on delivery')
  await expect.element(screen.getByRole('cell', { name: 'On credit' }).first()).toBeVisible()
})

test('who labels a parcel sees that some of its cash may be paid already', async () => {
  const { screen } = await visit('/dashboard/orders/shipping-labels', {
    before: (platform) => payByHand(platform, 'ORD-10485'),
  })
  const row = screen.getByRole('row').filter({ hasText: 'ORD-10485' })
  await expect.element(row).toHaveTextContent('৳1,410.00৳100.00 awaits verification')
})

test('a list that could not be read does not say that all is collected', async () => {
  const { screen } = await visit('/dashboard/orders/shipping-labels', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/sales/orders', status: 422, times: 9 }),
  })
  await expect.element(screen.getByText('Orders could not be loaded')).toBeInTheDocument()
})
