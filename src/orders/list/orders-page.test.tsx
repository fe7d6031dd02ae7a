import { payOrder } from 'platform/engines/orders/orders'
import type { Platform } from 'platform/platform'
import { paymentMethods } from 'platform/records/payment-methods'
import { choose, findOrder, sentChanges } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { put } from '@/lib/api'

const tab = (name: string) => page.getByRole('navigation', { name: 'Order status' }).getByRole('button', { name })
const row = (number: string) => page.getByRole('row', { name: new RegExp(number) })

/** Finds an order by its customer's phone number, and asks to complete it with its outstanding payment. */
async function completeByPhone(platform: Platform) {
  await page.getByRole('searchbox').fill('01670-118236')
  await expect.element(tab('All')).toHaveTextContent(/^All1$/)
  await row('ORD-10482').getByRole('button', { name: 'View order' }).click()
  await press('Actions')
  await page.getByRole('menuitem', { name: 'Update status' }).click()
  await choose('Status', 'Completed')
  await press('Save')
  await press('Mark delivered & continue')
  await choose('Method', 'Cash')
  const { path } = findOrder(platform, 'ORD-10482')
  return {
    payment: { call: `POST ${path}/payments`, body: expect.objectContaining({ method: 'Cash', amount: 3020 }) },
    completion: { call: `PUT ${path}`, body: { status: 'completed', fulfillment_status: 'delivered' } },
  }
}

test('an order is found by phone, paid and completed, and every figure follows', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { payment, completion } = await completeByPhone(platform)
  await press('Record & complete')
  await message('Order completed')
  expect(sentChanges(platform)).toEqual([payment, completion])
  const view = page.getByRole('dialog', { name: 'ORD-10482' })
  await expect.element(view.getByText('Delivered', { exact: true })).toBeVisible()
  await view.getByRole('button', { name: 'Close' }).click()
  await expect.element(row('ORD-10482')).toHaveTextContent(/৳4,020.00Courier collects ৳3,020.00/)
  await expect.element(tab('Processing')).toHaveTextContent(/^Processing0$/)
  await expect.element(tab('Completed')).toHaveTextContent(/^Completed1$/)
})

test('who may only look at orders is offered nothing that would be refused', async () => {
  await visit('/dashboard/orders', { as: 'shirin.demo' })
  const items = page.getByRole('menuitem')
  const offered = async () => {
    await expect.element(items.first()).toBeVisible()
    return items.elements().map((item) => item.textContent)
  }
  await row('ORD-10482').getByRole('button', { name: 'More actions' }).click()
  expect(await offered()).toEqual(['Invoice', 'Copy share link', 'Open full page'])
  await userEvent.keyboard('{Escape}')
  await row('ORD-10482').getByRole('button', { name: 'View order' }).click()
  await press('Actions')
  expect(await offered()).toEqual(['Invoice'])
})

test('a payment that went through is not booked again when the rest has to be repeated', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { payment, completion } = await completeByPhone(platform)
  platform.switches.drop({ on: completion.call })
  await press('Record & complete')
  await message('Update failed')
  await message('The payment has been recorded. Only the status is left to change.')
  await press('Record & complete')
  await message('Order completed')
  expect(sentChanges(platform)).toEqual([payment, completion, completion])
})

test('a change of one status leaves the other to a colleague who has moved it on meanwhile', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { order, path } = findOrder(platform, 'ORD-10482')
  await row('ORD-10482').getByRole('button', { name: 'View order' }).click()
  await press('Actions')
  await page.getByRole('menuitem', { name: 'Update status' }).click()
  await choose('Fulfillment', 'On hold')
  await put(path, { status: 'completed' })
  await press('Save')
  await message('Order status updated')
  expect(order).toMatchObject({ status: 'completed', fulfillment_status: 'on_hold' })
})

test('an order that a colleague has completed meanwhile is not reopened before anybody knows', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { order, path } = findOrder(platform, 'ORD-10485')
  await row('ORD-10485').getByRole('button', { name: 'View order' }).click()
  await press('Actions')
  await page.getByRole('menuitem', { name: 'Update status' }).click()
  await choose('Status', 'Processing')
  await put(path, { status: 'completed' })
  await press('Save')
  await message('This order has just changed. Look at it before you go on.')
  await expect.element(page.getByRole('dialog').last().getByLabelText('Status')).toHaveTextContent('Completed')
  expect(order.status).toBe('completed')
})

test('what awaits verification is not asked for again, also where the list is older', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { order, path } = findOrder(platform, 'ORD-10482')
  const [shop] = platform.world.shops.values()
  const bank = paymentMethods(shop).first(({ type }) => type === 'manual')
  payOrder(shop, order, { amount: 3000, payment_method_id: bank?.id }, null)
  await row('ORD-10482').getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Record payment' }).click()
  await message('৳3,000.00 awaits verification.')
  await expect.element(page.getByRole('dialog').getByLabelText('Amount')).toHaveValue('20.00')
  await press('Cancel')

  payOrder(shop, order, { amount: 20, payment_method_id: bank?.id }, null)
  await row('ORD-10482').getByRole('button', { name: 'View order' }).click()
  await press('Actions')
  await page.getByRole('menuitem', { name: 'Update status' }).click()
  await choose('Status', 'Completed')
  await press('Save')
  await press('Continue without')
  await message('This order still has ৳3,020.00 due.')
  await expect.element(page.getByRole('dialog').last().getByLabelText('Amount')).toHaveValue('0.00')
  await press('Complete without paying')
  await message('Order completed')
  // What its courier has reported meanwhile stays.
  expect(sentChanges(platform)).toEqual([{ call: `PUT ${path}`, body: { status: 'completed' } }])
})

test('after a partial failure the selection stays, and only what failed is sent again', async () => {
  const { platform } = await visit('/dashboard/orders')
  const paths = ['ORD-10486', 'ORD-10485', 'ORD-10484'].map((number) => findOrder(platform, number).path)
  for (const index of paths.keys()) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  platform.switches.fail({ on: `PUT ${paths[1]}` })
  await press('Change status')
  await choose('Status', 'Completed')
  await press('Cancel')
  await press('Change status')
  // It begins with what was chosen last.
  await expect.element(page.getByRole('dialog').getByLabelText('Status')).toHaveTextContent('Completed')
  await choose('Status', 'Processing')
  await press('Update 3 order(s)')
  await message('1 of 3 order(s) failed to update')
  await message('#ORD-10485: It may have been done all the same. Look before you try again.')
  await press('Update 3 order(s)')
  await message('3 order(s) marked Processing')
  expect(sentChanges(platform)).toEqual(
    [...paths, paths[1]].map((path) => ({ call: `PUT ${path}`, body: { status: 'processing' } })),
  )
  await expect.element(page.getByText('3 selected')).not.toBeInTheDocument()
  await expect.element(row('ORD-10485')).toHaveTextContent('Processing')
})

test('what a colleague moves on meanwhile is left out by name, before and after the question', async () => {
  const { platform } = await visit('/dashboard/orders')
  const [done, sent, open] = ['ORD-10486', 'ORD-10485', 'ORD-10484'].map((number) => findOrder(platform, number))
  for (const index of [0, 1, 2]) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  // Behind the page's back.
  const answer = (path: string, body: object) =>
    put(path, body).finally(() => platform.requests.splice(0, platform.requests.length))
  await answer(done.path, { status: 'completed' })
  await press('Change status')
  await message('#ORD-10486: status is Completed.')
  await press('Update 2 order(s)')
  await message('2 order(s) marked Processing')
  expect(sentChanges(platform).map(({ call }) => call)).toEqual([sent, open].map(({ path }) => `PUT ${path}`))

  for (const index of [1, 2]) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  await press('Change status')
  await choose('Status', 'Cancelled')
  await answer(sent.path, { fulfillment_status: 'shipped' })
  await press('Update 2 order(s)')
  await message('1 order(s) marked Cancelled')
  await message('#ORD-10485: fulfillment is Shipped.')
  expect([done, sent, open].map(({ order }) => order.status)).toEqual(['completed', 'processing', 'cancelled'])
})

test('an order that can’t be read holds up no other of its selection', async () => {
  const { platform } = await visit('/dashboard/orders')
  const [unread, other] = ['ORD-10486', 'ORD-10485'].map((number) => findOrder(platform, number))
  for (const index of [0, 1]) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  platform.switches.fail({ on: `GET ${unread.path}`, status: 429, times: 2 })
  await press('Change status')
  await message('#ORD-10486: could not be read.')
  await press('Update 1 order(s)')
  await message('1 order(s) marked Processing')
  expect(sentChanges(platform).map(({ call }) => call)).toEqual([`PUT ${other.path}`])
})

test('a question about a selection stays open though all of it has left the list meanwhile', async () => {
  const { platform } = await visit('/dashboard/orders?status=pending')
  const chosen = ['ORD-10486', 'ORD-10485'].map((number) => findOrder(platform, number))
  for (const index of [0, 1]) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  for (const { path } of chosen) await put(path, { status: 'completed' })
  await press('Change status')
  await message('#ORD-10485: status is Completed.')
  await expect.element(row('ORD-10485')).not.toBeInTheDocument()
  await message('2 orders left out')
  await press('Cancel')
  await expect.element(page.getByRole('button', { name: 'Change status' })).not.toBeInTheDocument()
})

test('an order that has moved on while somebody cancels it is not cancelled before he knows', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { order, path } = findOrder(platform, 'ORD-10482')
  await put(path, { status: 'completed' })
  await row('ORD-10482').getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Cancel order' }).click()
  await message('This order has changed: status is Completed.')
  await put(path, { fulfillment_status: 'on_hold' })
  const pressed = performance.now()
  await press('Cancel order')
  await message('This order has changed: status is Completed, fulfillment is On hold.')
  expect(order.status).toBe('completed')
  await press('Cancel order')
  // The second of two quick presses came before anybody could have read that.
  expect(performance.now() - pressed).toBeGreaterThan(1000)
  await message('Order cancelled')
})

test('an order whose courier keeps the parcel is deleted after a second question', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { path } = findOrder(platform, 'ORD-10486')
  const refusal = { status: 422, code: 'courier_cancel_refused', message: 'Pathao has picked the parcel up.' }
  platform.switches.fail({ on: `DELETE ${path}`, ...refusal })
  await row('ORD-10486').getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete order' }).click()
  await press('Delete')
  await message(/^Pathao has picked the parcel up. Deleting anyway/)
  await press('Delete anyway')
  await message('Order deleted')
  expect(sentChanges(platform).map(({ call }) => call)).toEqual([`DELETE ${path}`, `DELETE ${path}?force=1`])
  await expect.element(row('ORD-10486')).not.toBeInTheDocument()
})

test('whoever deletes several orders reads which one its courier keeps, and that the others are gone', async () => {
  const { platform } = await visit('/dashboard/orders')
  for (const index of [0, 1, 2]) await page.getByRole('checkbox', { name: 'Select row' }).nth(index).click()
  const { path } = findOrder(platform, 'ORD-10485')
  platform.switches.fail({ on: `DELETE ${path}`, status: 422, message: 'Pathao has picked the parcel up.' })
  await press('Delete')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  await message('#ORD-10485: Pathao has picked the parcel up. 2 of 3 went through.')
  await message('2 no longer on this page')
})

test('a link chooses tabs and filters, which the counts do not follow', async () => {
  const query = 'status=pending,processing&fulfillment_status=unfulfilled,processing'
  const { platform } = await visit(`/dashboard/orders?${query}`)
  const chosen = () => ['All', 'Pending', 'Processing'].filter((name) => tab(name).element().ariaPressed === 'true')
  await expect.poll(chosen).toEqual(['Pending', 'Processing'])
  const calls = () => platform.requests.map(({ call }) => decodeURIComponent(call))
  await expect.poll(calls).toContain(`GET /v1/sales/orders?${query}&page=1&per_page=20`)
  await expect.poll(calls).toContain('GET /v1/sales/orders/status-counts')
  await tab('Pending').click()
  await expect.poll(chosen).toEqual(['Pending'])
})

test('a list that could not be read says so, and comes with the next try', async () => {
  await visit('/dashboard/orders', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/sales/orders', status: 403 }),
  })
  await message('Orders could not be loaded')
  await press('Try again')
  await expect.element(row('ORD-10486')).toBeVisible()
})

test('each filter of the panel asks the server for what it says', async () => {
  const { platform } = await visit('/dashboard/orders')
  await press('Filter')
  await choose('Source', 'Storefront')
  await choose('Fulfillment', 'Awaiting dispatch')
  await page.getByRole('switch', { name: 'Possible duplicates only' }).click()
  await page.getByRole('switch', { name: 'Show archived only' }).click()
  const asked = 'source=storefront&fulfillment_status=unfulfilled%2Cprocessing&possible_duplicate=1&archived=1'
  const lastList = () => platform.requests.findLast(({ call }) => call.startsWith('GET /v1/sales/orders?'))?.call
  const parameters = () => Object.fromEntries(new URLSearchParams(lastList()?.split('?')[1]))
  await expect.poll(parameters).toMatchObject(Object.fromEntries(new URLSearchParams(asked)))
  await press('Clear filters')
  await expect.poll(parameters).toEqual({ page: '1', per_page: '20' })
})

test('a number as it stands on paper is found from any page, and asked for once', async () => {
  const { platform } = await visit('/dashboard/orders')
  const lists = () => platform.requests.flatMap(({ call }) => call.split('GET /v1/sales/orders?')[1] ?? [])
  await page.getByRole('button', { name: 'Next page' }).click()
  await expect.poll(lists).toContain('page=2&per_page=20')
  const before = lists().length
  await page.getByRole('searchbox').fill('#ORD-10486')
  await expect.element(tab('All')).toHaveTextContent(/^All1$/)
  await expect.element(row('ORD-10486')).toBeVisible()
  expect(lists().slice(before)).toEqual(['q=ORD-10486&page=1&per_page=20'])
})
