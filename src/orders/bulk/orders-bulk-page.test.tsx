/*
 * Drives the bulk order page as a user would, by pasting sheets, filling cells and pressing
 * buttons, and reads the outcome from the screen and from the platform's stored orders and
 * requests. The longest test follows one sheet through a lost answer and several retries, so its
 * steps build on each other and can't be reordered. The rest look at quantity checks, pickups, the
 * SKUs used in examples and the questions asked about unknown headings.
 */
import { orders } from 'platform/records/orders'
import { settings } from 'platform/records/settings'
import { paste } from 'tests/paste'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import { exampleSkus } from '@/data/catalogue/sku-options'

/**
 * Used both to choose the call whose answer is dropped and to count the calls made, so the two
 * can't drift apart.
 */
const CREATE = 'POST /v1/sales/orders/bulk'

/**
 * Makes a tab-separated sheet in which each row has its own name, phone and road. Index 7 gives
 * the phone 01712000007, so no two rows share a customer.
 */
const sheet = (count: number) =>
  [
    'Customer name\tCustomer phone\tDelivery address\tDistrict name\tUpazila name\tProduct\tQuantity',
    ...Array.from(
      { length: count },
      (_, index) => `Karim ${index}\t0171${2_000_000 + index}\tRoad ${index}\tDhaka\tDhanmondi\tGIF-WRP\t1`,
    ),
  ].join('\n')

test('of sixty orders each is stored once, though the answer to some got lost', async () => {
  // Tax has to be on before the page is opened, because the remark tested below names the VAT.
  const { platform, screen, address } = await visit('/dashboard/orders/bulk', {
    before: ({ world }) => {
      for (const one of world.shops.values()) settings(one).tax_enabled = true
    },
  })
  const [shop] = platform.world.shops.values()
  // The shop may have orders already, so the end is measured against this count.
  const before = orders(shop).all().length
  paste(screen.getByLabelText('Customer name').first(), sheet(60))

  await expect
    .element(
      screen.getByText(
        /^60 orders without a delivery charge · VAT 5% is added · discounts of .* · each customer gets a message$/,
      ),
    )
    .toBeVisible()
  // The sheet goes out as 25, 25 and 10 rows. Dropping an answer only once the call is answered
  // means that those 25 orders are stored while the page takes them for failed: 60 - 25 = 35 are
  // reported.
  platform.switches.drop({ on: CREATE, at: 'answered' })
  await screen.getByRole('button', { name: 'Create 60 orders' }).click()
  await expect.element(screen.getByText('35 of 60 orders created — 25 left in the grid to fix')).toBeVisible()
  await expect.element(screen.getByText('Import request failed — please retry.').first()).toBeVisible()
  await screen.getByRole('button', { name: 'Try again' }).click()
  // The rows are known one by one, so that it is no matter which others come with them.
  await screen.getByRole('button', { name: 'Remove row' }).first().click()
  // One of the 25 was removed, so 24 are sent again. This one now differs from what was stored and
  // is refused, while the other 23 are recognised and count as created.
  await screen.getByLabelText('Quantity').first().fill('2')
  await screen.getByRole('button', { name: 'Create 24 orders' }).click()
  await expect.element(screen.getByText('23 of 24 orders created — 1 left in the grid to fix')).toBeVisible()
  await expect.element(screen.getByText('This was created before you changed it.')).toBeVisible()
  // With its first quantity back, the row matches the stored order again and is accepted.
  await screen.getByLabelText('Quantity').first().fill('1')
  await screen.getByRole('button', { name: 'Try again' }).click()
  await screen.getByRole('button', { name: 'Create 1 order' }).click()
  await expect.poll(address).toBe('/dashboard/orders')
  // Sixty and not 59: the row removed from the grid had been stored before its answer got lost.
  expect(orders(shop).all()).toHaveLength(before + 60)
  // Three batches at first, then one call with 24 rows and one with a single row.
  expect(platform.requests.filter(({ call }) => call === CREATE)).toHaveLength(5)
})

test('a wrong quantity is marked on the quantity', async () => {
  const { screen } = await visit('/dashboard/orders/bulk')
  // The last two cells are swapped for another SKU and for 1.5 in Bengali digits, which is a
  // number but not a whole one.
  paste(screen.getByLabelText('Customer name').first(), sheet(1).replace(/GIF-WRP\t1$/, 'LAM-TAB\t১.৫'))
  await screen.getByRole('button', { name: 'Create 1 order' }).click()
  await expect.element(screen.getByLabelText('Quantity')).toHaveAccessibleDescription(/^Type a whole quantity/)
  // This is 9000 in Bengali digits: whole, but more than there is. The cell has to show it in
  // Latin digits at the end.
  await screen.getByLabelText('Quantity').fill('৯০০০')
  await screen.getByRole('button', { name: 'Create 1 order' }).click()
  await expect.element(screen.getByLabelText('Quantity')).toHaveAccessibleDescription(/^Only \d+ of/)
  await expect.element(screen.getByLabelText('Quantity')).toHaveValue('9000')
})

test('a pickup order needs no customer, and a delivery says what it lacks', async () => {
  const { screen } = await visit('/dashboard/orders/bulk')
  const row = screen.getByRole('group', { name: 'District / Upazila' }).first()
  await expect
    .element(screen.getByLabelText('Delivery charge').first())
    .toHaveAttribute('placeholder', '0.00 (free delivery)')
  await screen.getByLabelText('Customer name').first().fill('Nusrat')
  await expect.element(row.getByText('District and upazila are required for a delivery order')).toBeVisible()
  await screen.getByLabelText('Order type').first().click()
  await screen.getByRole('option', { name: 'In-store (pickup)' }).click()
  await screen.getByLabelText('Product').first().click()
  await screen.getByPlaceholder('Search by name, SKU or barcode…').fill('gift')
  await screen.getByRole('option', { name: /GIF-WRP/ }).click()
  // Phone, address and place are still empty here, and the order can be created all the same.
  await expect.element(screen.getByRole('button', { name: 'Create 1 order' })).toBeEnabled()
})

// Without products there are placeholders. A product without an SKU is passed over, and the first
// SKU found fills the places left. Where there are variants, the first one with an SKU is taken
// and the product's own, here P, is ignored.
test.each([
  [[], ['YOUR-SKU-1', 'YOUR-SKU-2', 'YOUR-SKU-3']],
  [
    [{ sku: 'A' }, { sku: null }],
    ['A', 'A', 'A'],
  ],
  [
    [{ sku: 'P', variants: [{ sku: null }, { sku: 'V' }] }, { sku: 'B' }],
    ['V', 'B', 'V'],
  ],
])('examples for a shop with %j use %j', (products, skus) => {
  // The empty `variants` comes first in the spread, so a case that brings its own replaces it.
  expect(exampleSkus(products.map((product) => ({ variants: [], ...product }) as unknown as Product))).toEqual(skus)
})

test('a list with a price of all pieces and an advance shows what that comes to, and where the advance goes', async () => {
  const { screen } = await visit('/dashboard/orders/bulk')
  const list = [
    ...['Name\tMobile\tAddress\tItem\tPcs\tBill\tAdvance', 'Mim\t01711000001\tRoad 1\tSUGAR-1KG\t1\t140\t50'],
    'Karim\t01711000002\tRoad 2\tSUGAR-1KG\t4\t560\t0',
  ]
  paste(screen.getByLabelText('Customer name').first(), list.join('\n'))
  // Answers the question which column a heading that wasn't recognised belongs to.
  const say = async (column: string, answer: string) => {
    await screen.getByRole('dialog').getByLabelText(column, { exact: true }).click()
    await screen.getByRole('option', { name: answer }).click()
  }
  await say('Pcs', 'Quantity')
  await say('Bill', 'Unit price override')
  // The bill of 560 was for all 4 pieces. Taken as a unit price it comes to 4 × 560 = 2,240, and
  // showing that sum lets the user notice the mix-up.
  await expect.element(screen.getByText('4 ordered, ৳560.00 a piece, ৳2,240.00 together')).toBeVisible()
  await say('Advance', 'Leave out')
  await expect.element(screen.getByText(/^An advance is not imported/)).toBeVisible()
})
