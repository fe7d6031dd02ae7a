/*
 * Plays through the work on a single order in a real browser: changed lines, payments, coupons,
 * delivery, status, refunds, cancelling, restoring and credit. Most tests go from the list to one
 * order through `openOrder`, act as a user would, and then check two things: what the page says,
 * and which changes were sent. `openOrder` also returns the platform's own record of the order, so
 * a test can see what was really stored. The `before` option prepares the records ahead of the
 * visit, and `platform.switches` delays, refuses or loses requests on the way.
 */
import { archiveOrder } from 'platform/engines/orders/orders'
import type { Platform } from 'platform/platform'
import { coupons } from 'platform/records/coupons'
import { matchLocation } from 'platform/records/locations'
import { settings } from 'platform/records/settings'
import { leaveOut } from 'tests/lesser-server'
import { choose, findOrder, sentChanges } from 'tests/orders'
import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { history } from '@/lib/navigation'
import { orderAddress } from '@/orders/order-facts'
import { formatExactCurrency } from '@/ui/format'

/**
 * Waits until the text can be seen, so a test also uses it to let an action finish before it looks
 * at the requests or the record.
 */
const message = (text: string | RegExp) => expect.element(page.getByText(text, { exact: true })).toBeVisible()
const button = (name: string) => page.getByRole('button', { name, exact: true })
const credit = () => page.getByRole('button', { name: 'Change who this order is credited to' })

/** Goes from the list to the page of one order. */
async function openOrder(number: string, options?: Parameters<typeof visit>[1]) {
  // `order` is the record the platform works on, not a copy: after a save it holds the new values.
  // Who needs the old ones has to clone it first.
  const { platform } = await visit('/dashboard/orders', options)
  await page.getByRole('link', { name: number }).click()
  await expect.element(page.getByRole('heading', { name: number })).toBeVisible()
  return { platform, ...findOrder(platform, number) }
}

test('changed lines outlive a reload, lock the coupon, and are saved as a whole', async () => {
  const { platform, path, order } = await openOrder('ORD-10486')
  await message(
    'A payment awaits verification. If the parcel leaves before that, the courier collects the same money again.',
  )
  // From here on the lines differ from the saved ones, and the payment below is recorded while
  // they still do.
  await button('Increase quantity').first().click()
  await expect.element(button('Remove coupon')).toBeDisabled()

  await press('Add payment')
  await choose('Method', 'City Bank')
  await page.getByLabelText('Transaction ID (optional)').fill('TRX7')
  await expect.element(page.getByLabelText('Reference')).toHaveValue('TRX7')
  await press('Record payment')
  await message('Payment submitted for verification')
  // One payment was waiting before, as the warning above says, so the new one makes two.
  await expect.poll(() => page.getByText('Awaiting verification').elements().length).toBe(2)
  // The total still includes the raised quantity, which has not been sent yet: recording the
  // payment did not throw the change away.
  await message('৳7,470.00')

  // Holds back the answer to the save, so that the page can be looked at while it is under way.
  // Without that, the disabled button might be gone before the check.
  const letGo = platform.switches.hold({ on: `PUT ${path}` })
  await press('Save changes')
  // What is changed from now on would be neither sent nor kept.
  await expect.element(button('Increase quantity').first()).toBeDisabled()
  letGo()
  await message('Order updated')
  await expect.element(button('Remove coupon')).toBeEnabled()
  await expect.element(button('Save changes')).not.toBeInTheDocument()
  // The payment went out first and by itself; the lines followed with "Save changes".
  const [payment, update] = sentChanges(platform)
  expect(payment.body).toMatchObject({ method: 'City Bank', amount: 3220, reference: 'TRX7', transaction_ref: 'TRX7' })
  // `toEqual` allows no further field, so the save must send the lines and the discount and
  // nothing else about the order.
  expect(update).toEqual({ call: `PUT ${path}`, body: { items: expect.any(Array), discount: 250 } })
  expect(order.items.map(({ quantity }) => quantity)).toEqual([2, 1, 1])
  expect(order.total).toBe('7470.00')
})

test('a coupon is found by its code behind any number of newer ones', async () => {
  const { order } = await openOrder('ORD-10485', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const [{ id: _, ...coupon }] = coupons(shop).all()
      // Copies an existing coupon 20 times, as NEW0 to NEW19, which pushes the older ones down the
      // list. The id is left out, or the copies would all carry the same one.
      for (let index = 0; index < 20; index++) coupons(shop).add({ ...coupon, code: `NEW${index}` })
    },
  })
  await page.getByRole('combobox', { name: 'Coupon' }).click()
  // Typed in small letters on purpose: the code is WELCOME10, and the search has to find it all
  // the same.
  await userEvent.keyboard('welcome10')
  await page.getByRole('option', { name: /^WELCOME10/ }).click()
  await press('Apply')
  await expect.poll(() => order.coupon?.code).toBe('WELCOME10')
})

test('an address that was never matched to a location keeps its typed places', async () => {
  const { platform, path, order } = await openOrder('ORD-10484', {
    before: (made) => {
      const typed = { shipping_area: 'Notun Bazar', shipping_city: 'Char Town', shipping_district: null }
      // It came from a list, and so does its phone number.
      const phones = { recipient_phone: '01711223344 / 01811223344' }
      // Without a `location_id`, the typed places are all that is known about where the parcel
      // goes. Losing them in the form would lose the address.
      Object.assign(findOrder(made, 'ORD-10484').order, typed, phones, { location_id: null })
    },
  })
  await press('Edit')
  await page.getByLabelText('Address', { exact: true }).fill('House 4')
  await press('Save')
  await message('Order updated')
  await message('House 4')
  expect(sentChanges(platform)).toEqual([
    {
      call: `PUT ${path}`,
      body: expect.objectContaining({
        shipping_line1: 'House 4',
        shipping_area: 'Notun Bazar',
        shipping_city: 'Char Town',
        shipping_district: null,
      }),
    },
  ])
  // Two numbers in one field are no single valid phone number, yet a save that only touched the
  // address must leave them alone.
  expect(order.recipient_phone).toBe('01711223344 / 01811223344')
})

// Each row gives the title, the number of changes sent, and what is left out of the server's
// answers. When the dashboard can't tell what the employee may do, one save takes two requests
// instead of one; the address is corrected either way.
test.each([
  ['the dashboard knows it', 1, []],
  ['only the server does', 2, ['known_permissions']],
])('an employee without a say in deliveries and credit still corrects an address: %s', async (_, sent, unknown) => {
  const before = (made: Platform) => leaveOut(made, ...unknown)
  const { platform } = await openOrder('ORD-10484', { as: 'rafi.demo', before })
  await expect.element(credit()).not.toBeInTheDocument()
  await press('Edit')
  await page.getByLabelText('District').click()
  await page.getByRole('option', { name: 'Sylhet', exact: true }).click()
  await press('Save')
  await message('Order updated')
  await message('Sylhet 8340')
  expect(sentChanges(platform)).toHaveLength(sent)
})

test('an order is cancelled, and its goods written off', async () => {
  const { platform, path } = await openOrder('ORD-10485')
  await press('Cancel order')
  // This choice becomes `restock: false` in the request below.
  await press('Waste items')
  // The page and the dialog both have a button of this name, so the second click is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel order' }).click()
  await message('Order cancelled')
  await message('Order cancelled, items written off')
  expect(sentChanges(platform)).toEqual([{ call: `POST ${path}/cancel`, body: { restock: false } }])
  await expect.element(button('Add payment')).toBeDisabled()
  await expect.element(button('Edit')).not.toBeInTheDocument()
})

test('what a courier has collected is not given back out of the till', async () => {
  await openOrder('ORD-10481')
  await press('Refund')
  await message(/^Give back ৳1,820.00 out of what couriers have paid you/)
})

test('a refund without an answer is asked for again, with its reason, only if it was not carried out', async () => {
  const { platform, path } = await openOrder('ORD-10480')
  const on = `POST ${path}/refund`
  // The first request is lost, and the page can't know whether it was carried out. It says so and
  // keeps the typed reason, which the second request carries again.
  platform.switches.drop({ on })
  await press('Refund')
  await expect.element(page.getByText(/^Refund ৳8,720.00 to the customer/)).toBeVisible()
  await message(/^The goods are not put back into stock/)
  await page.getByLabelText('Reason').fill('Torn')
  await press('Refund order')
  await message('No answer came, though it may have worked. Try again to be sure.')
  // This time the answer gets lost after the refund was carried out. The page finds that out and
  // reports success.
  platform.switches.drop({ on, at: 'answered' })
  await press('Refund order')
  await message('Order refunded')
  const refund = { call: on, body: { reason: 'Torn' } }
  // Exactly two requests for two lost answers: a third would mean that a refund already made was
  // asked for again.
  expect(sentChanges(platform)).toEqual([refund, refund])
  await expect.element(button('Refund')).not.toBeInTheDocument()
})

test('a status is changed by itself, in the words of the order, and a refusal leaves the question open', async () => {
  const { platform, path, order } = await openOrder('ORD-10483')
  // Refuses a single request: the second "Confirm" below goes through without any change to the
  // switch.
  platform.switches.fail({ on: `PUT ${path}`, status: 422, message: 'Not before it is paid.' })
  await page.getByLabelText('Fulfillment', { exact: true }).click()
  await page.getByRole('option', { name: 'Ready for pickup' }).click()
  await message('Unfulfilled → Ready for pickup')
  await page.getByLabelText('Reason (optional)').fill('Packed')
  await press('Confirm')
  await message('Not before it is paid.')
  // The question stays open after the refusal, but its reason is emptied. That is why the second
  // body below has no `reason`.
  await expect.element(page.getByLabelText('Reason (optional)')).toHaveValue('')
  await press('Confirm')
  await message('Fulfillment → Ready for pickup')
  // The order calls this step "Ready for pickup", but the status that is sent is `shipped`.
  expect(sentChanges(platform).map(({ body }) => body)).toEqual([
    { fulfillment_status: 'shipped', reason: 'Packed' },
    { fulfillment_status: 'shipped' },
  ])

  // No parcel has to be received: page, customer and menu show at once that nothing is owed any more.
  await page.getByLabelText('Fulfillment', { exact: true }).click()
  await page.getByRole('option', { name: 'Returned' }).click()
  await press('Confirm')
  await message(`-${formatExactCurrency(order.total)}`)
})

test('a deleted order says so, and offers nothing but to restore it', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { order, path } = findOrder(platform, 'ORD-10484')
  // Deletes the order directly in the platform's records, after the list has loaded. The page is
  // then opened by its address and not through the list.
  archiveOrder([...platform.world.shops.values()][0], order)
  history.push(orderAddress(order.id))
  await expect.element(page.getByText(/^Deleted on/)).toBeVisible()
  // These are changes a live order may offer. The loop makes sure that none of them is left, and
  // the disabled status field below covers the one control that stays in sight.
  for (const name of ['Add payment', 'Cancel order', 'Edit', 'Recheck', 'Save changes']) {
    await expect.element(button(name)).not.toBeInTheDocument()
  }
  await expect.element(page.getByLabelText('Status', { exact: true })).toBeDisabled()
  await press('Restore order')
  await message('Order restored')
  await expect.element(button('Add payment')).toBeEnabled()
  expect(sentChanges(platform)).toEqual([{ call: `POST ${path}/restore`, body: undefined }])
})

test('the credit for a sale goes back to who placed it, also from somebody who was deactivated', async () => {
  const { platform, path } = await openOrder('ORD-10473', {
    before: (made) => {
      const { credited_to_id } = findOrder(made, 'ORD-10473').order
      const [shop] = made.world.shops.values()
      // Deactivates whoever holds the credit now, so the page has to cope with a person who is no
      // longer an active member.
      for (const one of shop.members.where(({ user_id }) => user_id === credited_to_id)) one.is_active = false
    },
  })
  await credit().click()
  // Nothing has been chosen yet, so there is nothing to save. Clearing the choice is a change, and
  // it is sent as `user_id: null`.
  await expect.element(button('Save')).toBeDisabled()
  await page.getByRole('dialog').getByRole('button', { name: 'Clear' }).click()
  await press('Save')
  await message('Credit reset to the recorded placer')
  expect(sentChanges(platform)).toEqual([{ call: `PATCH ${path}/placed-by`, body: { user_id: null } }])
})

test('an address without an order says so and asks nothing', async () => {
  // "x" can't be the id of an order, so the page must answer by itself, without a request to the
  // server.
  const { platform } = await visit('/dashboard/orders/detail?id=x')
  await message('Order not found')
  expect(platform.requests.filter(({ call }) => call.includes('/sales/orders'))).toEqual([])
})

test('a delivery saved untouched stays what it was', async () => {
  const { platform, order } = await openOrder('ORD-10486', {
    before: (made) => {
      // The place is known only as "Dhaka" and is marked for review. Both have to survive a save
      // in which nobody touched them.
      const vague = { location_id: matchLocation('Dhaka')?.id, shipping_address_needs_review: true }
      Object.assign(findOrder(made, 'ORD-10486').order, vague)
    },
  })
  // The save writes to this very record, so without a clone the old state would be compared with
  // itself.
  const before = structuredClone(order)
  await press('Edit')
  await press('Save')
  await message('Order updated')
  const [{ body }] = sentChanges(platform)
  // Every field that was sent must equal what the order held before. Shipping fields that were
  // empty are excepted: their old value is laid over the sent one, so they always match.
  expect(before).toMatchObject({
    ...(body as object),
    // An order to the customer's saved address makes it its own.
    ...Object.fromEntries(Object.entries(before).filter(([name, value]) => name.startsWith('shipping_') && !value)),
  })
  // Nobody has looked at its place.
  expect(order.shipping_address_needs_review).toBe(true)
})

test('another customer brings their discount and no recipient, and the tax follows the lines that are saved after that', async () => {
  const { order } = await openOrder('ORD-10485', {
    before: (made) => {
      // Tax has to be switched on in the shop and given to the order as a rule: 5%, added on top
      // of the price.
      for (const shop of made.world.shops.values()) Object.assign(settings(shop), { tax_enabled: true })
      findOrder(made, 'ORD-10485').order.tax_rule = { rate: 5, isIncluded: false }
    },
  })
  // The raised quantity stays unsaved while the customer is changed, so both kinds of change are
  // open at once.
  await button('Increase quantity').click()
  await press('Edit')
  await page.getByLabelText('Customer', { exact: true }).click()
  await userEvent.keyboard('Sharmin')
  await page.getByRole('option', { name: /^Sharmin Akter/ }).click()
  // Choosing another customer does not move the parcel: the recipient stays, and the page points
  // that out.
  await message('The parcel still goes to Md. Rakibul Hasan, 01911-204417, Char Fasson Bazar, Ward 3, Bhola.')
  await press('Cancel order')
  await message('The changed items, customer and delivery are not saved. They will be lost.')
  await press('Keep order')
  await press('Save')
  await expect.element(button('Edit')).toBeVisible()
  await press('Save changes')
  // The tax is taken after the discount: 5% of 2580 - 50 = 2530 is 126.50. With it the order comes
  // to 2656.50, and the other 120.00 of the total below are neither goods nor tax.
  await expect.poll(() => order).toMatchObject({ subtotal: '2580.00', discount: '50.00', tax: '126.50' })
  await message('The order now comes to ৳2,776.50.')
  await button('Increase quantity').click()
  // One more than is allowed. The third unit brings the goods to 3870.00, and with the 120.00 on
  // top that makes 3990.00, the most a discount can take off.
  await page.getByLabelText('Discount', { exact: true }).fill('3991')
  await press('Save changes')
  await expect.element(page.getByRole('alert').getByText(/^At most ৳3,990.00 can be taken off/)).toBeVisible()
  await press('Reset')
  await button('Increase quantity').click()
  await press('Save changes')
  // "Reset" has dropped the refused discount, so 50.00 applies again: 5% of 3870 - 50 = 3820 is
  // 191.00. `tax_is_manual` is still false, so the tax followed the lines.
  await expect.poll(() => order).toMatchObject({ discount: '50.00', tax: '191.00', tax_is_manual: false })
  await expect.element(page.getByText('VAT 5%')).toBeVisible()
  // A tax typed by hand no longer follows from the rate, so the label "VAT 5%" has to go once it
  // is saved.
  await page.getByLabelText('Tax', { exact: true }).fill('7')
  await press('Save changes')
  await expect.element(page.getByText('VAT 5%')).not.toBeInTheDocument()
})
