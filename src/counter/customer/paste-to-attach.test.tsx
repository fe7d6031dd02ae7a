/*
 * Follows a pasted message from the counter page to the sale that is put on hold. Each test pastes
 * through `pasteOrder`, deals with what the page offers, then calls `hold` and checks the body of
 * the request. That body shows which customer and address really ended up in the sale, whatever
 * the screen said on the way.
 */
import type { Platform } from 'platform/platform'
import { withoutTill } from 'tests/counter'
import { paste } from 'tests/paste'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

/** A delivery in the cart, and its customer's message pasted. */
async function pasteOrder(message: string, before?: (platform: Platform) => void) {
  // The test's own `before` runs after `withoutTill`, on the same platform, and can thus add
  // failures to it.
  const page = await visit('/dashboard/pos', {
    before: (platform) => {
      withoutTill(platform)
      before?.(platform)
    },
  })
  const { screen, platform } = page
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await screen.getByRole('button', { name: 'Delivery' }).click()
  await screen.getByRole('button', { name: 'Customer' }).click()
  const box = screen.getByLabelText('Paste customer details')
  await expect.element(box).toBeVisible()
  paste(box, message)
  // Closes the customer panel before holding the order. The request is polled for, as the click
  // may return before it is recorded.
  const hold = async () => {
    await screen.getByRole('button', { name: 'Close' }).click()
    await screen.getByRole('button', { name: 'Hold order' }).click()
    await expect.poll(() => platform.requests.find(({ call }) => call === 'POST /v1/sales/pos')).toBeDefined()
    return platform.requests.find(({ call }) => call === 'POST /v1/sales/pos')?.body
  }
  return { ...page, hold }
}

// The phone decides, not the name: the message says "Fatema", the customer found is "Fatema Tuz
// Zohra". The last line has no label, but becomes the address because the name is already
// labelled.
test('a message from a known number attaches its customer, and goes to the address that it names', async () => {
  const { screen, hold } = await pasteOrder('Name: Fatema\nMobile: +880 1712-345678\nHouse 9, Uttara, Dhaka')
  await expect.element(screen.getByText('Attached Fatema Tuz Zohra')).toBeVisible()
  expect(await hold()).toMatchObject({
    customer: { id: 1 },
    shipping_line1: 'House 9, Uttara, Dhaka',
    shipping_district: 'Dhaka',
  })
})

test('a stranger is created from the message, and the parcel follows the corrected address', async () => {
  // This number ends in 679 and has no customer, so the dialog opens with the message filled in.
  const { screen, hold } = await pasteOrder('নাম: নুসরাত জাহান\nফোন: ০১৭১২৩৪৫৬৭৯\nঠিকানা: বাসা ১৪, ধানমন্ডি')
  const dialog = screen.getByRole('dialog', { name: 'New customer' })
  // Ending in 678, the number now belongs to somebody else; saving is refused and the offer to
  // attach them appears.
  await dialog.getByLabelText('Phone', { exact: true }).fill('01712345678')
  await dialog.getByRole('button', { name: 'Save customer' }).click()
  await expect
    .element(dialog.getByRole('button', { name: 'Attach this sale to Fatema Tuz Zohra instead' }))
    .toBeVisible()
  // Back to a free number, with a new street as well. The sale must carry "বাসা 15" from the form
  // and not the pasted 14.
  await dialog.getByLabelText('Phone', { exact: true }).fill('01712345679')
  await dialog.getByLabelText('Street').fill('বাসা 15, ধানমন্ডি')
  await dialog.getByRole('button', { name: 'Save customer' }).click()
  await expect.element(dialog).not.toBeInTheDocument()
  await expect.element(screen.getByText('Details', { exact: true })).toBeVisible()
  expect(await hold()).toMatchObject({
    recipient_name: 'নুসরাত জাহান',
    recipient_phone: '8801712345679',
    shipping_line1: 'বাসা 15, ধানমন্ডি',
  })
})

// A stranger's address stays out of the sale until they are created. After Cancel, a customer
// picked by hand must therefore not inherit it.
test('a stranger who is not created leaves no address behind', async () => {
  const { screen, hold } = await pasteOrder('Name: Nusrat\nMobile: 01712345679\nHouse 9, Uttara, Dhaka')
  const dialog = screen.getByRole('dialog', { name: 'New customer' })
  await dialog.getByRole('button', { name: 'Cancel' }).click()
  await screen
    .getByRole('button', { name: /\d orders?$/ })
    .first()
    .click()
  await expect.element(screen.getByRole('button', { name: 'Clear customer' })).toBeVisible()
  expect(await hold()).not.toMatchObject({ shipping_line1: 'House 9, Uttara, Dhaka' })
})

// A failed lookup is not the same as an unknown number: no dialog opens, the address goes into the
// sale at once, and the cashier picks the customer. The test takes the first one listed, so any
// numeric id will do.
test('the address of a message stays for the customer who is picked by hand', async () => {
  const { screen, hold } = await pasteOrder('Mobile: 01712345678\nHouse 9, Uttara, Dhaka', ({ switches }) =>
    switches.fail({ on: 'GET /v1/customers/lookup', times: 9 }),
  )
  await expect.element(screen.getByText(/^Could not check that number/)).toBeVisible()
  await screen
    .getByRole('button', { name: /\d orders?$/ })
    .first()
    .click()
  await expect.element(screen.getByRole('button', { name: 'Clear customer' })).toBeVisible()
  expect(await hold()).toMatchObject({
    customer: { id: expect.any(Number) },
    shipping_line1: 'House 9, Uttara, Dhaka',
  })
})
