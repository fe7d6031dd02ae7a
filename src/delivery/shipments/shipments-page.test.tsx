import { payOrder } from 'platform/engines/orders/orders'
import type { Platform } from 'platform/platform'
import { consignments } from 'platform/records/delivery'
import { orders } from 'platform/records/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { ConsignmentStatus } from '@/data/delivery/consignments'

const dialog = page.getByRole('dialog')

const shopOf = ({ world }: Platform) => [...world.shops.values()][0]
const parcels = (platform: Platform) => consignments(shopOf(platform))

/** The latest shipment in a status, and its row. */
function findParcel(platform: Platform, status: ConsignmentStatus) {
  const parcel = parcels(platform)
    .newest()
    .find((one) => one.status === status)
  if (!parcel) throw new Error(`No shipment is ${status}`)
  const { order_number } = orders(shopOf(platform)).find(parcel.order_id)
  return { parcel, row: page.getByRole('row').filter({ hasText: order_number }) }
}

async function openMenu(row: ReturnType<typeof findParcel>['row'], entry: string) {
  await row.getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: entry }).click()
}

test('the list follows a hand-over, and a question from its row outlives that', async () => {
  // The courier answers when the test says so, however long the page takes to load.
  const { platform } = await visit('/dashboard/shipments', { before: ({ world }) => world.clock.freeze() })
  const { parcel, row } = findParcel(platform, 'claimed')
  await expect.element(row).toHaveTextContent('Dispatching')
  await openMenu(row, 'Give up waiting')
  platform.world.clock.advance(60_000)
  // Only the list asks meanwhile.
  await expect.poll(() => parcel.status).toBe('pending')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Give up waiting' }).click()
  await message('This shipment is no longer waiting for its courier.')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  await expect.element(row).toHaveTextContent('Requested')
})

test('buyers are read as their rows come into view', async () => {
  const { platform } = await visit('/dashboard/shipments')
  const rows = page.getByRole('row')
  const phone = /01\d{3}-\d{6}/
  await expect.element(rows.nth(1)).toHaveTextContent(phone)
  const reads = platform.requests.filter(({ call }) => /^GET \/v1\/sales\/orders\/\d+$/.test(call))
  expect(reads.length).toBeLessThan(rows.length / 2)
  rows.last().element().scrollIntoView()
  await expect.element(rows.last()).toHaveTextContent(phone)
})

test('a returned parcel is received with what was typed, though its order was read again', async () => {
  const { platform } = await visit('/dashboard/shipments', {
    // While a parcel waits for its courier, the list is read again and again, whatever the changes name.
    before: (platform) => {
      for (const one of parcels(platform).where(({ status }) => status === 'claimed')) one.status = 'pending'
    },
  })
  const { parcel, row } = findParcel(platform, 'returned')
  await openMenu(row, 'Confirm return received')
  await dialog.getByRole('button', { name: 'Confirm return received' }).click()
  await message('Enter at least one restocked or damaged quantity')
  const restocked = dialog.getByLabelText(/^Restocked/).first()
  await restocked.fill('8941100000058')
  await dialog.getByRole('button', { name: 'Confirm return received' }).click()
  await message('This looks like a barcode. Enter the quantity')
  await restocked.fill('0')
  platform.switches.fail({ on: `POST /v1/delivery/consignments/${parcel.id}/confirm-return` })
  await dialog
    .getByLabelText(/^Damaged/)
    .first()
    .fill('1')
  await dialog.getByRole('button', { name: 'Confirm return received' }).click()
  await message('Something went wrong on the server.')
  await dialog.getByRole('button', { name: 'Confirm return received' }).click()
  await message('Return confirmed — stock updated')
  expect(orders(shopOf(platform)).find(parcel.order_id).items[0].returned).toBe(1)
})

test('an order whose parcel was refused twice is sent once', async () => {
  const { platform } = await visit('/dashboard/shipments', {
    before: (platform) => {
      const { parcel } = findParcel(platform, 'dispatch_failed')
      const { id: _, ...again } = parcel
      parcels(platform).add(again)
    },
  })
  const { parcel } = findParcel(platform, 'dispatch_failed')
  await page.getByRole('checkbox', { name: 'Select page' }).click()
  await press('Send to delivery')
  await expect
    .poll(() => platform.requests)
    .toContainEqual({ call: 'POST /v1/delivery/dispatch/preflight', body: { order_ids: [parcel.order_id] } })
})

test('a parcel whose buyer has paid since is marked with what it should collect', async () => {
  const { platform } = await visit('/dashboard/shipments', {
    before: (platform) => {
      const { parcel } = findParcel(platform, 'in_transit')
      const shop = shopOf(platform)
      payOrder(shop, orders(shop).find(parcel.order_id), { amount: 100 }, null)
    },
  })
  const { parcel, row } = findParcel(platform, 'in_transit')
  await expect.element(row).toBeInTheDocument()
  // Orders are read for the rows that can be seen.
  row.element().scrollIntoView({ block: 'center' })
  await expect.element(row).toHaveTextContent(`now ৳${(Number(parcel.cod_amount) - 100).toLocaleString('en')}.00`)
})

test('a status is found by its words, and what came back is not deleted without a word', async () => {
  const { platform } = await visit('/dashboard/shipments')
  const { parcel, row } = findParcel(platform, 'returned')
  await page.getByRole('searchbox').fill('requested')
  await expect.element(row).not.toBeInTheDocument()
  await expect.element(page.getByRole('row', { name: /Requested/ }).first()).toBeVisible()
  await page.getByRole('searchbox').fill('returned')
  await openMenu(row, 'Delete shipment')
  const question = page.getByRole('alertdialog')
  await expect.element(question).toHaveTextContent(/It came back and is not received/)
  await question.getByRole('button', { name: 'Cancel' }).click()
  await page.getByRole('checkbox', { name: 'Select page' }).click()
  await press('Delete')
  await expect.element(question).toHaveTextContent(/came back and (is|are) not received.*This action cannot be undone/)
  expect(parcel.is_archived).toBe(false)
})

test('a parcel that went to the saved address of its customer says so', async () => {
  const { platform } = await visit('/dashboard/shipments', {
    before: (platform) => {
      const { parcel } = findParcel(platform, 'in_transit')
      const nowhere = { shipping_line1: null, shipping_area: null, shipping_city: null, shipping_district: null }
      const nobody = { recipient_name: null, recipient_phone: null, shipping_postal_code: null }
      Object.assign(orders(shopOf(platform)).find(parcel.order_id), { customer_id: 6, ...nowhere, ...nobody })
    },
  })
  await findParcel(platform, 'in_transit').row.getByRole('button', { name: 'View shipment' }).click()
  await expect.element(dialog).toHaveTextContent(/Sharmin Akter · 01534-887764.*45 CDA Avenue/)
})
